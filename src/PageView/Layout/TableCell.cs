namespace Orvo.Pages;

/// <summary>A cell and the places that it takes in its table.</summary>
sealed record TableCell(Box Box, int Row, int Column, int Rows, int Columns)
{
    public int LastRow => Row + Rows - 1;

    public int LastColumn => Column + Columns - 1;
}
