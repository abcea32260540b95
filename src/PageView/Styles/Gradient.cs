namespace Orvo.Pages;

using SkiaSharp;

/// <summary>Colours along a line or round a point.</summary>
sealed record Gradient(GradientShape Shape, float Angle, SKPoint? Corner, bool Repeats, BackgroundPosition Center, GradientStop[] Stops);

enum GradientShape { Linear, Circle, Ellipse, Conic }

/// <summary>Without a place it stands evenly between its neighbours.</summary>
sealed record GradientStop(SKColor Color, Length? Place);
