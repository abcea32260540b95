namespace Orvo.Engine;

/// <summary>A picture in space that brings its own size.</summary>
public sealed class SpriteRenderer : Quad
{
    public SpriteRenderer() => size = Vector2.Zero;
}
