namespace Orvo.Engine;

/// <summary>A component that draws something, as long as it is enabled and its object on.</summary>
public abstract class Renderer : Component
{
    internal abstract void Draw(DrawView view);
}
