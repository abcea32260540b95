namespace Orvo.Pages;

/// <summary>One side of a border. Without a colour of its own it has that of the text.</summary>
record struct BorderSide(float Width, BorderStyle Style, SKColor? Color)
{
    public readonly float Used => Style is BorderStyle.None or BorderStyle.Hidden ? 0 : Width;
}
