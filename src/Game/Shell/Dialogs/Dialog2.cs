namespace Orvo.Apps;

/// <summary>
/// A panel of a template that grows out of nothing and shrinks away again, wherever it is. It is no modal dialog: it has no
/// frame, and does not lie among the dialogs of the shell.
/// </summary>
public sealed class Dialog2 : Component
{
    public bool outsideTouchable = true, dimmable = true;

    /// <summary>The size over the seconds from closed to open.</summary>
    public Curve scaleFromCloseToOpen = null!;

    /// <summary>The opacity over the seconds from closed to open.</summary>
    public Curve alphaFromCloseToOpen = null!;

    public readonly Event willOpen = new(), didOpen = new(), willClose = new(), didClose = new(), willCancel = new(), didCancel = new();

    Scroll[] _scrolls = [];
    Routine? _moving;
    bool _isCalledFromCancel;

    public enum StateType
    {
        Open,
        Close,
        Opening,
        Closing,
    }

    public StateType State { get; private set; } = StateType.Close;

    public bool OutsideTouchable { get => outsideTouchable; set => outsideTouchable = value; }
    public bool Dimmable { get => dimmable; set => dimmable = value; }

    public Event WillOpen => willOpen;
    public Event DidOpen => didOpen;
    public Event WillClose => willClose;
    public Event DidClose => didClose;
    public Event WillCancel => willCancel;
    public Event DidCancel => didCancel;

    float Length => Math.Max(scaleFromCloseToOpen.Length, alphaFromCloseToOpen.Length);

    [Callable]
    public void Open()
    {
        if (State is StateType.Open or StateType.Opening)
            return;
        Object.IsActive = true;
        State = StateType.Opening;
        DialogManager.WillOpen(this);
        willOpen.Raise();
        _moving?.Stop();
        _moving = StartRoutine(Grow());
    }

    [Callable]
    public void Close()
    {
        if (State is StateType.Close or StateType.Closing)
            return;
        State = StateType.Closing;
        Lock(true);
        willClose.Raise();
        _moving?.Stop();
        _moving = StartRoutine(Shrink());
    }

    [Callable]
    public void Cancel()
    {
        willCancel.Raise();
        _isCalledFromCancel = true;
        Close();
    }

    /// <summary>Begins as open, as it stands in its template.</summary>
    protected override void OnCreated()
    {
        State = StateType.Open;
        _scrolls = [.. Object.All<Scroll>()];
    }

    IEnumerator<Wait> Grow()
    {
        for (float time = 0; time < Length; time += Clock.RealDelta)
        {
            Show(time);
            yield return Wait.Step;
        }

        Show(Length);
        Lock(false);
        State = StateType.Open;
        didOpen.Raise();
    }

    IEnumerator<Wait> Shrink()
    {
        for (float time = Length; time > 0; time -= Clock.RealDelta)
        {
            Show(time);
            yield return Wait.Step;
        }

        Show(0);
        State = StateType.Close;
        DialogManager.DidClose(this);
        if (_isCalledFromCancel)
        {
            didCancel.Raise();
            _isCalledFromCancel = false;
        }

        didClose.Raise();
        Object.IsActive = false;
    }

    void Show(float time)
    {
        Object.LocalScale = new Vector3(scaleFromCloseToOpen.At(time));
        if (Object.Get<Group>() is { } group)
            group.alpha = alphaFromCloseToOpen.At(time);
    }

    void Lock(bool isLocked)
    {
        foreach (var scroll in _scrolls)
            scroll.interactable = !isLocked;
    }
}
