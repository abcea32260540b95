namespace Orvo.Engine;

/// <summary>The world's objects, and how they end.</summary>
public partial class World
{
    readonly List<SceneObject> _roots = [];
    readonly List<Entity> _destroyed = [], _addedToDestroyed = [];

    /// <summary>The objects without a parent.</summary>
    public IReadOnlyList<SceneObject> Roots => _roots;

    internal List<SceneObject> RootList => _roots;

    /// <summary>
    /// Finds an object by its path, also below switched-off ones. The first name may stand at any depth: "3D/Card". With a leading
    /// slash it is one of the topmost: "/Canvas/Text".
    /// </summary>
    public SceneObject? Find(string path)
    {
        string[] parts = path.Split('/', 2, StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length == 0)
            return null;
        bool isAbsolute = path.StartsWith('/');
        foreach (var first in Named(_roots, parts[0], deep: !isAbsolute))
        {
            if ((parts.Length == 1 ? first : first.Find(parts[1])) is { } found)
                return found;
        }

        return null;
    }

    /// <summary>Finds all components of a type, also on switched-off objects.</summary>
    public IEnumerable<T> All<T>() where T : class => _roots.Where(static root => !root.IsDestroyed).SelectMany(static root => root.All<T>());

    internal void Destroy(Entity entity)
    {
        if (entity.IsDestroyed)
            return;
        MarkDestroyed(entity);
        _destroyed.Add(entity);
    }

    /// <summary>Destroys with this step what was added to a destroyed object. Whoever has added it can still use it until then.</summary>
    internal void DestroyLater(Entity entity) => _addedToDestroyed.Add(entity);

    /// <summary>Ends what was destroyed in this step, and what is destroyed meanwhile.</summary>
    internal void RemoveDestroyed()
    {
        foreach (var entity in _addedToDestroyed)
            Destroy(entity);
        _addedToDestroyed.Clear();
        if (_destroyed.Count == 0)
            return;
        for (int i = 0; i < _destroyed.Count; i++)
        {
            if (_destroyed[i] is SceneObject item)
            {
                End(item);
                item.Leave();
            }
            else if (_destroyed[i] is Component component)
            {
                component.End();
                component.Object.Detach(component);
            }
        }

        _destroyed.Clear();
        UnregisterDestroyed();
    }

    static void MarkDestroyed(Entity entity)
    {
        entity.IsDestroyed = true;
        if (entity is not SceneObject item)
            return;
        foreach (var component in item.Components)
            component.IsDestroyed = true;
        foreach (var child in item.Children)
            MarkDestroyed(child);
    }

    static void End(SceneObject item)
    {
        for (int i = 0; i < item.Components.Count; i++)
            item.Components[i].End();
        for (int i = 0; i < item.Children.Count; i++)
            End(item.Children[i]);
    }

    static IEnumerable<SceneObject> Named(IReadOnlyList<SceneObject> items, string name, bool deep)
    {
        foreach (var item in items)
        {
            if (item.IsDestroyed)
                continue;
            if (item.Name == name)
                yield return item;
            if (!deep)
                continue;
            foreach (var found in Named(item.Children, name, deep))
                yield return found;
        }
    }
}
