namespace Orvo.Engine;

/// <summary>The animator's parameters: numbers and switches that decide which state comes next. Unknown names are reported and do nothing.</summary>
public sealed partial class Animator
{
    float[] _parameters = [];

    public void Set(string parameter, float value)
    {
        int index = IndexOf(parameter);
        if (index >= 0)
            _parameters[index] = value;
    }

    /// <summary>Sets a bool. A trigger goes off by itself when a state has followed it.</summary>
    public void Set(string parameter, bool value = true) => Set(parameter, value ? 1 : 0);

    /// <summary>Sets a trigger, for templates: <c>onClick="#show.Trigger(skip)"</c>.</summary>
    [Callable]
    public void Trigger(string parameter) => Set(parameter);

    public float Get(string parameter)
    {
        int index = IndexOf(parameter);
        return index >= 0 ? _parameters[index] : 0;
    }

    /// <summary>Whether all conditions of a rule are met.</summary>
    internal bool Holds(AnimationRule rule)
    {
        foreach (var condition in rule.Conditions)
        {
            if (!condition.HoldsFor(_parameters[condition.Parameter]))
                return false;
        }

        return true;
    }

    /// <summary>Plays the state to which a rule leads, and switches off the triggers that it has asked for.</summary>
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
