namespace Orvo.WarshipCombat;

/// <summary>The panels of the command screen, which are always there.</summary>
public sealed class BridgePanels : BridgeView
{
    public GuildSettings MyGuildInfo = null!, EnemyGuildInfo = null!;
    public TimerSettings TextTurnRestTime = null!;
    public Text TextTurn = null!, TextTip = null!;
    public SceneObject Tip = null!;
    public ScoreBar Score = null!;
    public Button ButtonReload = null!, ButtonLog = null!;
    public SceneObject GameObjectButtonLogBadge = null!;
    public DebugButtons Debug = null!;
    public ShipSettings MyShipInfo = null!;
    public ShipChargeScoutSettings EnemyShipChargeInfo = null!;
    public ChatTicker Chat = null!;
    public ShipChargeSettings MyShipChargeInfo = null!;
    public PowerSettings PowerInfo = null!;
    public AbordageSettings AbordageInfo = null!;
    public VehicleSettings VehicleInfo = null!;
    public MainCannonFireSettings MainCannonFireInfo = null!;

    /// <summary>Shows what only changes from one turn to the next.</summary>
    internal void BeginTurn()
    {
        MyGuildInfo.setGuildData(State.myGuild);
        EnemyGuildInfo.setGuildData(State.enemyGuild);
        MyShipInfo.Show();
        Chat.ShowNewest();
    }

    internal void Show(ScoutReport? report, bool isNewestLog)
    {
        TextTurn.Set($"{State.nowTurn} / {State.maxTurn}");
        TextTip.Set(State.tip);
        Tip.IsActive = State.tip.Length > 0;
        Score.Show(State.myWinPoint, State.enemyWinPoint);
        PowerInfo.applyPowerData();
        MyShipChargeInfo.Show();
        AbordageInfo.applyAbordageData();
        MainCannonFireInfo.applyMainCannonFireData();
        VehicleInfo.applyVehicleSallyData();
        GameObjectButtonLogBadge.IsActive = isNewestLog;
        EnemyShipChargeInfo.applyScout(report);
    }

    protected override void OnCreated()
    {
        ButtonReload.onClick.Add(Reload);
        ButtonLog.onClick.Add(OpenLog);
    }

    /// <summary>Lets the reload button be pressed again: a replay may have cut off its rest.</summary>
    protected override void OnEnabled() => ButtonReload.interactable = true;

    void Reload()
    {
        ButtonReload.interactable = false;
        Send("reload", RequestKind.Command);
        StartRoutine(WarshipCombat.waitAction(() => ButtonReload.interactable = true, State.reloadWaitMsec));
    }

    void OpenLog()
    {
        GameObjectButtonLogBadge.IsActive = false;
        Dialogs.DialogLog.Open();
    }
}
