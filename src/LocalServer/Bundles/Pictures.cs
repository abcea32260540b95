namespace Orvo.Server;

using System.Collections.Concurrent;

/// <summary>Pictures by the path that clients know, such as <c>img/ship/warship0300_c01_l_m.png</c>: drawn beforehand, or drawn once and kept.</summary>
sealed class Pictures(ServerOptions options)
{
    readonly string kept = Path.Combine(options.DataFolder, "pictures", options.PictureVersion);
    readonly ConcurrentDictionary<string, Lazy<byte[]?>> drawing = new();

    public byte[]? Find(string path)
    {
        if (!IsSound(path))
            return null;
        return Stored(options.PictureFolder, path) ?? Stored(kept, path) ?? Draw(path);
    }

    /// <summary>Paths come from strangers and become file names.</summary>
    static bool IsSound(string path) =>
        path.StartsWith("img/", StringComparison.Ordinal) && !path.Contains("..") && path.All(c => char.IsAsciiLetterOrDigit(c) || "/_-.".Contains(c));

    /// <summary>Pictures may be kept in a smaller form than their name says; whoever reads them looks at the bytes.</summary>
    static byte[]? Stored(string? folder, string path)
    {
        if (folder == null)
            return null;
        var file = Path.Combine(folder, path);
        var small = Path.ChangeExtension(file, ".webp");
        return File.Exists(file) ? File.ReadAllBytes(file) : File.Exists(small) ? File.ReadAllBytes(small) : null;
    }

    byte[]? Draw(string path)
    {
        if (options.DrawPicture == null)
            return null;
        try
        {
            return drawing.GetOrAdd(path, _ => new Lazy<byte[]?>(() => DrawAndKeep(path))).Value;
        }
        finally
        {
            drawing.TryRemove(path, out _);
        }
    }

    byte[]? DrawAndKeep(string path)
    {
        var picture = options.DrawPicture!(path);
        if (picture != null)
            SafeFile.Write(Path.Combine(kept, path), picture);
        return picture;
    }
}
