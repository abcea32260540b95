namespace Orvo.Engine;

/// <summary>A named thing in the world: a place, components and children.</summary>
public sealed partial class SceneObject : Entity
{
    readonly List<SceneObject> _children = [];
    readonly List<Component> _components = [];
    bool _isActive = true;

    /// <summary>Makes an empty object. In a parent with a box it gets one too, of no size, in the middle.</summary>
    public SceneObject(string name, SceneObject? parent = null)
    {
        World = parent?.World ?? World.Current;
        Id = World.NextId();
        Name = name;
        IsOn = parent?.IsOn ?? true;
        Parent = parent;
        Siblings.Add(this);
        if (parent?.Box != null)
            EnsureBox();
        if (parent is { IsDestroyed: true })
            World.DestroyLater(this);
    }

    public World World { get; }

    /// <summary>A number that no other object of this world has.</summary>
    public int Id { get; }

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    public string Layer { get; set; } = "";

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => _children;

    public IReadOnlyList<Component> Components => _components;

    /// <summary>The object's own switch; see <see cref="IsOn"/>.</summary>
    public bool IsActive
    {
        get => _isActive;
        set
        {
            _isActive = value;
            Switch();
        }
    }

    /// <summary>Whether the object is active, and so are all above it.</summary>
    public bool IsOn { get; private set; }

    /// <summary>Whether the object survives a change of scene, with all below it. Counts only at the top of the hierarchy.</summary>
    public bool IsKept { get; set; }

    /// <summary>The names from the topmost object down to this one, for messages: "Canvas/Dialog/Title".</summary>
    public string Path => Parent == null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>The number of this object among its siblings. Later ones are drawn above.</summary>
    public int Index
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
        }
    }

    /// <summary>The children, as a list through which one can walk without garbage.</summary>
    internal List<SceneObject> ChildList => _children;
    internal List<Component> ComponentList => _components;

    List<SceneObject> Siblings => Parent?._children ?? World.RootList;

    public T Add<T>() where T : Component, new()
    {
        var component = new T();
        Attach(component);
        component.Create();
        component.Switch();
        return component;
    }

    /// <summary>Finds the first component of a type on this object.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
        {
            if (component is T found && !component.IsDestroyed)
                return found;
        }

        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <param name="keepsPlace">The object stays where it is in the world. Otherwise it keeps its values relative to the parent.</param>
    public void SetParent(SceneObject? parent, bool keepsPlace = false)
    {
        if (IsDestroyed || parent == Parent || parent is { IsDestroyed: true } || parent?.IsWithin(this) == true)
            return;
        var position = Position;
        var rotation = Rotation;
        var scale = WorldScale;
        Siblings.Remove(this);
        Parent = parent;
        Siblings.Add(this);
        ParentChanged();
        if (keepsPlace)
        {
            Position = position;
            Rotation = rotation;
            LocalScale = parent == null ? scale : scale / parent.WorldScale;
        }

        Switch();
    }

    /// <summary>Tells whether this object is another one, or lies below it.</summary>
    public bool IsWithin(SceneObject ancestor)
    {
        for (var item = this; item != null; item = item.Parent)
        {
            if (item == ancestor)
                return true;
        }

        return false;
    }

    /// <summary>Destroys the object: it counts as gone from now on, with all below it, and disappears at the end of the step.</summary>
    public void Destroy() => World.Destroy(this);

    /// <summary>Destroys all children. They leave at once, so that a list can be emptied and filled again in one step.</summary>
    public void DestroyChildren()
    {
        for (int i = _children.Count - 1; i >= 0; i--)
            _children[i].Destroy();
        _children.Clear();
    }

    public override string ToString() => Path;

    /// <summary>Adds a component without creating it, since templates first set its fields.</summary>
    internal void Attach(Component component)
    {
        component.Object = this;
        _components.Add(component);
        if (IsDestroyed)
            World.DestroyLater(component);
    }

    internal void Detach(Component component) => _components.Remove(component);

    internal void Leave() => Siblings.Remove(this);

    /// <summary>Brings <see cref="IsOn"/> up to date here and below, and tells the components.</summary>
    void Switch()
    {
        bool isOn = _isActive && (Parent?.IsOn ?? true);
        if (isOn == IsOn)
            return;
        IsOn = isOn;

        // Hooks may add or take away: no enumerators here.
        for (int i = 0; i < _components.Count; i++)
        {
            if (!isOn)
                World.Routines.StopAll(_components[i]);
            _components[i].Switch();
        }

        for (int i = 0; i < _children.Count; i++)
            _children[i].Switch();
    }
}
