namespace Orvo.Server;

/// <summary>Grids as the editors' pages and replies carry them.</summary>
static class GridPairs
{
    /// <summary>The word for a kind in the keys of grids and lists.</summary>
    public static string WordOf(CardKind kind) => kind switch { CardKind.Stack => "stack", CardKind.Vehicle => "vehicle", _ => "card" };

    public static IEnumerable<(string Key, string Value)> OfField(Call call, Dictionary<int, Placed> places)
    {
        foreach (var (cell, placed) in places.OrderBy(place => place.Key))
        {
            var kind = call.World.Cards[call.Account.Card(placed.Serial).Card].Kind;
            yield return ($"deck{cell}_{WordOf(kind)}", $"{placed.Serial}");
            if (kind == CardKind.Stack)
                yield return ($"deck{cell}_stack_num", $"{placed.Units}");
        }
    }

    public static IEnumerable<(string Key, string Value)> OfSupport(Dictionary<int, long> slots) =>
        slots.OrderBy(slot => slot.Key).Select(slot => ($"support{slot.Key}", $"{slot.Value}"));
}
