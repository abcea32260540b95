namespace Orvo.Opening;

using Ixtrel;
using Orvo.Apps;
using Orvo.AssetBundles;
using Orvo.Chats;

/// <summary>
/// The title screen: where the game begins, and where every way back ends. This file: from its beginning until the player
/// can choose.
/// </summary>
public sealed partial class TitleManager : Component
{
    /// <summary>The seconds after which a player without an account may also take over an old one.</summary>
    const float ContinueDelay = 0.5f;

    /// <summary>The seconds after which a boot of the sounds is long enough for a word in the log.</summary>
    const int LongBoot = 30;

    const string Ambient = "se_title_ambient", Music = "bg_main_title_pendrith";

    public Text textAppInfo = null!, textEnterpriseInfo = null!;
    public Image imageBackground = null!;
    public SceneObject gameObjectButtonStart = null!, gameObjectButtonNew = null!, gameObjectButtonContinue = null!, gameObjectButtonSetting = null!;
    public SceneObject gameObjectSpinner = null!;
    public TitleBackground titleBackground = null!;

    /// <summary>The bundle with the pictures for returning players.</summary>
    public string backgroundAssetBundlePath = "";

    public Animator backgroundAnimator = null!;

    bool _isLoggedOut = true, _shouldOpenContinueDialog, _isCacheClear, _isSetSoundFinished, _isWaitInitCheck;

    /// <summary>Whether the title is up, or a page that was opened from it. The bars stay away then.</summary>
    public static bool IsTitle { get => World.The<Memory>().IsTitle; set => World.The<Memory>().IsTitle = value; }

    protected override void OnCreated()
    {
        titleBackground.Range = 0;
        backgroundAnimator.enabled = false;
        LogManager.RemoveLog(LogManager.LogType.Crash, "Splash");
        IsTitle = true;
        Controller.IsPrologue = false; // an error may have ended it, and another account may sign in
        _isLoggedOut = !SystemData.HasAccount;
        foreach (var button in (ReadOnlySpan<SceneObject>)[gameObjectButtonStart, gameObjectButtonNew, gameObjectButtonContinue, gameObjectButtonSetting])
            button.IsActive = false;
        textAppInfo.text = AppInfo(SystemData.GetVersionName(), _isLoggedOut ? "" : SystemData.GetUserId());
        textEnterpriseInfo.Object.IsActive = HasEnterpriseInfo;
        if (SystemData.GetInitialCurrency().Length == 0)
            SystemData.SetInitialCurrency(SystemData.GetCurrency());

        var sceneParams = Controller.SceneParams;
        _isCacheClear = sceneParams.GetValueOrDefault("isCacheDelete") is true;
        string user = SystemData.GetUserId();
        textUserID.text = string.Concat(user.Where(char.IsAsciiDigit).Take(textUserID.maxLength));
        _shouldOpenContinueDialog = SystemData.IsAccountPart(user) && sceneParams.GetValueOrDefault("shouldOpenContinueDialog") is true;
    }

    protected override void OnStart() => StartRoutine(Begin());

    protected override void OnUpdate()
    {
        if (!_isWaitInitCheck)
            return;
        if (InitCheck.InitState <= InitCheck.InitCheckState.NO_ACCESS)
        {
            // Without waiting for the sounds: they may be waiting for the same server.
            _isWaitInitCheck = false;
            ShowCheckErrorDialog();
        }
        else if (InitCheck.InitState == InitCheck.InitCheckState.FINISHED && _isSetSoundFinished)
        {
            _isWaitInitCheck = false;
            GoOn();
        }
    }

    /// <summary>Writes version and id. Only ids of the usual length are shown, in groups of three.</summary>
    internal static string AppInfo(string version, string user) =>
        $"Version {version}\n{(user.Length == 9 ? $"ID:{user[..3]}-{user[3..6]}-{user[6..]}" : "")}";

    IEnumerator<Wait> Begin()
    {
        Controller.SetContentArea(spread: true, withAnimation: false);
        Controller.OnBackPressed += Controller.ConfirmToQuit;
        ChatManager.ForceUpdate();
        if (InitCheck.CheckState is not (InitCheck.InitCheckState.NO_ACCESS or InitCheck.InitCheckState.FINISHED))
            StartRoutine(InitCheck.Init()); // the loader has failed: it would fail again as long as the server is gone
        _isWaitInitCheck = true;
        StartRoutine(ShowBackground());
        if (!SystemData.GetInfoDialog())
            ShowBillingCautionDialog();

        yield return Wait.All(WaitForSounds());
        AudioHelper.ApplyMasterVolumeFromSystemData();
        if (_isLoggedOut)
            AudioManager.StopAll(-1);
        AudioManager.Play(_isLoggedOut ? Ambient : Music, -1);
        if (_isCacheClear)
            yield return Wait.All(InitCheck.ClearAllCaches());
        _isSetSoundFinished = true;
    }

    IEnumerator<Wait> WaitForSounds()
    {
        double start = Clock.RealTime;
        for (int seconds = LongBoot; !AudioHelper.CanUseAudioModule;)
        {
            yield return Wait.Step;
            if (Clock.RealTime - start >= seconds)
                World.Log.Warning($"Booting audio module takes too much time. Time: {seconds++}.");
        }
    }

    /// <summary>Goes on once the server has answered.</summary>
    void GoOn()
    {
        if (SystemData.NeedUpdate)
        {
            ShowUpdateDialog();
            gameObjectSpinner.IsActive = false;
        }
        else if (InitCheck.AssetVer == 0)
        {
            Controller.LoadScene("Loader", new Dictionary<string, object?> { ["scene"] = "Opening", ["light"] = titleBackground.Range });
        }
        else
        {
            StartRoutine(ShowButtons());
        }
    }

    IEnumerator<Wait> ShowBackground()
    {
        if (!_isLoggedOut)
        {
            var load = AssetLoader.Load<TitleBackgroundData>(backgroundAssetBundlePath);
            yield return Wait.Until(load);
            if (load.Asset?.Sprites is { Length: > 0 } pictures)
                imageBackground.Override = pictures[World.Random.Next(pictures.Length)];
        }

        backgroundAnimator.enabled = true;
        if (_isLoggedOut && Controller.SceneParams.ContainsKey("light"))
            backgroundAnimator.Play("GoOn"); // the loader has shown the same picture
    }

    IEnumerator<Wait> ShowButtons()
    {
        gameObjectSpinner.IsActive = false;
        gameObjectButtonSetting.IsActive = true;
        gameObjectButtonStart.IsActive = !_isLoggedOut;
        gameObjectButtonNew.IsActive = _isLoggedOut;
        if (_shouldOpenContinueDialog)
            ShowContinueDialog();
        if (!_isLoggedOut)
            yield break;
        yield return Wait.Seconds(ContinueDelay);
        gameObjectButtonContinue.IsActive = true;
    }

    sealed class Memory
    {
        public AlertDialog? DialogBillingCaution { get; set; }

        public bool IsTitle { get; set; }
    }
}
