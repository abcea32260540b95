/*
 * Shows the player's collection and single cards, and lets the player choose a leader or have a
 * team arranged automatically. Lead and Arrange are the posted forms that change the account.
 * AskToArrange shows what an arrangement would bring, and Arrange works it out again instead of
 * taking it from the form; both drop it unless IsBetter agrees. The strongest places come from
 * OwnTeam, so the same code serves the deck and the formation. Owned finds a card by the serial in
 * a request, and Picture makes the JSON that the list and the detail page build on.
 */
namespace Orvo.Server;

/// <summary>The player's cards.</summary>
static class CardPages
{
    /// <summary>
    /// Indexed by rarity less one: rarity 1 is "Plain" and 5 is "Legend". A rarity outside 1 to 5
    /// would throw in Picture, so a new one needs a name here. The names are passed through Say
    /// before they are shown.
    /// </summary>
    public static readonly string[] Rarities = ["Plain", "Proven", "Rare", "Radiant", "Legend"];

    /// <summary>The peoples that abilities call by their names, so that players must know who belongs to them.</summary>
    static readonly (Race Race, string Name)[] NamedPeoples =
    [
        (Race.Kelvari, "Kelvari"), (Race.Hestrova, "Hestrova"), (Race.Gorrundo, "Gorrundo"), (Race.Mottlekin, "Mottlekin"),
        (Race.Ossivaran, "Ossivaran"), (Race.Velmarch, "Velmarch"), (Race.BountyHunter, "Hunter"),
    ];

    public static void Add(Routes routes)
    {
        routes.Page("card/top", All);
        routes.Page("card/detail", Detail);
        routes.Submit("card/lead", Lead);
        // The question and the form share one address, the one in OwnTeam.Arrange. Both must pick
        // the team with TeamOf, or the player would confirm one team and change the other.
        routes.Page("card/arrange", AskToArrange);
        routes.Submit("card/arrange", Arrange);
    }

    static Reply All(Call call)
    {
        var account = call.Account;
        var catalog = call.World.Cards;
        // A lookup lets one serial stand in several places and gives an empty sequence for a card
        // that stands in none. Summing thus yields 50 for a stack placed as 30 and 20, and 0 for a
        // card in reserve.
        var placed = PlacedUnits(call);
        // True sorts above false, so a placed card of rarity 2 comes before a reserve card of
        // rarity 5. GroupBy keeps the order in which its keys first appear, so the deck's group
        // leads and each group runs from the rarest down. A group without cards doesn't appear.
        var groups = account.Cards.OrderByDescending(owned => (placed.Contains(owned.Serial), catalog[owned.Card].Rarity))
            .GroupBy(owned => placed.Contains(owned.Serial));
        int strength = CardView.Score(account, catalog);
        var arranged = OwnTeam.Deck.Strongest(call);
        int best = CardView.Score(account, catalog, arranged);
        // Whether an arrangement is offered and whether it is stronger are separate questions:
        // IsBetter may accept one whose score is no higher, so isStronger is sent along with best.
        return Page.Show(call, "cards.html", new JsonObject
        {
            ["strength"] = Page.Amount(call, strength),
            ["best"] = IsBetter(call, OwnTeam.Deck, arranged) ? Page.Amount(call, best) : null,
            ["isStronger"] = best > strength,
            ["absent"] = placed.Contains(account.Leader.Serial) ? null : string.Format(
                call.Say("Your leader {0} isn't in the deck, so another card leads it."), catalog[account.Leader.Card].Name(call.Language)),
            ["isLeaderBrought"] = DeckBuilder.HasLeader(account, arranged),
            ["groups"] = new JsonArray([.. groups.Select(group => new JsonObject
            {
                ["title"] = call.Say(group.Key ? "In the deck" : "In reserve"),
                ["count"] = Page.Amount(call, group.Count()),
                ["isReserve"] = !group.Key,
                ["cards"] = new JsonArray([.. group.Select(owned => Listed(call, owned, placed[owned.Serial].Sum()))]),
            })]),
        });
    }

