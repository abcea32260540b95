namespace Orvo.Engine;

/// <summary>Moves with the mouse wheel.</summary>
public interface IRollable
{
    /// <param name="lines">Right and up positive.</param>
    /// <returns>False leaves it to something farther out.</returns>
    bool OnRoll(Vector2 lines);
}
