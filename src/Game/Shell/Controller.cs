namespace Orvo.Shell;

using Ixtrel;
using Orvo.Apps;
using Orvo.AssetBundles;
using Orvo.Controllers.Slidable;

/// <summary>
/// The shell round every screen, and the one who decides what is shown: there is one from the start of the game to its end.
/// All others use its static operations, which do nothing while there is none. This file: how it begins and what it does in
/// each step.
/// </summary>
public sealed partial class Controller : Component
{
    /// <summary>Screens with this diagonal, in inches, and larger ones count as tablets.</summary>
    public float thresholdInchTablet = 7;

    /// <summary>How far a finger must go before it drags, in inches.</summary>
    public float threshodInchDrag = 0.2f;

    Application _application = null!;

    public static bool IsAvailable => Instance != null;

    public static DeviceType Device => Instance?._device ?? DeviceType.Phone;

    /// <summary>Something is under way, or still comes or goes.</summary>
    internal static bool IsMoving => ProcessingState != Dialog.StateType.Idle || IsInTransition;

    /// <summary>A dialog, a dim or a panel comes or goes. That is over in a moment.</summary>
    internal static bool IsInTransition => Instance is { } shell
        && (shell._layers.Values.Any(static layer => layer.Object.Get<Animator>() is { IsOnTheMove: true })
            || shell.World.All<Dialog>().Any(static dialog => dialog.State is Dialog.StateType.Showing or Dialog.StateType.Hiding)
            || shell.Panels.Any(static state => state is StateType.Opening or StateType.Closing));

    static Controller? Instance => World.Current.Find<Controller>();

    /// <summary>Brings up the shell, before the first scene.</summary>
    public static void Create() => World.Current.Templates.Copy("Prefab/Controllers/Controller");

    /// <summary>Has no effect: there is no advertising on the desktop.</summary>
    public static void SetAd(bool enable, Ad.AdType ad)
    {
    }

    protected override void OnCreated()
    {
        if (IsAvailable)
        {
            Destroy();
            return;
        }

        World.Set(this);
        Object.IsKept = true;
    }

    protected override void OnEnabled()
    {
        _application = World.The<Application>();
        cameraContent.enabled = false;
        FindLayers();
        SysdataPlugin.Instance.Initialize();
        PurchaseManager.Initialize();
        NotificationsPlugin.GetInstance<OrvoNotificationsPlugin>().Register();
        bool hasServer = NetworkManager.GetBaseServer(isSecure: false).Length > 0; // the gallery and tests do without
        if (hasServer)
            StartRoutine(AudioHelper.BootOrRebootAudioModule());
        SetFirstVolumes();
        new SceneObject("AdStartUp").Add<AdManager>();
        AdManager.TrackLaunch(SystemData.GetUserId(), SysdataPlugin.Instance.GetAFReEngagementParam());
        InitWebView();
        FollowLoadedObjects();
        ChooseDevice();
        CreateHeaderAndFooter();
        CreateChatWindow();
        CreateMenus();
        CreateSpinner();
        DialogManager.Initialize(null, null, null);
        AssetBundleManager.Flush();
        if (hasServer)
            StartRoutine(InitCheck.Init());
        SetContentArea(spread: true, withAnimation: false);
        SetMenu(MenuType.Deactive);
        SetChatWindow(visible: false, withAnimation: true);

        World.Scenes.Loaded += OnSceneLoaded;
        World.The<Input>().Back.Add(OnBackKey);
        _application.Paused += Pause;
        _application.Resumed += Resume;
        _application.Quitting += SystemData.UpdateLastVersion;
    }

    protected override void OnUpdate()
    {
        UpdateAge();
        UpdateChatHeight();
        UpdateBackKey();
        CloseMenuWhileBusy();
        UpdateChatWindow();
        UpdateLayers();
        UpdateContentArea();
        UpdateContentOverlay();
        UpdateWebView();
    }

    protected override void OnDestroyed()
    {
        if (_application == null)
            return;
        World.Scenes.Loaded -= OnSceneLoaded;
        World.The<Input>().Back.Remove(OnBackKey);
        _application.Paused -= Pause;
        _application.Resumed -= Resume;
        _application.Quitting -= SystemData.UpdateLastVersion;
    }

    /// <summary>Until the player has chosen his own.</summary>
    static void SetFirstVolumes()
    {
        if (SystemData.HasAccount || SystemData.HasVolume)
            return;
        SystemData.SetSoundOff(false);
        SystemData.SetBgmVolume(0.8f);
        SystemData.SetSeVolume(0.8f);
    }

    static void Pause() => AudioManager.OnPauseAll(-1);

    static void Resume()
    {
        AudioManager.OffPauseAll(-1);
        AudioHelper.ApplyMasterVolumeFromSystemData();
    }
}
