namespace Orvo.Server;

/// <summary>Fills a deck with the strongest cards that its cost and places allow.</summary>
static class DeckBuilder
{
    const int UnitsForOneCost = 10;
    const int Cells = Arrangement.Rows * Arrangement.Columns;

    public static Dictionary<int, Placed> Strongest(Account account, CardCatalog catalog)
    {
        var free = account.Cards.Where(owned => owned is { IsRestricted: false, Flies: 0, IsDestroyed: false } && !catalog[owned.Card].IsSupport)
            .Select(owned => new CardView(owned, catalog[owned.Card])).ToArray();
        var (chosen, cost, cells) = (new List<(CardView View, int Units)>(), 0, 0);
        foreach (var view in free.Where(view => view.Card.Kind != CardKind.Stack).OrderByDescending(Worth))
        {
            var (price, places) = (view.Card.Cost, view.Card.Width * view.Card.Depth);
            if (cost + price > Growth.DeckCost || cells + places > Cells
                || Arrangement.Places([.. chosen.Select(c => c.View.Card), view.Card]).Count <= chosen.Count)
                continue;
            chosen.Add((view, 1));
            (cost, cells) = (cost + price, cells + places);
        }
        foreach (var view in free.Where(view => view.Card.Kind == CardKind.Stack).OrderByDescending(view => view.Attack + view.Defence + view.Life))
        {
            for (var rest = view.Owned.Units; rest > 0 && cells < Cells && cost < Growth.DeckCost; cells++)
            {
                var units = Math.Min(Math.Min(rest, view.Card.MostUnits), (Growth.DeckCost - cost) * UnitsForOneCost);
                chosen.Add((view, units));
                rest -= units;
                cost += (units + UnitsForOneCost - 1) / UnitsForOneCost;
            }
        }
        return Arrangement.Places([.. chosen.Select(c => c.View.Card)])
            .ToDictionary(place => place.Key, place => new Placed(chosen[place.Value].View.Owned.Serial, chosen[place.Value].Units));
    }

    /// <summary>Strength for the share of cost and places that a card takes.</summary>
    static double Worth(CardView view) =>
        (view.Attack + view.Defence + view.Life) / ((double)view.Card.Cost / Growth.DeckCost + (double)view.Card.Width * view.Card.Depth / Cells);
}
