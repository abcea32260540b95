namespace Orvo.Server;

/// <summary>Presentations for the demo page. They change nothing in the account.</summary>
static class DemoShows
{
    /// <summary>A card of each rarity, the plainest first; the third one moves.</summary>
    static readonly long[] ByRarity = [1098, 1086, 1088, 1087, 1001];

    static readonly (string Label, string Name, Func<Call, Show> Make)[] All =
    [
        ("Draw of five", "five", call => Draw(call, ByRarity).With("evolution_num", 1)),
        .. ByRarity.Select((id, index) => ($"Rarity {index + 1}", $"rarity{index + 1}", (Func<Call, Show>)(call => Draw(call, id)))),
        .. Enumerable.Range(1, 3).Select(hits =>
            ($"Redraw, {hits} won", $"redraw{hits}", (Func<Call, Show>)(call => Draw(call, ByRarity[1]).With("event_num", 1).With("hit_num", hits)))),
        ("Legion", "legion", call => Draw(call, ByRarity[1]).With("legion_num", 1)),
        ("Nine tiles", "tiles", call => Draw(call, ByRarity[1]).With("tile_num", 1)),
        ("Ten cards", "ten", call => WithCards(new Show(call, Show.TenCards, "demo"), call, [1090, 1092, 1093, 1102, 1003, 1094, 1097, 1088, 1095, 1015])),
        ("Reward screen", "reward", call => new Show(call, Show.Reward, "demo")
            .With("title_text1", call.Say("Goals")).With("main_text1", call.Say("Goals and daily gifts bring crystals."))
            .With("title_text2", call.Say("Free draw")).With("main_text2", call.Say("One card a day is free."))),
        ("Missing picture", "missing", MissingPicture),
        ("Unknown bundle", "unknown", call => new Show(call, "Tween/Nothing/Main", "demo")),
        ("Every action", "actions", EveryAction),
    ];

    public static DemoGroup Links =>
        new("Presentations", [.. All.Select(show => new DemoLink(show.Label, "/demo/show?name=" + show.Name)), new("Race", "/race/top?from=demo")]);

    public static void Add(Routes routes) => routes.Page("demo/show", call =>
        Array.Find(All, show => show.Name == call["name"]).Make?.Invoke(call).Play() ?? Reply.GoTo("/demo"));

    static Show Draw(Call call, params long[] cards) => WithCards(new Show(call, Show.Draw, "demo"), call, cards);

    static Show WithCards(Show show, Call call, long[] cards)
    {
        foreach (var (index, id) in cards.Index())
            show.WithCard(call.World.Cards[id], isNew: index % 2 == 0, isBoosted: index is 1 or 4);
        return show;
    }

    static Show MissingPicture(Call call)
    {
        var show = Draw(call, ByRarity[1]);
        show.Images["card_img_id[0]"] = call.Base + "nothing.png";
        return show;
    }

    static Show EveryAction(Call call)
    {
        var show = WithCards(new Show(call, "Tween/Demo/Actions/Main", "demo"), call, ByRarity);
        show.Images["twice"] = (string?)show.Images["card_img_id[0]"];
        return show.With("title", "Every action").With("is_shown", true).With("turns", 2).With("pace", 0.5);
    }
}
