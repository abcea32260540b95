namespace Orvo.Engine;

using System.Xml;
using System.Xml.Linq;

/// <summary>Finds and reads template files: in folders, the first one first, then among those that were added while running.</summary>
sealed class TemplateFiles(IReadOnlyList<string> folders, Action<string> report)
{
    static readonly XmlReaderSettings Settings = new() { DtdProcessing = DtdProcessing.Prohibit, IgnoreComments = true };

    readonly Dictionary<string, XElement?> _read = new(StringComparer.OrdinalIgnoreCase);
    readonly HashSet<string> _missing = [];
    readonly Dictionary<string, byte[]> _added = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>The files that were asked for, also those that were missing, and the time at which each had been written.</summary>
    readonly Dictionary<string, (string File, DateTime Written)> _used = new(StringComparer.OrdinalIgnoreCase);

    public void Add(string path, byte[] xml)
    {
        _added[path] = xml;
        _read.Remove(path);
    }

    public bool HasAdded(string path, byte[] xml) => _added.TryGetValue(path, out byte[]? known) && known.AsSpan().SequenceEqual(xml);

    public void Forget()
    {
        _read.Clear();
        _missing.Clear();
    }

    /// <summary>Finds the paths of the files in use that were saved since the last look. Null when there are none.</summary>
    public List<string>? TakeSaved()
    {
        List<string>? saved = null;
        foreach (var (path, (file, written)) in _used)
        {
            if (File.GetLastWriteTimeUtc(file) != written)
                (saved ??= []).Add(path);
        }

        saved?.ForEach(path => Use(path, _used[path].File));
        return saved;
    }

    public bool Has(string path) => _read.GetValueOrDefault(path) != null || Locate(path) != null || _added.ContainsKey(path);

    /// <summary>Lists the paths of all files in the folders.</summary>
    public IEnumerable<string> All() => folders.Where(Directory.Exists)
        .SelectMany(static folder => Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(folder, file)))
        .Select(static file => Path.ChangeExtension(file, null).Replace('\\', '/'))
        .Distinct(StringComparer.OrdinalIgnoreCase);

    /// <summary>Reads a file and gives its root. Null when there is none that can be read.</summary>
    /// <param name="asker">The place that names the file, for the message when there is none.</param>
    public XElement? Open(string path, XObject? asker = null)
    {
        if (_read.TryGetValue(path, out var root))
            return root;
        try
        {
            using var stream = Read(path);
            if (stream == null)
            {
                // It may come later, from a server or an editor.
                string message = $"{PlaceOf(asker)}there is no file '{path}.xml'";
                if (_missing.Add(message))
                    report(message);
                return null;
            }

            CheckDepth(stream);
            using var reader = XmlReader.Create(stream, Settings);
            var document = XDocument.Load(reader, LoadOptions.SetLineInfo);
            document.AddAnnotation($"{path}.xml");
            root = document.Root;
        }
        catch (XmlException e)
        {
            report($"{path}.xml:{Math.Max(1, e.LineNumber)}: {e.Message}");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            report($"{path}.xml: {e.Message}");
        }

        return _read[path] = root;
    }

    /// <summary>Gives file and line, to begin a message with.</summary>
    public static string PlaceOf(XObject? item) => item == null ? "" : $"{item.Document?.Annotation<string>()}:{((IXmlLineInfo)item).LineNumber}: ";

    Stream? Read(string path)
    {
        if (Locate(path) is { } file)
        {
            Use(path, file);
            return File.OpenRead(file);
        }

        if (_added.TryGetValue(path, out byte[]? xml))
            return new MemoryStream(xml);
        if (folders.Count > 0 && IsInside(path))
            Use(path, Path.Combine(folders[0], $"{path}.xml"));
        return null;
    }

    void Use(string path, string file) => _used[path] = (file, File.GetLastWriteTimeUtc(file));

    /// <summary>Tells whether a path stays inside the folders, since pages and bundles name paths, too.</summary>
    static bool IsInside(string path) =>
        path.Length > 0 && !Path.IsPathRooted(path) && !path.AsSpan().ContainsAny('*', '?', '\0') && !path.Split('/', '\\').Contains("..");

    /// <summary>
    /// Refuses files whose elements nest too deep. Building a tree takes ever longer the deeper it gets: a file could stop the game
    /// for minutes.
    /// </summary>
    static void CheckDepth(Stream stream)
    {
        const int deepest = 100;
        using var reader = XmlReader.Create(stream, Settings);
        while (reader.Read())
        {
            if (reader.Depth > deepest)
                throw new XmlException($"there are more than {deepest} elements one in another", null, ((IXmlLineInfo)reader).LineNumber, 1);
        }

        stream.Position = 0;
    }

    string? Locate(string path)
    {
        if (!IsInside(path))
            return null;
        foreach (string folder in folders)
        {
            string file = Path.Combine(folder, $"{path}.xml");
            if (File.Exists(file))
                return file;
            if (AnyCase.FindFile(folder, $"{path}.xml") is { } found)
                return found;
        }

        return null;
    }
}
