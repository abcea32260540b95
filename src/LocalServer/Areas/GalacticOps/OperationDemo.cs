namespace Orvo.Server;

/// <summary>
/// The operations of the demo page. Besides the keys of <see cref="MapDemo"/> a link names the <c>sector</c>, and may name the <c>hp</c>, a place
/// to begin <c>beside</c> (enemy, trader, goal), <c>items=all</c>, and a <c>script</c> (all, damaged) for the opening post.
/// </summary>
static class OperationDemo
{
    const string Enemy = "sector=1&beside=enemy", ScriptKey = "script";
    const int DeepestSector = 999;

    public static IEnumerable<DemoLink> Links =>
    [
        .. new (string Label, string Query)[]
        {
            ("Sector 1", "sector=1"),
            ("Sector 6", "sector=6"),
            ("Enemy, skip on", Enemy + "&battle_skip_flag=1&bp=10"),
            ("Enemy, skip off", Enemy + "&battle_skip_flag=0"),
            ("Enemy, one button", Enemy + "&battle_skip_flag=1&max_attack_enemy_flag=0"),
            ("Enemy, 1 BP", Enemy + "&battle_skip_flag=1&bp=1"),
            ("HP 50", "sector=1&hp=50&ep=50"),
            ("HP 50, no EP", "sector=1&hp=50&ep=0"),
            ("HP 30", "sector=1&hp=30&ep=50"),
            ("HP 30, no EP", "sector=1&hp=30&ep=0"),
            ("HP 5", Enemy + "&hp=5&ep=50"),
            ("HP 5, no EP", Enemy + "&hp=5&ep=0"),
            ("HP 1", "sector=1&hp=1&ep=50"),
            ("HP 1, no EP", "sector=1&hp=1&ep=0"),
            ("Trader", "sector=1&beside=trader&hp=60"),
            ("Plain goal", "sector=1&beside=goal"),
            ("Check point", "sector=2&beside=goal&items=all"),
            ("All six items", "sector=1&items=all&hp=60"),
            ("Dummy and invisible pieces", "sector=1&beside=trader&trader_dummy1=1&enemy_dummy3=1&image.dummy_card_ms[3]=map/deck/roof0"
                + "&map_enemy_visible7_2=1&map_item_visible9_1=1&search_allopen=1"),
            ("All ten actions", "sector=1&script=all"),
            ("Damaged script", "sector=1&script=damaged"),
            ("Defeat", Enemy + "&hp=6&battle_skip_flag=1"),
            ("Level-up by recovering", "sector=1&hp=60&ep=50&exp=-1"),
            ("No small map", "sector=1&minimap_flag=0"),
        }.Select(link => new DemoLink(link.Label, "/demo/map?" + link.Query)),
    ];

    public static Reply Open(Call call, MapDemo demo)
    {
        var run = new OperationRun { Demo = demo, Hp = call.Int("hp", 1, OperationRun.StartHp) ?? OperationRun.StartHp };
        call.Account.GalacticOps.DemoRun = run;
        var operation = new Operation(call, run);
        operation.Enter(call.Int("sector", 1, DeepestSector) ?? 1);
        var plan = operation.Plan;
        MapCell? place = call["beside"] switch { "enemy" => run.Enemies[^2].Cell, "trader" => run.Trader, "goal" => plan.Goal, _ => null };
        if (place is { } beside)
            run.StepTo(plan, beside.Neighbours().First(cell => plan.IsRoad(cell) && run.EnemyAt(cell) == null));
        if (call["beside"] == "enemy" && call.Int("hp", 1, OperationRun.StartHp) == PlayerTurn.AttackHp + 1)
        {
            // It outlives the player's last attack.
            run.Enemies[^2].Life = 2;
            run.Enemies[^2].LifeMax = 2;
        }
        if (call["items"] == "all")
            AddAllItems(run, plan);

        // These belong to the first page only, not to the one after a battle or to the next sector.
        if (demo.Query.Remove("battle_skip_flag", out string? skip))
            call.Account.Maps.IsBattleSkip = skip == MapPage.On;
        return OperationPage.Open(call, operation);
    }

    /// <summary>Adds the script that a link has asked for, once. It is written for the first sector.</summary>
    public static void AddToScript(OperationRun run, TurnScript script)
    {
        if (run is not { Sector: 1, Demo: { } demo } || !demo.Query.Remove(ScriptKey, out string? name))
            return;
        if (name == "damaged")
            Damaged(run, script);
        else
            AllActions(run, script);
    }

    static void AddAllItems(OperationRun run, MapPlan plan)
    {
        var free = plan.Cells
            .Where(cell => plan.IsRoad(cell) && cell != run.Cell && cell != plan.Goal && run.EnemyAt(cell) == null && run.ItemAt(cell) == null);
        run.Items.AddRange([.. free.OrderBy(run.Cell.DistanceTo).Zip(Enum.GetValues<FindKind>(), (cell, kind) => new Find(cell, kind))]);
        run.Containers = new() { [FindKind.Bronze] = 4, [FindKind.Silver] = 2, [FindKind.Gold] = 1, [FindKind.Signal] = 2 };
    }

    /// <summary>
    /// Writes every action into the script. The run changes as that tells, so the game can go on. The ending stands behind the "pcaction",
    /// and is never reached.
    /// </summary>
    static void AllActions(OperationRun run, TurnScript script)
    {
        var listed = Foe.Create(6, new(3, 1), 1);
        var newcomer = Foe.Create(7, new(3, 3), 1);
        var boss = Foe.Create(Foe.BossNumber, new(2, 3), 1);
        var lying = new Find(new(1, 2), FindKind.Gold);
        var dropped = new Find(new(3, 2), FindKind.Life);
        run.Trader = new MapCell(1, 3);
        run.Items.AddRange(lying, dropped);
        run.Enemies.AddRange(listed, boss);
        script.Set($"map_trader{run.Trader}", "2");
        script.Set($"map_item{lying.Cell}", $"{(int)lying.Kind}");
        script.Set($"map_enemy{listed.Cell}", $"{listed.Number}");
        script.Newcomers.Add(listed);

        script.Appear(newcomer);
        script.Appear(boss);
        script.Appear(dropped);
        var next = new MapCell(2, 1);
        script.Move(listed.Number, listed.Cell, next);
        listed.Cell = next;
        script.Attack(listed.Number, TurnScript.Player, listed.Cell);
        script.Damage(TurnScript.Player, Math.Max(1, run.Hp - listed.Damage(1)), run.Cell);
        script.Recover(TurnScript.Player, run.Hp, run.Cell);
        script.Add("disappear", newcomer.Number, newcomer.Cell);
        script.Add("pcaction");
        script.Add("ending");
    }

    static void Damaged(OperationRun run, TurnScript script)
    {
        script.Add("dance", TurnScript.Player, run.Cell);
        script.Damage(card: 99, life: 0, run.Cell);
        script.Add("move");
        script.Recover(TurnScript.Player, run.Hp, run.Cell);
        script.Skip();
    }
}
