namespace Orvo.Pages;

/// <summary>An element within text, such as a link or a bold word.</summary>
sealed class Inline(IElement? element, ComputedStyle style, Inline? parent)
{
    public IElement? Element => element;

    public ComputedStyle Style => style;

    public Inline? Parent => parent;

    public Edges Margin { get; set; }

    public Edges Frame { get; set; }

    /// <summary>The baseline shift: how far its baseline lies above that of the line.</summary>
    public float Raise { get; set; }

    /// <summary>The outermost one is a box, and fades as a whole.</summary>
    public float Opacity { get; } = parent == null ? 1 : parent.Opacity * style.Opacity;

    /// <summary>How far it is moved down without making its line higher.</summary>
    public float Shift { get; } = parent == null ? 0 : parent.Shift + (style.Position == Position.Relative ? style.Top.In(0, -style.Bottom.In(0, 0)) : 0);

    /// <summary>Whether it stands at the top or bottom of its line, whatever else is in it.</summary>
    public bool IsAtLineEdge => parent != null && style.VerticalAlign is VerticalAlign.Top or VerticalAlign.Bottom;

    public FontFace Font { get; set; } = null!;

    public bool HasFrame => Frame != default || style.BackgroundColor.Alpha > 0 || style.BackgroundImages.Length > 0 || style.Shadows.Length > 0;
}
