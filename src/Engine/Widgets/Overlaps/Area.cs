namespace Orvo.Engine;

/// <summary>
/// Makes the object's box a place over which something can be dragged. The components beside it hear of it through <see
/// cref="IOverlapped"/>.
/// </summary>
public sealed class Area : Component
{
    protected internal override void OnEnabled() => World.The<Overlaps>().Areas.Add(this);

    protected internal override void OnDisabled() => World.The<Overlaps>().Areas.Remove(this);
}
