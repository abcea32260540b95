namespace Orvo.Engine;

/// <summary>
/// What an object can do or show. What a template may set has a small first letter: public fields, and properties where
/// a change has effects. Everything else is a property or method as usual.
/// </summary>
public abstract class Component : Entity
{
    bool _enabled = true;

    protected Component() => Hooks = StepHookFinder.Of(GetType());

    /// <summary>The object that it belongs to.</summary>
    public SceneObject Object { get; internal set; } = null!;

    public World World => Object.World;

    public Clock Clock => Object.World.Clock;

    public bool enabled
    {
        get => _enabled;
        set
        {
            _enabled = value;
            Switch();
        }
    }

    /// <summary>Created and enabled, on an object that is on.</summary>
    public bool IsRunning { get; private set; }

    internal StepHooks Hooks { get; }
    internal bool IsCreated { get; private set; }
    internal bool HasStarted { get; set; }
    internal bool HasFailed { get; set; }
    internal List<Routine>? Routines { get; set; }

    /// <summary>Its first part runs at once, before this returns. It ends with this component, or when the object is switched off.</summary>
    public Routine StartRoutine(IEnumerator<Wait> body) => World.Routines.Start(this, body);

    /// <summary>A routine that stops all of its own component still runs to its next wait.</summary>
    public void StopRoutines() => World.Routines.StopAll(this);

    /// <summary>Destroys only this component, at the end of the step.</summary>
    public void Destroy() => World.Destroy(this);

    /// <summary>All fields and references are set. Called inside the call that adds or copies, on switched-off objects too.</summary>
    protected internal virtual void OnCreated()
    {
    }

    /// <summary>At every switch to a running state; see <see cref="IsRunning"/>.</summary>
    protected internal virtual void OnEnabled()
    {
    }

    protected internal virtual void OnDisabled()
    {
    }

    /// <summary>Once, before the first update.</summary>
    protected internal virtual void OnStart()
    {
    }

    protected internal virtual void OnUpdate()
    {
    }

    /// <summary>After updates and routines: for what moves by itself, such as animators and tweens.</summary>
    protected internal virtual void OnAnimate()
    {
    }

    /// <summary>Last in a step: for what follows others, such as cameras.</summary>
    protected internal virtual void OnLateUpdate()
    {
    }

    protected internal virtual void OnDestroyed()
    {
    }

    /// <summary>The first half of coming to life. Templates create all their components before they switch any of them on.</summary>
    internal void Create()
    {
        IsCreated = true;
        World.Register(this);
        World.Guard(this, static component => component.OnCreated());
    }

    /// <summary>Brings <see cref="IsRunning"/> up to date, and calls the hook if it has changed.</summary>
    internal void Switch()
    {
        bool mustRun = IsCreated && _enabled && Object.IsOn;
        if (mustRun == IsRunning)
            return;
        IsRunning = mustRun;
        if (mustRun)
            World.Guard(this, static component => component.OnEnabled());
        else
            World.Guard(this, static component => component.OnDisabled());
    }

    /// <summary>The end, when the step is over.</summary>
    internal void End()
    {
        if (!IsCreated)
            return;
        World.Routines.StopAll(this);
        IsCreated = false;
        Switch();
        World.Guard(this, static component => component.OnDestroyed());
    }
}
