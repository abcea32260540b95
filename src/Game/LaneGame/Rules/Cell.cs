namespace Orvo.Quest;

/// <summary>A place on the board. The player's cards enter on line 0, the enemy's on the last one; a row is a lane.</summary>
public readonly record struct Cell(int Line, int Row)
{
    public static readonly Cell None = new(-1, -1);
}
