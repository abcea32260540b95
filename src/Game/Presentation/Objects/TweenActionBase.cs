namespace Orvo.Tween;

/// <summary>A script that does one thing with one name when a list, an animation or a button invokes it.</summary>
public class TweenActionBase : TweenObject
{
    /// <summary>The name that it works on: a variable, a linkage, an animator's parameter or a sound.</summary>
    public string key = "";

    [Callable]
    public virtual void Invoke()
    {
    }
}

/// <summary>An action that works on a component of its own object.</summary>
public abstract class TweenActionBase<T> : TweenActionBase where T : Component
{
    T? _mainComponent;

    /// <summary>The component, which is also found on an object that has never been on. Null, with a warning, when the object has none.</summary>
    public T? cachedMainComponent
    {
        get
        {
            if (_mainComponent.Exists)
                return _mainComponent;
            _mainComponent = Object.Get<T>();
            if (_mainComponent == null)
                World.Log.Warning($"{Object.Path}: {GetType().Name} finds no {typeof(T).Name} to work on");
            return _mainComponent;
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _mainComponent = Object.Get<T>();
    }
}
