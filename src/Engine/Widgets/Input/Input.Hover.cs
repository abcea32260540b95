namespace Orvo.Engine;

/// <summary>Finds what the pointer lies on, and gives it the shape for that.</summary>
public partial class Input
{
    /// <summary>
    /// The steps between two looks at what lies under a pointer that lies still. Things may come and go there, but that is not worth a
    /// search in every step.
    /// </summary>
    const int StepsBetweenLooks = 8;

    IHoverable? _hovered;

    /// <summary>The steps since the last look. Negative until the pointer has first moved.</summary>
    int _stepsSinceLook = -1;

    /// <summary>Says whether something can be pressed where the pointer lies on no widget, such as a cell of a board in space.</summary>
    public Func<Pointer, bool>? IsGroundPressable { get; set; }

    void KeepHovering()
    {
        if (_stepsSinceLook >= 0 && !Pointer.IsDown && ++_stepsSinceLook >= StepsBetweenLooks)
            Hover();
    }

    void Hover()
    {
        _stepsSinceLook = 0;
        var target = IsOn ? Pointer.Target : null;
        var hovered = Nearest<IHoverable>(target)?.Get<IHoverable>();
        if (hovered != _hovered && _hovered is Component { IsDestroyed: false })
            _hovered.OnHoverEnd();
        _hovered = hovered;
        bool canBePressed = target == null
            ? IsOn && IsGroundPressable?.Invoke(Pointer) == true
            : Nearest<IClickable>(target) != null || Nearest<PressEvents>(target) != null || Nearest<DragEvents>(target) != null;
        _display.Desktop.Cursor = hovered?.OnHover(Pointer) ?? (canBePressed ? Cursor.Hand : Cursor.Arrow);
    }
}
