namespace Orvo.Battle;

using Orvo.AssetBundles;
using Orvo.Localizations;
using static BattleDefine;

/// <summary>What lies over the battle: names, turns and speed; and the site behind it.</summary>
public partial class BattleManager
{
    [At("Content/Battle/HUD/Turn/TimeBar/Range/Fill")]
    public SceneObject timeBarTransform = null!;

    [At("Content/Battle/HUD/Turn/TimeBar/Alert")]
    public Image timeBarAlert = null!;

    [At("Content/Battle/HUD/Turn/Number")]
    public Text turnNumber = null!;

    [At("Content/Battle/Controls/SkipButton")]
    public SceneObject skipButtonObj = null!;

    [At("Content/Battle/Controls/SkipButton/Frame")]
    public Button skipButton = null!;

    [At("Content/Battle/SkipScreen")]
    public Button skipScreenButton = null!;

    [At("Content/Battle/Controls/ReplayButton")]
    public Button replayButton = null!;

    [At("Content/Battle/Controls/ReplayWaits")]
    public SceneObject replayWaits = null!;

    [At("Content/Battle/Controls/Pause/Icon")]
    public Image pauseIcon = null!;

    [At("Content/Battle/Controls/Slider")]
    public Slider speedSlider = null!;

    /// <summary>Touches here never hurry anything.</summary>
    [At("Content/Battle/Collision/Slider")]
    public SceneObject collisionSlider = null!;

    [At("Content/Battle/TouchBlock")]
    public SceneObject touchBlockObj = null!;

    /// <summary>The banners by their names.</summary>
    readonly Dictionary<string, SceneObject> directionDic = [];

    /// <summary>The viewer's, then the opponent's.</summary>
    NamePlate[] _plates = [];

    /// <summary>The player's own speed, while an ending plays at the normal one.</summary>
    int? lastSliderValue;

    /// <summary>Where the slider goes back to after a pause.</summary>
    int _runningSpeed;

    bool isEndBgLoad;

    /// <summary>The replay speed: 0 is normal, 3 the fastest. It is the index of tables such as <see cref="BLASTER_SPEED"/>.</summary>
    public int BattleSpeed { get; private set; }

    public bool PauseFlag { get; private set; }

    int SliderValue => (int)speedSlider.value;

    /// <summary>The player holds the screen, somewhere else than on the speed slider.</summary>
    internal bool IsTouched => Controller.ScreenPointer is { IsDown: true } pointer && !pointer.IsIn(collisionSlider);

    void InitializeUI()
    {
        foreach (var banner in (ReadOnlySpan<SceneObject>)[battleStartObj, youWinObj, youLoseObj, drawObj, newRecordObj, timesUpObj])
            directionDic[banner.Name] = banner;
        skipButton.onClick.Add(Skip);
        skipScreenButton.onClick.Add(SkipUnlessDragged);
        replayButton.onClick.Add(ReplayStart);
        resultPageObj.Find<Button>("NextButton")!.onClick.Add(() => Leave(variableDic));
        speedSlider.onChanged.Add(_ => SpeedControl());
        skipButtonObj.IsActive = !variableDic.IsSkipHidden;
        bindFlag |= variableDic.ResultPage != null;
        bindText = variableDic.ResultPage ?? bindText;

        _plates = [World.Find("Content/Battle/HUD/NameAlly")!.Get<NamePlate>()!, World.Find("Content/Battle/HUD/NameEnemy")!.Get<NamePlate>()!];
        for (int side = 0; side < 2; side++)
            _plates[side].Name.text = _script.SideOf(side).UserName;
    }

    /// <summary>Takes over the place of the slider, and remembers it for the next battle.</summary>
    public void SpeedControl()
    {
        var speed = ReplaySpeed.Of(SliderValue);
        _clock.Interval = speed.Interval;
        BattleSpeed = speed.Index;
        Clock.Scale = speed.TimeScale;
        PauseFlag = SliderValue == ReplaySpeed.Paused;
        SystemData.SetBattleSpeed(SliderValue);
        if (!PauseFlag)
            _runningSpeed = SliderValue;
        pauseIcon.sprite = World.The<Pictures>()[PauseFlag ? "icon/play" : "icon/pause"];
    }

    [Callable]
    public void SpeedUp() => SetSpeed(SliderValue - 1);

    [Callable]
    public void TogglePause() => SetSpeed(PauseFlag ? _runningSpeed : ReplaySpeed.Paused);

    void SetSpeed(int value)
    {
        if (speedSlider.IsInteractable)
            speedSlider.value = value;
    }

    /// <summary>Whoever turns the board for a last look does not want to leave.</summary>
    void SkipUnlessDragged()
    {
        var input = World.The<Input>();
        if (input.Pointer.Phase != PointerPhase.Ended || Vector2.Distance(input.Pointer.Position, input.Pointer.PressPosition) <= input.DragThreshold)
            Skip();
    }

    /// <summary>The turn, and how much time is left.</summary>
    void ShowTurn(int turn)
    {
        turnNumber.Set($"{Math.Max(1, turn)}");
        timeBarTransform.Box!.AnchorMax = timeBarTransform.Box.AnchorMax with { X = _clock.TimeLeftIn(turn) };
    }

    /// <summary>From now on the whole screen leads on.</summary>
    void OfferNext()
    {
        skipScreenButton.Object.IsActive = true;
        skipButtonObj.SetText("Frame/Fill/Label", LocalizationManager.Instance.GetValue("UNITY_CLIENT_NEXT"));
        skipButtonObj.Get<Animator>()!.Play("Next");
    }

    /// <summary>The next battle begins with the player's own speed, and never paused.</summary>
    void RestoreSpeed()
    {
        int speed = lastSliderValue ?? SliderValue;
        SystemData.SetBattleSpeed(speed == ReplaySpeed.Paused ? 0 : speed);
    }

    /// <summary>The site that the page names, or one of the game's own.</summary>
    IEnumerator<Wait> SetBackGroundImage()
    {
        var ground = World.Find(IMAGE_BG)!.Get<Quad>()!;
        string path = BaseDic.SitePicture;
        ground.texture = SiteOf(path.Length > 0 ? 1 : BaseDic.Site);
        if (path.Length > 0)
        {
            string name = AssetBundleManager.GetFilenameByUrl(path);
            string url = $"{AssetBundleManager.BaseUrl}img/{path[..Math.Max(0, path.LastIndexOf('/'))]}/img@{name}";
            using var bundle = new BattleBundle(url);
            yield return Wait.Until(bundle);
            if (bundle.Take<Picture>() is { } picture)
                ground.texture = picture;
            else
                World.Log.Warning($"Load Image Error {bundle.Status} key: {name} url: {url}");
        }

        NetworkManager.ResetRequest("BackGround");
        isEndBgLoad = true;
    }

    static Picture SiteOf(int number)
    {
        var pictures = World.The<Pictures>();
        string folder = $"2DImage/Battle/Background/{IMAGE_BG_PATH}";
        return pictures.Find($"{folder}{number}") ?? pictures[$"{folder}1"];
    }
}
