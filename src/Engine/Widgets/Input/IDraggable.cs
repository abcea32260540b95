namespace Orvo.Engine;

/// <summary>Can be dragged, or has something that can.</summary>
public interface IDraggable
{
    /// <param name="way">Where the pointer has gone since it was pressed. False leaves the drag to something farther out.</param>
    bool Takes(Vector2 way) => true;

    void OnDragBegin(Pointer pointer)
    {
    }

    /// <summary>At each move, the one that began the drag included.</summary>
    void OnDrag(Pointer pointer);

    void OnDragEnd(Pointer pointer)
    {
    }
}
