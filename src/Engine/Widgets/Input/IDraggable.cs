namespace Orvo.Engine;

/// <summary>A component that can be dragged, or holds something that can.</summary>
public interface IDraggable
{
    /// <param name="way">The way that the pointer has gone since it was pressed.</param>
    /// <returns>False leaves the drag to something farther out.</returns>
    bool Takes(Vector2 way) => true;

    void OnDragBegin(Pointer pointer)
    {
    }

    /// <summary>Called at each move, the one that began the drag included.</summary>
    void OnDrag(Pointer pointer);

    void OnDragEnd(Pointer pointer)
    {
    }
}
