namespace Orvo.Engine;

/// <summary>
/// What an object can do or show. What a template may set has a small first letter: public fields, and properties where
/// a change has effects. Everything else is a property or method as usual.
/// </summary>
public abstract class Component : Entity
{
    bool _enabled = true;

    protected Component() => Hooks = StepHookFinder.Of(GetType());

    /// <summary>The object to which this component belongs.</summary>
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

    /// <summary>Whether the component lives: it is created and enabled, and its object is on.</summary>
    public bool IsRunning { get; private set; }

    internal StepHooks Hooks { get; }
    internal bool IsCreated { get; private set; }
    internal bool HasStarted { get; set; }

    /// <summary>What has been reported of this component; null as long as nothing has failed.</summary>
    internal HashSet<string>? Faults { get; set; }

    internal List<Routine>? Routines { get; set; }

    /// <summary>Starts a routine. Its first part runs at once, before this returns. It ends with this component, or when the object is switched off.</summary>
    public Routine StartRoutine(IEnumerator<Wait> body) => World.Routines.Start(this, body);

    /// <summary>Stops all routines of this component. If one of them calls this, it still runs to its next wait.</summary>
    public void StopRoutines() => World.Routines.StopAll(this);

    /// <summary>Destroys only this component, at the end of the step.</summary>
    public void Destroy() => World.Destroy(this);

    /// <summary>Called when all fields and references are set: within the call that adds or copies, on switched-off objects too.</summary>
    protected internal virtual void OnCreated()
    {
    }

    /// <summary>Called whenever the component begins to run; see <see cref="IsRunning"/>.</summary>
    protected internal virtual void OnEnabled()
    {
    }

    /// <summary>Called whenever it ceases to run, also before its end.</summary>
    protected internal virtual void OnDisabled()
    {
    }

    /// <summary>Called once, before the first update.</summary>
    protected internal virtual void OnStart()
    {
    }

    /// <summary>Called in each step.</summary>
    protected internal virtual void OnUpdate()
    {
    }

    /// <summary>Called after updates and routines, for what moves by itself, such as animators and tweens.</summary>
    protected internal virtual void OnAnimate()
    {
    }

    /// <summary>Called last in a step, for what follows others, such as cameras.</summary>
    protected internal virtual void OnLateUpdate()
    {
    }

    protected internal virtual void OnDestroyed()
    {
    }

    /// <summary>Does the first half of coming to life; <see cref="Switch"/> is the second. Templates create all components before they switch any on.</summary>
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

    /// <summary>Ends the component when the step in which it was destroyed is over.</summary>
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
