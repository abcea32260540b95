namespace Orvo.Server;

using Fields = IEnumerable<(string Key, string Value)>;

/// <summary>What the deck editor is opened with: all of the player's cards, and the attack deck on the grid.</summary>
static class DeckPage
{
    public const string Scene = "DeckEdit", Path = "card/deck/edit";

    /// <summary>The texts about broken limits. The editor joins them without anything in between, so each gets a line break.</summary>
    static readonly string[] LimitTexts =
    [
        "caution_stack_max", "caution_costover_text", "caution_card_num_over_text", "caution_same_card_num_over_text",
        "caution_same_character_num_over_text",
    ];

    public static EditorPage Of(Call call)
    {
        var account = call.Account;
        var deck = call.Account.AttackDeck;
        var cards = Admission.ToDeck(account, call.World.Cards, deck).Cards.ToArray();
        string back = call.Link(WayBack.Of(call, "/card/top")[1..]);
        var page = new EditorPage(call, Scene)
        {
            ["deck_no"] = DeckNumbers.Of(account, deck),
            ["template_name_now"] = DeckNumbers.NameOf(call, deck),
            ["assign_offence"] = DeckNumbers.Of(account, deck),
            ["assign_defense"] = DeckNumbers.Of(account, account.Decks.Find(other => other.Defends)),
            ["assign_training"] = DeckNumbers.Of(account, account.Decks.Find(other => other.Trains)),
            ["chara_num"] = cards.Count(view => view.Card.Kind == CardKind.Character),
            ["vehicle_num"] = cards.Count(view => view.Card.Kind == CardKind.Vehicle),
            ["stack_num"] = cards.Count(view => view.Card.Kind == CardKind.Stack),
            ["card_num_max_restrict"] = Footprint.DeckCardNum,
            ["support_deck_slot_num"] = Footprint.SupportDeckCardNum,
            ["support_ability_list_title_chara_num"] = 28,
            ["callback"] = back,
            ["callback_cancel"] = back,
            ["deck_field_load_template"] = call.Link(DeckCalls.LoadPath),
            ["deck_field_save_template"] = call.Link(DeckCalls.SavePath),
            ["deck_field_load_support_template"] = call.Link(DeckCalls.LoadSupportPath),
            ["deck_field_save_support_template"] = call.Link(DeckCalls.SaveSupportPath),
        };
        foreach (string key in LimitTexts)
            page[key] = $"{page[key]}\n";
        page.Add(DeckNumbers.Names(call));
        page.Add(DeckCalls.Contents(call, deck, deck.Places));
        var abilities = call.World.Read("abilities").Rows.Select(row => row["ability"]).ToList();
        page.AddCards(cards, view => Identity(view).Concat(Ability(call, view.Card, abilities)));
        return page;
    }

    static Fields Identity(CardView view) =>
    [
        ("card_id", $"{view.Card.Id}"), ("character_id", $"{view.Card.Character}"), ("evo_lvl", $"{view.Owned.Evolution}"),
        ("kindvalue", $"{view.Card.SupportValue}"), ("race", $"{(long)view.Card.RaceBits}"),
    ];

    static Fields Ability(Call call, Card card, List<string> abilities)
    {
        if (card.IsSupport)
            yield return ("is_support_card", "1");
        if (AbilityTable.Of(card) is not { } ability)
            yield break;
        yield return ("ability_id", $"{abilities.IndexOf(ability.Name) + 1}");
        yield return ("ability_comment_default", call.Say(card.Row["ability_text"]));
        yield return ("ability_race", $"{(long)ability.Races}");
        yield return ("ability_thresholds_num", $"{ability.Thresholds.Length}");
        for (int level = 1; level <= ability.Thresholds.Length; level++)
        {
            yield return ($"ability_thresholds{level}", $"{ability.Thresholds[level - 1]}");
            yield return ($"ability_effects{level}", $"{ability.Effects[level - 1]}");
        }
        if (!ability.HasTurns)
            yield break;
        yield return ("is_support_turn", "1");
        yield return ("ability_start_turn", $"{ability.FirstTurn}");
        yield return ("ability_continue_turn", $"{ability.Turns}");
    }
}
