namespace Orvo.Engine;

/// <summary>A component that moves with the mouse wheel.</summary>
public interface IRollable
{
    /// <param name="lines">The lines by which the wheel turned; right and up are positive.</param>
    /// <returns>False leaves the wheel to something farther out.</returns>
    bool OnRoll(Vector2 lines);
}
