namespace Orvo.Quest;

/// <summary>How a card shows that it is at home on this planet.</summary>
public sealed class CoefPlanetData
{
    /// <summary>The message when it is put.</summary>
    [Bound] public string EnqueueText { get; set; } = "";

    /// <summary>The effect that it wears in the hand.</summary>
    [Bound] public string EffectKey { get; set; } = "";

    /// <summary>The sound when it is drawn.</summary>
    [Bound] public string EffectSe { get; set; } = "";
}
