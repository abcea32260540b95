namespace Orvo.Engine;

/// <summary>Turns evenly about its middle, as long as something is under way.</summary>
public sealed class Spin : Component
{
    /// <summary>The seconds that one turn takes.</summary>
    public float seconds = 1.2f;

    protected internal override void OnCreated() => Object.Box?.SetPivot(new Vector2(0.5f));

    protected internal override void OnAnimate() => Object.LocalRotation = Rotations.FromDegrees(0, 0, (float)(-360 * Clock.RealTime / seconds % 360));
}
