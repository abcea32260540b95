namespace Orvo.Engine;

/// <summary>Something dragged can be dropped here; <see cref="Pointer.Dragged"/> is what.</summary>
public interface IDropPlace
{
    void OnDrop(Pointer pointer);
}
