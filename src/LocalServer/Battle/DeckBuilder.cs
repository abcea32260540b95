namespace Orvo.Server;

/// <summary>Fills a deck or the formation with the player's leader and the strongest cards that its cost and places allow.</summary>
sealed class DeckBuilder
{
    /// <summary>How much the cost of a card counts beside its places. Which of the two is scarce depends on the player's cards, so each is tried.</summary>
    static readonly double[] CostWeights = [0.5, 1, 2, 4, 8];

    /// <summary>How much of the cost a deck may leave unused. With more to spend the first cards may be worse chosen: then the deck for less is the better one.</summary>
    const int MostUnused = 12;

    readonly List<(CardView View, int Units)> _chosen = [];
    readonly int _mostCost;
    readonly double _costWeight;

    DeckBuilder(Admission admission, OwnedCard leader, double costWeight, int mostCost)
    {
        _mostCost = mostCost;
        _costWeight = costWeight;
        var cards = admission.Admitted.ToLookup(static view => view.Card.Kind == CardKind.Stack);
        foreach (var view in cards[false].OrderByDescending(view => view.Owned == leader).ThenByDescending(Worth))
            TryAdd(view, units: 1);
        foreach (var view in cards[true].OrderByDescending(static view => view.Strength))
            Spread(view);
        FillStacks();
    }

    double Strength => _chosen.Sum(static place => place.View.Strength * place.Units);

    int Cost => _chosen.Sum(place => place.View.Card.CostOf(place.Units));

    /// <param name="leader">The card that is always taken along; null for the player's leader.</param>
    public static Dictionary<int, Placed> Strongest(Admission admission, OwnedCard? leader = null)
    {
        leader ??= admission.Account.Leader;
        int mostCost = Growth.DeckCost(admission.Account);
        var tries = from weight in CostWeights
                    from unused in Enumerable.Range(0, MostUnused + 1)
                    select new DeckBuilder(admission, leader, weight, mostCost - unused);
        var chosen = tries.MaxBy(static builder => builder.Strength)!._chosen;
        return Arrangement.Places([.. chosen.Select(static place => place.View.Card)])
            .ToDictionary(place => place.Key, place => new Placed(chosen[place.Value].View.Owned.Serial, chosen[place.Value].Units));
    }

    /// <summary>A card's strength for the share of cost and places that it takes.</summary>
    double Worth(CardView view) => view.Strength / (_costWeight * view.Card.Cost / _mostCost + (double)view.Card.Width * view.Card.Depth / Footprint.DeckCardNum);

    bool TryAdd(CardView view, int units)
    {
        if (Cost + view.Card.CostOf(units) > _mostCost || Arrangement.Places([.. _chosen.Select(place => place.View.Card), view.Card]).Count <= _chosen.Count)
            return false;
        _chosen.Add((view, units));
        return true;
    }

    /// <summary>Spreads a stack over all the places that it can take before it grows, since the first units in a place are the cheapest.</summary>
    void Spread(CardView stack)
    {
        int mostUnits = Math.Min(Stacks.PlainUnits, stack.Card.MostUnits);
        bool isAdded = true;
        while (isAdded && UnitsLeft(stack) > 0)
            isAdded = TryAdd(stack, Math.Min(UnitsLeft(stack), mostUnits));
    }

    /// <summary>Spends the rest of the cost unit by unit, always on the smallest stack.</summary>
    void FillStacks()
    {
        for (int index = SmallestStack(); index >= 0; index = SmallestStack())
            _chosen[index] = (_chosen[index].View, _chosen[index].Units + 1);

        int SmallestStack() => Enumerable.Range(0, _chosen.Count).Where(CanGrow).OrderBy(index => _chosen[index].Units).FirstOrDefault(-1);
    }

    bool CanGrow(int index)
    {
        var (view, units) = _chosen[index];
        return view.Card.Kind == CardKind.Stack && units < view.Card.MostUnits && UnitsLeft(view) > 0
            && Cost - view.Card.CostOf(units) + view.Card.CostOf(units + 1) <= _mostCost;
    }

    int UnitsLeft(CardView stack) => Math.Min(
        stack.Owned.Units - _chosen.Where(place => place.View == stack).Sum(place => place.Units),
        Stacks.MostInAll - _chosen.Where(place => place.View.Card.Kind == CardKind.Stack).Sum(place => place.Units));
}
