namespace Orvo.Engine;

/// <summary>
/// The mouse or a finger. Positions are real pixels from the lower left corner of the game, y up; those in layout units
/// are called points.
/// </summary>
public sealed class Pointer
{
    readonly PointerSearch _search;
    SceneObject? _target;
    bool _hasTarget;

    internal Pointer(PointerSearch search) => _search = search;

    public Vector2 Position { get; private set; }

    public Vector2 Point => Position / Scale;

    /// <summary>The place in the window, from its upper left corner, y down, as cameras and canvases take it.</summary>
    public Vector2 Pixel { get; private set; }

    /// <summary>The place where the pointer was pressed last.</summary>
    public Vector2 PressPosition { get; private set; }

    /// <summary>The way since the last event, in pixels.</summary>
    public Vector2 Delta { get; private set; }

    /// <summary>The way in this step, in layout units, which are the same in every window.</summary>
    public Vector2 Moved { get; private set; }

    /// <summary>The real pixels of a layout unit.</summary>
    public float Scale { get; private set; } = 1;

    public bool IsDown { get; private set; }

    /// <summary>Whether the last press was given up instead of released, as when the window loses the focus.</summary>
    public bool IsCanceled { get; private set; }

    /// <summary>The state of the press, for boards and cameras, which look at it once a step.</summary>
    public PointerPhase Phase { get; private set; }

    /// <summary>The lines by which the wheel turned in this step. Two fingers would pinch instead.</summary>
    public float Pinch { get; internal set; }

    /// <summary>The topmost graphic under the pointer. Null over the open board.</summary>
    public SceneObject? Target
    {
        get
        {
            if (!_hasTarget || _target is { IsDestroyed: true })
            {
                _target = _search.Find(Pixel);
                _hasTarget = true;
            }

            return _target;
        }
    }

    /// <summary>The graphic on which the pointer was pressed, until the release.</summary>
    public SceneObject? Pressed { get; private set; }

    /// <summary>The object that is being dragged.</summary>
    public SceneObject? Dragged { get; internal set; }

    /// <summary>Whether the pointer is over this object or something in it.</summary>
    public bool IsOver(SceneObject item) => Target?.IsWithin(item) == true;

    /// <summary>Whether the pointer is in the box of an object on a canvas, whatever lies in front of that.</summary>
    public bool IsIn(SceneObject item) =>
        item.Box is { } box && TryFind(item, out var place) && Vector2.Clamp(place, box.Min, box.Max) == place;

    /// <summary>Finds the pointer's place on an object on a canvas, in layout units from the object's pivot.</summary>
    public bool TryFind(SceneObject item, out Vector2 place)
    {
        place = default;
        if (item.Above<Canvas>()?.Ground.TryFind(Pixel, out var point) != true)
            return false;
        var found = Vector3.Transform(point, item.Matrix.Inverse());
        place = new Vector2(found.X, found.Y);
        return true;
    }

    internal void BeginStep()
    {
        Phase = IsDown ? PointerPhase.Still : PointerPhase.Up;
        Moved = default;
        Pinch = 0;
        _hasTarget = false;
    }

    internal void MoveTo(Vector2 pixel, ScreenLayout layout)
    {
        var before = Position;
        Scale = layout.Scale;
        Pixel = pixel;
        Position = new Vector2(pixel.X - layout.Area.Left, layout.Area.Bottom - pixel.Y);
        Delta = Position - before;
        if (Delta == Vector2.Zero)
            return;
        Moved += Delta / Scale;
        _hasTarget = false;
        if (Phase == PointerPhase.Still)
            Phase = PointerPhase.Moved;
    }

    internal void Press()
    {
        IsDown = true;
        IsCanceled = false;
        Phase = PointerPhase.Began;
        PressPosition = Position;
        Pressed = Target;
    }

    internal void Release(bool isCanceled = false)
    {
        IsDown = false;
        IsCanceled = isCanceled;
        Phase = PointerPhase.Ended;
    }

    /// <summary>Forgets what was pressed and dragged, after everybody has heard of the release.</summary>
    internal void Forget()
    {
        Pressed = null;
        Dragged = null;
    }
}
