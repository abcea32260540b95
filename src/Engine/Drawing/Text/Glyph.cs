namespace Orvo.Engine;

/// <summary>The picture of a character: its page, its place there, and its place round the pen in pixels, y down.</summary>
readonly record struct Glyph(int Page, SKRect Uv, SKRect Area);
