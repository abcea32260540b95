namespace Orvo.Pages;

/// <summary>A box in a grid and the tracks that it takes.</summary>
sealed record GridItem(Box Box, GridSpan Columns, GridSpan Rows);

/// <summary>Neighbouring tracks, counted from the first of the grid.</summary>
readonly record struct GridSpan(int Start, int Count)
{
    public int End => Start + Count;
}
