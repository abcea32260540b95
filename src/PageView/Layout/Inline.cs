namespace Orvo.Pages;

/// <summary>An element within text, such as a link or a bold word.</summary>
sealed class Inline(IElement? element, ComputedStyle style, Inline? parent)
{
    public IElement? Element => element;

    public ComputedStyle Style { get; set; } = style;

    public Inline? Parent => parent;

    public Edges Margin { get; set; }

    public Edges Frame { get; set; }

    /// <summary>The baseline shift: how far its baseline lies above that of the line.</summary>
    public float Raise { get; set; }

    /// <summary>The outermost one is a box, and fades as a whole.</summary>
    public float Opacity => parent == null ? 1 : parent.Opacity * Style.Opacity;

    /// <summary>How far <c>position: relative</c> moves it, here or further out. Its line stays as it is.</summary>
    public SKPoint Shift { get; set; }

    public int Depth { get; } = parent == null ? 0 : parent.Depth + 1;

    /// <summary>Where its part of the current line begins, and whether that is its first part.</summary>
    public float Left { get; set; }

    public bool BeginsHere { get; set; }

    /// <summary>Whether it stands at the top or bottom of its line, whatever else is in it.</summary>
    public bool IsAtLineEdge => parent != null && Style.VerticalAlign is VerticalAlign.Top or VerticalAlign.Bottom;

    public FontFace Font { get; set; } = null!;

    public bool HasFrame => Frame != default || Style.BackgroundColor.Alpha > 0 || Style.BackgroundImages.Length > 0 || Style.Shadows.Length > 0;
}
