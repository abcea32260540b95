namespace Orvo.Engine;

/// <summary>
/// A running game: its objects, its time and its services. There is one for each thread, so that tests run side by side and
/// a page of the gallery starts clean.
/// </summary>
public sealed partial class World : IDisposable
{
    [ThreadStatic]
    static World? _current;

    readonly Dictionary<Type, object> _services = [];
    int _lastId;

    /// <param name="wall">The clock that gives the date: with the virtual clock only at the start.</param>
    /// <param name="seed">The beginning of the world's random numbers. Equal seeds give equal games.</param>
    public World(TimeProvider? wall = null, int? seed = null)
    {
        _current = this;
        Clock = new Clock(wall ?? TimeProvider.System);
        Random = new Random(seed ?? Environment.TickCount);
        Jobs = new Jobs(Log);
        Routines = new Routines(this);
        Scenes = new Scenes(this);
        Templates = new Templates(this);
        Look.Register(Templates);
    }

    /// <summary>The world of this thread.</summary>
    public static World Current => _current ?? throw new InvalidOperationException("There is no world on this thread.");

    public Clock Clock { get; }
    public Log Log { get; } = new();
    public Jobs Jobs { get; }
    public Routines Routines { get; }
    public Scenes Scenes { get; }
    public Templates Templates { get; }
    public Random Random { get; }

    /// <summary>
    /// The one object of this type in the current world, made at its first use unless somebody has set it. Components get a
    /// scene object of their own that is kept.
    /// </summary>
    public static T The<T>() where T : class
    {
        var world = Current;
        if (world.Find<T>() is { } found)
            return found;
        var made = Activator.CreateInstance<T>();
        if (made is not Component component)
            return world.Set(made);

        var item = new SceneObject(typeof(T).Name) { IsKept = true };
        item.Attach(component);
        world.Set(made); // before it is created: it may ask for itself
        component.Create();
        component.Switch();
        return made;
    }

    /// <summary>The service of this type, if there is one that still lives.</summary>
    public T? Find<T>() where T : class
    {
        if (!_services.TryGetValue(typeof(T), out object? found) || found is Entity { IsDestroyed: true })
            return null;
        return (T)found;
    }

    /// <summary>Makes this the service of its type.</summary>
    public T Set<T>(T service) where T : class
    {
        _services[typeof(T)] = service;
        return service;
    }

    public void Dispose()
    {
        foreach (var root in _roots.ToArray())
            root.Destroy();
        RemoveDestroyed();
        foreach (object service in _services.Values)
            (service as IDisposable)?.Dispose();
        if (_current == this)
            _current = null;
    }

    internal int NextId() => ++_lastId;
}
