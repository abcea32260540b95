namespace Orvo.Formation;

using Orvo.Editors;

/// <summary>What the page has told the formation editor besides its cards, and what follows from it for a field.</summary>
sealed class FormationPage(Json page)
{
    /// <summary>Whether the layout is the reformed one: a plain save and a list of six templates, in place of three that can be saved and named.</summary>
    public bool IsReformed { get; } = page["is_reformed"].Text == "1";

    /// <summary>The most that a field may cost; null for no cap.</summary>
    public int? CostMax { get; } = page["cost_max"].ParseInt();

    /// <summary>The names of templates 1 to 6. Those that can be saved take the name that was accepted last.</summary>
    public string[] TemplateNameArray { get; } =
        [.. Enumerable.Range(1, FormationDefine.ListedTemplates).Select(number => page[$"template_name{number}"].Text ?? "")];

    /// <summary>The page that follows a save.</summary>
    public string CallBackUrl => Text("callback");

    /// <summary>The page that follows when the player leaves without a save.</summary>
    public string CallBackCancelUrl => Text("callback_cancel");

    public string DeckFieldSaveUrl => Text("deck_field_save");

    public string DeckFieldLoadUrl => Text("deck_field_load");

    string InstalledString => Text("caution_setup_text");

    string StackOverText => Text("stack_num_header_text");

    string CostOverText => $"{Text("caution_costover_text")}\n{Text("caution_costover_story")}";

    public bool IsOverLimit(DeckGrid field) => IsStackOver(field) || IsCostOver(field);

    /// <summary>Tells which limits a field breaks.</summary>
    public string OverLimitText(DeckGrid field)
    {
        string stack = IsStackOver(field) ? StackOverText : "";
        return IsCostOver(field) ? $"{stack}{(stack.Length > 0 ? " / " : "")}{CostOverText}" : stack;
    }

    /// <summary>The text that veils a card of the list; null when the card can be placed.</summary>
    public string? CoverOf(DeckEditCard card, DeckGrid field) =>
        field.IsCardPlaced(card) && field.FreeUnits(card) <= 0 ? InstalledString
        : card.IsAwayAsPilot ? Text("caution_pilot_text")
        : card.CheckBitFlag(BitFlag.Support) ? Text("in_support_deck_text").Replace(@"\n", "")
        : null;

    /// <param name="number">0 saves only the field, 1 to 3 also that template.</param>
    public OrderedDictionary<string, string> SaveFields(DeckGrid field, int number)
    {
        var fields = DeckForm.Write(field);
        if (!IsReformed)
            fields.Insert(0, "save_deck_template", $"{number}");
        return fields;
    }

    static bool IsStackOver(DeckGrid field) => field.CalcStackNum() > FormationDefine.DECK_MAX_STACK_NUM;

    bool IsCostOver(DeckGrid field) => field.Totals.Cost > CostMax;

    string Text(string key) => page[key].Text ?? "";
}
