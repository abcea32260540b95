namespace Orvo.Pages;

/// <summary>Something that can be seen in a page.</summary>
/// <param name="Area">The place of the element, in pixels of the page's picture.</param>
/// <param name="Color">The colour of its words.</param>
public readonly record struct PageElement(string Path, string Type, string Text, SKRect Area, bool IsEnabled, SKColor Color);
