namespace Orvo.Engine;

/// <summary>
/// The steps: results of other threads, a change of scene, input, then starts, updates, routines, animations, late updates,
/// and the end of what was destroyed.
/// </summary>
public partial class World
{
    const int MostStepsAtOnce = 4;

    readonly List<Component> _starting = [], _updating = [], _animating = [], _lateUpdating = [];
    double _unsteppedSeconds;

    /// <summary>Raised before the updates. Here input comes in.</summary>
    public event Action? Beginning;

    /// <summary>Takes steps by the real clock: those that are due after some seconds.</summary>
    /// <returns>Whether there is something new to draw.</returns>
    public bool Pass(double seconds)
    {
        Clock.FollowWall();
        _unsteppedSeconds += seconds;
        int steps = Math.Min((int)(_unsteppedSeconds * Clock.Rate + 0.001), MostStepsAtOnce);
        for (int i = 0; i < steps; i++)
            Step();

        // After a hitch the game slows down instead of racing to catch up.
        _unsteppedSeconds = Math.Clamp(_unsteppedSeconds - steps / (double)Clock.Rate, 0, 1.0 / Clock.Rate);
        return steps > 0;
    }

    /// <summary>The part of the time to the next step that has gone by, from 0 to 1, for drawing between two steps.</summary>
    public float Progress => (float)Math.Clamp(_unsteppedSeconds * Clock.Rate, 0, 1);

    /// <summary>The longest time on the wall for which <see cref="Run"/> waits for jobs. A silent server would hold it for ever.</summary>
    public TimeSpan JobTimeout { get; set; } = TimeSpan.FromSeconds(10);

    /// <summary>
    /// Takes steps by the virtual clock, whatever the time on the wall. Each one first waits for the jobs that a player would have
    /// given time for.
    /// </summary>
    public void Run(int steps)
    {
        for (; steps > 0; steps--)
        {
            Jobs.WaitForAll(atMost: JobTimeout);
            Step();
        }
    }

    public void Step()
    {
        _current = this;
        Clock.Advance();
        Jobs.Deliver();
        Guard("The change of scene", static world => world.Scenes.Change());
        Guard("The beginning of a step", static world => world.Beginning?.Invoke());
        Start();
        Each(_updating, static component => component.OnUpdate());
        Routines.Update();
        Each(_animating, static component => component.OnAnimate());
        Each(_lateUpdating, static component => component.OnLateUpdate());
        RemoveDestroyed();
    }

    /// <summary>Calls a hook. What a component throws is reported once, with its path, and the rest of the game goes on.</summary>
    internal void Guard(Component component, Action<Component> hook)
    {
        try
        {
            hook(component);
        }
        catch (Exception e)
        {
            Report(component, e);
        }
    }

    internal void Guard(string what, Action<World> stage)
    {
        try
        {
            stage(this);
        }
        catch (Exception e)
        {
            Log.Error($"{what} failed", e);
        }
    }

    /// <summary>Puts a component on the lists of the hooks that it overrides.</summary>
    internal void Register(Component component)
    {
        var hooks = component.Hooks;
        if (hooks.HasFlag(StepHooks.Start))
            _starting.Add(component);
        if (hooks.HasFlag(StepHooks.Update))
            _updating.Add(component);
        if (hooks.HasFlag(StepHooks.Animate))
            _animating.Add(component);
        if (hooks.HasFlag(StepHooks.LateUpdate))
            _lateUpdating.Add(component);
    }

    void Start()
    {
        // Those on switched-off objects keep waiting. What is created meanwhile starts with the next step.
        int count = _starting.Count;
        if (count == 0)
            return;
        for (int i = 0; i < count; i++)
        {
            var component = _starting[i];
            if (!component.IsRunning)
                continue;
            component.HasStarted = true;
            Guard(component, static component => component.OnStart());
        }

        _starting.RemoveAll(static component => component.HasStarted);
    }

    void Each(List<Component> components, Action<Component> hook)
    {
        int count = components.Count;
        for (int i = 0; i < count; i++)
        {
            var component = components[i];
            if (!component.IsRunning)
                continue;
            try
            {
                hook(component);
            }
            catch (Exception e)
            {
                Report(component, e);
            }
        }
    }

    internal void Report(Component component, Exception e, string? method = null)
    {
        string message = string.Concat(e.Message.Where(static letter => !char.IsDigit(letter))); // a number in it may change with each step
        if (!(component.Faults ??= []).Add($"{method} {e.TargetSite} {e.GetType()} {message}"))
            return;
        Log.Error($"{component.Object.Path}: {component.GetType().Name}{(method == null ? "" : $".{method}")} failed", e);
    }

    void UnregisterDestroyed()
    {
        foreach (var list in (ReadOnlySpan<List<Component>>)[_starting, _updating, _animating, _lateUpdating])
            list.RemoveAll(static component => component.IsDestroyed);
    }
}
