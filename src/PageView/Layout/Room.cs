namespace Orvo.Pages;

/// <summary>The inside of the box round another one. Its height is often known only later.</summary>
readonly record struct Room(float Width, float? Height);
