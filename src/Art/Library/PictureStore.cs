namespace Orvo.Art;

using System.Collections.Concurrent;
using SkiaSharp;

/// <summary>Gives the bytes of any picture: drawn when the program was built, or drawn on first use and then kept.</summary>
/// <param name="drawn">pictures that came with the program; may be missing</param>
/// <param name="kept">where pictures of first use are written; null keeps none</param>
public sealed class PictureStore(string drawn, string? kept = null)
{
    readonly ConcurrentDictionary<string, Lazy<byte[]?>> drawing = new();

    /// <summary>Never blocks for long on a picture that must be drawn first: that happens in the background.</summary>
    /// <param name="path">as the game asks for it, with or without <c>img/</c> and ending</param>
    /// <returns>WebP; null if no picture belongs to the path</returns>
    public Task<byte[]?> Load(string path) => Task.Run(() => Find(path));

    /// <summary>The same, drawing on the calling thread where needed.</summary>
    public byte[]? Find(string path)
    {
        if (PictureFile.NameOf(path) is not { } file) return null;
        if (Read(drawn, file) is { } ready) return ready;
        if (kept != null && Read(kept, file) is { } once) return once;
        try { return drawing.GetOrAdd(file, _ => new(() => Draw(path, file))).Value; }
        finally { drawing.TryRemove(file, out _); }
    }

    static byte[]? Read(string folder, string file)
    {
        var place = Path.Combine(folder, file);
        return File.Exists(place) ? File.ReadAllBytes(place) : null;
    }

    byte[]? Draw(string path, string file)
    {
        if (PictureFile.Draw(PictureFile.Plain(path)) is not { } bytes) return null;
        if (kept != null) PictureFile.Write(Path.Combine(kept, file), bytes);
        return bytes;
    }
}
