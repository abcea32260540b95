namespace Orvo.Settings;

using Orvo.Apps;
using Orvo.Localizations;

/// <summary>
/// The settings: a dialog with a page for each section. What the player changes counts at once; there is nothing to save.
/// </summary>
public sealed partial class SettingManager : Component
{
    const string RESOURCE_LOCATION_SETTING_MANAGER = "Prefab/Setting/SettingManager";

    public Language language = new();
    public Sound sound = new();
    public Graphic graphic = new();
    public PushNotification pushNotification = new();
    public Data data = new();

    Dialog dialog = null!;
    Action? onApplicationResume, onDestroy;

    static SettingManager? instance => World.Current.Find<SettingManager>();

    /// <summary>Whether the title is shown. The server has no settings for a player who is not signed in.</summary>
    static bool IsTitle => Controller.SceneName == "Opening";

    public static void Open()
    {
        if (instance == null)
            World.Current.Templates.Copy(RESOURCE_LOCATION_SETTING_MANAGER);
        instance!.dialog.Show();
    }

    protected override void OnCreated()
    {
        if (instance != null)
        {
            Object.Destroy();
            return;
        }

        World.Set(this);
        dialog = Object.Get<Dialog>()!;
        World.The<Application>().Resumed += Resume;
        LocalizationManager.Instance.Register(ShowTitle);
        ShowTitle();
    }

    protected override void OnStart()
    {
        setButtons();
        language.Initialize();
        sound.Initialize();
        graphic.Initialize();
        pushNotification.Initialize(this, out onApplicationResume, out onDestroy);
        data.Initialize();
    }

    protected override void OnUpdate()
    {
        setButtons();
        if (IsTitle && pushNotification.IsPushNotificationPhaseActive)
            pushNotification.ButtonBack.onClick.Raise();
    }

    protected override void OnDestroyed()
    {
        World.The<Application>().Resumed -= Resume;
        LocalizationManager.Instance.Unregister(ShowTitle);
        onDestroy?.Invoke();
    }

    void setButtons()
    {
        if (IsTitle)
            pushNotification.ButtonMain.Object.IsActive = false;
    }

    /// <summary>Shows the title in the present language: the dialog stays open while the player chooses another one.</summary>
    void ShowTitle() => dialog.Title = LocalizationManager.Instance.GetValue("APP_TITLE_SETTINGS");

    void Resume() => onApplicationResume?.Invoke();

    /// <summary>A section, with the button that leads to it and the one that leads back.</summary>
    public abstract class Setting
    {
        public Button buttonMain = null!, buttonBack = null!;

        public Button ButtonMain => buttonMain;

        public Button ButtonBack => buttonBack;

        public virtual void Initialize()
        {
        }
    }
}
