namespace Orvo.WarshipCombat;

/// <summary>
/// The frame of the replay: it gets script and pictures while it is parked out of sight, and locks the bars while it plays.
/// Whoever wants a replay calls <see cref="Create"/>, waits for <see cref="isGameReady"/> and calls <see cref="StartBattle"/>.
/// </summary>
public sealed class WarshipCombatBattleManager : Component, IFacts
{
    const string Template = "Prefab/WarshipCombat/Battle/WarshipCombatBattle";
    const int ChatButton = 3;

    /// <summary>The place out of sight where a replay gets ready.</summary>
    static readonly Vector3 Parked = new(0, 1500, 0);

    public SceneObject CanvasObj = null!, CameraObj = null!;
    public WarshipCombatBattleParams wcParams = null!;
    public WarshipCombatBattleImage wcImage = null!;
    public WarshipCombatBattleBackground wcBackground = null!;
    public WarshipCombatBattleGameManager wcGameManager = null!;
    public WarshipCombatBattleUiManager wcUiManager = null!;
    public WarshipCombatBattleTurnAction wcTurnAction = null!;

    /// <summary>The replay that is there, if one is.</summary>
    public static WarshipCombatBattleManager? Instance => World.The<Slot>().Manager.Live;

    /// <summary>The screen that has handed over; null when the replay stands alone.</summary>
    public IReplayHost? wcUi { get; private set; }

    /// <summary>Whether the script has come, and all its pictures that can be had.</summary>
    public bool isGameReady { get; private set; }

    /// <summary>The script; null until it has come.</summary>
    public ReplayScript Script => wcParams.Script;

    IReadOnlyDictionary<string, object?> IFacts.Facts => new Dictionary<string, object?>
    {
        ["isReady"] = isGameReady,
        ["step"] = wcGameManager.Turn,
        ["steps"] = wcGameManager.TurnAll,
        ["effect"] = isGameReady ? Script[wcGameManager.Turn].Effect : null,
        ["side"] = isGameReady ? Script[wcGameManager.Turn].Side : null,
        ["shot"] = wcTurnAction.CameraAnim.State,
        ["result"] = isGameReady ? Script.Result.ToString() : null,
        ["isEnding"] = wcGameManager.isEnd,
        ["gauges"] = wcUiManager.Gauges.Facts,
        ["fighters"] = new List<object?> { wcGameManager.player.vehicleNum, wcGameManager.enemy.vehicleNum },
    };

    /// <summary>Makes a replay at the top of the scene, where hiding the host doesn't reach it, and lets it get ready.</summary>
    public static WarshipCombatBattleManager Create(IReplayHost? host)
    {
        var replay = World.Current.Templates.Copy(Template).Get<WarshipCombatBattleManager>()!;
        Controller.SetCanvasDirty(replay.wcUiManager.Canvas);
        replay.ReadyBattle(host);
        return replay;
    }

    public void ReadyBattle(IReplayHost? wc)
    {
        wcUi = wc;
        Object.Position = Parked;
        CanvasObj.IsActive = false;
        CameraObj.IsActive = false;
        StartRoutine(Initialize());
    }

    public bool isReady() => isGameReady;

    /// <summary>Begins the replay, if it is ready.</summary>
    public void StartBattle()
    {
        if (!isGameReady || wcGameManager.isGameStart)
            return;
        Controller.Header?.SetButtonsInteractive(false);
        Controller.Footer?.SetButtonsInteractive(false, ChatButton);
        CanvasObj.IsActive = true;
        CameraObj.IsActive = true;
        Object.Position = Vector3.Zero;
        if (Script.Text("music_file") is { } music)
            WarshipCombatBattleSound.Play(music);
        wcGameManager.GameStart();
    }

    /// <summary>Gets script and pictures. It runs again for each Retry of the error dialog.</summary>
    internal IEnumerator<Wait> Initialize()
    {
        yield return Wait.All(wcParams.Initialize());
        if (!wcParams.isCommunicationSuccess)
            yield break;
        WarshipCombatBattleSound.Initialize();
        wcBackground.Initialize(wcParams, wcImage);
        wcImage.Initialize(wcParams);
        wcTurnAction.Initialize();
        wcGameManager.Initialize();
        wcUiManager.Initialize(Script);
        while (!wcImage.isLoadComplete)
            yield return Wait.Step;
        isGameReady = true;
    }

    protected override void OnCreated()
    {
        if (Instance != null)
        {
            Destroy();
            return;
        }

        World.The<Slot>().Manager = this;
        ReplayMaterials.AddTo(World.The<Materials>());
    }

    protected override void OnDestroyed()
    {
        var slot = World.The<Slot>();
        if (slot.Manager != this)
            return;
        slot.Manager = null;
        Controller.Header?.SetButtonsInteractive(true);
        Controller.Footer?.SetButtonsInteractive(true);
    }

    /// <summary>Holds the world's one replay.</summary>
    sealed class Slot
    {
        public WarshipCombatBattleManager? Manager { get; set; }
    }
}
