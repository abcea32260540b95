namespace Orvo.Battle;

/// <summary>A place on the board. Side 0 is the viewer's, row 0 the front row.</summary>
public readonly record struct BattleCell(int Side, int Row, int Column)
{
    /// <summary>The cell of a card that is not on the board.</summary>
    public static BattleCell None => new(-1, -1, -1);

    public bool IsOnBoard => Side >= 0;
}
