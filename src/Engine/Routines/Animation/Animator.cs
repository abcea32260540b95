namespace Orvo.Engine;

/// <summary>
/// Plays the states of a file on its object and those below. It starts with the first state whenever the object is switched
/// on, and writes only what the current state has curves for.
/// </summary>
public sealed partial class Animator : Component
{
    /// <summary>The file, such as "Animation/Dialog".</summary>
    public string states = null!;

    /// <summary>Whether it plays in real time, neither slowed down nor stopped with the game.</summary>
    public bool unscaled;

    public float speed = 1;

    readonly List<AnimationLayer> _layers = [];
    AnimationStates? _file;
    string? _fileFor;
    AnimationTarget?[] _targets = [];
    (bool IsKnown, BoundCall? Call)[] _calls = [];
    bool _hasBegun;

    /// <summary>The name of the current state, without that of a layer; empty when there is none.</summary>
    public string State => StateOf(0);

    /// <summary>The part of the current state that has been played: 1 is its end. States that hold or loop go on past it.</summary>
    public float Progress => ProgressOf(0);

    /// <summary>The length of the current state, in seconds.</summary>
    public float Length => LayerAt(0)?.State?.Length ?? 0;

    public bool IsLooping => LayerAt(0)?.State is { Loops: true };

    /// <summary>Whether the current state will end by itself, and has not yet.</summary>
    public bool IsOnTheMove => IsRunning && speed != 0 && LayerAt(0) is { } layer
        && (layer.IsBlending || (layer.State is { Loops: false, Length: > 0 } && Progress < 1));

    AnimationStates? File
    {
        get
        {
            if (_fileFor != states)
            {
                _file = World.Templates.States(states);
                _fileFor = states;
                _targets = new AnimationTarget?[_file?.Channels.Count ?? 0];
                _calls = new (bool, BoundCall?)[_file?.Events.Count ?? 0];
                _parameters = [.. _file?.Parameters.Values.OrderBy(static parameter => parameter.Index).Select(static parameter => parameter.Start) ?? []];
            }

            return _file;
        }
    }

    public string StateOf(int layer) => LayerAt(layer)?.State?.Name ?? "";

    public float ProgressOf(int layer) => LayerAt(layer) is { State: { } state } found ? state.ProgressAt(found.Time) : 0;

    /// <summary>Whether this is the current state: "Show" or "Base Layer.Show".</summary>
    public bool Is(string state, int layer = 0)
    {
        int number = File?.Find(state) ?? -1;
        return number >= 0 && LayerAt(layer)?.State == File!.States[number];
    }

    public bool Has(string state) => File?.Find(state) >= 0;

    /// <summary>Plays a state. It counts at once: the new state and its progress can be read in the next line. A missing state changes nothing.</summary>
    /// <param name="layer">The layer on which the state plays. States on different layers run side by side.</param>
    /// <param name="start">The progress at which it begins.</param>
    public void Play(string state, int layer = 0, float start = 0) => Play(state, layer, start, 0);

    /// <summary>Plays a state, for templates: <c>onClick="#card.Play(Turn)"</c>.</summary>
    [Callable]
    public void Play(string state) => Play(state, 0, 0, 0);

    /// <summary>Plays a state from its beginning, with nothing left of the one before.</summary>
    public void Restart(string state)
    {
        Rebind();
        Play(state);
    }

    /// <summary>Plays a state that takes over within some seconds.</summary>
    public void CrossFade(string state, float seconds, int layer = 0, float start = 0) => Play(state, layer, start, seconds);

    /// <summary>Puts back all that animations have changed, sets all parameters to their first values and plays the first state.</summary>
    public void Rebind()
    {
        foreach (var target in _targets)
            target?.Restore();
        foreach (var layer in _layers)
            layer.Clear();
        _fileFor = null;
        Begin();
    }

    internal AnimationTarget TargetOf(AnimationCurve curve) => _targets[curve.Channel] ??= new AnimationTarget(this, _file!.Channels[curve.Channel]);

    /// <summary>Calls the first component beside the animator that has the method.</summary>
    internal void Call(AnimationEvent call)
    {
        if (!_calls[call.Index].IsKnown)
            _calls[call.Index] = (true, Bind(call.Call));
        if (_calls[call.Index].Call is { Target.Exists: true } bound)
            bound.Call(null);
    }

    protected internal override void OnEnabled()
    {
        if (!_hasBegun)
            Begin();
    }

    protected internal override void OnDisabled() => _hasBegun &= Object.IsOn;

    protected internal override void OnAnimate()
    {
        float seconds = (unscaled ? Clock.RealDelta : Clock.Delta) * speed;
        for (int i = 0; i < _layers.Count; i++)
            _layers[i].Advance(seconds);
    }

    void Begin()
    {
        _hasBegun = true;
        foreach (var layer in _layers)
            layer.Clear();
        if (File is { States: [var first, ..] })
            AddLayer(0).Play(first, 0, 0);
    }

    void Play(string state, int layer, float start, float blend)
    {
        if (!this.Exists)
            return;
        int number = File?.Find(state) ?? -1;
        if (number < 0)
        {
            World.Log.Warning($"{Object.Path}: {states} has no state '{state}'");
            return;
        }

        // While the object is off this doesn't count: switching it on starts with the first state.
        _hasBegun = Object.IsOn;
        AddLayer(layer).Play(File!.States[number], start, blend);
    }

    AnimationLayer? LayerAt(int layer) => layer >= 0 && layer < _layers.Count ? _layers[layer] : null;

    AnimationLayer AddLayer(int layer)
    {
        while (_layers.Count <= layer)
            _layers.Add(new AnimationLayer(this));
        return _layers[Math.Max(0, layer)];
    }

    BoundCall? Bind(WrittenCall call)
    {
        try
        {
            foreach (var component in Object.Components)
            {
                if (!component.Exists || !CallableMethods.Has(component.GetType(), call.Method))
                    continue;
                var method = CallableMethods.Find(component.GetType(), call.Method, call.Argument != null, own: null);
                object? value = call.Argument == null ? null : World.Templates.Readers.Read(CallableMethods.ParameterOf(method)!, call.Argument);
                return new BoundCall(component, method, value);
            }

            throw new TemplateException($"no component beside the animator has a callable '{call.Method}'");
        }
        catch (Exception e) when (e is TemplateException or FormatException)
        {
            World.Log.Error($"{Object.Path}: {states}: {e.Message}");
            return null;
        }
    }
}
