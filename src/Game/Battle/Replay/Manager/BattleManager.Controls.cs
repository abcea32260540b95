namespace Orvo.Battle;

using Orvo.AssetBundles;
using Orvo.Core;
using Orvo.Engine;
using Orvo.Shell;
using static BattleDefine;
using static BattleUtil;

/// <summary>What lies over the battle: names, turns, speed, and the way out.</summary>
public partial class BattleManager
{
    const int BackgroundTimeOut = 300;

    [At("Content/Battle/HUD/Turn/TimeBar/Range/Fill")]
    public SceneObject timeBar = null!;

    [At("Content/Battle/HUD/Turn/TimeBar/Alert")]
    public Image timeBarAlert = null!;

    [At("Content/Battle/HUD/Turn/Number")]
    public Text turnNumber = null!;

    [At("Content/Battle/Controls/SkipButton")]
    public Button skipButton = null!;

    [At("Content/Battle/SkipScreen")]
    public Button skipScreenButton = null!;

    [At("Content/Battle/Controls/ReplayButton")]
    public Button replayButton = null!;

    [At("Content/Battle/Controls/Slider")]
    public Slider speedSlider = null!;

    /// <summary>Touches here never hurry anything.</summary>
    [At("Content/Battle/Collision/Slider")]
    public SceneObject collisionSlider = null!;

    [At("Content/Battle/TouchBlock")]
    public SceneObject touchBlockObj = null!;

    /// <summary>Leaving shows this page first, filled from <see cref="bindText"/>.</summary>
    public bool bindFlag;

    public string bindText = "";

    [At("Content/Battle/ResultPage")]
    public SceneObject resultPageObj = null!;

    /// <summary>The player's own speed, while an ending plays at the normal one.</summary>
    int? _ownSpeed;

    bool _isSkipPushed, _isEndBgLoad;

    /// <summary>The replay speed: 0 is normal, 3 the fastest. It is the index of tables such as <see cref="BLASTER_SPEED"/>.</summary>
    public int BattleSpeed { get; private set; }

    public bool PauseFlag { get; private set; }

    int SliderValue => (int)speedSlider.value;

    /// <summary>The player holds the screen, somewhere else than on the speed slider.</summary>
    internal bool IsTouched => World.The<Input>().Pointer is { IsDown: true } pointer && !pointer.IsIn(collisionSlider);

    void InitializeUI()
    {
        timeBarAlert.Object.IsActive = touchBlockObj.IsActive = skipScreenButton.Object.IsActive = replayButton.Object.IsActive = false;
        skipButton.onClick.Add(Skip);
        skipScreenButton.onClick.Add(Skip);
        replayButton.onClick.Add(ReplayStart);
        resultPageObj.Find<Button>("NextButton")?.onClick.Add(Leave);
        speedSlider.onChanged.Add(_ => SpeedControl());
        skipButton.Object.IsActive = variableDic["is_invalid_skip"].Text is not ("1" or "True");
        for (int side = 0; side < 2; side++)
        {
            var name = World.Find($"Content/Battle/HUD/{(side == 0 ? "NameAlly" : "NameEnemy")}/Text")!.Get<Text>()!;
            name.text = BaseDic[$"{SIDE[ChangeView ? 1 - side : side]}_user_name"].Text!;
        }
    }

    /// <summary>Takes over the place of the slider, and remembers it for the next battle.</summary>
    void SpeedControl()
    {
        var speed = ReplaySpeed.Of(SliderValue);
        (interval, BattleSpeed, Clock.Scale) = (speed.Interval, speed.Index, speed.TimeScale);
        PauseFlag = SliderValue == ReplaySpeed.Paused;
        SystemData.SetBattleSpeed(SliderValue);
    }

    /// <summary>The turn, and how much time is left.</summary>
    void ShowTurn(int turn)
    {
        turnNumber.Set($"{Math.Clamp(turn, 1, Math.Max(1, turnBattleEnd))}");
        timeBar.Box!.AnchorMax = timeBar.Box.AnchorMax with { X = Math.Clamp(1 - turn / (float)turnLimit, 0, 1) };
        replayButton.Object.IsActive = turn > 0 && turn < turnBattleEnd;
    }

