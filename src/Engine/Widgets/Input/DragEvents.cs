namespace Orvo.Engine;

/// <summary>Tells others that something is dragged, such as a window's edge.</summary>
public sealed class DragEvents : Component, IDraggable
{
    public readonly Event<Pointer> onBegin = new();

    public readonly Event<Pointer> onDrag = new();

    public readonly Event<Pointer> onEnd = new();

    void IDraggable.OnDragBegin(Pointer pointer) => onBegin.Raise(pointer);

    void IDraggable.OnDrag(Pointer pointer) => onDrag.Raise(pointer);

    void IDraggable.OnDragEnd(Pointer pointer) => onEnd.Raise(pointer);
}
