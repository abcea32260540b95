namespace Orvo.Server;

/// <summary>The parameters that open the board of an operation.</summary>
static class OperationPage
{
    const int EventType = 1, CautionHp = 50, DangerHp = 30;
    const long TraderCard = 1088;
    const string BossMusic = "bg_durnavel", Pause = "0.3";

    static readonly string[] Switches =
        ["minimap_flag", "ui_skip_flag", "max_attack_enemy_flag", "search_genre_is_enemy_flag", "search_genre_is_item_flag"];

    static readonly string[] Pauses =
        ["wait_time", "appear_wait", "item_appear_wait", "move_wait", "recover_wait", "attack_wait", "damage_wait", "result_wait"];

    static readonly (string Key, string Page)[] Exits =
    [
        ("status", "status"), ("leave", "leave"), ("event_end", "map"), ("next", "next"), ("escape", "return"), ("event", "trade"), ("event_cancel", "decline"),
        ("hp_end", "map"), ("ep_end", "no_ep"), ("bp_end", "no_bp"), ("battle", "battle"),
    ];

    public static Reply Open(Call call, Operation operation)
    {
        var run = operation.Run;
        if (!operation.Plan.IsRoad(run.Cell))
        {
            // A run without a board stands where the map now has a wall: its sector begins anew.
            run.Attack = null;
            operation.Enter(run.Sector);
        }
        run.Posts = 0;
        var page = new MapPage(call, operation.Plan, run, EventType);
        page.Set(operation.Values(run.Hp));
        WriteRules(page, run);
        WriteTexts(call, page, run);
        WritePieces(call, page, operation);
        foreach (var (key, exit) in Exits)
            page.SetLink("callback_" + key, operation.Path(exit));
        page.SetLink("callback_ui_left", run.Demo == null ? "quest/top#" + GalacticOpsArea.Anchor : "demo");
        return page.Open();
    }

    static void WriteRules(MapPage page, OperationRun run)
    {
        foreach (string key in Switches)
            page.Set(key, true);
        page.Set(Pauses.Select(key => (key, Pause)));
        page.Set("move_running_wait", 0);
        page.Set("pc_move_range", PlayerTurn.MostSteps);
        page.Set("pc_step_count", run.StepsTaken);
        page.Set("hp_play_num", PlayerTurn.StepHp);
        page.Set("hp_max_start", OperationRun.StartHp);
        page.Set("recover_ep_play_num", PlayerTurn.RecoveryEp);
        page.Set("recover_exp_get_num", PlayerTurn.RecoveryExp);
        page.Set("recover_hp_num", Find.RecoveryHp);
        page.Set("maxup_item_hp_num", Find.LifeHp);
        page.Set("caution_hp_num", CautionHp);
        page.Set("caution_hp_num_dj", DangerHp);
        page.Set("sector_num", run.Sector);
        page.Set("is_valid_ui_right_button", "0"); // one way out is enough: all of it is kept
        page.Set("op_flag", run.Turn == 0 && run.Attack == null);
        page.Set("change_music_file", "bg_tarrowind");
        page.Set("boss_music_file", BossMusic);
        page.Set("pinch_music_file", "bg_riskovel");
        if (run.Enemies.Exists(enemy => enemy.IsBoss))
            page.Set("music_file", BossMusic);
        if (run.HasCheckPoint)
            page.Set("goal_point", "check");
    }

    static void WriteTexts(Call call, MapPage page, OperationRun run)
    {
        var texts = call.Texts("GalacticOps").ToDictionary();
        page.AddTexts("GalacticOps");
        Fill("turn_text", run.Sector);
        Fill("recover_caution_text", PlayerTurn.RecoveryEp, PlayerTurn.RecoveryHp);
        Fill("trader_comment", OperationExits.TradeCredits);
        Fill("attack_normal_text", PlayerTurn.AttackHp);
        Fill("caution_text", Find.Worth(FindKind.Bronze).Credits, Find.Worth(FindKind.Silver).Credits, Find.Worth(FindKind.Gold).Crystals);
        foreach (var kind in Enum.GetValues<FindKind>())
            Fill($"item{(int)kind}_tip", AmountOf(kind));
        Fill("attack_max_text", PlayerTurn.AttackHp, PlayerTurn.FullAttackBp);
        page.Remove("ui_lvl_text");
        if (!run.HasCheckPoint)
            page.Set("at_check_point_text", string.Format(call.Say("Checkpoint: sector {0}"), run.Sector + 1));

        void Fill(string key, params object[] numbers) => page.Set(key, string.Format(texts[key], numbers));
    }

    /// <summary>What a find is worth, in HP, credits or crystals.</summary>
    static int AmountOf(FindKind kind) => kind switch
    {
        FindKind.Recovery => Find.RecoveryHp,
        FindKind.Life => Find.LifeHp,
        _ => Find.Worth(kind).Credits + Find.Worth(kind).Crystals,
    };

    static void WritePieces(Call call, MapPage page, Operation operation)
    {
        var run = operation.Run;
        page.Set($"map_ally{run.Cell}", TurnScript.Player);
        page.SetCard($"card_ms[{TurnScript.Player}]", call.Account.Leader.Card);
        page.SetCard("trade_card_m", TraderCard);

        // Replies bring no pictures, so those of all who may appear come now.
        for (int number = Foe.FirstNumber; number <= Foe.BossNumber; number++)
            page.SetCard($"card_ms[{number}]", Foe.CardOf(number));
        int strength = OwnTeam.Formation.Strength(call);
        foreach (var enemy in run.Enemies)
        {
            page.Set($"map_enemy{enemy.Cell}", enemy.Number);
            page.Set($"p{enemy.Number}_name", operation.NameOf(enemy));
            page.Set(operation.Describe(enemy, strength));
        }
        foreach (var item in run.Items)
            page.Set($"map_item{item.Cell}", (int)item.Kind);
        for (var kind = FindKind.Bronze; kind <= FindKind.Signal; kind++)
            page.Set($"item{(int)kind}_num", run.Count(kind));
        if (run.Trader is { } trader)
            page.Set($"map_trader{trader}", 1);
    }
}
