namespace Orvo.WarshipCombat;

using Orvo.Chats;

/// <summary>
/// The command screen of the guild's warship war. Every command is a request, and every reply refreshes the whole screen. When a
/// reply says that a turn has been resolved, the screen hides behind the replay, which starts it anew at its end.
/// </summary>
public sealed class WarshipCombat : Component, IReplayHost, IFacts
{
    /// <summary>The numbers of the ship's systems in requests and replies; see <see cref="ChargeType"/>.</summary>
    public const int CHARGE_TYPE_HP = 1, CHARGE_TYPE_MAIN_CANNON = 2, CHARGE_TYPE_SUB_CANNON = 3, CHARGE_TYPE_SHIELD = 4, CHARGE_TYPE_VEHICLE = 10;

    /// <summary>The names that replies have for the three levels of smoke, from the thinnest on.</summary>
    public const string SMOKE_TYPE_0 = "1", SMOKE_TYPE_1 = "2", SMOKE_TYPE_2 = "3";

    /// <summary>The beginning of the paths of all requests of this screen.</summary>
    internal const string Api = "api/guild/event/warship_combat/";

    /// <summary>The most milliseconds that pass before the end of a turn is asked for. Its dialog can't be closed meanwhile, whatever a server says.</summary>
    const int LongestJumpWait = 10_000;

    public BridgeCover GameObjectLoading = null!, GameObjectTurnStart = null!;
    public BridgePanels Panels = null!;
    public BridgeDialogs Dialogs = null!;

    readonly TurnCountdown _countdown = new();
    readonly BridgeRequests _requests = new();

    /// <summary>The first reply of this turn has been applied.</summary>
    bool isInitEnd;

    /// <summary>The player has asked for the end of the turn, and waits for the answer.</summary>
    bool isTurnEnd;

    /// <summary>The replay is being made ready out of sight.</summary>
    bool isTransition;

    /// <summary>The colour that marks the chosen row of the hangar.</summary>
    public static Color vehicleSelectedColor => new(0.207f, 0.988f, 0, 1);

    /// <summary>The colour of a vehicle's value that is at least its base.</summary>
    public static Color vehicleStatuUpsColor => new(0.992f, 0.964f, 0.517f, 1);

    public IReadOnlyDictionary<string, object?> Facts => new Dictionary<string, object?>
    {
        ["turn"] = State.nowTurn,
        ["secondsLeft"] = _countdown.SecondsLeft(Clock.WallTime),
        ["cells"] = State.nowPower,
        ["charges"] = ShipSystem.All.ToDictionary(system => system.Key, object? (system) => State[system.Type].Now),
        ["score"] = State.myWinPoint,
        ["enemyScore"] = State.enemyWinPoint,
        ["hull"] = State.nowMyShipHp,
        ["shield"] = State.nowMyShipShield,
        ["openDialogs"] = Dialogs.OpenNames(),
    };

    internal BridgeState State { get; } = new();

    internal LanguageTable Words { get; } = new();

    internal CommandRules Rules => field ??= new CommandRules(State, Words);

    /// <summary>The seconds that the server last said were left.</summary>
    internal double nextTurnTime => _countdown.nextTurnTime;

    /// <summary>Waits as long as the server asks, cut to whole seconds.</summary>
    internal static IEnumerator<Wait> waitAction(Action action, int waitMsec)
    {
        yield return waitMsec >= 1000 ? Wait.Seconds(waitMsec / 1000) : Wait.Step;
        action();
    }

    internal static void LeaveTo(string page) => Controller.LoadUrl(NetworkManager.GetUri(page));

    /// <summary>Asks for the whole state of the war: at the start, and after each replay.</summary>
    public void startUi()
    {
        ChatManager.ShouldStopCheck = false;
        Controller.SetContentArea(spread: false, withAnimation: false);
        _countdown.Stop();
        GameObjectTurnStart.Raise();
        applyData(Api + "init", RequestKind.Init);
    }

    /// <summary>Sends a request with the turn's identity and these fields, and applies its reply.</summary>
    internal void applyData(string uri, RequestKind kind, params ReadOnlySpan<(string Key, string Value)> postDataDict)
    {
        // While a turn starts or ends, something else is on the screen that says so.
        var cover = kind switch { RequestKind.Init => GameObjectTurnStart, RequestKind.TurnEnd => null, _ => GameObjectLoading };
        if (cover == GameObjectLoading)
            cover.Raise();
        _requests.Send(uri, State.PostFields(postDataDict), reply =>
        {
            if (kind == RequestKind.TurnEnd)
                isTurnEnd = false;
            if (reply is { } json && json.TextAt("jump_other") is { Length: > 0 } page)
            {
                LeaveTo(page);
                return;
            }
            bool isHandedOver = !isTransition && reply?.FlagAt("is_turn_begin") == true;
            if (!isHandedOver || cover == GameObjectLoading)
                cover?.Lower();
            if (isHandedOver)
                StartRoutine(startBattle());
            else if (reply != null)
                Apply(reply.Value, kind);
        });
    }

