namespace Orvo.Engine;

/// <summary>A states file, shared by all animators that use it.</summary>
/// <param name="States">The first one is where an animator begins.</param>
/// <param name="Channels">All that any of the states changes.</param>
/// <param name="Parameters">Their values at the start; false is 0 and true is 1.</param>
/// <param name="Events">Of all states.</param>
sealed record AnimationStates(
    string Path, List<AnimationState> States, List<AnimationChannel> Channels, Dictionary<string, AnimationParameter> Parameters, List<AnimationEvent> Events)
{
    readonly Dictionary<string, int> _numbers = States.Index().ToDictionary(static pair => pair.Item.Name, static pair => pair.Index);

    /// <summary>Which parameters go off by themselves.</summary>
    public bool[] Triggers { get; } = [.. Parameters.Values.OrderBy(static parameter => parameter.Index).Select(static parameter => parameter.IsTrigger)];

    /// <summary>The state's number, or -1. "Base Layer.Show" is the same as "Show".</summary>
    public int Find(ReadOnlySpan<char> name)
    {
        var numbers = _numbers.GetAlternateLookup<ReadOnlySpan<char>>();
        return numbers.TryGetValue(name, out int number) || numbers.TryGetValue(name[(name.LastIndexOf('.') + 1)..], out number) ? number : -1;
    }
}
