namespace Orvo.Engine;

/// <summary>A component that draws something, as long as it is enabled and its object on.</summary>
public abstract class Renderer : Component
{
    /// <summary>The rectangle that it fills on the object's own axes; null where that says nothing, as with particles.</summary>
    internal virtual (Vector2 Min, Vector2 Max)? Bounds => null;

    internal abstract void Draw(DrawView view);
}
