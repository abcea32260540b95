namespace Orvo.MapBase;

/// <summary>A window over the board. It brings its own dimmer and holds its own lock, so closing one never frees the board under another.</summary>
class MapPanel : Component, IOverlay
{
    /// <summary>
    /// The button that leaves the panel without a decision. Escape presses it. A panel that has none waits for an answer: there
    /// Escape does nothing.
    /// </summary>
    public Button? CloseButton;

    Routine? _move;

    public bool IsOpen { get; private set; }

    /// <summary>Whether the panel takes clicks. That ends with an answer, so that a second click reaches nothing.</summary>
    public bool Interactable
    {
        get => Object.Get<Group>()!.interactable;
        set => Object.Get<Group>()!.interactable = value;
    }

    /// <summary>The first words on the panel.</summary>
    string IOverlay.Caption => Object.All<Text>().FirstOrDefault(static text => text is { IsRunning: true, text.Length: > 0 })?.text ?? Object.Name;

    bool IOverlay.Cancelable => CloseButton is { IsRunning: true, IsInteractable: true };

    /// <summary>Whether the panel leaves room above it for the banner of a new level.</summary>
    protected virtual bool SparesLevelUp => false;

    MapUiManager Hud => field ??= Object.Above<MapUiManager>()!;

    /// <param name="shown">Called when the panel has come to rest.</param>
    public void Open(Action? shown = null)
    {
        if (!IsOpen)
            Hud.SetInputEnable(false);
        if (!SparesLevelUp)
            Hud.HideLevelUp();
        IsOpen = true;
        Interactable = true;
        Object.IsActive = true;
        Controller.ShowPanel(this);
        Play("Show", shown);
    }

    /// <summary>Closes the panel. The board is free at once; the window fades meanwhile.</summary>
    public void Close()
    {
        if (!IsOpen)
            return;
        IsOpen = false;
        Interactable = false;
        Controller.HidePanel(this);
        Hud.SetInputEnable(true);
        Play("Hide", () => Object.IsActive = false);
    }

    void IOverlay.GoBack() => CloseButton!.Click();

    /// <summary>Gives a button this answer instead of its last one; no answer hides it.</summary>
    protected void Bind(Button button, MapAnswer? answer)
    {
        button.Object.IsActive = answer != null;
        button.onClick.Clear();
        if (button == CloseButton)
            CloseButton = null;
        if (answer == null)
            return;
        if (answer.IsCancel)
            CloseButton = button;
        button.onClick.Add(answer.Choose);
        button.Object.Find<Text>("Text")!.Set(answer.Label);
        if (button.Object.Find<Text>("Note") is { } note)
        {
            note.Set(answer.Note);
            note.Object.IsActive = answer.Note != "";
        }
    }

    protected override void OnDisabled() => Controller.HidePanel(this);

    void Play(string state, Action? done)
    {
        Object.Get<Group>()!.blocks = IsOpen;
        _move?.Stop();
        _move = StartRoutine(MapUtil.WaitAnimation(Object.Get<Animator>()!, state, () => done?.Invoke()));
    }
}
