namespace Orvo.Shared;

/// <summary>The sides of the war that cards and players belong to. Pages, scripts and tables know these numbers and names.</summary>
enum Side
{
    Light = 1,
    Dark,
    Neutral,
}
