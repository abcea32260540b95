namespace Orvo.Engine;

/// <summary>Notices when somebody saves a template while the game is running.</summary>
sealed class TemplateWatcher : IDisposable
{
    readonly List<FileSystemWatcher> _folders = [];
    readonly HashSet<string> _changed = [];
    readonly Jobs _jobs;
    readonly Action<string> _tell;

    /// <param name="tell">Called with the path of each changed template, at the start of a step.</param>
    public TemplateWatcher(IEnumerable<string> folders, World world, Action<string> tell)
    {
        (_jobs, _tell) = (world.Jobs, tell);
        foreach (string folder in folders.Where(Directory.Exists))
        {
            try
            {
                var watcher = new FileSystemWatcher(folder, "*.xml") { IncludeSubdirectories = true };
                _folders.Add(watcher);
                watcher.Changed += (_, change) => Notice(folder, change.FullPath);
                watcher.Created += (_, change) => Notice(folder, change.FullPath);
                watcher.Renamed += (_, change) => Notice(folder, change.FullPath);
                watcher.EnableRaisingEvents = true;
            }
            catch (IOException e)
            {
                world.Log.Warning($"Changes in {folder} will not be noticed: {e.Message}");
            }
        }
    }

    public void Dispose() => _folders.ForEach(static watcher => watcher.Dispose());

    /// <summary>On another thread. Editors write a file in several goes: these count as one change.</summary>
    void Notice(string folder, string file)
    {
        lock (_changed)
        {
            if (_changed.Add(Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/')) && _changed.Count == 1)
                _jobs.Post(Tell);
        }
    }

    void Tell()
    {
        string[] paths;
        lock (_changed)
        {
            paths = [.. _changed];
            _changed.Clear();
        }

        foreach (string path in paths)
            _tell(path);
    }
}
