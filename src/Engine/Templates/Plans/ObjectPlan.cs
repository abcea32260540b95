namespace Orvo.Engine;

/// <summary>An object of a template, ready to be made any number of times.</summary>
sealed class ObjectPlan(string name, ObjectPlan? parent)
{
    public string Name { get; set; } = name;

    public ObjectPlan? Parent => parent;

    /// <summary>The number of objects above this one.</summary>
    public int Depth { get; } = parent == null ? 0 : parent.Depth + 1;

    public bool IsActive { get; set; } = true;

    public string Tag { get; set; } = "";

    public string Layer { get; set; } = "";

    /// <summary>Puts a copy in its place.</summary>
    public Action<SceneObject>? Place { get; set; }

    public CellGrid? Grid { get; set; }

    public List<ComponentPlan> Components { get; } = [];

    public List<ObjectPlan> Children { get; } = [];

    /// <summary>The values that the files give for the object itself. Later ones replace earlier ones.</summary>
    public Dictionary<string, Written> Written { get; } = [];

    /// <summary>The number of the object in the template.</summary>
    public int Index { get; set; }

    /// <summary>The file from which the object should have come, when there is none.</summary>
    public string? MissingFile { get; set; }

    public IEnumerable<ObjectPlan> Below => Children.SelectMany(static child => child.Below.Prepend(child));

    public ObjectPlan? Find(string path)
    {
        var found = this;
        foreach (string name in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
            found = found?.Children.Find(child => child.Name == name);
        return found;
    }

    /// <summary>Makes a line of text in the middle of its parent.</summary>
    public static ObjectPlan Label(string words, ObjectPlan parent)
    {
        var label = new ObjectPlan("Label", parent);
        label.Add<Text>((nameof(Text.text), words), (nameof(Text.align), Alignment.Center), (nameof(Text.outline), Outline.Usual));
        return label;
    }

    public void Add<T>(params (string Field, object Value)[] fields) where T : Component
    {
        var type = TemplateType.Of(typeof(T));
        Components.Add(new ComponentPlan(type, this) { Settings = [.. fields.Select(set => new Setting(type.Find(set.Field)!, new FixedValue(set.Value)))] });
    }

    /// <summary>Shows a placeholder for a file that isn't there, if the object is on a canvas.</summary>
    public void ShowMissing(string file)
    {
        var place = Place;
        Place = item =>
        {
            place?.Invoke(item);
            if (item.EnsureBox().Size == Vector2.Zero)
                item.EnsureBox().SizeDelta = new Vector2(48);
        };

        Add<Image>((nameof(Image.sprite), Pictures.Missing(file)));
    }
}
