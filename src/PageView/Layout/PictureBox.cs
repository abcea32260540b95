namespace Orvo.Pages;

/// <summary>A picture, or another thing with a size of its own such as a film.</summary>
sealed class PictureBox(IElement? element, ComputedStyle style, SKImage? picture, SKSize? natural) : Box(element, style)
{
    public SKImage? Picture => picture;

    /// <summary>Width by height, for drawings that have a shape but no size.</summary>
    public float? Shape { get; init; }

    /// <summary>Null while nobody knows.</summary>
    public SKSize? Natural => natural;

    public override float? FirstBaseline => null;

    public override float? LastBaseline => null;
}
