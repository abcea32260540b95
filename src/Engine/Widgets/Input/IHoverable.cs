namespace Orvo.Engine;

/// <summary>A component that answers to the pointer while that lies on it and is not pressed.</summary>
public interface IHoverable
{
    /// <summary>Called when the pointer comes, and again as long as it stays.</summary>
    /// <returns>The look of the pointer here.</returns>
    Cursor OnHover(Pointer pointer);

    void OnHoverEnd();
}
