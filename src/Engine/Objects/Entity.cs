namespace Orvo.Engine;
/// <summary>What can be destroyed while others still hold it: scene objects and components.</summary>
public abstract class Entity
{
    internal bool IsDestroyed { get; set; }
}
