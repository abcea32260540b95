namespace Orvo.Engine;

/// <summary>Answers to the pointer while that lies on it and is not pressed.</summary>
public interface IHoverable
{
    /// <summary>Called again as long as the pointer stays.</summary>
    /// <returns>What the pointer looks like here.</returns>
    Cursor OnHover(Pointer pointer);

    void OnHoverEnd();
}
