namespace Orvo.Quest;

/// <summary>How a card shows that it is at home on this planet.</summary>
/// <param name="source">The record to copy; without one it is empty.</param>
public sealed class CoefPlanetData(CoefPlanetData? source = null)
{
    /// <summary>The message that is shown when the card is put.</summary>
    [Bound] public string EnqueueText { get; set; } = source?.EnqueueText ?? "";

    /// <summary>The effect that the card wears in the hand.</summary>
    [Bound] public string EffectKey { get; set; } = source?.EffectKey ?? "";

    /// <summary>The sound that is heard when the card is drawn.</summary>
    [Bound] public string EffectSe { get; set; } = source?.EffectSe ?? "";
}