    /// <summary>The units in each place of the attack deck, by serial. Cards that may no longer stand there count as reserve.</summary>
    static ILookup<long, int> PlacedUnits(Call call) =>
        Lineups.OfDeck(call.Account, call.World.Cards, call.Account.AttackDeck).Values.ToLookup(place => place.Serial, place => place.Units);

    /// <summary>A card in the list. A stack in the deck shows the units that fight, not all that are owned.</summary>
    static JsonObject Listed(Call call, OwnedCard owned, int placedUnits)
    {
        var shown = Picture(call, owned, "ms");
        // Picture sets units for stacks alone. Without the second test, an ordinary card in the
        // deck would suddenly show a number.
        if (placedUnits > 0 && shown["units"] != null)
            shown["units"] = placedUnits;
        return shown;
    }

    static Reply Detail(Call call)
    {
        // A missing serial, or one that isn't among this account's cards, leads back to the list.
        if (Owned(call, "serial") is not { } owned)
            return Reply.GoTo("/card/top");
        var card = call.World.Cards[owned.Card];
        var view = new CardView(owned, card);
        string Amount(int value) => Page.Amount(call, value);
        (string Label, string Value)[] values =
        [
            ("ATK", Amount(view.Attack)), ("DEF", Amount(view.Defence)), ("HP", Amount(view.Life)),
            ("Range", call.Say(card.Row["range"])), ("Accuracy", Amount(card.Accuracy)),
            ("Evasion", Amount(card.Evasion)), ("Attacks per turn", Amount(card.Actions)), ("Cost", Amount(card.Cost)),
            ("Strength", Amount((int)Math.Round(view.Strength))),
        ];
        var shown = Picture(call, owned, "l");
        // The labels above are English keys and are translated here, while the values already come
        // formatted. Strength is rounded to a whole number, and a half goes to the even neighbour:
        // 12.5 becomes 12.
        shown["values"] = new JsonArray([.. values.Select(value => new JsonObject { ["label"] = call.Say(value.Label), ["value"] = value.Value })]);
        shown["side"] = $"{card.Side}";
        shown["sideName"] = call.Say($"{card.Side}");
        shown["peoples"] = string.Join(", ", NamedPeoples.Where(people => card.RaceBits.IsContainRace(people.Race)).Select(people => call.Say(people.Name)));
        // Level 1 is sent as null, so a level is given from 2 upwards.
        shown["level"] = owned.Level > 1 ? owned.Level : null;
        var notes = new JsonArray([.. Notes(call, owned, card)]);
        shown["notes"] = notes;
        shown["hasNotes"] = notes.Count > 0;
        // Lead checks the kind again, because this flag merely steers what the page offers.
        shown["canLead"] = card.Kind == CardKind.Character && owned != call.Account.Leader;
        int best = OwnTeam.Deck.BestStrength(call);
        // Both figures are for the strongest deck, first with the present leader and then with
        // this card leading. If they are equal there is nothing to tell; otherwise both are shown,
        // and the second may well be the lower one.
        int led = OwnTeam.Deck.BestStrength(call, leader: owned);
        shown["ledStrength"] = led == best ? null : $"{Amount(best)} → {Amount(led)}";
        return Page.Show(call, "card_detail.html", new JsonObject { ["card"] = shown }, WayBack.Of(call, $"/card/top#card{owned.Serial}"));
    }

    /// <summary>What there is to say about a card besides its values.</summary>
    static IEnumerable<JsonObject> Notes(Call call, OwnedCard owned, Card card)
    {
        // The notes appear in the order in which they are yielded. Several can apply to one card,
        // and a card may have none.
        if (card.Kind == CardKind.Stack)
        {
            string title = string.Format(call.Say("You own {0} of these"), Page.Amount(call, owned.Units));
            yield return Note("cards", title, call.Say("Those you place together fight as one card. The values are for each one, but up to ten cost only 1 together."));
        }
        // A support card gets this note in place of a pattern. A card whose weapon heals gets
        // neither.
        if (card.IsSupport)
            yield return Note("ally", call.Say("Only for support"), call.Say("It doesn't fight. In the support deck its ability helps your cards in every battle."));
        else if (!card.Weapon.Heals)
            yield return Note("target", Page.Pair(call, call.Say("Pattern"), call.Say(card.Pattern.Name)), call.Say(card.Pattern.Text));
        if (card.Row["skill"] != "")
            yield return Note("skill", Page.Pair(call, call.Say("Skill"), call.Say(card.Row["skill"])), call.Say(card.Row["skill_text"]));
        if (AbilityTable.Of(card) is { } ability)
            yield return Note("boost", Page.Pair(call, call.Say("Support ability"), call.Say(ability.Name)), ability.Describe(call));
        if (card.IsOfEvent)
            yield return Note("star", call.Say("Event card"), call.Say("It fights like any other."));

        static JsonObject Note(string icon, string title, string text) => new() { ["icon"] = icon, ["title"] = title, ["text"] = text };
    }

