namespace Orvo.Server;

using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

/// <summary>A file inside a bundle, at the path by which the game asks for it.</summary>
sealed record BundleAsset(string Path, byte[] Bytes);

/// <summary>
/// A bundle is a zip archive: assets under their own paths, and <c>index.json</c> with the path of the main one (<c>{"main": "…"}</c>).
/// Only that one is what the bundle is asked for; the others are parts that it names.
/// Its checksum follows from name and version alone, so clients can be told it before anything is drawn or packed;
/// the last four bytes, the archive's comment, make it come true.
/// </summary>
sealed class Bundle(string name, string version, Func<IReadOnlyList<BundleAsset>?> load)
{
    const string Ending = ".unity3d";

    public string Name { get; } = name + Ending;

    public uint Crc { get; } = Crc32.Of(Encoding.UTF8.GetBytes(name + "\n" + version));

    /// <summary>Whether clients fetch the bundle while the loader shows, not when it is first needed.</summary>
    public bool IsCachedOnTitle { get; init; }

    /// <summary>The name under which clients look for an asset: <c>img/a/b.png</c> is <c>img@a@b</c>.</summary>
    public static string NameOf(string assetPath) => Path.ChangeExtension(assetPath, null).Replace('/', '@').ToLowerInvariant();

    /// <summary>The archive; null if its assets do not exist after all.</summary>
    public byte[]? Pack()
    {
        if (load() is not [var main, ..] assets)
            return null;
        using var buffer = new MemoryStream();
        using (var zip = new ZipArchive(buffer, ZipArchiveMode.Create, leaveOpen: true))
        {
            zip.Comment = "seal";
            Add(zip, new BundleAsset("index.json", Encoding.UTF8.GetBytes(new JsonObject { ["main"] = main.Path }.ToJsonString())));
            foreach (var asset in assets)
                Add(zip, asset);
        }
        byte[] bytes = buffer.ToArray();
        BinaryPrimitives.WriteUInt32LittleEndian(bytes.AsSpan(^4..), Crc32.Seal(bytes.AsSpan(..^4), Crc));
        return bytes;
    }

    static void Add(ZipArchive zip, BundleAsset asset)
    {
        bool isText = Path.GetExtension(asset.Path) is ".json" or ".xml" or ".txt";
        using var entry = zip.CreateEntry(asset.Path, isText ? CompressionLevel.Fastest : CompressionLevel.NoCompression).Open();
        entry.Write(asset.Bytes);
    }
}
