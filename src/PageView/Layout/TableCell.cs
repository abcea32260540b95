namespace Orvo.Pages;

/// <summary>A cell and the places that it takes in its table.</summary>
/// <param name="IsSpan">Whether the page gives it several columns, even if only one of them is left.</param>
sealed record TableCell(Box Box, int Row, int Column, int Rows, int Columns, bool IsSpan)
{
    public int LastRow => Row + Rows - 1;

    public int LastColumn => Column + Columns - 1;
}
