namespace Orvo.MapBase;

/// <summary>A window over the board. It brings its own dimmer and holds its own lock, so closing one never frees the board under another.</summary>
class MapPanel : Component
{
    Routine? _move;

    public bool IsOpen { get; private set; }

    /// <summary>Off once an answer is given, so that a second click reaches nothing.</summary>
    public bool Interactable
    {
        get => Object.Get<Group>()!.interactable;
        set => Object.Get<Group>()!.interactable = value;
    }

    MapUiManager Hud => field ??= Object.Above<MapUiManager>()!;

    /// <param name="shown">Called when it has come to rest.</param>
    public void Open(Action? shown = null)
    {
        if (!IsOpen)
            Hud.SetInputEnable(false);
        IsOpen = true;
        Interactable = true;
        Object.IsActive = true;
        Play("Show", shown);
    }

    /// <summary>The board is free at once; the window fades meanwhile.</summary>
    public void Close()
    {
        if (!IsOpen)
            return;
        IsOpen = false;
        Interactable = false;
        Hud.SetInputEnable(true);
        Play("Hide", () => Object.IsActive = false);
    }

    void Play(string state, Action? done)
    {
        Object.Get<Group>()!.blocks = IsOpen;
        _move?.Stop();
        _move = StartRoutine(MapUtil.WaitAnimation(Object.Get<Animator>()!, state, () => done?.Invoke()));
    }
}
