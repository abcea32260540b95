namespace Orvo.Server;

/// <summary>
/// The quest maps of the demo page. Besides the keys of <see cref="MapDemo"/> a link may name the <c>map</c>, the cell to begin <c>at</c>, the
/// <c>seconds</c> that are left, and another <c>boss</c>.
/// </summary>
static class QuestDemo
{
    const string RunKey = "demo";
    const int LargeSide = 40;

    static readonly string[] Confirmations = ["", "_skip", "_avoid", "_avoid_skip", "_normal", "_normal_skip", "_max", "_max_skip"];

    public static IEnumerable<DemoLink> Links => new (string Label, string Query)[]
    {
        ("Karrow Mines", "map=karrow"),
        ("Night Market", "map=market"),
        ("Bounty on Ossivar", "map=bounty"),
        ("Every kind", "map=gallery"),
        ("All confirmations", "map=gallery&" + string.Join('&', Confirmations.Select(suffix => $"reply.is_disp_dialog_atk{suffix}=1"))),
        ("Chance time: plain", "map=karrow&chance_time=90&chance_time_type=0"),
        ("Chance time: boost", "map=karrow&chance_time=90&chance_time_type=1"),
        ("Chance time: streak", "map=market&chance_time=3725&chance_time_type=2"),
        ("10 s left", "map=bounty&seconds=10"),
        ("Buttons off", "map=karrow&is_valid_ui_left_button=0&is_valid_ui_right_button=0&is_valid_ui_map_button=0&is_valid_ui_highspeed_button=0"),
        ("An inactive counter", "map=karrow&stock_num_b=inactive"),
        ("One step before a level", "map=karrow&exp=-5"),
        ("No BP", "map=market&bp=0&at=2_5"),
        ("Mervolk as boss", "map=karrow&boss=Mervolk&at=8_4"),
    }.Select(link => new DemoLink(link.Label, "/demo/map?" + link.Query));

    public static Reply Open(Call call, MapDemo demo)
    {
        var quest = Quest.Begin(call, RunKey, QuestSite.Find(demo["map"]) ?? QuestSite.Find(QuestSite.Sample)!);
        var run = quest.Run;
        run.Demo = demo;
        if (quest.Site.Key == QuestSite.Gallery)
        {
            run.Things.Add(new QuestThing { Kind = QuestKind.Ally, Cell = quest.Plan.Goal, Number = 3 });
            run.Things.Find(thing => thing is { Kind: QuestKind.Ally, Number: 2 })!.Kind = QuestKind.BountyAlly;
            run.Revealed = [.. quest.Plan.Cells.Select(cell => cell.ToString())];
            run.HasHints = true;
        }
        if (MapCell.Parse(call["at"]) is { } cell && quest.Plan.IsRoad(cell))
            run.StepTo(quest.Plan, cell);
        if (call.Int("seconds", 1, 99_999) is { } seconds)
            run.EndsAt = call.Now.AddSeconds(seconds);
        return QuestPage.Open(call, quest);
    }

    /// <summary>A large board with the sample's look, and scattered walls and containers.</summary>
    public static MapPlan LargePlan(GameWorld world) => MapPlan.Read(world, QuestSite.Sample) with
    {
        Rows = [.. Enumerable.Range(1, LargeSide).Select(y => string.Concat(Enumerable.Range(1, LargeSide).Select(x => (x, y) switch
        {
            (1, 1) => 'S',
            (LargeSide, LargeSide) => 'G',
            _ when x % 2 == 1 && y % 2 == 1 && x + y > 2 => '#',
            _ => (x * 7 + y * 13) % 41 == 0 && x != 20 && y != 20 ? 'C' : '.',
        })))],
    };

    /// <summary>Adds to a page what no real map has.</summary>
    public static void Dress(Call call, Quest quest, MapPage page)
    {
        if (quest.Site.Key is QuestSite.Sample or QuestSite.Large)
        {
            page.AddTexts("MapBase");
            page.Set("is_sample", true);
            page.Set("map_move_on", false);
        }
        if (quest.Site.Key != QuestSite.Gallery)
            return;
        page.Remove("target_max");
        foreach (var row in call.World.Read("map-gallery").Rows)
        {
            if (row["key"].StartsWith("image.", StringComparison.Ordinal))
                page.SetImage(row["key"]["image.".Length..], row["value"]);
            else
                page.Set(row["key"], call.Say(row["value"]));
        }

        // The server knows this one as an enemy; the client meets it as a popup.
        if (quest.Run.Things.FindLast(thing => thing.Kind == QuestKind.Enemy) is { IsGone: false } disguised)
        {
            page.Remove($"map_enemy{disguised.Cell}");
            page.Set($"map_popup{disguised.Cell}", 9);
        }
    }
}
