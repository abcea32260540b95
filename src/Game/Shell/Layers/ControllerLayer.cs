namespace Orvo.Shell;

/// <summary>Marks an object as one of the shell's layers.</summary>
public sealed class ControllerLayer : Component
{
    public LayerType layer;

    readonly Dictionary<Type, Component> _components = [];

    public LayerType Layer => layer;

    /// <summary>Finds a component of the layer's object, for those who ask in every step.</summary>
    public T? GetCachedComponent<T>() where T : Component
    {
        if (!_components.TryGetValue(typeof(T), out var component) && (component = Object.Get<T>()) != null)
            _components[typeof(T)] = component;
        return (T?)component;
    }
}
