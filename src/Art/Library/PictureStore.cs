namespace Orvo.Art;

using System.Collections.Concurrent;

/// <summary>Gives the bytes of any picture: drawn when the program was built, or drawn on first use and then kept.</summary>
/// <param name="drawn">The folder of pictures that came with the program. It may be missing.</param>
/// <param name="kept">The folder where pictures of first use are written. Null keeps none.</param>
/// <param name="inventsCards">Whether ids that are in no table get a look of their own, for the cards of other servers.</param>
public sealed class PictureStore(string drawn, string? kept = null, bool inventsCards = true)
{
    /// <summary>The most pictures of first use that are kept. Whoever asks for ever new names must not fill the disk.</summary>
    internal const int MostKept = 1000;

    readonly ConcurrentDictionary<string, Lazy<byte[]?>> _drawing = new();

    /// <summary>The version of the pictures: another one whenever anything may be drawn differently.</summary>
    public static string Version { get; } = typeof(PictureStore).Assembly.ManifestModule.ModuleVersionId.ToString("N");

    /// <summary>Finds the size of a picture, before it is drawn.</summary>
    /// <returns>Null if no picture belongs to the path.</returns>
    public static SKSizeI? SizeOf(string path) => PictureFile.NameOf(path) == null ? null : Artist.SizeOf(PictureFile.Plain(path));

    /// <summary>Finds a picture without blocking for long. One that must be drawn first is drawn in the background.</summary>
    /// <param name="path">The path as the game asks for it, with or without <c>img/</c> and ending.</param>
    /// <returns>The picture as WebP. Null if none belongs to the path.</returns>
    public Task<byte[]?> Load(string path) => Task.Run(() => Find(path));

    /// <summary>Finds a picture, and draws it on the calling thread where needed.</summary>
    public byte[]? Find(string path)
    {
        if (PictureFile.NameOf(path) is not { } file || (!inventsCards && Artist.CardAt(PictureFile.Plain(path)) is { IsInTable: false }))
            return null;
        if (Read(drawn, file) is { } ready)
            return ready;
        if (kept != null && Read(Path.Combine(kept, Version), file) is { } once)
            return once;
        try { return _drawing.GetOrAdd(file, _ => new(() => Draw(path, file))).Value; }
        finally { _drawing.TryRemove(file, out _); }
    }

    static byte[]? Read(string folder, string file)
    {
        string place = Path.Combine(folder, file);
        return File.Exists(place) ? File.ReadAllBytes(place) : null;
    }

    byte[]? Draw(string path, string file)
    {
        if (PictureFile.Draw(PictureFile.Plain(path)) is not { } bytes)
            return null;
        // A picture may be ready only when its game has ended and cleared its folder away.
        if (kept == null || !Directory.Exists(Path.GetDirectoryName(Path.GetFullPath(kept))))
            return bytes;
        try
        {
            RemoveOlder(kept);
            if (Directory.Exists(kept) && Directory.EnumerateFiles(kept, "*", SearchOption.AllDirectories).Skip(MostKept - 1).Any())
                return bytes;
            PictureFile.Write(Path.Combine(kept, Version, file), bytes);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { } // It is drawn again the next time.
        return bytes;
    }

    /// <summary>Removes pictures of another version, which are drawn anew when they are asked for again.</summary>
    static void RemoveOlder(string kept)
    {
        if (!Directory.Exists(kept) || Directory.Exists(Path.Combine(kept, Version)))
            return;
        foreach (string older in Directory.GetDirectories(kept).Where(folder => Guid.TryParse(Path.GetFileName(folder), out _)))
        {
            try { Directory.Delete(older, recursive: true); }
            catch (IOException) { } // Another program of that version is still running.
        }
    }
}
