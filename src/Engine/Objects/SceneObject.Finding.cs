namespace Orvo.Engine;

/// <summary>Looking things up. Switched-off objects are found too.</summary>
public partial class SceneObject
{
    /// <summary>The topmost object of the hierarchy.</summary>
    public SceneObject Root => Parent?.Root ?? this;

    /// <summary>The object at this path below: "Frame/Title". With a leading slash the path begins below the topmost object.</summary>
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

    /// <summary>The first object of this name below, however deep.</summary>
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

    /// <summary>The first component of this type on the object itself or below.</summary>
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

    /// <summary>The component at a path: <c>Find&lt;Text&gt;("Frame/Title")</c>.</summary>
    public T? Find<T>(string path) where T : class => Find(path)?.Get<T>();

    /// <summary>All components of this type on the object itself and below.</summary>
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

    /// <summary>The component on the object itself or on the nearest one above that has it.</summary>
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
