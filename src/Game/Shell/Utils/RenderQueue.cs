namespace Orvo.Utils;

/// <summary>A number that templates may carry for their renderer. What is drawn first is decided by cameras and sorting numbers alone.</summary>
public sealed class RenderQueue : Component
{
    public int Queue;
}
