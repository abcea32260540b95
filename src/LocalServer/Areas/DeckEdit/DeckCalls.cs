namespace Orvo.Server;

using Fields = IEnumerable<(string Key, string Value)>;

/// <summary>The deck editor's loads, which store nothing, and its saves.</summary>
static class DeckCalls
{
    public const string LoadPath = "card/deck/load", SavePath = "card/deck/save";
    public const string LoadSupportPath = "card/deck/load_support", SaveSupportPath = "card/deck/save_support";

    /// <summary>The field that every reply has, since the editor takes an empty one for a failure.</summary>
    static readonly (string, string) Result = ("result", "1");

    /// <summary>The roles, each of which exactly one deck has.</summary>
    static readonly (string Key, Func<Deck, bool> IsHeld, Action<Deck, bool> Set)[] Roles =
    [
        ("offence", deck => deck.Attacks, (deck, isOn) => deck.Attacks = isOn),
        ("defense", deck => deck.Defends, (deck, isOn) => deck.Defends = isOn),
        ("training", deck => deck.Trains, (deck, isOn) => deck.Trains = isOn),
    ];

    public static void Add(Routes routes)
    {
        routes.Post(LoadPath, Load);
        routes.Post(LoadSupportPath, LoadSupport);
        routes.Post(SavePath, Save);
        routes.Post(SaveSupportPath, SaveSupport);
    }

    /// <summary>The cards of a grid that may stand in a deck, with all that the editor must keep out of it.</summary>
    public static Fields Contents(Call call, Deck deck, Dictionary<int, Placed> places)
    {
        var admission = Admission.ToDeck(call.Account, call.World.Cards, deck);
        return [.. GridPairs.OfField(call, admission.Sift(places)), .. GridPairs.OfSupport(deck.Support), .. Restrictions(call, admission)];
    }

    /// <summary>The cards that can't be placed, and the reasons. What a card does elsewhere the editor knows itself.</summary>
    static Fields Restrictions(Call call, Admission admission)
    {
        var barred = admission.Cards.Select(view => (view.Owned.Serial, Reason: admission.Objection(view) switch
        {
            Refusal.Destroyed => call.Say("Destroyed"),
            Refusal.Restricted => call.Say("Not for this deck"),
            Refusal.OnlyForSupport => call.Say("Only for support"),
            _ => null,
        })).Where(card => card.Reason != null).ToArray();
        return
        [
            .. barred.Select((card, index) => ($"restrict{index + 1}_text", card.Reason!)),
            .. barred.Select((card, index) => ($"restrict{index + 1}", $"{card.Serial}")),
        ];
    }

    /// <summary>Loading an empty deck brings back the edited one as it is stored: nobody means to empty it.</summary>
    static Reply Load(Call call)
    {
        if (DeckNumbers.Find(call.Account, call["to_deck_no"]) is not { } deck)
            return NoSuchDeck;
        var places = call["load_deck_template"] == "auto_all"
            ? DeckBuilder.Improve(Admission.ToDeck(call.Account, call.World.Cards, deck), call.World.Cards, deck.Places)
            : DeckNumbers.FindTemplate(call.Account, call["load_deck_template"])?.Places;
        return places == null ? NoSuchDeck : Reply.Form([Result, .. Contents(call, deck, places.Count > 0 ? places : deck.Places)]);
    }

    static Reply LoadSupport(Call call)
    {
        var account = call.Account;
        var catalog = call.World.Cards;
        if (DeckNumbers.Find(account, call["to_deck_no"]) is not { } deck || DeckNumbers.FindTemplate(account, call["load_deck_template"]) is not { } source)
            return NoSuchDeck;
        var admission = Admission.ToSupport(account, catalog, deck);
        var support = source.Support.Count > 0 ? source.Support : deck.Support;
        return Reply.Form([Result, .. GridPairs.OfSupport(admission.Sift(support)), .. GridPairs.OfField(call, Lineups.OfDeck(account, catalog, deck)),
            .. Restrictions(call, admission)]);
    }

    /// <summary>The answer to a load that fails. It gives no reason, since there is no way to, and any form would empty the grid.</summary>
    static Reply NoSuchDeck => Reply.Json(new JsonObject { ["code"] = 400 });

    static Reply Save(Call call)
    {
        if (DeckNumbers.Find(call.Account, call["deck_no"]) is not { } deck)
            return Refuse(call, Refusal.UnknownDeck);
        var grid = PostedGrid.OfField(call, Admission.ToDeck(call.Account, call.World.Cards, deck), card => card.MostUnits);
        if ((grid.Fault ?? CheckRoles(call, deck, isEmpty: grid.Places.Count == 0)) is { } refusal)
            return Refuse(call, refusal);
        deck.Places = grid.Places;
        return Accept(call, deck);
    }

    static Reply SaveSupport(Call call)
    {
        if (DeckNumbers.Find(call.Account, call["deck_no"]) is not { } deck)
            return Refuse(call, Refusal.UnknownDeck);
        var grid = PostedGrid.OfSupport(call, Admission.ToSupport(call.Account, call.World.Cards, deck));
        if ((grid.Fault ?? CheckRoles(call, deck, isEmpty: deck.Places.Count == 0)) is { } refusal)
            return Refuse(call, refusal);
        deck.Support = grid.Places.ToDictionary(slot => slot.Key, slot => slot.Value.Serial);
        return Accept(call, deck);
    }

    /// <summary>A role is asked for with the number of the deck that is saved; 0 leaves it where it is.</summary>
    static bool IsAsked(Call call, string role) => call[role] is not ("" or "0");

    static Refusal? CheckRoles(Call call, Deck deck, bool isEmpty) =>
        Roles.Any(role => IsAsked(call, role.Key) && call[role.Key] != call["deck_no"]) ? Refusal.UnknownDeck
        : isEmpty && Roles.Any(role => IsAsked(call, role.Key) || role.IsHeld(deck)) ? Refusal.EmptyWithRole
        : null;

    static Reply Accept(Call call, Deck deck)
    {
        foreach (var role in Roles.Where(role => IsAsked(call, role.Key)))
            call.Account.Decks.ForEach(other => role.Set(other, other == deck));
        return Reply.Form(Result);
    }

    /// <summary>Tells why nothing was saved. The editor unescapes the reason twice.</summary>
    static Reply Refuse(Call call, Refusal refusal) => Reply.Form(Result, ("error_message", PageMessage.Escape(Reason(call, refusal))));

    public static string Reason(Call call, Refusal refusal) => call.Say(refusal switch
    {
        Refusal.UnknownDeck => "There is no such deck.",
        Refusal.NotOwned => "One of the cards is not yours.",
        Refusal.WrongKind => "One of the cards is of another kind.",
        Refusal.UsedTwice => "A card can stand in one place only.",
        Refusal.OffTheGrid => "A card lies outside the grid.",
        Refusal.Overlap => "Two cards overlap.",
        Refusal.BadUnits => "A stack cannot have this number of units.",
        Refusal.TooManyUnits => "Too many stack units.",
        Refusal.TooCostly => "The cost is above the limit.",
        Refusal.Pilot => "Pilots stay with their vehicles.",
        Refusal.Destroyed => "A destroyed card cannot fight.",
        Refusal.Restricted => "One of the cards is not allowed in this deck.",
        Refusal.InDeckAndSupport => "A card cannot be in a deck and in its support deck.",
        Refusal.OnlyForSupport => "Support cards belong in the support deck.",
        Refusal.NoCharacter => "Only characters can give support.",
        _ => "A deck with a role needs at least one card.",
    });
}
