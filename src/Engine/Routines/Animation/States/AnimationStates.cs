namespace Orvo.Engine;

/// <summary>A states file, shared by all animators that use it.</summary>
/// <param name="States">The first one is where an animator begins.</param>
/// <param name="Channels">The things that any of the states changes.</param>
/// <param name="Parameters">The parameters by name. False counts as 0 and true as 1.</param>
/// <param name="Events">The events of all states.</param>
sealed record AnimationStates(
    string Path, List<AnimationState> States, List<AnimationChannel> Channels, Dictionary<string, AnimationParameter> Parameters, List<AnimationEvent> Events)
{
    readonly Dictionary<string, int> _numbers = States.Index().ToDictionary(static pair => pair.Item.Name, static pair => pair.Index);

    /// <summary>Tells by number which parameters are triggers: those go off by themselves.</summary>
    public bool[] Triggers { get; } = [.. Parameters.Values.OrderBy(static parameter => parameter.Index).Select(static parameter => parameter.IsTrigger)];

    /// <summary>Finds a state's number, or -1. "Base Layer.Show" is the same as "Show".</summary>
    public int Find(ReadOnlySpan<char> name)
    {
        var numbers = _numbers.GetAlternateLookup<ReadOnlySpan<char>>();
        return numbers.TryGetValue(name, out int number) || numbers.TryGetValue(name[(name.LastIndexOf('.') + 1)..], out number) ? number : -1;
    }
}
