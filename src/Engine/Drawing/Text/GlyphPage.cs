/*
 * Pairs a Skia surface in memory with a texture of the same size: TryPlace reserves room and marks
 * it as changed, the caller draws there through Canvas, and Upload then sends the changed part.
 */
namespace Orvo.Engine;

using Silk.NET.OpenGL;

/// <summary>A texture that fills up with characters.</summary>
sealed class GlyphPage(GL gl) : IDisposable
{
    public const int Size = 1024;

    readonly SKSurface _surface = SKSurface.Create(new SKImageInfo(Size, Size, SKColorType.Alpha8, SKAlphaType.Premul));
    readonly PagePacker _packer = new(Size);
    SKRectI _changed;

    public SKCanvas Canvas => _surface.Canvas;

    public Texture Texture { get; } = new(gl, Size, Size, isMask: true);

    public bool TryPlace(SKSizeI size, out SKPointI place)
    {
        bool hasRoom = _packer.TryPlace(size.Width, size.Height, out var area);
        place = area.Location;
        // One rectangle spans all places since the last upload, so pixels between them are sent
        // too.
        if (hasRoom)
            _changed = _changed.IsEmpty ? area : SKRectI.Union(_changed, area);
        return hasRoom;
    }

    /// <summary>Brings new characters to the graphics card.</summary>
    public void Upload()
    {
        if (_changed.IsEmpty)
            return;
        using var pixels = _surface.PeekPixels();
        // The pointer starts at the rectangle's corner, but its rows lie a whole surface row
        // apart, hence RowBytes.
        Texture.Write(_changed, pixels.GetPixels(_changed.Left, _changed.Top), pixels.RowBytes);
        _changed = default;
    }

    public void Dispose()
    {
        _surface.Dispose();
        Texture.Dispose();
    }
}
