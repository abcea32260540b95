namespace Orvo.Battle;

using static BattleDefine;

/// <summary>
/// Replays a battle that the server has decided. This file reads the script and sets up the parts; <c>BattleManager.Steps.cs</c>
/// leads from the opening to the end, and <c>BattleManager.Turns.cs</c> plays one turn. Who has fallen is decided by
/// <see cref="BattleDamage"/>, and when a step is due by <see cref="ReplayClock"/>.
/// </summary>
public sealed partial class BattleManager : Component
{
    /// <summary>The script as text. Whoever copies the scene himself sets it before the first step; else it is among the parameters of the scene.</summary>
    public string paramsJson = "";

    [At("Main Camera")]
    public BattleCamera bCamera = null!;

    [At("Content/Battle")]
    public BattleControls Controls = null!;

    [At("Content/Battle/HUD")]
    public BattleHeader Header = null!;

    [At("Content/Battle")]
    public BattleEndings Endings = null!;

    BattleScript _script = null!;
    BattleBoard _board = new(new BattleCard?[2, DECK_Y, DECK_X]);
    BattleCardGenerator bcGen = null!;
    BattleCardControl bcControl = null!;
    BattleCardAction bCardAction = null!;
    BattleWeaponEffectManager bceMgr = null!;
    BattleEffectManager beMgr = null!;
    BattleUIEffect bUiEffect = null!;
    BattleCutin _cutin = null!;
    BattleNetworkManager bNetworkMgr = null!;
    BattleScenery _scenery = null!;
    BattleDamage _damage = null!;

    PanelQueue _panels = null!;
    ReplayClock _clock = new();

    /// <summary>The number of the next shot.</summary>
    int bulletID;

    /// <summary>The set-up is over, and the player has not left yet.</summary>
    bool isAvailable;

    protected override void OnStart() => StartRoutine(SetUp());

    IEnumerator<Wait> SetUp()
    {
        Controller.StartProcessing();
        Controller.TakeWholeScreen(withAnimation: true);
        bCamera.CanControl = false;
        BattleUtil.Initialize();
        if (!InitializeJson())
            yield break;

        SetMarker(LoadingMarker);
        World.The<Application>().Paused += RemoveMarkers; // a battle that was only left in the background has gone well
        InitializeComponent();
        InitializeUI();
        if (Controller.IsAvailable) // without the shell there is no server to ask
            yield return Wait.All(LoadTables());
        Endings.Initialize(_script, Controls, bUiEffect);
        StartRoutine(bcGen.CreateDeck());
        while (!bcGen.CreateDeckFlag)
            yield return Wait.Step;
        StartRoutine(beMgr.AutoStop());
        _scenery.StartRoutine(_scenery.SetBackGroundImage(BaseDic));
        BattleUtil.PlaySound("bg_tarrowind", BattleUtil.SOUND_TYPE.OTHER);
        isAvailable = true;
    }

    /// <returns>False when there is no battle in the script: the player has been told.</returns>
    bool InitializeJson()
    {
        string text = paramsJson.Length > 0 ? paramsJson : Controller.SceneParams.GetValueOrDefault("json") as string ?? "";
        try
        {
            _script = new BattleScript(text, World.Log);
        }
        catch (FormatException e)
        {
            Refuse(text, e.Message);
            return false;
        }

        if (BaseDic.Distance < 0)
            World.Log.Warning("GRID INTERVAL NUM IS ERROR");
        _clock = new ReplayClock
        {
            LastTurn = BaseDic.LastTurn,
            TurnLimit = BaseDic.TurnLimit,
            Distance = Math.Max(0, BaseDic.Distance),
            Reason = BaseDic.Reason,
        };
        return true;
    }

    void InitializeComponent()
    {
        bcGen = Object.GetOrAdd<BattleCardGenerator>();
        bcControl = Object.Add<BattleCardControl>();
        bUiEffect = Object.Add<BattleUIEffect>();
        _cutin = Object.Add<BattleCutin>();
        bCardAction = Object.Add<BattleCardAction>();
        bceMgr = Object.Add<BattleWeaponEffectManager>();
        beMgr = Object.Add<BattleEffectManager>();
        bNetworkMgr = Object.GetOrAdd<BattleNetworkManager>();
        _damage = Object.Add<BattleDamage>();
        _panels = new PanelQueue(this);
        _board = new BattleBoard(bcGen.Deck);
        Object.Add<BattleObjectPool>();

        bNetworkMgr.Initialize(BaseDic, imageDic);
        bCamera.Initialize(this, _clock.Distance);
        bCardAction.Initialize(this, beMgr);
        bcControl.Initialize(this, beMgr);
        bceMgr.Initialize(this);
        bUiEffect.Initialize(this);
        _cutin.Initialize(Controls, beMgr, bUiEffect, GetCard);
        bcGen.Initialize(this);
        beMgr.Initialize(this);
        _damage.Initialize(_script, _board, bCardAction, beMgr);
    }

    void InitializeUI()
    {
        _scenery = World.Find(IMAGE_BG)!.Get<BattleScenery>()!;
        Controls.Initialize(variableDic.IsSkipHidden, Skip, ReplayStart);
        Header.ShowNames(_script.SideOf(0).UserName, _script.SideOf(1).UserName);
        resultPageObj.Find<Button>("NextButton")!.onClick.Add(() => Leave(variableDic));
        bindFlag |= variableDic.ResultPage != null;
        bindText = variableDic.ResultPage ?? bindText;
    }
}
