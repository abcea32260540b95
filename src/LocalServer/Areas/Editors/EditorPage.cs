namespace Orvo.Server;

using System.Globalization;

using Fields = IEnumerable<(string Key, string Value)>;

/// <summary>The parameters with which a page opens one of the two editors. All values are texts, and flags are sent only when they are on.</summary>
sealed class EditorPage
{
    readonly Call _call;
    readonly string _scene;
    readonly JsonObject _variables = [];

    /// <param name="scene">The editor's scene. Its table of texts has the same name, and overrides the common one.</param>
    public EditorPage(Call call, string scene)
    {
        _call = call;
        _scene = scene;
        Add(call.Texts("Editors").Concat(call.Texts(scene)));
        this["music_file"] = Music.Home;
        this["cost_max"] = Growth.DeckCost(call.Account);
        this["stack_num_max"] = Stacks.MostInAll;
    }

    /// <summary>A variable of the page. Null takes it out.</summary>
    public object? this[string key]
    {
        get => (string?)_variables[key];
        set
        {
            if (value == null)
                _variables.Remove(key);
            else
                _variables[key] = $"{value}";
        }
    }

    public void Add(Fields fields)
    {
        foreach (var (key, value) in fields)
            _variables[key] = value;
    }

    /// <summary>Lists cards by kind, newest first.</summary>
    /// <param name="own">What only this editor is told about a card.</param>
    public void AddCards(IEnumerable<CardView> cards, Func<CardView, Fields> own)
    {
        var flown = _call.Account.Cards.Select(owned => owned.Flies).ToHashSet();
        foreach (var kind in cards.OrderByDescending(view => view.Owned.Serial).GroupBy(view => view.Card.Kind))
        {
            foreach (var (index, view) in kind.Index())
            {
                string prefix = $"{GridPairs.WordOf(kind.Key)}{index + 1}_";
                var fields = Values(view).Concat(Flags(view, flown)).Concat(OfKind(view)).Concat(Talents(view.Card)).Concat(own(view));
                Add(fields.Select(field => (prefix + field.Key, field.Value)));
            }
        }
    }

    /// <summary>
    /// Damages the page, to show what the editor makes of it: a missing picture, numbers that are none, and a card on the grid that is not
    /// listed.
    /// </summary>
    public void Damage()
    {
        this["card1_thumb"] = "card/chara/0/0_m.png";
        this["card2_thumb"] = null;
        this["card3_atk"] = "many";
        this["card3_rare"] = 99;
        this["card4_cost"] = "1.5";
        this["card4_rare"] = -3;
        this["deck13_card"] = 1;
        this["deck16_stack_num"] = "ten";
        this["deck18_stack_num"] = "ten";
    }

    public Reply Open() => Page.Open(_call, _scene, new JsonObject { ["variable"] = _variables, ["image"] = new JsonObject() });

    Fields Values(CardView view)
    {
        var (owned, card) = view;
        return
        [
            ("serial", $"{owned.Serial}"), ("name", card.Name(_call.Language)), ("side", $"{(int)card.Side}"), ("rare", $"{card.Rarity - 1}"),
            ("thumb", card.Picture + (card.Kind == CardKind.Vehicle ? $"_b{card.Depth}{card.Width}_m.png" : "_m.png")),
            ("cost", $"{card.Cost}"), ("hp", $"{view.Life}"), ("atk", $"{view.Attack}"), ("def", $"{view.Defence}"),
            ("strength", view.Strength.ToString(CultureInfo.InvariantCulture)),
            ("acc", $"{card.Accuracy}"), ("eva", $"{card.Evasion}"), ("action", $"{card.Actions}"), ("atk_ptn", _call.Say(card.Pattern.Name)),

            // The editors' filters read these two, so they stay English.
            ("range", card.Row["range"]), ("range_short", card.Row["range"][..1]),
        ];
    }

    Fields Flags(CardView view, HashSet<long> flown)
    {
        const int Perfect = 3;
        var owned = view.Owned;
        if (owned.Level > 1)
            yield return ("lvl", $"{owned.Level}"); // only the first cards have grown
        if (owned == _call.Account.Leader)
            yield return ("is_leader", "1");
        if (view.Card.IsOfEvent)
            yield return ("is_special", "1");
        if (owned.Flies != 0 || flown.Contains(owned.Serial))
            yield return ("is_pilot", "1");
        if (owned.Evolution >= Perfect)
            yield return ("evo_is_perfect", "1");
        if (owned.Evolution > 0)
            yield return ("evo_text", owned.Evolution >= Perfect ? _call.Say("Perfect") : string.Format(_call.Say("Evolution {0}"), owned.Evolution));
    }

    static Fields OfKind(CardView view) => view.Card switch
    {
        { Kind: CardKind.Stack } card => [("have_num", $"{view.Owned.Units}"), ("num_max", $"{card.MostUnits}")],
        { Kind: CardKind.Vehicle } card =>
            [("x_size", $"{card.Width}"), ("y_size", $"{card.Depth}"), ("durability", $"{5 * card.Width * card.Depth + card.Rarity}")],
        _ => [],
    };

    Fields Talents(Card card)
    {
        if (card.Weapon.Heals)
            yield return ("ex_atk_text", card.Weapon.HealsMachines ? "REPAIR" : "HEAL");
        if (card.Row["skill"] != "")
        {
            yield return ("skill", _call.Say(card.Row["skill"]));
            yield return ("skill_text", _call.Say(card.Row["skill_text"]));
            yield return ("skill_lvl", "1");
        }
        if (AbilityTable.Of(card) is { } ability)
        {
            yield return ("ability_name", _call.Say(ability.Name));
            yield return ("ability_comment", ability.Describe(_call));
        }
    }
}
