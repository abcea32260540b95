namespace Orvo.Controllers.ButtonSetting;

/// <summary>Chosen while its page or scene is shown.</summary>
public sealed class ButtonSettingShortcut : ButtonSettingBase
{
    /// <summary>While a menu is open, its button is the only chosen one.</summary>
    public static bool OffTemporarily
    {
        set { }
    }

    public static void OnUrlChanged(string url)
    {
    }

    public static void OnSceneChanged(string scene)
    {
    }
}
