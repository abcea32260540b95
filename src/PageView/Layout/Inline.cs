namespace Orvo.Pages;

using AngleSharp.Dom;

/// <summary>An element within text, such as a link or a bold word.</summary>
sealed class Inline(IElement? element, ComputedStyle style, Inline? parent)
{
    public IElement? Element => element;

    public ComputedStyle Style => style;

    public Inline? Parent => parent;

    public Edges Margin { get; set; }

    public Edges Frame { get; set; }

    /// <summary>How far its baseline lies above that of the line.</summary>
    public float Raise { get; set; }

    public FontFace Font { get; set; } = null!;

    public bool HasFrame => Frame != default || style.BackgroundColor.Alpha > 0 || style.BackgroundImages.Length > 0 || style.Shadows.Length > 0;
}
