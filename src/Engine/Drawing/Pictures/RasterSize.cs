namespace Orvo.Engine;

/// <summary>The size in which to make a picture: its pixels, and for outlines how many of them a layout unit has.</summary>
readonly record struct RasterSize(int Width, int Height, float Scale = 1);
