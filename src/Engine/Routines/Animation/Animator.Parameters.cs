namespace Orvo.Engine;

/// <summary>Numbers and switches that decide which state comes next. Unknown names are reported and do nothing.</summary>
public sealed partial class Animator
{
    float[] _parameters = [];

    public void Set(string parameter, float value)
    {
        if (IndexOf(parameter) is >= 0 and var index)
            _parameters[index] = value;
    }

    /// <summary>Sets a bool. A trigger goes off by itself when a state has followed it.</summary>
    public void Set(string parameter, bool value = true) => Set(parameter, value ? 1 : 0);

    /// <summary>The same for templates: <c>onClick="#show.Trigger(skip)"</c>.</summary>
    [Callable]
    public void Trigger(string parameter) => Set(parameter);

    public float Get(string parameter) => IndexOf(parameter) is >= 0 and var index ? _parameters[index] : 0;

    internal bool Holds(AnimationRule rule)
    {
        foreach (var condition in rule.Conditions)
        {
            if (!condition.HoldsFor(_parameters[condition.Parameter]))
                return false;
        }

        return true;
    }

    internal void Follow(AnimationRule rule, AnimationLayer layer)
    {
        foreach (var condition in rule.Conditions)
        {
            if (_file!.Triggers[condition.Parameter])
                _parameters[condition.Parameter] = 0;
        }

        layer.Play(_file!.States[rule.To], 0, rule.Blend);
    }

    int IndexOf(string parameter)
    {
        if (File?.Parameters.TryGetValue(parameter, out var found) == true)
            return found.Index;
        World.Log.Warning($"{Object.Path}: {states} has no parameter '{parameter}'");
        return -1;
    }
}
