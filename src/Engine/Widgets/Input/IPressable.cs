namespace Orvo.Engine;

/// <summary>A component that hears of the pointer going down on it, and then of its release, wherever that happens.</summary>
public interface IPressable
{
    void OnPointerDown(Pointer pointer);

    /// <summary>Called at the release, and also when a drag of something else begins: then no click will follow.</summary>
    void OnPointerUp(Pointer pointer)
    {
    }
}
