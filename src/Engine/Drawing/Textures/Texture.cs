namespace Orvo.Engine;

using Silk.NET.OpenGL;

/// <summary>Pixels on the graphics card.</summary>
sealed unsafe class Texture : IDisposable
{
    readonly GL _gl;
    readonly PixelFormat _format;
    readonly int _pixelBytes;

    /// <param name="isMask">Whether a pixel is one byte, which counts for all four channels: white where there is something, premultiplied.</param>
    /// <param name="repeats">Whether it begins again beyond its edges.</param>
    public Texture(GL gl, int width, int height, bool isMask = false, bool repeats = false)
    {
        _gl = gl;
        _pixelBytes = isMask ? 1 : 4;
        _format = isMask ? PixelFormat.Red : PixelFormat.Rgba;
        Bytes = (long)width * height * _pixelBytes;
        Id = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, Id);
        gl.TexImage2D(
            TextureTarget.Texture2D, 0, isMask ? InternalFormat.R8 : InternalFormat.Rgba8, (uint)width, (uint)height, 0, _format, PixelType.UnsignedByte, null);
        Set(TextureParameterName.TextureMinFilter, GLEnum.Linear);
        Set(TextureParameterName.TextureMagFilter, GLEnum.Linear);
        Set(TextureParameterName.TextureWrapS, repeats ? GLEnum.Repeat : GLEnum.ClampToEdge);
        Set(TextureParameterName.TextureWrapT, repeats ? GLEnum.Repeat : GLEnum.ClampToEdge);
        if (!isMask)
            return;
        Set(TextureParameterName.TextureSwizzleG, GLEnum.Red);
        Set(TextureParameterName.TextureSwizzleB, GLEnum.Red);
        Set(TextureParameterName.TextureSwizzleA, GLEnum.Red);
    }

    public uint Id { get; }

    public long Bytes { get; }

    /// <summary>Replaces a part of the pixels.</summary>
    /// <param name="pixels">The first pixel of the part.</param>
    public void Write(SKRectI area, nint pixels, int rowBytes)
    {
        _gl.BindTexture(TextureTarget.Texture2D, Id);
        _gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        _gl.PixelStore(PixelStoreParameter.UnpackRowLength, rowBytes / _pixelBytes);
        _gl.TexSubImage2D(
            TextureTarget.Texture2D, 0, area.Left, area.Top, (uint)area.Width, (uint)area.Height, _format, PixelType.UnsignedByte, (void*)pixels);
        _gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
    }

    public void Dispose() => _gl.DeleteTexture(Id);

    void Set(TextureParameterName name, GLEnum value) => _gl.TexParameter(TextureTarget.Texture2D, name, (int)value);
}
