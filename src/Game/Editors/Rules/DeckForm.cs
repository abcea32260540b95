namespace Orvo.Editors;

/// <summary>A grid as pages, requests and replies carry it: <c>deck4_stack=70076</c> and <c>deck4_stack_num=12</c>, or <c>support2=70054</c>.</summary>
static class DeckForm
{
    /// <summary>The word for a kind in the keys of pages and forms.</summary>
    public static string ParamsName(this CardType kind) => kind switch { CardType.Stack => "stack", CardType.Vehicle => "vehicle", _ => "card" };

    public static OrderedDictionary<string, string> Write(DeckGrid grid)
    {
        var pairs = new OrderedDictionary<string, string>();
        foreach (var (card, cell, units) in grid.Placements)
        {
            pairs[grid.IsSupport ? $"support{cell}" : $"deck{cell}_{card.CardTypeData.ParamsName()}"] = card.Serial;
            if (card.IsStack && !grid.IsSupport)
                pairs[$"deck{cell}_stack_num"] = $"{units}";
        }

        return pairs;
    }

    /// <summary>The keys that may name the card on a cell of a deck.</summary>
    public static IEnumerable<string> KeysOf(int cell) => Enum.GetValues<CardType>().Select(kind => $"deck{cell}_{kind.ParamsName()}");

    /// <summary>Replaces all that is on a grid. An entry that can't be placed is left out, so that the rest is not lost with it.</summary>
    /// <param name="valueOf">Gives the text of a key; null for one that was not sent.</param>
    /// <param name="report">Hears of each entry that is left out.</param>
    /// <returns>False if there were entries, and none could be placed.</returns>
    public static bool TryRead(DeckGrid grid, Func<string, string?> valueOf, DeckEditCardManager cards, Action<string> report)
    {
        grid.Clear();
        bool isEmpty = true;
        for (int cell = 1; cell <= grid.Cells; cell++)
        {
            foreach (string key in grid.IsSupport ? [$"support{cell}"] : KeysOf(cell))
            {
                if (valueOf(key) is not { } serial)
                    continue;
                isEmpty = false;
                if (Put(grid, cards.Find(serial), cell, valueOf($"deck{cell}_stack_num")) is { } fault)
                    report($"{key} is left out: {fault}");
            }
        }

        return isEmpty || grid.Placements.Any();
    }

    /// <returns>Why the card was not placed; null when it was.</returns>
    static string? Put(DeckGrid grid, DeckEditCard? card, int cell, string? count)
    {
        if (card == null)
            return "the page lists no such card";
        if (!grid.FootprintOf(card).FitsAt(cell))
            return "it reaches over the edge";
        if (grid.IsOverlap(card, cell))
            return "another card is in the way";
        int free = grid.FreeUnits(card);
        if (free < 1)
            return "it is placed already";
        grid.SetCardProcess(card, cell, count.ParseInt() is { } units ? Math.Clamp(units, 1, free) : 1);
        return null;
    }
}
