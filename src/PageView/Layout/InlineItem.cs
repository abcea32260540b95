namespace Orvo.Pages;

/// <summary>What a paragraph is made of, in the order of the document.</summary>
abstract record InlineItem(Inline Inline);

sealed record TextItem(Inline Inline, string Text) : InlineItem(Inline);

/// <summary>Where an element within the text begins or ends.</summary>
sealed record EdgeItem(Inline Inline, bool IsStart) : InlineItem(Inline);

sealed record BreakItem(Inline Inline) : InlineItem(Inline);

/// <summary>A box that stands in the text, floats beside it, or is placed elsewhere.</summary>
sealed record BoxItem(Inline Inline, Box Box) : InlineItem(Inline);
