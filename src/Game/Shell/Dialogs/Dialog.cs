namespace Orvo.Apps;

using Ixtrel;

/// <summary>
/// A modal dialog: something in a common frame, above the dimmed screen. It exists hidden, and can be shown and hidden as
/// often as needed. This file: how it comes and goes.
/// </summary>
public partial class Dialog : Component, IOverlay
{
    public DialogInitParams InitParams = new();

    bool _isCalledFromCancel;

    public event Action? OnShow, OnShown, OnClose, OnClosed, OnCancel, OnCancelled;

    public StateType State { get; private set; } = StateType.Idle;

    /// <summary>The words by which a reader knows it.</summary>
    public virtual string Caption => Title.Length > 0 ? Title : Object.Name;

    /// <summary>Whether it is shown. One on its way out answers no more clicks: a quick second one would do everything twice.</summary>
    protected bool IsOpen => State is StateType.Showing or StateType.Busy;

    public CancelModeType CancelMode { get; set; }

    /// <summary>The sound of a cancel. Empty for none.</summary>
    public string CancelSound { get; set; } = "";

    /// <summary>Makes an object the content of a new dialog.</summary>
    public static Dialog Create(SceneObject content) => content.Add<Dialog>();

    /// <summary>Makes a copy of a template the content of a new dialog.</summary>
    public static Dialog Create(string path) => Create(World.Current.Templates.Copy(path));

    [Callable]
    public virtual void Show()
    {
        if (IsOpen)
            return;
        Straighten();
        Controller.ShowDialog(this);
        Base.Box!.Fill(0, 0, 0, 0);
        Note("shows");
        OnShow?.Invoke();
        State = StateType.Showing;
        Play("Show", () =>
        {
            foreach (var scroll in _scrolls)
                scroll.interactable = true;
            State = StateType.Busy;
            OnShown?.Invoke();
        });
    }

    [Callable]
    public virtual void Hide()
    {
        if (!IsOpen)
            return;
        Straighten();
        Note("hides");
        OnClose?.Invoke();
        State = StateType.Hiding;
        foreach (var scroll in _scrolls)
            scroll.interactable = false;
        Controller.HideDialog(this);
        Play("Hide", () =>
        {
            State = StateType.Idle;
            Controller.RegisterDialog(this);
            if (_isCalledFromCancel)
            {
                OnCancelled?.Invoke();
                _isCalledFromCancel = false;
            }

            OnClosed?.Invoke();
        });
    }

    /// <summary>Hides the dialog without an answer. Whether the player may do that is for the caller to ask.</summary>
    [Callable]
    public virtual void Cancel()
    {
        Note("is cancelled");
        OnCancel?.Invoke();
        _isCalledFromCancel = true;
        Close();
    }

    /// <summary>Destroys the dialog, after it has been hidden.</summary>
    [Callable]
    public virtual void Dismiss()
    {
        if (State == StateType.Idle)
        {
            Base.Destroy();
            return;
        }

        OnClosed += Base.Destroy;
        Hide();
    }

    public virtual void PlayCancelSound()
    {
        if (!string.IsNullOrEmpty(CancelSound))
            AudioManager.Play(CancelSound, -1);
    }

    public void GoBack()
    {
        PlayCancelSound();
        Cancel();
    }

    protected override void OnDestroyed()
    {
        Controller.HideDialog(this); // one that is destroyed while it is shown must take its dim along
        Content.SetParent(Base.Parent);
        Base.Destroy();
    }

    /// <summary>Hides or dismisses the dialog, as the cancel mode wants it.</summary>
    protected void Close()
    {
        if (CancelMode == CancelModeType.Dismiss)
            Dismiss();
        else
            Hide();
    }

    void Straighten()
    {
        Base.LocalScale = Vector3.One;
        Base.LocalRotation = Quaternion.Identity;
        Base.LocalPosition = Vector3.Zero;
    }

    void Play(string state, Action finished)
    {
        StopRoutines();
        StartRoutine(WaitForAnimationDone(state, finished));
    }

    /// <summary>Plays a state to its end. A dialog that turns back half-way goes on from the same look.</summary>
    IEnumerator<Wait> WaitForAnimationDone(string state, Action finished)
    {
        float start = _animator.Is(state) ? _animator.Progress : _animator.Is("Idle") ? 0 : 1 - Math.Min(_animator.Progress, 1);
        _animator.Play(state, start: start);
        if (_animator.Progress < 1)
            yield return Wait.Until(_animator, state);
        finished();
    }

    void Note(string what) => World.Log.Note("dialog", $"{Caption} {what}");
}
