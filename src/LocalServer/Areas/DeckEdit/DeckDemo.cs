namespace Orvo.Server;

/// <summary>The deck editor's states that players meet rarely, and a collection as large as a veteran's.</summary>
static class DeckDemo
{
    const int GiftCards = 300, GiftUnits = 200;

    /// <summary>The most cards to which the gift adds any. Its button can be pressed again and again, and pages must stay readable.</summary>
    const int MostCardsForGift = 700;

    static readonly string[] Locks = ["template_list", "auto", "template_assign", "template_copy", "template_switch", "switch_deck_type"];

    static readonly (string Label, string How)[] Answers =
    [
        ("refusal", "body=" + PageMessage.Escape("result=1&error_message=The%2520gates%2520are%2520closed.")),
        ("reload", "body=" + PageMessage.Escape("result=1&reload_flag=1&reload_text=Your%20data%20has%20changed.")),
        ("code 503", "code=503"), ("code 500", "code=500"), ("empty", "empty=1"), ("late", "delay=8"), ("silent", "silent=1"),
    ];

    public static DemoGroup Group => new("Deck editor",
    [
        new("Deck", "/" + DeckPage.Path),
        new("Support first, own filters", "/demo/deck?show=support"),
        new("Strict rules", "/demo/deck?show=strict"),
        new("All locks", "/demo/deck?show=locks"),
        new("Switch hidden", "/demo/deck?show=noswitch"),
        new("Damaged deck page", "/demo/deck?show=damaged"),
        new("Deck without parameters", PageMessage.Open(DeckPage.Scene)),
        new($"Gift: {GiftCards} cards", "/demo/deck/gift"),
        .. Answers.Select(answer => DemoLink.Force("Next deck save: " + answer.Label, DeckCalls.SavePath, answer.How, "/" + DeckPage.Path)),
        .. Answers.Select(answer => DemoLink.Force("Next deck load: " + answer.Label, DeckCalls.LoadPath, answer.How, "/" + DeckPage.Path)),
    ]);

    public static void Add(Routes routes)
    {
        routes.Page("demo/deck", Show);
        routes.Page("demo/deck/gift", Gift);
    }

    static Reply Show(Call call)
    {
        var page = DeckPage.Of(call);
        page.Add(call["show"] switch
        {
            "support" => [("is_first_support_deck_edit", "1"), ("support_filter1", "0"), ("support_filter2", "7"), ("support_filter3", "9")],
            "strict" => [("is_disallow_same_card", "1"), ("is_disallow_same_character", "1"), ("card_num_max_restrict", "12"), ("stack_num_max", "15")],
            "locks" => Locks.Select(name => ("is_disable_" + name, "1")),
            "noswitch" => [("is_invisible_switch_deck_type", "1")],
            _ => [],
        });
        if (call["show"] == "damaged")
            page.Damage();
        return page.Open();
    }

    /// <summary>Gives the player many cards, among which new stacks count.</summary>
    static Reply Gift(Call call)
    {
        var owned = call.Account.Cards;
        if (owned.Count <= MostCardsForGift)
        {
            int goal = owned.Count + GiftCards;
            foreach (var stack in call.World.Cards.All.Where(card => card.Kind == CardKind.Stack))
                call.Purse.GrantCard(stack, GiftUnits);
            var others = call.World.Cards.All.Where(card => card.Kind != CardKind.Stack).ToArray();
            for (int i = 0; owned.Count < goal; i++)
                call.Purse.GrantCard(others[i % others.Length]);
        }
        return Reply.GoTo("/" + DeckPage.Path);
    }
}
