namespace Orvo.Server;

using System.Globalization;

/// <summary>One card of a deck that the world's tables give.</summary>
readonly record struct DeckEntry(long Card, int Units)
{
    /// <param name="deck">The ids of cards, stacks with their units: <c>1100 1103 3019x15</c>. The first card leads.</param>
    public static DeckEntry[] ParseAll(string deck) =>
    [
        .. from entry in deck.Split(' ', StringSplitOptions.RemoveEmptyEntries)
           let parts = entry.Split('x')
           select new DeckEntry(
               long.Parse(parts[0], CultureInfo.InvariantCulture), parts is [_, var units] ? int.Parse(units, CultureInfo.InvariantCulture) : 1),
    ];
}
