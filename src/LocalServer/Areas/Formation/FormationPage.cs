namespace Orvo.Server;

/// <summary>What the formation editor is opened with.</summary>
static class FormationPage
{
    public const string Scene = "Formation", Path = "card/formation/edit";

    /// <summary>The way to the editor for players who are on a map, and want to go on there.</summary>
    public static string PathFrom(string map) => $"{Path}?map={map}";

    /// <param name="lists">Says which cards are listed, with an empty field above them; null lists all.</param>
    public static EditorPage Of(Call call, Func<CardView, bool>? lists = null)
    {
        var account = call.Account;
        var catalog = call.World.Cards;
        string back = call.Link(Quest.Find(call)?.Address ?? WayBack.Of(call, "/quest/top")[1..]);
        var page = new EditorPage(call, Scene)
        {
            ["callback"] = back,
            ["callback_cancel"] = back,
            ["deck_field_save"] = call.Link(FormationCalls.SavePath),
            ["deck_field_load"] = call.Link(FormationCalls.LoadPath),
        };
        for (int number = 1; number <= FormationState.TemplateCount; number++)
            page[$"template_name{number}"] = account.FormationEditor.Names.GetValueOrDefault(number) ?? string.Format(call.Say("Template {0}"), number);
        if (lists == null)
            page.Add(GridPairs.OfField(call, Lineups.OfFormation(account, catalog)));

        // This editor has no cover for cards that can never be placed.
        var cards = Admission.ToFormation(account, catalog).Cards.Where(view => !view.Card.IsSupport && !view.Owned.IsDestroyed);
        page.AddCards(cards.Where(lists ?? (_ => true)), view => Marks(account, view));
        return page;
    }

    /// <summary>The page for the reformed layout, which has a plain save, and the six decks to load from.</summary>
    public static EditorPage Reformed(Call call)
    {
        var page = Of(call);
        page["is_reformed"] = 1;
        page["deck_field_load"] = call.Link(FormationCalls.LoadDeckPath);
        page.Add(DeckNumbers.Names(call));
        foreach (var (index, deck) in call.Account.Decks.Index())
            page[$"menu_caution_text_temp{index + 1}"] = string.Format(call.Say("Load {0}?"), DeckNumbers.NameOf(call, deck));
        return page;
    }

    static IEnumerable<(string Key, string Value)> Marks(Account account, CardView view)
    {
        int[] races = view.Card.RaceBits.RaceToIndexList();
        yield return ("attribute_num", $"{races.Length}");
        foreach (var (index, race) in races.Index())
            yield return ($"attribute{index + 1}", $"{race}");
        if (account.AttackDeck.Support.ContainsValue(view.Owned.Serial))
            yield return ("is_in_support_deck", "1");
    }
}
