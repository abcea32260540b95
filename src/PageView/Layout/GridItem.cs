namespace Orvo.Pages;

/// <summary>A box in a grid and the places that it takes.</summary>
sealed record GridItem(Box Box, int Column, int Row, int Columns, int Rows);
