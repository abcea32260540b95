namespace Orvo.Shell;

using Ixtrel;
using Orvo.Apps;
using Orvo.AssetBundles;
using Orvo.Controllers.Slidable;

/// <summary>
/// The shell round every screen, which decides what is shown: there is one from the start of the game to its end.
/// All others use its static operations, which do nothing while there is none. This file: how it begins and what it does in
/// each step.
/// </summary>
public sealed partial class Controller : Component
{
    /// <summary>The diagonal in inches from which on a screen counts as a tablet.</summary>
    public float thresholdInchTablet = 7;

    /// <summary>The way in inches that a finger must go before it drags.</summary>
    public float threshodInchDrag = 0.2f;

    Application _application = null!;

    public static bool IsAvailable => Instance != null;

    public static DeviceType Device => Instance?._device ?? DeviceType.Phone;

    /// <summary>Whether something is under way, or still comes or goes.</summary>
    internal static bool IsMoving => ProcessingState != Dialog.StateType.Idle || IsInTransition;

    /// <summary>Whether a dialog, a dim or a panel comes or goes. That is over in a moment.</summary>
    internal static bool IsInTransition => Instance is { } shell
        && (shell._layers.Values.Any(static layer => layer.Object.Get<Animator>() is { IsOnTheMove: true })
            || shell.World.All<Dialog>().Any(static dialog => dialog.State is Dialog.StateType.Showing or Dialog.StateType.Hiding)
            || shell.Panels.Any(static state => state is StateType.Opening or StateType.Closing));

    static Controller? Instance => World.Current.Find<Controller>();

    /// <summary>Brings up the shell, before the first scene.</summary>
    public static void Create() => World.Current.Templates.Copy("Prefab/Controllers/Controller");

    /// <summary>Does nothing: there is no advertising on the desktop.</summary>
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
        cameraContent.enabled = false; // until a screen has a canvas for it
        FindLayers(); // all that the shell shows is placed on one

        // The services come first: panels, pages and requests ask them.
        SysdataPlugin.Instance.Initialize();
        PurchaseManager.Initialize();
        NotificationsPlugin.GetInstance<OrvoNotificationsPlugin>().Register();

        // Booting the sounds takes longest, and the title waits for it. At its end it reads the volumes.
        bool hasServer = NetworkManager.GetBaseServer(isSecure: false).Length > 0; // the gallery and tests do without
        if (hasServer)
            StartRoutine(AudioHelper.BootOrRebootAudioModule());
        SetFirstVolumes();
        new SceneObject("AdStartUp").Add<AdManager>();
        AdManager.TrackLaunch(SystemData.GetUserId(), SysdataPlugin.Instance.GetAFReEngagementParam());

        // The panels, from the page view below the others to the spinner above them.
        InitWebView();
        FollowLoadedObjects();
        ChooseDevice(); // decides which bars there are
        CreateHeaderAndFooter();
        CreateChatWindow(); // stands on the footer
        CreateMenus();
        CreateSpinner();
        DialogManager.Initialize(null, null, null);

        // The server's answer sets the chat's pace, so the chat must be there.
        AssetBundleManager.Flush();
        if (hasServer)
            StartRoutine(InitCheck.Init());

        // The splash and the title have the whole screen.
        SetContentArea(spread: true, withAnimation: false);
        SetMenu(MenuType.Deactive);
        SetChatWindow(visible: false, withAnimation: true);

        // From here on others may call, and find all of the above.
        World.Scenes.Loaded += OnSceneLoaded;
        World.The<Input>().Back.Add(OnBackKey);
        _application.Paused += Pause;
        _application.Resumed += Resume;
        _application.Quitting += SystemData.UpdateLastVersion;
    }

    protected override void OnUpdate()
    {
        if (_content == ContentType.Web)
            ReturnBars();

        // The bars, menus and the chat decide how much room is left,
        UpdateBackKey();
        CloseMenuWhileBusy();
        UpdateChatWindow();
        UpdateLayers();

        // and what is shown between them fills it.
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

    /// <summary>Sets the volumes with which a new player begins.</summary>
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
