namespace Orvo.Pages;

using SkiaSharp;

sealed record Shadow(float X, float Y, float Blur, float Spread, SKColor Color, bool IsInset);
