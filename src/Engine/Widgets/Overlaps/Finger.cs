namespace Orvo.Engine;

/// <summary>Marks what is dragged over <see cref="Area"/>s: a picture that follows the finger, or a small box at its tip.</summary>
public sealed class Finger : Component
{
    /// <summary>The areas under the finger. The last one was entered last.</summary>
    public IReadOnlyList<Area> Areas => Inside;

    internal List<Area> Inside { get; } = [];

    protected internal override void OnEnabled() => World.The<Overlaps>().Fingers.Add(this);

    protected internal override void OnDisabled()
    {
        var overlaps = World.The<Overlaps>();
        overlaps.Fingers.Remove(this);
        overlaps.LeaveAll(this);
    }

    protected internal override void OnUpdate() => World.The<Overlaps>().Update(this);
}
