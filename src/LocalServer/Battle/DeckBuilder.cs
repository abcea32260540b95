namespace Orvo.Server;

/// <summary>Fills a deck or the formation with the player's leader and the strongest cards that its cost and places allow.</summary>
sealed class DeckBuilder
{
    /// <summary>How much the cost of a card counts beside its places. Which of the two is scarce depends on the player's cards, so each is tried.</summary>
    static readonly double[] CostWeights = [0.5, 1, 2, 4, 8];

    /// <summary>How much of the cost a deck may leave unused. With more to spend the first cards may be worse chosen: then the deck for less is the better one.</summary>
    const int MostUnused = 12;

    readonly List<(CardView View, int Units)> _chosen = [];
    int _cellsLeft = Footprint.DeckCardNum;
    int _unitsLeft = Stacks.MostInAll;
    int _costLeft;

    /// <param name="cards">The best first.</param>
    DeckBuilder(IEnumerable<CardView> cards, IEnumerable<CardView> stacks, int mostCost)
    {
        _costLeft = mostCost;
        foreach (var view in cards)
            TryAdd(view, units: 1);
        foreach (var view in stacks)
            Spread(view);
        FillStacks();
    }

    double Strength => _chosen.Sum(static place => place.View.Strength * place.Units);

    /// <param name="leader">The card that is always taken along; null for the player's leader.</param>
    public static Dictionary<int, Placed> Strongest(Admission admission, OwnedCard? leader = null)
    {
        leader ??= admission.Account.Leader;
        int mostCost = Growth.DeckCost(admission.Account);
        var admitted = admission.Admitted.OrderByDescending(static view => view.Strength).ToLookup(static view => view.Card.Kind == CardKind.Stack);
        var tries = from weight in CostWeights
                    let cards = admitted[false].OrderByDescending(view => view.Owned == leader).ThenByDescending(view => Worth(view, weight / mostCost)).ToList()
                    from unused in Enumerable.Range(0, MostUnused + 1)
                    select new DeckBuilder(cards, admitted[true], mostCost - unused);
        var chosen = tries.MaxBy(static builder => builder.Strength)!._chosen;
        return Arrangement.Places([.. chosen.Select(static place => place.View.Card)])
            .ToDictionary(place => place.Key, place => new Placed(chosen[place.Value].View.Owned.Serial, chosen[place.Value].Units));
    }

    /// <summary>
    /// Arranges a team anew. It stays as it is if that would make it weaker: the cards are not weighed in every order, so a card more could
    /// do that. A team that is as strong may have the same cards in other places.
    /// </summary>
    public static Dictionary<int, Placed> Improve(Admission admission, CardCatalog catalog, Dictionary<int, Placed> present)
    {
        var account = admission.Account;
        var strongest = Strongest(admission);
        var kept = admission.Sift(present);
        int cost = kept.Values.Sum(placed => catalog[account.Card(placed.Serial).Card].CostOf(placed.Units));
        bool isAsStrong = CardView.Score(account, catalog, strongest) == CardView.Score(account, catalog, kept);
        return cost > Growth.DeckCost(account) || isAsStrong || IsBetter(account, catalog, strongest, kept) ? strongest : kept;
    }

    /// <summary>Whether an arrangement is stronger than what stands there now, or brings in the leader whom that lacks.</summary>
    public static bool IsBetter(Account account, CardCatalog catalog, Dictionary<int, Placed> arranged, Dictionary<int, Placed> present) =>
        CardView.Score(account, catalog, arranged) > CardView.Score(account, catalog, present) || (HasLeader(account, arranged) && !HasLeader(account, present));

    public static bool HasLeader(Account account, Dictionary<int, Placed> places) => places.Values.Any(placed => placed.Serial == account.Leader.Serial);

    /// <summary>A card's strength for the share of cost and places that it takes.</summary>
    static double Worth(CardView view, double shareOfCost) => view.Strength / (shareOfCost * view.Card.Cost + (double)view.Card.Cells / Footprint.DeckCardNum);

    bool TryAdd(CardView view, int units)
    {
        int cost = view.Card.CostOf(units);
        if (cost > _costLeft || view.Card.Cells > _cellsLeft || Arrangement.Places([.. _chosen.Select(place => place.View.Card), view.Card]).Count <= _chosen.Count)
            return false;
        _chosen.Add((view, units));
        _costLeft -= cost;
        _cellsLeft -= view.Card.Cells;
        if (view.Card.Kind == CardKind.Stack)
            _unitsLeft -= units;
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
        {
            var (view, units) = _chosen[index];
            _chosen[index] = (view, units + 1);
            _costLeft -= CostOfGrowing(view, units);
            _unitsLeft--;
        }

        int SmallestStack() => Enumerable.Range(0, _chosen.Count).Where(CanGrow).OrderBy(index => _chosen[index].Units).FirstOrDefault(-1);
    }

    bool CanGrow(int index)
    {
        var (view, units) = _chosen[index];
        return view.Card.Kind == CardKind.Stack && units < view.Card.MostUnits && CostOfGrowing(view, units) <= _costLeft && UnitsLeft(view) > 0;
    }

    static int CostOfGrowing(CardView stack, int units) => stack.Card.CostOf(units + 1) - stack.Card.CostOf(units);

    int UnitsLeft(CardView stack) => Math.Min(stack.Owned.Units - _chosen.Where(place => place.View == stack).Sum(place => place.Units), _unitsLeft);
}
