namespace Orvo.Pages;

/// <summary>A part of a grid, seen from its border. Sides that are not given are those of its padding.</summary>
sealed record GridArea(float? Left, float? Top, float? Right, float? Bottom);
