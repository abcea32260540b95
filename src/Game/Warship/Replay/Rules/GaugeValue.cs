namespace Orvo.WarshipCombat;

/// <summary>What a script says of one gauge: nothing, a number, the word that empties it, or something else.</summary>
/// <param name="Text">The text as it was sent; null when it was not.</param>
/// <param name="IsEmptied">Whether the gauge falls to 0: the cannon has fired, or shield or ship has broken.</param>
public readonly record struct GaugeValue(string? Text, bool IsEmptied)
{
    /// <summary>The value that fills a bar. It is a little more than a full gauge, so that 100 shows as full and not as the start of the next round.</summary>
    const float Round = 100.1f;

    public bool IsPresent => Text != null;

    /// <summary>The value to which the gauge goes; null leaves it where it is.</summary>
    public int? Target => IsEmptied ? 0 : Text.ParseInt();

    public static GaugeValue Read(Json value, string emptyingWord) => new(value.Text, value.Text == emptyingWord);

    /// <summary>Tells the share of the bar that a value fills.</summary>
    public static float Fill(int value) => Math.Max(0, value) / Round % 1;

    /// <summary>Tells the share of the second bar: a half for each time that the first was filled.</summary>
    public static float Overflow(int value) => MathF.Floor(Math.Max(0, value) / Round) * 0.5f;
}
