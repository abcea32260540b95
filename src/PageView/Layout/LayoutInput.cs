namespace Orvo.Pages;

/// <summary>All that the layout of a box with a formatting context of its own depends on.</summary>
readonly record struct LayoutInput(float Width, float? Height, Room Room, bool IgnoresHeight);

/// <summary>How high a box gets with a certain input, so that asking again costs nothing.</summary>
readonly record struct Extent(float Height, float OwnHeight, float? FirstBaseline);
