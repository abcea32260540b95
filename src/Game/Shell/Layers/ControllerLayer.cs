namespace Orvo.Shell;

using Orvo.Engine;

/// <summary>Marks an object as one of the shell's layers.</summary>
public sealed class ControllerLayer : Component
{
    public LayerType layer;

    public LayerType Layer => layer;
}
