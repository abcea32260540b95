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

    /// <summary>The assets, the main one first.</summary>
    readonly List<Asset> _assets;

    AssetBundle(List<Asset> assets) => _assets = assets;

    /// <summary>Reads an archive. May be called on any thread.</summary>
    /// <param name="name">The name of the bundle in the log.</param>
    /// <param name="warn">Gets warnings. Null writes them to the log, which only the game's own thread may do.</param>
    /// <returns>Null when this is no such archive.</returns>
    public static AssetBundle? Read(string name, byte[] archive, Action<string>? warn = null)
    {
        warn ??= World.Current.Log.Warning;
        try
        {
            using var zip = new ZipArchive(new MemoryStream(archive, writable: false));
            string main = FindMain(zip);
            return new AssetBundle([.. from entry in zip.Entries
                                       where entry.FullName != Index && entry.Name.Length > 0
                                       orderby entry.FullName != main
                                       let bytes = Read(entry)
                                       select new Asset(entry.FullName, bytes, StoredPicture.From(entry.FullName, bytes), ReadClip(entry.Name, bytes, warn))]);
        }
        catch (Exception e) when (e is InvalidDataException or FormatException)
        {
            warn($"The bundle {name} is refused: {e.Message}");
            return null;
        }
    }

    /// <summary>
    /// Finds the first asset of a type, beginning with the main one: a picture, clip, template, text, bytes or stored record. Null
    /// when there is none.
    /// </summary>
    public T? Find<T>() where T : class => _assets.Select(As<T>).OfType<T>().FirstOrDefault();

    object? As<T>(Asset asset) where T : class
    {
        var type = typeof(T);
        if (type == typeof(byte[]))
            return asset.Bytes;
        if (type == typeof(Picture))
            return asset.Picture;
        if (type == typeof(Clip))
            return asset.Clip;
        if (type == typeof(string))
            return asset.Clip != null || asset.Picture != null ? null : Encoding.UTF8.GetString(asset.Bytes).TrimStart('\uFEFF');
        if (!IsTemplate(asset.Path) || RecordTypeOf(asset.Bytes) != (type == typeof(Template) ? null : type.Name))
            return null;

        AddParts();
        string path = WithoutEnding(asset.Path);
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
        if (zip.Entries.Any(static entry => LeadsOut(entry.FullName)))
            throw new InvalidDataException("One of its paths leads out of it.");
        return zip.GetEntry(Index) is { Length: <= LargestIndex } index && Json.Read(Encoding.UTF8.GetString(Read(index)))["main"].Text is { } main
            ? main
            : throw new InvalidDataException("It names no main asset.");
    }

    static bool LeadsOut(string path)
    {
        string[] parts = path.Split('/', '\\');
        return parts[0].Length == 0 || parts.Contains("..");
    }

    /// <summary>Lets templates and pictures be found by their paths, since templates name others so.</summary>
    void AddParts()
    {
        foreach (var asset in _assets)
        {
            if (IsTemplate(asset.Path))
                World.Current.Templates.Add(WithoutEnding(asset.Path), asset.Bytes);
            else if (asset.Picture != null)
                World.The<Pictures>().Add(asset.Picture);
        }
    }

    static Clip? ReadClip(string name, byte[] bytes, Action<string> warn)
    {
        try
        {
            return SoundFile.IsSound(bytes) ? SoundFile.Read(Path.GetFileNameWithoutExtension(name), bytes) : null;
        }
        catch (InvalidDataException e)
        {
            warn(e.Message);
            return null;
        }
    }

    static bool IsTemplate(string path) => path.EndsWith(".xml", StringComparison.Ordinal);

    static string WithoutEnding(string path) => Path.ChangeExtension(path, null);

    /// <summary>Unpacks a file, but never more than the archive has announced.</summary>
    static byte[] Read(ZipArchiveEntry entry)
    {
        byte[] bytes = new byte[entry.Length];
        using var stream = entry.Open();
        int read = stream.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false);
        return read == bytes.Length ? bytes : throw new InvalidDataException("The archive is damaged.");
    }

    /// <summary>A file, and the picture or clip that it holds.</summary>
    sealed record Asset(string Path, byte[] Bytes, Picture? Picture, Clip? Clip);
}
