namespace Orvo.Engine;

/// <summary>What to make of a picture: its pixels, and for outlines how many of them a layout unit has.</summary>
readonly record struct RasterSize(int Width, int Height, float Scale = 1);