    /// <summary>The team that <see cref="OwnTeam.Arrange"/> names.</summary>
    static OwnTeam TeamOf(Call call) => call.Has("formation") ? OwnTeam.Formation : OwnTeam.Deck;

    /// <summary>Asks before the strongest cards take over: what was arranged by hand can't be brought back.</summary>
    static Reply AskToArrange(Call call)
    {
        var team = TeamOf(call);
        string back = WayBack.Of(call, "/" + team.Home);
        var arranged = team.Strongest(call);
        // With nothing to gain there is no question to ask, so the player goes straight back.
        if (!IsBetter(call, team, arranged))
            return Reply.GoTo(back);
        int before = team.Strength(call);
        int after = CardView.Score(call.Account, call.World.Cards, arranged);
        // Better does not mean stronger here: an arrangement that passed IsBetter can still score
        // less than the present one, and isWeaker lets the page say so. The action keeps the way
        // back, so that the form returns to the page that opened this one.
        return Page.Show(call, "cards_arrange.html", new JsonObject
        {
            ["text"] = string.Format(call.Say("Your leader and the strongest team for your cost replace the cards of “{0}”. A costly card may give way to several cheaper ones."), team.NameOf(call)),
            ["strengthOf"] = call.Say(team.StrengthLabel),
            ["before"] = Page.Amount(call, before),
            ["after"] = Page.Amount(call, after),
            ["isWeaker"] = after < before,
            ["action"] = WayBack.Keep(call, "/" + team.Arrange),
        }, back);
    }

    static Reply Arrange(Call call)
    {
        var team = TeamOf(call);
        var places = team.Strongest(call);
        // The cards may have changed since the question was shown, so the test is repeated before
        // Replace overwrites what was arranged by hand. The redirect follows either way.
        if (IsBetter(call, team, places))
            team.Replace(call.Account, places);
        return Reply.GoTo(WayBack.Of(call, "/" + team.Home));
    }

    static bool IsBetter(Call call, OwnTeam team, Dictionary<int, Placed> arranged) =>
        DeckBuilder.IsBetter(call.Account, call.World.Cards, arranged, team.Places(call.Account, call.World.Cards));

    /// <summary>
    /// The serial is compared as text, so nothing has to be parsed: a missing or garbled field
    /// matches no card and gives null. Searching this account's cards alone keeps other serials
    /// out.
    /// </summary>
    public static OwnedCard? Owned(Call call, string field) => call.Account.Cards.Find(owned => $"{owned.Serial}" == call[field]);

    public static JsonObject Picture(Call call, OwnedCard owned, string size)
    {
        var card = call.World.Cards[owned.Card];
        var shown = Page.Card(call, card, size);
        shown["serial"] = owned.Serial;
        shown["rarityName"] = call.Say(Rarities[card.Rarity - 1]);
        // Null marks a card that isn't a stack, and Listed relies on that.
        shown["units"] = card.Kind == CardKind.Stack ? Page.Amount(call, owned.Units) : null;
        shown["leads"] = owned == call.Account.Leader;
        return shown;
    }

    static Reply Lead(Call call)
    {
        // The form may name any serial, so ownership and kind are both checked here. If either
        // fails, the leader stays as it was and the list is shown all the same.
        if (Owned(call, "serial") is { } chosen && call.World.Cards[chosen.Card].Kind == CardKind.Character)
            call.Account.LeaderSerial = chosen.Serial;
        return Reply.GoTo("/card/top");
    }
}
