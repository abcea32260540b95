namespace Orvo.Pages;

/// <summary>The part of the page that can be seen at once, in CSS pixels.</summary>
sealed record Viewport(float Width, float Height, float PixelsPerUnit = 1);
