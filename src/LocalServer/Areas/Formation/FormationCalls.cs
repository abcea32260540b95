namespace Orvo.Server;

/// <summary>The formation editor's saves, and its loads, which store nothing.</summary>
static class FormationCalls
{
    public const string SavePath = "card/formation/save", NamePath = "card/deck/save_template_name_do";
    public const string LoadPath = "card/formation/load", LoadDeckPath = "card/formation/load_deck";

    static Reply Accepted => Reply.Form(("result", "1"));

    /// <summary>The answer to a call that fails. This editor knows no reasons.</summary>
    static Reply Refused => Reply.Json(new JsonObject { ["code"] = 503 });

    public static void Add(Routes routes)
    {
        routes.Post(SavePath, Save);
        routes.Post(NamePath, Name);
        routes.Post(LoadPath, call => Load(call, name => Template(call.Account, name)));
        routes.Post(LoadDeckPath, call => Load(call, name => DeckNumbers.FindTemplate(call.Account, name)?.Places));
    }

    static Reply Save(Call call)
    {
        int? template = call.Has("save_deck_template") ? call.Int("save_deck_template", 0, FormationState.TemplateCount) : 0;
        var grid = PostedGrid.OfField(call, Admission.ToFormation(call.Account, call.World.Cards), _ => Stacks.MostInFormationPlace);
        if (template == null || grid.Fault != null)
            return Refused;
        call.Account.Formation = grid.Places;
        if (template > 0)
            call.Account.FormationEditor.Templates[template.Value] = grid.Places;
        return Accepted;
    }

    static Reply Name(Call call)
    {
        string name = call["name"].Trim();
        if (call.Int("deck_no", 1, FormationState.TemplateCount) is not { } number
            || name.EnumerateRunes().Count() is 0 or > FormationState.LongestName || name.Any(char.IsControl))
            return Refused;
        call.Account.FormationEditor.Names[number] = name;
        return Accepted;
    }

    /// <summary>Loads a grid. An empty one brings back the formation as it is stored: nobody means to empty it.</summary>
    /// <param name="template">Finds the grid of that name; null for an unknown name.</param>
    static Reply Load(Call call, Func<string, Dictionary<int, Placed>?> template)
    {
        var admission = Admission.ToFormation(call.Account, call.World.Cards);
        var places = call["load_deck_template"] switch
        {
            "auto_all" => DeckBuilder.Improve(admission, call.World.Cards, call.Account.Formation),
            "copy" => call.Account.AttackDeck.Places,
            var name => template(name),
        };

        if (places == null)
            return Refused;
        if (places.Count == 0)
            places = call.Account.Formation;

        // For this editor the flag only marks the end.
        return Reply.Form([.. GridPairs.OfField(call, admission.Sift(places)), ("reload_flag", "1")]);
    }

    /// <summary>The template of a name, which is empty if it was never saved; null for an unknown name.</summary>
    static Dictionary<int, Placed>? Template(Account account, string name)
    {
        int found = Enumerable.Range(1, FormationState.TemplateCount).FirstOrDefault(number => name == $"temp{number}");
        return found == 0 ? null : account.FormationEditor.Templates.GetValueOrDefault(found) ?? [];
    }
}
