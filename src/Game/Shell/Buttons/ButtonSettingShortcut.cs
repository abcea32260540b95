namespace Orvo.Controllers.ButtonSetting;

/// <summary>Chosen while its page or scene is shown.</summary>
public sealed class ButtonSettingShortcut : ButtonSettingBase
{
    /// <summary>Which changes it follows.</summary>
    public bool recieveUrlChangedCallback, recieveSceneChangedCallback;

    /// <summary>A part of the page's address.</summary>
    public string matchingUrl = "";

    public string matchingScene = "";

    /// <summary>Its page or scene is shown, whether it shines or not.</summary>
    bool _actived;

    /// <summary>While a menu is open, its button is the only chosen one.</summary>
    public static bool OffTemporarily
    {
        set
        {
            foreach (var button in All)
            {
                if (button._actived)
                    button.Select(!value);
            }
        }
    }

    static IEnumerable<ButtonSettingShortcut> All => World.Current.All<ButtonSettingShortcut>();

    public static void OnUrlChanged(string url)
    {
        foreach (var button in All)
            button.Match(button.recieveUrlChangedCallback && url.Contains(button.matchingUrl, StringComparison.Ordinal));
    }

    public static void OnSceneChanged(string scene)
    {
        foreach (var button in All)
            button.Match(button.recieveSceneChangedCallback && scene == button.matchingScene);
    }

    public static void ResetAll()
    {
        foreach (var button in All)
            button.Match(false);
    }

    void Match(bool matches)
    {
        _actived = matches;
        Select(matches);
    }
}
