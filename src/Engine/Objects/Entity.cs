namespace Orvo.Engine;
/// <summary>A thing that can be destroyed while others still hold it: a scene object or a component.</summary>
public abstract class Entity
{
    internal bool IsDestroyed { get; set; }
}
