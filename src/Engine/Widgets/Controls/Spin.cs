namespace Orvo.Engine;

/// <summary>Turns evenly, as long as something is under way.</summary>
public sealed class Spin : Component
{
    /// <summary>For one turn.</summary>
    public float seconds = 1.2f;

    protected internal override void OnAnimate() => Object.LocalRotation = Turn.From(0, 0, (float)(-360 * Clock.RealTime / seconds % 360));
}
