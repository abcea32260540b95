namespace Orvo.Shell;

/// <summary>
/// Knows what lies over the screen, and answers the back key, Escape: it is for the topmost of that, and for the screen itself only when
/// there is nothing.
/// </summary>
public partial class Controller
{
    /// <summary>The panels that belong to the screen, in the order in which they were opened.</summary>
    readonly List<IOverlay> _panelList = [];

    Action? _onBackPressed;
    bool _isBackKeyDown;

    /// <summary>
    /// Raised by the back key, when nothing lies over the screen. A screen that listens answers it itself. The next one begins
    /// without listeners.
    /// </summary>
    public static event Action OnBackPressed
    {
        add
        {
            if (Instance is { } shell)
                shell._onBackPressed += value;
        }
        remove
        {
            if (Instance is { } shell)
                shell._onBackPressed -= value;
        }
    }

    /// <summary>All that lies over the screen, the topmost last. The busy spinner is not in it: nobody goes back while it turns.</summary>
    internal static IReadOnlyList<IOverlay> Overlays => Instance?.FindOverlays() ?? [];

    /// <summary>Notes that a panel of the screen has opened. It lies over those that are open.</summary>
    internal static void ShowPanel(IOverlay panel)
    {
        HidePanel(panel);
        Instance?._panelList.Add(panel);
        World.The<Input>().Guard(((Component)panel).Object);
    }

    /// <summary>Notes that a panel has closed, or its screen has ended.</summary>
    internal static void HidePanel(IOverlay panel) => Instance?._panelList.Remove(panel);

    /// <summary>Finds what lies over the screen. The chat stays while the player does something else, so all others lie above it.</summary>
    IReadOnlyList<IOverlay> FindOverlays()
    {
        List<IOverlay> found = [];
        if (IsChatWindowVisible)
            found.Add(_chatWindow);
        found.AddRange(_panelList);
        if (_menu != MenuType.Deactive)
            found.Add(_menus[_menu]);
        found.AddRange(_dialogList.Where(dialog => dialog != _globalSpinnerDialog));
        return found;
    }

    void OnBackKey() => _isBackKeyDown = true;

    /// <summary>Answers the back key. A screen that is on its way has not yet said what the key means there.</summary>
    void UpdateBackKey()
    {
        if (_isBackKeyDown && !IsBusy && !World.Scenes.IsChanging)
            GoBack();
        _isBackKeyDown = false;
    }

    void GoBack()
    {
        if (FindOverlays() is [.., var top])
        {
            if (top.Cancelable)
                top.GoBack();
        }
        else if (_content == ContentType.Web)
        {
            // The page decides. One that can't, such as an empty one, would hold the player for ever while the bars are away.
            if (!WebView.TryRun("pushBack();") && IsContentAreaSpread)
                ConfirmToReturnToHome();
        }
        else if (IsPrologue)
        {
            ConfirmToQuit();
        }
        else if (_onBackPressed != null)
        {
            _onBackPressed();
        }
        else
        {
            ConfirmToReturnToHome();
        }
    }
}
