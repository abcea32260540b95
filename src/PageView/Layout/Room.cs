namespace Orvo.Pages;

/// <summary>The size of the containing block: the inside of the box round another one. Its height is often known only later.</summary>
readonly record struct Room(float Width, float? Height);
