namespace Orvo.Battle;

/// <summary>A place on the board. Side 0 is the viewer's, row 0 the front row.</summary>
public readonly record struct BattleCell(int Side, int Row, int Column)
{
    /// <summary>Of a card that isn't there.</summary>
    public static BattleCell None => new(-1, -1, -1);

    public bool IsOnBoard => Side >= 0;
}
