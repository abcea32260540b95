namespace Orvo.WarshipCombat;

using SkiaSharp;

/// <summary>Lets a picture whose ends meet run leftwards over the quad beside it.</summary>
public sealed class StreamingPicture : Component
{
    /// <summary>How often the picture fits into the quad.</summary>
    public Vector2 tiles = Vector2.One;

    /// <summary>Speed in widths of the picture a second.</summary>
    public float speed = 1;

    Quad _quad = null!;

    protected override void OnCreated() => _quad = Object.Get<Quad>()!;

    protected override void OnAnimate() => _quad.Part = SKRect.Create((float)(Clock.Time * speed % 1), 0, tiles.X, tiles.Y);
}
