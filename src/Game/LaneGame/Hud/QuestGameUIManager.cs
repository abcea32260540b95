namespace Orvo.Quest;

/// <summary>All that lies round and over the board. It draws the game's <see cref="QuestHud"/>, and hands on what the player switches.</summary>
public sealed class QuestGameUIManager : Component
{
    public QuestLifeBar lifePlayer = null!, lifeEnemy = null!;
    public QuestCostBar cost = null!;
    public QuestMessages messages = null!;
    public Text textTime = null!, textElapsedTime = null!;

    /// <summary>The panel behind hand and cost bar. It is as high as the hand needs.</summary>
    public SceneObject panel = null!;

    public Toggle toggleAuto = null!, toggleFast = null!;

    /// <summary>The button that fast-forwards for as long as it is held.</summary>
    public SceneObject holdFast = null!;

    public SceneObject holdFastOn = null!, containers = null!;

    /// <summary>Pictures beside the counters of containers: bronze, silver and gold.</summary>
    public SceneObject[] imageContainers = [];

    /// <summary>Counters of containers: bronze, silver and gold.</summary>
    public Text[] textContainers = [];

    /// <summary>The layer on which containers fly.</summary>
    public Canvas canvas = null!;

    public SceneObject drops = null!;

    /// <summary>The banners for a win, a draw and a loss.</summary>
    public SceneObject[] gameObjectStates = [];

    /// <summary>Darkens the screen, and keeps the pointer away.</summary>
    public Animator animatorLayerState = null!;

    QuestGameManager? _manager;
    PauseDialogs? _dialogs;

    public enum TopLayerEffectType
    {
        FadeIn,
        FadeOut,
        UnTouchable,
    }

    QuestGame Game => _manager!.Game;

    /// <summary>Shows a game that has just begun.</summary>
    public void Begin(QuestGameManager manager)
    {
        _manager = manager;
        _dialogs = new PauseDialogs(manager, this);
        lifePlayer.Begin(Game.GetMessage("PlayerName"), Game.UIManager.Player);
        lifeEnemy.Begin(Game.GetMessage("EnemyName"), Game.UIManager.Enemy);
        Controller.OnBackPressed += Pause;
        var application = World.The<Application>();
        application.Resumed += Pause;
        application.FocusLost += PauseUnlessAuto;
        PlayTopLayerEffect(TopLayerEffectType.FadeOut);
        if (!application.HasFocus)
            PauseUnlessAuto();
    }

    public void PlayTopLayerEffect(TopLayerEffectType type) => animatorLayerState.Play(type.ToString());

    public void PlayDirection(BattleStateType outcome)
    {
        PlayTopLayerEffect(TopLayerEffectType.UnTouchable);
        gameObjectStates[outcome - BattleStateType.Win].IsActive = true;
    }

    /// <summary>Lets a container fly to its counter.</summary>
    /// <param name="pixel">Where the container starts, in the window.</param>
    public void CreateDropObject(QuestContainer.Rarity rarity, int count, Vector3 pixel)
    {
        var drop = World.Templates.Copy($"Prefab/Quest/Container/Drop{rarity}", drops).Get<QuestContainerObject>()!;
        canvas.TryFind(new Vector2(pixel.X, pixel.Y), out var start);
        drop.Fly(Game, start, GetContainerIconImage(rarity), count);
    }

    public SceneObject? GetContainerIconImage(QuestContainer.Rarity rarity) => imageContainers.ElementAtOrDefault(rarity - QuestContainer.Rarity.Bronze);

    /// <summary>Lets the time that is shown beat towards red at the end. Of both, that is the elapsed one.</summary>
    public void SetTimeColorWithResttime(float alertTime, float restTime)
    {
        float pulse = QuestHud.TimePulse(alertTime, restTime);
        textElapsedTime.color = new Color(1, pulse, pulse);
        textTime.color = Game.UIManager.ShowElapsedTime ? Color.White : textElapsedTime.color;
    }

    public void OnToggleAuto() => SetAuto(true);

    public void OnToggleFast() => SetFast(true);

    [Callable]
    public void Pause() => _dialogs?.Open();

    [Callable]
    public void SetAuto(bool isOn)
    {
        if (_manager == null || isOn == Game.Player.UseAutoMode)
            return;
        Game.Player.UseAutoMode = isOn;
        Game.PlaySound(QuestSound.LABEL_AUTO);
    }

    [Callable]
    public void SetFast(bool isOn)
    {
        if (_manager == null || isOn == Game.FastForwarding)
            return;
        _manager.SetFastForwarding(isOn);
        Game.PlaySound(isOn ? QuestSound.LABEL_FAST_ON : QuestSound.LABEL_FAST_OFF);
    }

    protected override void OnLateUpdate()
    {
        if (_manager == null)
            return;
        panel.Box!.Height = _manager.board.camera.Framing.PanelHeight;
        Show(Game.UIManager);
    }

    protected override void OnDestroyed()
    {
        var application = World.The<Application>();
        application.Resumed -= Pause;
        application.FocusLost -= PauseUnlessAuto;
    }

    /// <summary>Pauses for a player who has turned to another window. Cards that play by themselves don't need him.</summary>
    void PauseUnlessAuto()
    {
        if (!Game.Pause && !Game.Player.UseAutoMode)
            Pause();
    }

    void Show(QuestHud hud)
    {
        lifePlayer.Show(hud.Player);
        lifeEnemy.Show(hud.Enemy);
        cost.Show(hud);
        messages.Show(hud.Messages);
        ShowTime(hud);
        toggleAuto.isOn = Game.Player.UseAutoMode;
        toggleFast.isOn = Game.FastForwarding;
        holdFastOn.IsActive = Game.FastForwarding;
        toggleFast.Object.IsActive = hud.UseToggleWhenFastForwarding;
        holdFast.IsActive = !hud.UseToggleWhenFastForwarding;
        containers.IsActive = hud.ShowContainer;
        for (int i = 0; i < textContainers.Length; i++)
            textContainers[i].Set($"{hud.GetContainerNum(QuestContainer.Rarity.Bronze + i)}");
    }

    static void ShowTime(Text text, bool isShown, int seconds)
    {
        text.Object.IsActive = isShown;
        seconds = Math.Max(0, seconds);
        text.Set($"{seconds / 60} : {seconds % 60:00}");
    }

    void ShowTime(QuestHud hud)
    {
        ShowTime(textTime, hud.ShowTime, hud.Time);
        ShowTime(textElapsedTime, hud.ShowElapsedTime, hud.ElapsedTime);
        SetTimeColorWithResttime(QuestStage.AlertTime, Game.Stage.Time);
    }
}
