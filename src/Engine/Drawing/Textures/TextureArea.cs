namespace Orvo.Engine;

using System.Runtime.CompilerServices;

/// <summary>The place of a picture on the graphics card. Texture 0 means that it is still on its way.</summary>
readonly record struct TextureArea(uint Texture, SKRect Uv)
{
    public bool IsReady => Texture != 0;

    /// <param name="part">A part of the picture, as shares of its width and height.</param>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public SKRect Cut(SKRect part) => new(
        Uv.Left + part.Left * Uv.Width, Uv.Top + part.Top * Uv.Height, Uv.Left + part.Right * Uv.Width, Uv.Top + part.Bottom * Uv.Height);
}
