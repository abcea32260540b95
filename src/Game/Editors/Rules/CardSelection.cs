namespace Orvo.Editors;

/// <summary>Where the card that the detail panel shows was tapped.</summary>
enum EditPattern
{
    None,
    FromCardList,
    FromDeck,
}

/// <summary>The card that the detail panel shows, the units chosen for it, and what may be done with it.</summary>
sealed class CardSelection
{
    readonly DeckGrid _grid;
    readonly EditorRules _rules;

    /// <summary>The units to choose from: the free ones, and those on the card's own cell.</summary>
    readonly int _available;

    /// <summary>Whether Max has filled the place. Plus rests then, until a unit has been taken away.</summary>
    bool _isFilled;

    /// <summary>Selects a card of the list. Of a stack, one unit is proposed.</summary>
    public CardSelection(DeckGrid grid, EditorRules rules, DeckEditCard card)
    {
        _grid = grid;
        _rules = rules;
        Card = card;
        _available = grid.FreeUnits(card);
        StackIntValue = Math.Min(1, _available);
    }

    /// <summary>Selects a card on the grid.</summary>
    public CardSelection(DeckGrid grid, EditorRules rules, Placement placed) : this(grid, rules, placed.Card)
    {
        Cell = placed.Cell;
        _available += placed.Units;
        StackIntValue = placed.Units;
    }

    public DeckEditCard Card { get; }

    /// <summary>The upper left cell of a card on the grid; null for a card of the list.</summary>
    public int? Cell { get; }

    public EditPattern EditPatternData => Cell == null ? EditPattern.FromCardList : EditPattern.FromDeck;

    /// <summary>The units of the stack that is being edited.</summary>
    public int StackIntValue { get; private set; }

    /// <summary>The units that are neither on the grid nor in this stack.</summary>
    public int StockIntValue => _available - StackIntValue;

    public CardValues Values => Card.IsStack ? _rules.StackValues(Card, StackIntValue) : CardValues.Of(Card);

    /// <summary>Whether a tap on the grid would place the card.</summary>
    public bool isEditCard => Cell == null && !Card.IsBarred && StackIntValue > 0;

    public bool CanAdd => !_isFilled && StockIntValue > 0 && StackIntValue < _rules.MostUnits(Card);

    /// <summary>Whether Minus is offered. A stack on the grid keeps its last unit.</summary>
    public bool CanTake => StackIntValue > (Cell == null ? 0 : 1);

    public bool OffersMax => Cell == null || !_rules.AppliesUnitsAtOnce;

    /// <summary>Whether Max would change the number. Where Plus has gone beyond a full place, Max leads back to it.</summary>
    public bool CanMax => FullPlace > 0 && StackIntValue != FullPlace && StackIntValue <= _rules.MostUnits(Card);

    /// <summary>Whether Remove is offered.</summary>
    public bool isRemoveCard => Cell != null
        ? _rules.RemovesBarredCards || !Card.IsBarred
        : _grid.IsCardPlaced(Card) && !Card.IsBarred && (!Card.IsStack || _rules.RemovesStackFromList);

    /// <summary>The units that Max chooses.</summary>
    int FullPlace => Math.Min(_available, Card.StackNumMax);

    public void Add()
    {
        if (CanAdd)
            StackIntValue++;
    }

    public void Take()
    {
        if (!CanTake)
            return;
        StackIntValue--;
        _isFilled = false;
    }

    public void Max()
    {
        if (!CanMax)
            return;
        StackIntValue = FullPlace;
        _isFilled = true;
    }

    /// <summary>Gives a stack on the grid the units that were chosen.</summary>
    /// <returns>Whether that changed the grid.</returns>
    public bool Apply()
    {
        if (Cell is not { } cell || _grid.GetDeckBlock(cell)!.Units == StackIntValue)
            return false;
        _grid.SetCardProcess(Card, cell, StackIntValue);
        return true;
    }

    /// <summary>Puts the card on the grid. Units of the same stack that stood there are replaced, not added to.</summary>
    public Placement PlaceAt(int cell) => _grid.SetCardProcess(Card, cell, StackIntValue);

    public void Remove()
    {
        if (Cell is { } cell)
            _grid.RemoveCardProcess(cell);
        else
            _grid.RemoveCard(Card);
    }
}
