namespace Orvo.Shell;

using Orvo.Apps;

/// <summary>Shows the busy state: a spinner over everything, with or without a tip to read, and what covers the content meanwhile.</summary>
public partial class Controller
{
    const float OverlayFade = 0.2f;
    const int LongestTip = 500;

    public Text textTips = null!;

    SpinnerDialog _globalSpinnerDialog = null!;
    bool _isTipsEnabled;

    /// <summary>The scene has come in this step: nobody has seen it yet.</summary>
    bool _isSceneNew;

    /// <summary>The state of the spinner. It is <see cref="Dialog.StateType.Idle"/> exactly when nothing is under way.</summary>
    public static Dialog.StateType ProcessingState => Instance?._globalSpinnerDialog.State ?? Dialog.StateType.Idle;

    /// <summary>Lets a routine wait until nothing is under way any more.</summary>
    public static Wait ProcessingEnd => Wait.While(static () => ProcessingState != Dialog.StateType.Idle);

    /// <summary>Lets the player wait for something that is under way. For a page, its time begins again.</summary>
    public static void StartProcessing()
    {
        if (Instance is not { } shell)
            return;
        if (shell._content == ContentType.Web)
        {
            shell._webViewTime = 0;
            shell._globalSpinnerDialog.Dimmable = false; // the last page stays in view for a moment
        }

        shell._globalSpinnerDialog.Show();
    }

    public static void EndProcessing()
    {
        if (Instance is not { } shell)
            return;
        shell._webViewTime = -1;
        shell._globalSpinnerDialog.Hide();
    }

    /// <summary>Gives the player something to read until the busy state is over.</summary>
    public static void SetLoadingTips(bool enabled, string? tips)
    {
        if (Instance is not { } shell)
            return;
        shell._isTipsEnabled = enabled;
        shell.textTips.text = tips?.Shortened(LongestTip) ?? "";
    }

    bool IsBusy => _globalSpinnerDialog.State != Dialog.StateType.Idle;

    void CreateSpinner()
    {
        _globalSpinnerDialog = SpinnerDialog.Create();
        _globalSpinnerDialog.OnClose += static () => World.The<Input>().Guard(null); // it fades, and no longer takes presses at the end of that
        _globalSpinnerDialog.OnClosed += () =>
        {
            _isTipsEnabled = false;
            World.The<Input>().Guard(null); // the whole screen comes into view
        };
    }

    void UpdateContentOverlay()
    {
        var animator = _layers[LayerType.ContentOverlay].GetCachedComponent<Animator>()!;
        var busy = _globalSpinnerDialog.State;
        string target = OverlayFor(_isErrorOccurred || _content == ContentType.Web, busy, _isTipsEnabled, _menu == MenuType.Global, IsGlobalMenuOut);
        bool isUnready = _isSceneNew && target == "Blackout"; // it would be seen half built while the black comes softly
        _isSceneNew = false;
        if (animator.Is(target))
        {
            if (isUnready)
                animator.Play(target); // it may still be on its way since the screen before
            return;
        }

        // One that turns back goes on from the same look; the others take over softly.
        if ((target, animator.State) is ("ShowTips", "HideTips") or ("HideTips", "ShowTips") or ("ShowDim", "HideDim") or ("HideDim", "ShowDim"))
            animator.Play(target, start: 1 - Math.Min(animator.Progress, 1));
        else
            animator.CrossFade(target, isUnready ? 0 : OverlayFade);
        if (busy is Dialog.StateType.Showing or Dialog.StateType.Busy)
            _globalSpinnerDialog.Dimmable = !_isTipsEnabled;
    }

    /// <summary>Chooses the state of the layer between the content and the panels.</summary>
    internal static string OverlayFor(bool isBlack, Dialog.StateType busy, bool hasTips, bool isGlobalMenu, bool isGlobalMenuOut) => busy switch
    {
        _ when isBlack => "Blackout",
        Dialog.StateType.Showing or Dialog.StateType.Busy => hasTips ? "ShowTips" : "Blackout",
        Dialog.StateType.Hiding => hasTips ? "HideTips" : "Blackout",
        _ when isGlobalMenu => "ShowDim",
        _ when isGlobalMenuOut => "HideDim",
        _ => "Idle",
    };
}