    /// <summary>Leaves the battle. Only the first call counts.</summary>
    void Skip()
    {
        if (_isSkipPushed)
            return;
        (_isSkipPushed, _isAvailable) = (true, false);
        foreach (string marker in (ReadOnlySpan<string>)["BattleStanby", "BattleStart"])
            LogManager.RemoveLog(LogManager.LogType.Crash, marker);
        PlaySound("se_sys_menu_entr", SOUND_TYPE.OTHER);
        Clock.Scale = 1;
        RemoveMarkers();
        RestoreSpeed();
        StopAll();
        overlay.SetDisplay(false);
        StartRoutine(bUiEffect.Fade(bUiEffect.Black, true, FADE_FRAME_NUM, true));
        if (bindFlag)
        {
            resultPageObj.IsActive = true;
            resultPageObj.Get<BattleResult>()!.Initialize(bindText);
            return;
        }

        Leave();
    }

    /// <summary>To the page that follows the battle, or back into the prologue.</summary>
    void Leave()
    {
        if (variableDic.Has("tutorial"))
        {
            Controller.LoadScene("Tutorial", new Dictionary<string, object?> { ["json"] = variableDic["tutorial_count"].Text });
            return;
        }

        Controller.SetContentArea(spread: false, withAnimation: true);
        Controller.LoadUrl(variableDic["callback"].Text ?? "");
    }

    /// <summary>The next battle begins with the player's own speed, and never paused.</summary>
    void RestoreSpeed()
    {
        int speed = _ownSpeed ?? SliderValue;
        SystemData.SetBattleSpeed(speed == ReplaySpeed.Paused ? 0 : speed);
    }

    void StopAll()
    {
        foreach (var component in (ReadOnlySpan<Component>)[bceMgr, bcControl, bCardAction, beMgr, bUiEffect, bcGen, bCamera, this])
            component.StopRoutines();
        bceMgr.CoroutineCount.Reset();
        bcControl.CoroutineCount.Reset();
        bCardAction.CoroutineCount.Reset();
        bUiEffect.CoroutineCount.Reset();
    }

    /// <summary>The site that the page names, or one of the game's own.</summary>
    IEnumerator<Wait> SetBackGroundImage()
    {
        var ground = World.Find(IMAGE_BG)!.Get<Quad>()!;
        string path = BaseDic["additional_info"]["bg_img"].Text ?? "";
        ground.texture = SiteOf(path.Length > 0 ? 1 : ToInt(BaseDic["bg_img_no"]));
        if (path.Length > 0)
        {
            string name = AssetBundleManager.GetFilenameByUrl(path);
            string url = $"{AssetBundleManager.BaseUrl}img/{path[..Math.Max(0, path.LastIndexOf('/'))]}/img@{name}";
            AssetBundleManager.Request(url, BackgroundTimeOut);
            while (AssetBundleManager.GetStatus(url) == AssetBundleManager.Status.Access)
                yield return Wait.Step;
            if (AssetBundleManager.GetAssetBundle(url).LoadMainAsset<Picture>() is { } picture)
                ground.texture = picture;
            else
                World.Log.Warning($"Battle: the background {url} did not come: {AssetBundleManager.GetStatus(url)}");
            AssetBundleManager.Release(url);
        }

        _isEndBgLoad = true;
    }

    static Picture SiteOf(int number)
    {
        var pictures = World.The<Pictures>();
        string folder = $"2DImage/Battle/Background/{IMAGE_BG_PATH}";
        return pictures.Find($"{folder}{number}") ?? pictures[$"{folder}1"];
    }

    protected override void OnDestroyed()
    {
        RemoveMarkers();
        if (_script != null && !_isSkipPushed)
            RestoreSpeed();
    }
}