    /// <summary>Asks for the end of the turn, after the player's tap on the next-turn dialog.</summary>
    internal void EndTurn()
    {
        isTurnEnd = true;
        StartRoutine(waitAction(() => applyData(Api + "turn_end", RequestKind.TurnEnd), Math.Min(State.jumpWaitMsec, LongestJumpWait)));
    }

    protected override void OnStart() => startUi();

    protected override void OnDestroyed() => _requests.Forget();

    protected override void OnUpdate()
    {
        if (!_countdown.isTimerStartFlag)
            return;
        Panels.TextTurnRestTime.Show(_countdown.SecondsLeft(Clock.WallTime));
        if (!isInitEnd || !_countdown.IsOver(Clock.WallTime))
            return;
        _countdown.Stop();
        if (!isTurnEnd && !isTransition)
            Dialogs.DialogNextTurn.Raise();
    }

    void Apply(Json reply, RequestKind kind)
    {
        if (kind == RequestKind.Init)
            parseAndApplyInitData(reply);
        if (kind == RequestKind.CombatLog)
            Dialogs.DialogCombatLog.applyDialogCombatLog(CombatLog.Of(reply));
        else
            parseAndApplyUpdateData(reply);
        if (kind is RequestKind.Init or RequestKind.Hangar)
            Dialogs.DialogVehicle.applyDialogVehicleData(HangarEntry.ListOf(reply, State));
        if (kind == RequestKind.TurnEnd)
            ResumeTurn();

        bool isSuccess = reply.FlagAt("is_success") ?? true;
        if (!isSuccess)
            Dialogs.ShowFailure();
        if (kind != RequestKind.CombatLog)
            Dialogs.parseAndApplyPopupData(Popups.Of(reply), isSuccess);
        isInitEnd |= kind == RequestKind.Init;
    }

    void parseAndApplyInitData(Json reply)
    {
        if (!Words.setLanguageConf(reply))
        {
            World.Log.Warning("setLanguageConf failed.");
            return;
        }
        foreach (var label in Object.All<BridgeLabel>())
            label.Show(Words);
        State.ApplyInit(reply);
        var guild = reply["my_guild_info"];
        if (guild.TextAt("guild_id") is { } id && guild.TextAt("guild_group_id") is { } group)
        {
            ChatManager.LegionID = id;
            ChatManager.LegionGroupID = group;
        }
        Panels.BeginTurn();
        Panels.Debug.applyDebug(reply.TextAt("debug_uri"), reply.TextAt("debug_next_turn_uri"));
        Dialogs.BeginTurn(OwnRole.Of(reply), CombatLog.Of(reply));
        if (reply["is_bgm_off"].Flag != true)
            Ixtrel.AudioManager.Play("bg_omit_falmory", -1);
    }

    void parseAndApplyUpdateData(Json reply)
    {
        State.applyNowValueData(reply);
        if (reply.FlagAt("is_change_base_info") == true)
            _countdown.End();
        else if (State.applyTurnData(reply) is { } rest)
            _countdown.Start(rest, Clock.WallTime);
        var log = ActionLog.Of(reply, Clock.WallTime);
        Panels.Show(ScoutReport.Of(reply, Clock.WallTime), log.isNewestLog);
        Dialogs.Refresh(log);
    }

    /// <summary>Goes on with a turn that the server has not ended. Either there is time left after all, or the player may ask again.</summary>
    void ResumeTurn()
    {
        if (_countdown.SecondsLeft(Clock.WallTime) > 0)
            BridgeDialogs.FadeOut(Dialogs.DialogNextTurn);
        else
            _countdown.End();
    }

    /// <summary>Makes the replay ready and hands over to it. Routines end when the screen is hidden, so hiding it comes last.</summary>
    IEnumerator<Wait> startBattle()
    {
        isTransition = true;
        var replay = WarshipCombatBattleManager.Create(this);
        while (!replay.isGameReady)
            yield return Wait.Step;
        replay.StartBattle();
        isInitEnd = false;
        isTurnEnd = false;
        isTransition = false;
        // Replies still on their way speak of the turn that is over.
        _requests.Forget();
        GameObjectLoading.Remove();
        GameObjectTurnStart.Remove();
        Dialogs.HideAll();
        Object.Parent!.IsActive = false;
    }
}
