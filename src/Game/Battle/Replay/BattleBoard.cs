namespace Orvo.Battle;

using static BattleDefine;

/// <summary>The board: it knows which card stands in which cell.</summary>
/// <param name="cells">The cards by side (0 is the viewer's), row and column.</param>
public sealed class BattleBoard(BattleCard?[,,] cells)
{
    public BattleCard?[,,] Cells => cells;

    public BattleCard? this[BattleCell cell] => cells[cell.Side, cell.Row, cell.Column];

    /// <summary>The object that holds the cards of a side.</summary>
    public static SceneObject GroupOf(int side) => World.Current.Find($"3D/Card/{GROUP_NAME[side]}")!;

    /// <summary>Finds the cell of a unit; <see cref="BattleCell.None"/> if it is not on the board.</summary>
    public BattleCell Find(int unit)
    {
        for (int side = 0; side < 2; side++)
        {
            for (int row = 0; row < DECK_Y; row++)
            {
                for (int column = 0; column < DECK_X; column++)
                {
                    if (cells[side, row, column]?.unitID == unit)
                        return new BattleCell(side, row, column);
                }
            }
        }

        return BattleCell.None;
    }

    /// <summary>Moves cards of a turn to their cells, all at once: two may change places, and one may stay where it is.</summary>
    /// <returns>The cards that have lost their place because another one stands there now.</returns>
    public List<BattleCard> Move(IReadOnlyCollection<(BattleCard Card, BattleCell To)> moves)
    {
        foreach (var (card, _) in moves)
            Remove(card);
        var lost = new List<BattleCard>();
        foreach (var (card, to) in moves)
        {
            if (Put(card, to) is { } other)
                lost.Add(other);
        }

        return lost;
    }

    /// <returns>The card that stood there.</returns>
    public BattleCard? Put(BattleCard card, BattleCell cell)
    {
        var other = this[cell];
        cells[cell.Side, cell.Row, cell.Column] = card;
        return other == card ? null : other;
    }

    /// <summary>Takes a card off the board, if it is there.</summary>
    public void Remove(BattleCard card)
    {
        if (Find(card.unitID) is { IsOnBoard: true } cell && this[cell] == card)
            cells[cell.Side, cell.Row, cell.Column] = null;
    }

    public void Clear() => Array.Clear(cells);

    /// <summary>Goes through all cards by side, row and column. This makes no garbage.</summary>
    public CardList GetEnumerator() => new(cells);

    /// <summary>A walk through the cards.</summary>
    public struct CardList(BattleCard?[,,] cells)
    {
        int _next;

        public BattleCard Current { get; private set; } = null!;

        public bool MoveNext()
        {
            while (_next < cells.Length)
            {
                int place = _next++;
                if (cells[place / (DECK_X * DECK_Y), place / DECK_X % DECK_Y, place % DECK_X] is not { } card)
                    continue;
                Current = card;
                return true;
            }

            return false;
        }
    }
}
