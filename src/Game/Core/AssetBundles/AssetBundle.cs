namespace Orvo.AssetBundles;

using System.IO.Compression;
using System.Text;
using System.Xml;

/// <summary>
/// Files that a server has sent in one archive: a zip with each asset under its own path, and <c>index.json</c>, whose
/// <c>main</c> names the one that the bundle is asked for. The others are parts of it.
/// </summary>
public sealed class AssetBundle
{
    // No bundle comes near them; a small archive that unpacks without end must not fill the memory.
    const long LargestContent = 64 << 20, LargestIndex = 1 << 16;
    const int MostAssets = 4096;

    const string Index = "index.json";

    readonly byte[] _archive;
    readonly string _main;

    AssetBundle(byte[] archive, string main) => (_archive, _main) = (archive, main);

    /// <param name="name">For the log.</param>
    /// <returns>Null when this is no such archive.</returns>
    public static AssetBundle? Read(string name, byte[] archive)
    {
        try
        {
            using var zip = Open(archive);
            return new AssetBundle(archive, FindMain(zip));
        }
        catch (Exception e) when (e is InvalidDataException or FormatException)
        {
            World.Current.Log.Warning($"The bundle {name} is refused: {e.Message}");
            return null;
        }
    }

    /// <summary>The first picture, clip, template, text, bytes or stored record, beginning with the main asset; null when there is none.</summary>
    public T? Find<T>() where T : class
    {
        try
        {
            using var zip = Open(_archive);
            return zip.Entries.Where(static entry => entry.FullName != Index && entry.Name.Length > 0).OrderBy(entry => entry.FullName != _main)
                .Select(entry => As<T>(entry.FullName, Read(entry), zip)).OfType<T>().FirstOrDefault();
        }
        catch (InvalidDataException e)
        {
            World.Current.Log.Warning($"{_main} can't be read: {e.Message}");
            return null;
        }
    }

    static object? As<T>(string name, byte[] bytes, ZipArchive zip) where T : class
    {
        var type = typeof(T);
        if (type == typeof(byte[]))
            return bytes;
        if (type == typeof(Picture))
            return StoredPicture.From(name, bytes);
        if (type == typeof(Clip))
            return SoundFile.IsSound(bytes) ? SoundFile.Read(Path.GetFileNameWithoutExtension(name), bytes) : null;
        if (type == typeof(string))
            return SoundFile.IsSound(bytes) || StoredPicture.From(name, bytes) != null ? null : Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF');
        if (!IsTemplate(name) || RecordTypeOf(bytes) != (type == typeof(Template) ? null : type.Name))
            return null;

        AddParts(zip);
        string path = WithoutEnding(name);
        return type == typeof(Template) ? new Template(path) : World.Current.Templates.Data<T>(path);
    }

    /// <returns>The type that a stored record names; null for a template, also for one whose faults its reader will tell.</returns>
    static string? RecordTypeOf(byte[] xml)
    {
        try
        {
            using var reader = XmlReader.Create(new MemoryStream(xml));
            return reader.IsStartElement("data") ? reader.GetAttribute("type")?.Split('.')[^1] : null;
        }
        catch (XmlException)
        {
            return null;
        }
    }

    /// <exception cref="InvalidDataException">No honest server has made this archive.</exception>
    static string FindMain(ZipArchive zip)
    {
        if (zip.Entries.Count > MostAssets || zip.Entries.Sum(static entry => (double)(ulong)entry.Length) > LargestContent)
            throw new InvalidDataException("It holds too much.");
        if (zip.Entries.Any(static entry => entry.FullName.Split('/', '\\') is var parts && (parts[0].Length == 0 || parts.Contains(".."))))
            throw new InvalidDataException("One of its paths leads out of it.");
        return zip.GetEntry(Index) is { Length: <= LargestIndex } index && Json.Read(Encoding.UTF8.GetString(Read(index)))["main"].Text is { } main
            ? main
            : throw new InvalidDataException("It names no main asset.");
    }

    /// <summary>Templates name others, and pictures, by their paths.</summary>
    static void AddParts(ZipArchive zip)
    {
        foreach (var entry in zip.Entries)
        {
            byte[] bytes = Read(entry);
            if (IsTemplate(entry.FullName))
                World.Current.Templates.Add(WithoutEnding(entry.FullName), bytes);
            else if (StoredPicture.From(entry.FullName, bytes) is { } picture)
                World.The<Pictures>().Add(picture);
        }
    }

    static bool IsTemplate(string path) => path.EndsWith(".xml", StringComparison.Ordinal);

    static string WithoutEnding(string path) => Path.ChangeExtension(path, null);

    static ZipArchive Open(byte[] archive) => new(new MemoryStream(archive, writable: false));

    /// <summary>Never more than the archive has announced.</summary>
    static byte[] Read(ZipArchiveEntry entry)
    {
        byte[] bytes = new byte[entry.Length];
        using var stream = entry.Open();
        int read = stream.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false);
        return read == bytes.Length ? bytes : throw new InvalidDataException("The archive is damaged.");
    }
}
