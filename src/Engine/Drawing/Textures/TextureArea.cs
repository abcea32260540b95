namespace Orvo.Engine;

using SkiaSharp;

/// <summary>Where a picture lies on the graphics card. Texture 0 means that it is still on its way.</summary>
readonly record struct TextureArea(uint Texture, SKRect Uv)
{
    public bool IsReady => Texture != 0;
}
