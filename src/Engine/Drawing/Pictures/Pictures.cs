namespace Orvo.Engine;

/// <summary>
/// Finds pictures by name, such as "ui/button" or "2DImage/Battle/Effect/Noise". A name has no ending, and its case doesn't matter.
/// </summary>
public sealed class Pictures
{
    static readonly string[] Endings = [".png", ".jpg", ".webp"];

    readonly Log _log = World.Current.Log;
    readonly Dictionary<string, Picture> _known = new(StringComparer.OrdinalIgnoreCase);
    readonly HashSet<string> _damaged = [];

    /// <summary>The sources that are asked in turn for a name that is not known yet.</summary>
    public List<Func<string, Picture?>> Sources { get; } = [];

    /// <summary>Finds a picture. One that is missing is named in the log once, and shows a placeholder.</summary>
    public Picture this[string name]
    {
        get
        {
            if (Find(name) is { } found)
                return found;
            _log.Error($"There is no picture '{name}'");
            return _known[name] = Missing(name);
        }
    }

    internal static Picture Missing(string name) => new ShapePicture(name, new SKSizeI(24, 24), MissingPicture.Draw);

    public Picture? Find(string name)
    {
        if (_known.TryGetValue(name, out var picture))
            return picture;
        foreach (var source in Sources)
        {
            if (source(name) is { } found)
                return _known[name] = found;
        }

        return null;
    }

    /// <summary>Adds a picture that a server has brought. It takes the place of another one of that name.</summary>
    public void Add(Picture picture) => _known[picture.Name] = picture;

    /// <summary>Finds all pictures below a folder by their path.</summary>
    public void AddFolder(string folder) => Sources.Add(name =>
    {
        foreach (string ending in Endings)
        {
            if (Locate(folder, name + ending) is { } file)
                return Read(name, file);
        }

        return null;
    });

    /// <summary>Reads a picture. Null when it is damaged: another source may know the name.</summary>
    StoredPicture? Read(string name, string file)
    {
        try
        {
            return StoredPicture.From(name, File.ReadAllBytes(file)) ?? throw new InvalidDataException("it is no picture");
        }
        catch (Exception e) when (e is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            if (_damaged.Add(file))
                _log.Error($"{file} can't be read: {e.Message}");
            return null;
        }
    }

    /// <summary>Finds a picture's file. Since names come from servers too, they never lead out of the folder.</summary>
    static string? Locate(string folder, string name)
    {
        bool isPlain = !name.AsSpan().ContainsAny('*', '?', '\\') && !name.Split('/').Any(static part => part is "" or "." or "..");
        return isPlain ? AnyCase.FindFile(folder, name) : null;
    }
}
