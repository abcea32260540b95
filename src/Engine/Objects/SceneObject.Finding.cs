namespace Orvo.Engine;

/// <summary>Finds objects and components in the tree. Switched-off objects are found too.</summary>
public partial class SceneObject
{
    /// <summary>The topmost object of the hierarchy.</summary>
    public SceneObject Root => Parent?.Root ?? this;

    /// <summary>Finds the object at a path below this one: "Frame/Title". With a leading slash the path begins below the topmost object.</summary>
    public SceneObject? Find(string path)
    {
        var found = path.StartsWith('/') ? Root : this;
        foreach (var part in path.AsSpan().Split('/'))
        {
            var name = path.AsSpan()[part];
            if (!name.IsEmpty)
                found = found?.Child(name);
        }

        return found;
    }

    /// <summary>Finds the first object of a name below this one, however deep.</summary>
    public SceneObject? FindBelow(string name)
    {
        foreach (var child in _children)
        {
            if (child.IsDestroyed)
                continue;
            if (child.Name == name)
                return child;
            if (child.FindBelow(name) is { } found)
                return found;
        }

        return null;
    }

    /// <summary>Finds the first component of a type on this object or below.</summary>
    public T? Find<T>() where T : class
    {
        if (Get<T>() is { } own)
            return own;
        foreach (var child in _children)
        {
            if (!child.IsDestroyed && child.Find<T>() is { } found)
                return found;
        }

        return null;
    }

    /// <summary>Finds the component at a path: <c>Find&lt;Text&gt;("Frame/Title")</c>.</summary>
    public T? Find<T>(string path) where T : class => Find(path)?.Get<T>();

    /// <summary>Finds all components of a type on this object and below.</summary>
    public IEnumerable<T> All<T>() where T : class
    {
        foreach (var component in _components)
        {
            if (component is T found && !component.IsDestroyed)
                yield return found;
        }

        foreach (var child in _children)
        {
            if (child.IsDestroyed)
                continue;
            foreach (var found in child.All<T>())
                yield return found;
        }
    }

    /// <summary>Finds the component on this object or on the nearest one above that has it.</summary>
    public T? Above<T>() where T : class
    {
        for (var item = this; item != null; item = item.Parent)
        {
            if (item.Get<T>() is { } found)
                return found;
        }

        return null;
    }

    internal SceneObject? Child(ReadOnlySpan<char> name)
    {
        foreach (var child in _children)
        {
            if (!child.IsDestroyed && name.SequenceEqual(child.Name))
                return child;
        }

        return null;
    }
}
