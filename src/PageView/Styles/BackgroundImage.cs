namespace Orvo.Pages;

/// <summary>A picture or a gradient behind a box.</summary>
sealed record BackgroundImage(string? Address, Gradient? Gradient);
