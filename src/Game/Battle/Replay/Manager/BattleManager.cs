namespace Orvo.Battle;

using static BattleDefine;

/// <summary>
/// Replays a battle that the server has decided. Here: the script, the parts of the scene and how they are set up. The steps
/// are in <c>BattleManager.Steps.cs</c>, what a turn does in <c>BattleManager.Turns.cs</c>.
/// </summary>
public sealed partial class BattleManager : Component
{
    /// <summary>The script. A screen that opens the scene by itself sets it before the first step; else it comes with the scene.</summary>
    public string paramsJson = "";

    [At("Main Camera")]
    public BattleCamera bCamera = null!;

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

    /// <summary>Numbers of shots.</summary>
    int bulletID;

    /// <summary>From the end of the set-up until the player leaves.</summary>
    bool isAvailable;

    public PageVariables variableDic => _script.Variable;

    public IReadOnlyDictionary<string, string> imageDic => _script.Image;

    public ScriptCard[] cardList => _script.Card;

    public ScriptUnit[] unitList => _script.Unit;

    public int[,,] deckList => _script.Deck;

    public ScriptTurn[] scenarioList => _script.Scenario;

    public ScriptBase BaseDic => _script.Base;

    public SkillInfo[] SkillInfoList => _script.Base.Skills;

    /// <summary>Null when the table could not be loaded.</summary>
    public AdditionalWeapon[]? AddWeaponList { get; private set; }

    /// <summary>Null when the table could not be loaded.</summary>
    public AdditionalSkill[]? AddSkillList { get; internal set; }

    /// <summary>Null when the table could not be loaded.</summary>
    public AdditionalSkill[]? AddSupportSkillList { get; private set; }

    /// <summary>Attacks under way.</summary>
    public BattleWeaponEffectManager Weapons => bceMgr;

    /// <summary>Side (0 is the viewer's), row, column.</summary>
    public BattleCard?[,,] Deck => _board.Cells;

    /// <summary>The viewer is the enemy of the script's owner.</summary>
    public bool ChangeView => _script.ChangeView;

    Dictionary<int, BattleCard> entryCard => bcGen.EntryDic;

    /// <summary>The card of this unit on the board. Defeated ones stay there until the next turn.</summary>
    public BattleCard? GetCard(int unit)
    {
        if (_board.Find(unit) is { IsOnBoard: true } cell)
            return _board[cell];
        World.Log.Note("battle", $"Can't Get Card!!!!! id {unit}");
        return null;
    }

    public BattleCell GetDeckIndex(int unit) => _board.Find(unit);

    /// <summary>A reinforcement, whether it has arrived or not.</summary>
    public BattleCard? GetEntryCard(int unit) => entryCard.GetValueOrDefault(unit);

    /// <summary>The unit that leads a side; 0 is the viewer's.</summary>
    public int LeaderOf(int side) => _script.SideOf(side).Leader;

    /// <summary>A number for each shot of the battle.</summary>
    public int GetBulletID() => bulletID++;

    /// <summary>Steps that still lie between the two sides.</summary>
    public int getCurrentIntervalNum() => _clock.DistanceLeft;

    protected override void OnStart() => StartRoutine(SetUp());

    IEnumerator<Wait> SetUp()
    {
        Controller.StartProcessing();
        TakeScreen();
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
