namespace Orvo.Controllers.ButtonSetting;

/// <summary>A button that opens a page or a scene. It is chosen while that is shown.</summary>
public sealed class ButtonSettingShortcut : ButtonSettingBase
{
    /// <summary>Whether it follows changes of the page.</summary>
    public bool recieveUrlChangedCallback;

    /// <summary>Whether it follows changes of the scene.</summary>
    public bool recieveSceneChangedCallback;

    /// <summary>A part of the address of its page.</summary>
    public string matchingUrl = "";

    public string matchingScene = "";

    /// <summary>Whether its page or scene is shown. It need not shine for that.</summary>
    bool _actived;

    /// <summary>Takes the light from all shortcuts, or gives it back: while a menu is open, its button is the only chosen one.</summary>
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
