namespace Orvo.Pages;

/// <summary>One line of a paragraph; all places are relative to the paragraph.</summary>
sealed class Line
{
    /// <summary>The first character, counted in the text of a field.</summary>
    public int Start { get; set; }

    public float Top { get; set; }

    public float Height { get; set; }

    public float Baseline { get; set; }

    public List<Fragment> Fragments { get; } = [];

    /// <summary>Backgrounds and borders of the elements in it, outer ones first.</summary>
    public List<InlineFrame> Frames { get; } = [];
}

/// <summary>Neighbouring words of one element.</summary>
sealed record Fragment(Inline Inline, float X, float Width, float Baseline, List<Piece> Pieces);

/// <summary>The part of an element that lies in one line.</summary>
sealed record InlineFrame(Inline Inline, SkiaSharp.SKRect Area, bool IsFirst, bool IsLast);
