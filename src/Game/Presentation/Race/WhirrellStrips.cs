namespace Orvo.Whirrell;

/// <summary>A strip of scenery that runs past the craft without end: it jumps back when its pattern has come round once.</summary>
public abstract class WhirrellStrip(float period) : Component
{
    /// <summary>The speed in units a second along the x axis.</summary>
    public float speed = -100;

    protected override void OnUpdate()
    {
        var position = Object.Position + new Vector3(speed * Clock.Delta, 0, 0);
        Object.Position = position.X <= -period ? Vector3.Zero : position;
    }
}

public sealed class WhirrellBgGround() : WhirrellStrip(period: 38);

public sealed class WhirrellBgWall() : WhirrellStrip(period: 40);
