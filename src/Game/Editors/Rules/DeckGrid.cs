namespace Orvo.Editors;

/// <summary>A card on the grid, anchored at its upper left cell.</summary>
sealed record Placement(DeckEditCard Card, int Cell, int Units);

/// <summary>What a grid is worth.</summary>
readonly record struct DeckParams(long Atk, long Def, long Cost, long StackNum);

/// <summary>
/// Who stands where: on the eighteen cells of a deck or formation, or in the seven slots of a support deck.
/// Nothing is refused for overlap; what is in the way goes back to the list.
/// </summary>
sealed class DeckGrid(bool isSupport = false)
{
    readonly SortedList<int, Placement> _placed = [];

    public bool IsSupport => isSupport;

    public int Cells => isSupport ? Footprint.SupportDeckCardNum : Footprint.DeckCardNum;

    /// <summary>All that lies on the grid, in the order of the cells.</summary>
    public IList<Placement> Placements => _placed.Values;

    public IEnumerable<DeckEditCard> Cards => Placements.Select(static placed => placed.Card);

    public DeckParams Totals => new(
        Placements.Sum(static placed => (long)placed.Units * placed.Card.Atk),
        Placements.Sum(static placed => (long)placed.Units * placed.Card.Def),
        Placements.Sum(static placed => (long)(placed.Card.IsStack ? Stacks.CalcStackCost(placed.Units) : placed.Card.Cost)),
        CalcStackNum());

    public long Strength => (long)Math.Round(Placements.Sum(static placed => placed.Units * placed.Card.Strength));

    /// <summary>The number of cards on the grid. A large one counts once, and a stack once for each of its places.</summary>
    public int GetCardCount() => _placed.Count;

    /// <summary>The units of all stacks.</summary>
    public long CalcStackNum() => Placements.Sum(static placed => placed.Card.IsStack ? placed.Units : 0L);

    public Footprint FootprintOf(DeckEditCard card) => new(isSupport ? CardSize._Support : card.Size);

    /// <summary>The card that covers a cell.</summary>
    public Placement? GetDeckBlock(int cell)
    {
        // Asked in every step while the pointer lies on the grid, so it makes no garbage.
        for (int i = 0; i < _placed.Count; i++)
        {
            var placed = _placed.GetValueAtIndex(i);
            if (FootprintOf(placed.Card).Covers(placed.Cell, cell))
                return placed;
        }

        return null;
    }

    public bool IsCardPlaced(DeckEditCard card) => Cards.Contains(card);

    /// <summary>The places of a card. Only a stack can have several.</summary>
    public Placement[] GetPlacedBlock(DeckEditCard card) => [.. Placements.Where(placed => placed.Card == card)];

    /// <summary>The units of a card that are on the grid.</summary>
    public int StackInFieldNum(DeckEditCard card) => GetPlacedBlock(card).Sum(static placed => placed.Units);

    /// <summary>The units that are not on the grid. Other cards than stacks have one.</summary>
    public int FreeUnits(DeckEditCard card) => (card.IsStack ? card.StackHaveNum : 1) - StackInFieldNum(card);

    /// <summary>Whether a card, anchored there, would cover another one.</summary>
    public bool IsOverlap(DeckEditCard card, int anchor) => GetOverlapSrcBlock(card, anchor).Count > 0;

    /// <summary>Puts a card on the grid.</summary>
    /// <param name="cell">The card's upper left cell. The card is pushed inwards where it would reach over the edge.</param>
    public Placement SetCardProcess(DeckEditCard card, int cell, int units = 1)
    {
        int anchor = FootprintOf(card).AnchorNear(cell);
        RemoveOverlapCardProcess(card, anchor);
        return _placed[anchor] = new Placement(card, anchor, card.IsStack ? units : 1);
    }

    /// <summary>Moves a card. If it lands on another one and both cover a single cell, they change places.</summary>
    /// <param name="swapsLarge">Whether large ones of the same size do so, too, when one lands exactly on the other.</param>
    public void Move(int from, int to, bool swapsLarge)
    {
        var moved = _placed[from];
        var footprint = FootprintOf(moved.Card);
        RemoveCardProcess(from);
        var other = _placed.GetValueOrDefault(footprint.AnchorNear(to));
        SetCardProcess(moved.Card, to, moved.Units);
        if (other != null && FootprintOf(other.Card) == footprint && (swapsLarge || footprint is { Width: 1, Height: 1 }))
            SetCardProcess(other.Card, from, other.Units);
    }

    /// <summary>Takes off the card that is anchored on a cell.</summary>
    public void RemoveCardProcess(int anchor) => _placed.Remove(anchor);

    /// <summary>Takes off a card. A stack leaves all of its places.</summary>
    public void RemoveCard(DeckEditCard card)
    {
        foreach (var placed in GetPlacedBlock(card))
            RemoveCardProcess(placed.Cell);
    }

    public void Clear() => _placed.Clear();

    void RemoveOverlapCardProcess(DeckEditCard card, int anchor)
    {
        foreach (var other in GetOverlapSrcBlock(card, anchor))
            RemoveCardProcess(other.Cell);
    }

    List<Placement> GetOverlapSrcBlock(DeckEditCard card, int anchor) =>
        [.. FootprintOf(card).CellsAt(anchor).Select(GetDeckBlock).OfType<Placement>().Distinct()];
}
