namespace Orvo.Server;

using System.Globalization;

/// <summary>A rival who plays the lane game: a row of <c>lanes.tsv</c>, with the side from <c>rivals.tsv</c>.</summary>
sealed record LaneOpponent(Table.Row Row, Table.Row Rival)
{
    public string Name => Row["name"];

    public Side Side => Enum.Parse<Side>(Rival["side"]);

    /// <summary>The ids of the opponent's cards. The first one is the opponent's face.</summary>
    public long[] Deck => [.. DeckEntry.ParseAll(Row["deck"]).Select(entry => entry.Card)];

    /// <summary>The seconds until the opponent plays its first card.</summary>
    public int FirstPut => Row.Int("first");

    /// <summary>The seconds between two cards that the opponent plays.</summary>
    public double Interval => double.Parse(Row["interval"], CultureInfo.InvariantCulture);

    /// <summary>The lanes that the opponent takes in turn; none for one who goes by the board.</summary>
    public int[] Lanes => [.. Row["lanes"].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(lane => int.Parse(lane, CultureInfo.InvariantCulture))];

    public int Life => Row.Int("life");

    /// <summary>The percent of its usual force with which a card attacks for the opponent.</summary>
    public int Strength => Row.Int("strength");

    public int Site => Row.Int("site");

    public Reward Prize => new(Credits: Row.Int("credits"), Experience: Row.Int("experience"));

    public static List<LaneOpponent> All(GameWorld world) =>
        [.. world.Read("lanes").Rows.Select(row => new LaneOpponent(row, world.Read("rivals").Rows.First(rival => rival["name"] == row["name"])))];

    /// <summary>Finds an opponent. An open game outlives a change of the table: then the first opponent takes it over.</summary>
    public static LaneOpponent Named(GameWorld world, string name) => All(world).OrderBy(opponent => opponent.Name != name).First();
}
