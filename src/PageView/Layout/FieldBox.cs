namespace Orvo.Pages;

/// <summary>A form field. What is typed is a paragraph in it; boxes to tick and sliders have none.</summary>
sealed class FieldBox(IElement element, ComputedStyle style, FieldKind kind) : Box(element, style)
{
    public FieldKind Kind => kind;

    /// <summary>The text that can be edited.</summary>
    public Paragraph? Text
    {
        get => Children.Count > 0 ? (Paragraph)Children[0] : null;
        init => Add(value!);
    }

    /// <summary>Where its text stands, or would stand if there were any; null for fields without text.</summary>
    public float? TextLine { get; set; }

    public override float? FirstBaseline => TextLine;

    public override float? LastBaseline => TextLine;

    /// <summary>Its size without border and padding when no rule gives one.</summary>
    public float NaturalWidth { get; set; }

    public float NaturalHeight { get; set; }

    /// <summary>The room for its own buttons, on top of the natural width.</summary>
    public float ButtonWidth { get; init; }
}

enum FieldKind { Line, Date, Area, Choice, Tick, Radio, Slider, Gauge, Color }
