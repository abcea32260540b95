namespace Orvo.Pages;

/// <summary>The smallest part of a paragraph that is placed as a whole: a word, a space, a box or an edge.</summary>
sealed class Piece(PieceKind kind, Inline inline)
{
    public PieceKind Kind => kind;

    public Inline Inline => inline;

    public ShapedText? Text { get; init; }

    public Box? Box { get; init; }

    public float Width { get; set; }

    /// <summary>A line may end before it.</summary>
    public bool MayBreakBefore { get; set; }

    /// <summary>A space that vanishes at the ends of lines.</summary>
    public bool IsCollapsible { get; init; }

    /// <summary>Where its text begins in the field that it is part of.</summary>
    public int Start { get; init; }

    public float X { get; set; }

    public bool IsSpace => kind == PieceKind.Space;
}

enum PieceKind { Word, Space, Start, End, Box, Float, Positioned, Break }
