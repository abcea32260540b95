namespace Orvo.Server;

using System.Globalization;

/// <summary>The support ability of a card, level by level.</summary>
/// <param name="Thresholds">The support value that each of its races needs, for each level.</param>
/// <param name="FirstTurn">The turn in which the ability begins; 0 if it works from the start.</param>
sealed record AbilityTable(string Name, string Text, Race Races, float[] Thresholds, int[] Effects, int FirstTurn, int Turns)
{
    public bool HasTurns => FirstTurn > 0;

    /// <summary>The ability of a card; null for one that has none.</summary>
    public static AbilityTable? Of(Card card)
    {
        if (card.Row["ability"] == "")
            return null;
        var levels = card.Row["ability_levels"].Split(' ').Select(Pair).ToArray();
        var (first, turns) = card.Row["ability_turns"] is { Length: > 0 } text ? Pair(text) : default;
        return new AbilityTable(
            card.Row["ability"], card.Row["ability_text"], Card.RacesIn(card.Row["ability_races"]), [.. levels.Select(level => (float)level.First)],
            [.. levels.Select(level => level.Second)], first, turns);
    }

    /// <summary>The level that the ability reaches in a support deck; 0 is not active.</summary>
    public int LevelOf(CardView carrier, float[] raceSums) => carrier.Card.IsSupport
        ? Math.Min(AbilityLevels.OfSupportCard(carrier.Owned.Evolution), Effects.Length)
        : AbilityLevels.Reached(Races, Thresholds, raceSums);

    /// <summary>The numbers that fill the gaps of the text about the ability.</summary>
    public object[] Numbers(object effect) => HasTurns ? [FirstTurn, effect, Turns] : [effect];

    /// <summary>Tells what the ability does, from its lowest level to its highest.</summary>
    public string Describe(Call call) =>
        string.Format(call.Say(Text), Numbers(string.Format(call.Say("up to {0}"), Effects[^1], Effects[0])));

    /// <summary>Reads two numbers, such as "4:8" or "3+2".</summary>
    static (int First, int Second) Pair(string text)
    {
        string[] parts = text.Split(':', '+');
        return (int.Parse(parts[0], CultureInfo.InvariantCulture), int.Parse(parts[1], CultureInfo.InvariantCulture));
    }
}
