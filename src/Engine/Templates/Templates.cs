namespace Orvo.Engine;

using System.Reflection;

/// <summary>Makes objects from files: <c>World.Templates.Copy("Prefab/Ui/Button", parent)</c>. A path has no ending, and its case doesn't matter.</summary>
public sealed class Templates
{
    /// <summary>The deepest copy of a copy. Templates whose components copy others can lead to each other without end.</summary>
    const int DeepestCopy = 64;

    readonly World _world;
    readonly List<string> _folders = [];
    readonly TemplateFiles _files;
    readonly TypeNames _types = new();
    readonly Dictionary<string, TemplatePlan> _plans = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, AnimationStates> _states = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, object?> _records = new(StringComparer.OrdinalIgnoreCase);

    int _depth;

    internal Templates(World world)
    {
        _world = world;
        _files = new TemplateFiles(_folders, Report);
    }

    /// <summary>The folders in which files are looked for, the first one first.</summary>
    public IList<string> Folders => _folders;

    /// <summary>The paths of all files in the folders.</summary>
    public IEnumerable<string> Paths => _files.All();

    public TemplateTexts Texts { get; } = new();

    /// <summary>Reads written values. The game adds types of its own.</summary>
    public ValueReaders Readers { get; } = new();

    /// <summary>Raised when a file has been saved. Objects that were copied from it before stay as they are.</summary>
    public event Action<string>? Changed;

    /// <summary>Lets files name the components and stored records of an assembly.</summary>
    public void Use(Assembly types) => _types.Add(types);

    /// <summary>Adds a template that a server has brought. Files in the folders go first.</summary>
    public void Add(string path, byte[] xml)
    {
        if (_files.HasAdded(path, xml))
            return;
        if (_files.Has(path))
            Forget(); // others may have been made from the old one
        _files.Add(path, xml);
    }

    public bool Has(string path) => _files.Has(path);

    /// <summary>Whether the template brings a component of this type, at any depth.</summary>
    public bool Has<T>(string path) where T : Component => PlanOf(path).Has(typeof(T));

    /// <summary>
    /// Makes a copy of a template, which is complete when this returns. Mistakes of the file stand in the log; the rest is there all
    /// the same.
    /// </summary>
    public SceneObject Copy(string path, SceneObject? parent = null)
    {
        var plan = PlanOf(path);
        if (_depth == DeepestCopy)
        {
            Report($"A copy of {path} makes another one, and so on without end");
            return new SceneObject(Path.GetFileName(path), parent);
        }

        _depth++;
        try
        {
            return plan.Copy(parent);
        }
        finally
        {
            _depth--;
        }
    }

    /// <summary>
    /// Makes another one of a living object, with all it shows now: for rows that are made from a first one. Listeners that code has
    /// added stay with the old one.
    /// </summary>
    public SceneObject Copy(SceneObject source, SceneObject? parent = null) => new TemplatePlan(new LivePlan(Readers).Of(source)).Copy(parent);

    /// <summary>
    /// Gives a stored record, such as settings or curves. Null when there is none of this type. All who ask get the same one, and
    /// only read it.
    /// </summary>
    public T? Data<T>(string path) where T : class
    {
        if (!_records.TryGetValue(path, out object? record) && _files.Open(path) is { } file)
            _records[path] = record = NewReader().ReadData(file)?.For(CopyParts.None);
        if (record is not (null or T))
            Report($"{path}.xml holds a {record.GetType().Name}, not a {typeof(T).Name}");
        return record as T;
    }

    /// <summary>Looks up the texts again that templates name by their keys: the player's language has changed.</summary>
    public void Translate()
    {
        foreach (var text in _world.All<Text>())
            text.Translate();
    }

    /// <summary>Reads all files in the folders and tells what is wrong with them, each with file and line.</summary>
    public IReadOnlyCollection<string> Check() => Check(Paths);

    /// <summary>Reads some files, with all that they use, and tells what is wrong with them.</summary>
    public IReadOnlyCollection<string> Check(IEnumerable<string> paths) => new TemplateCheck(_folders, _types, Readers, Texts).Run(paths);

    /// <summary>Looks whether a file in use has been saved, and raises <see cref="Changed"/>. Other files disturb nobody.</summary>
    public void NoticeChanges()
    {
        if (_files.TakeSaved() is not { } saved)
            return;
        Forget();
        foreach (string path in saved)
            _world.Guard($"Showing {path} anew", _ => Changed?.Invoke(path));
        _world.RemoveDestroyed(); // what has been replaced takes no part in the next step
    }

    /// <summary>Gives the states file of an animator. Null when there is none.</summary>
    internal AnimationStates? States(string? path)
    {
        if (path == null)
            return null;
        if (!_states.TryGetValue(path, out var states) && _files.Open(path) is { } file)
            _states[path] = states = new StatesReader(path, file, Readers, Report).Read();
        return states;
    }

    /// <summary>Forgets all files, so that they are read again when they are next asked for.</summary>
    internal void Forget()
    {
        _plans.Clear();
        _records.Clear();
        _states.Clear();
        _files.Forget();
    }

    TemplatePlan PlanOf(string path)
    {
        if (_plans.TryGetValue(path, out var plan))
            return plan;
        return _files.Open(path) is { } file ? _plans[path] = new TemplatePlan(NewReader().Read(path, file)) : new TemplatePlan(Missing(path));
    }

    TemplateReader NewReader() => new(_files, _types, Readers, Texts, Report);

    static ObjectPlan Missing(string path)
    {
        var plan = new ObjectPlan(Path.GetFileName(path), null);
        plan.Add<Canvas>(); // it may have been a whole scene
        plan.ShowMissing(path);
        plan.Children.Add(ObjectPlan.Label($"{path}.xml", plan));
        return plan;
    }

    void Report(string message) => _world.Log.Error(message);
}
