namespace Orvo.AssetBundles;

using System.IO.Compression;
using System.Text;
using Orvo.Engine;

/// <summary>
/// Files that a server has sent in one archive: a zip with each asset under its own path, and <c>index.json</c>, whose
/// <c>main</c> names the one that the bundle is asked for. The others are parts of it.
/// </summary>
public sealed class AssetBundle
{
    // No asset comes near it; an archive gone mad must not fill the memory.
    const long LargestAsset = 64 << 20;

    readonly byte[] _archive;
    readonly string _main;

    AssetBundle(byte[] archive, string main) => (_archive, _main) = (archive, main);

    /// <returns>Null when this is no such archive.</returns>
    public static AssetBundle? Read(byte[] archive)
    {
        try
        {
            using var zip = Open(archive);
            return Read(zip, "index.json") is { } index && Json.TryRead(Encoding.UTF8.GetString(index), out var json) && json["main"].Text is { } main
                ? new AssetBundle(archive, main)
                : null;
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    /// <summary>The main asset as a picture, clip, template, text, bytes or stored record; null when it is nothing of the kind.</summary>
    public T? Find<T>() where T : class
    {
        try
        {
            using var zip = Open(_archive);
            return Read(zip, _main) is { } bytes ? As<T>(bytes, zip) as T : null;
        }
        catch (InvalidDataException e)
        {
            World.Current.Log.Warning($"{_main} can't be read: {e.Message}");
            return null;
        }
    }

    object? As<T>(byte[] bytes, ZipArchive zip) where T : class
    {
        var type = typeof(T);
        if (type == typeof(byte[]))
            return bytes;
        if (type == typeof(string))
            return Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF');
        if (type == typeof(Picture))
            return StoredPicture.From(_main, bytes);
        if (type == typeof(Clip))
            return SoundFile.IsSound(bytes) ? SoundFile.Read(Path.GetFileNameWithoutExtension(_main), bytes) : null;
        if (!IsTemplate(_main))
            return null;

        AddParts(zip);
        string path = WithoutEnding(_main);
        return type == typeof(Template) ? new Template(path) : World.Current.Templates.Data<T>(path);
    }

    /// <summary>Templates name others, and pictures, by their paths.</summary>
    static void AddParts(ZipArchive zip)
    {
        foreach (var entry in zip.Entries)
        {
            if (Read(zip, entry.FullName) is not { } bytes)
                continue;
            if (IsTemplate(entry.FullName))
                World.Current.Templates.Add(WithoutEnding(entry.FullName), bytes);
            else if (StoredPicture.From(entry.FullName, bytes) is { } picture)
                World.The<Pictures>().Add(picture);
        }
    }

    static bool IsTemplate(string path) => path.EndsWith(".xml", StringComparison.Ordinal);

    static string WithoutEnding(string path) => Path.ChangeExtension(path, null);

    static ZipArchive Open(byte[] archive) => new(new MemoryStream(archive, writable: false));

    static byte[]? Read(ZipArchive zip, string path)
    {
        if (zip.GetEntry(path) is not { } entry || entry.Length > LargestAsset)
            return null;
        byte[] bytes = new byte[entry.Length];
        using var stream = entry.Open();
        return stream.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false) == bytes.Length ? bytes : throw new InvalidDataException("the archive is damaged");
    }
}
