namespace Orvo.Pages;

/// <summary>A line under, over or through text.</summary>
sealed record TextLine(TextLinePlace Place, SKColor Color, BorderStyle Style = BorderStyle.Solid, float Thickness = 0);

enum TextLinePlace { Under, Over, Through }
