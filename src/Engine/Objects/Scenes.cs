namespace Orvo.Engine;

/// <summary>Loads scenes by name, one at a time. Objects that are marked by <see cref="SceneObject.IsKept"/> go on into the next one.</summary>
public sealed class Scenes(World world)
{
    string? _next;

    public string Current { get; private set; } = "";

    /// <summary>Whether another scene comes with the next step.</summary>
    public bool IsChanging => _next != null;

    /// <summary>Fills a scene with its objects: as a rule those of its file.</summary>
    public Action<string> Build { get; set; } = name => world.Templates.Copy($"Scene/{name}");

    /// <summary>Raised when the new scene is complete; its first step is still to come.</summary>
    public event Action<string>? Loaded;

    /// <summary>Replaces the scene at the next step: the caller goes on first, and the last call wins.</summary>
    public void Load(string name) => _next = name;

    internal void Change()
    {
        if (_next is not { } name)
            return;
        _next = null;
        foreach (var root in world.Roots.ToArray())
        {
            if (!root.IsKept)
                root.Destroy();
        }

        world.RemoveDestroyed();
        Current = name;
        world.Clock.Rate = Clock.UsualRate; // a scene that wants another one says so
        Build(name);

        // A flat scene need not say that it is a canvas.
        foreach (var root in world.Roots.Where(static root => root is { IsKept: false, IsDestroyed: false, Box: not null }).ToArray())
            root.GetOrAdd<Canvas>();
        Loaded?.Invoke(name);
    }
}
