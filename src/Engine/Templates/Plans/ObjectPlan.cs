namespace Orvo.Engine;

/// <summary>An object of a template, ready to be made any number of times.</summary>
sealed class ObjectPlan(string name, ObjectPlan? parent)
{
    public string Name { get; set; } = name;

    public ObjectPlan? Parent => parent;

    /// <summary>How many are above it.</summary>
    public int Depth { get; } = parent == null ? 0 : parent.Depth + 1;

    public bool IsActive { get; set; } = true;

    public string Tag { get; set; } = "";

    public string Layer { get; set; } = "";

    /// <summary>Puts a copy in its place.</summary>
    public Action<SceneObject>? Place { get; set; }

    public CellGrid? Grid { get; set; }

    public List<ComponentPlan> Components { get; } = [];

    public List<ObjectPlan> Children { get; } = [];

    /// <summary>What the files say about the object itself; later ones replace earlier ones.</summary>
    public Dictionary<string, Written> Written { get; } = [];

    /// <summary>Its number in the template.</summary>
    public int Index { get; set; }

    public IEnumerable<ObjectPlan> Below => Children.SelectMany(static child => child.Below.Prepend(child));

    public ObjectPlan? Find(string path)
    {
        var found = this;
        foreach (string name in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
            found = found?.Children.Find(child => child.Name == name);
        return found;
    }
}
