namespace Orvo.Engine;

/// <summary>A component on which something can be dropped. That is <see cref="Pointer.Dragged"/>.</summary>
public interface IDropPlace
{
    void OnDrop(Pointer pointer);
}
