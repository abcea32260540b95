namespace Orvo.WarshipCombat;

/// <summary>The frame of a dialog of the command screen. It lies between the bars, and is open while its object is on.</summary>
public abstract class DialogBaseSettings : BridgeView, IOverlay
{
    public Text TextTitle = null!, TextDescription = null!;
    public Button ButtonCloseInfo = null!;

    /// <summary>The area round the frame, which closes the dialog too.</summary>
    public Button gameObjectCloseElement = null!;

    /// <summary>Is on while the dialog closes.</summary>
    public SceneObject GameObjectWindowEmpty = null!;

    public string Caption => TextTitle.text;

    /// <summary>Whether Escape closes the dialog: not while it closes already.</summary>
    public bool Cancelable => Canceling is { IsRunning: true } && !IsClosing;

    internal bool IsClosing => GameObjectWindowEmpty.IsActive;

    /// <summary>The button that leaves the dialog without a decision.</summary>
    private protected virtual Button? Canceling => ButtonCloseInfo;

    Animator Animator => Object.Get<Animator>()!;

    /// <summary>Fills the dialog from the screen's state, and shows it.</summary>
    public void Open()
    {
        float look = Object.IsActive && IsClosing ? Math.Max(0, 1 - Animator.Progress) : 0; // what comes while it still fades goes on from there
        Hide();
        Fill();
        foreach (var gauge in Object.All<Gauge>())
            gauge.Finish();
        GameObjectWindowEmpty.IsActive = false;
        Object.IsActive = true;
        Animator.Play("WindowOpen", start: look);
        foreach (var scroll in Object.All<Scroll>())
            scroll.Position = 1;
    }

    public void GoBack() => Canceling!.Click();

    /// <summary>Closes the dialog at once, without sound or animation.</summary>
    public void Hide() => Object.IsActive = false;

    protected virtual void Fill()
    {
    }

    protected override void OnCreated()
    {
        ButtonCloseInfo.onClick.Add(Close);
        gameObjectCloseElement.onClick.Add(() =>
        {
            if (ButtonCloseInfo.Object.IsActive)
                Close();
        });
    }

    protected override void OnEnabled()
    {
        Controller.ShowPanel(this);
        Object.Get<Group>()!.blocks = true;
    }

    protected override void OnDisabled() => Controller.HidePanel(this);

    void Close()
    {
        Ixtrel.AudioManager.Play("se_sys_window_cls", -1);
        FadeOut();
    }

    /// <summary>Lets the dialog fade. It takes no more taps.</summary>
    internal void FadeOut()
    {
        GameObjectWindowEmpty.IsActive = true;
        BridgeDialogs.FadeOut(this);
    }
}
