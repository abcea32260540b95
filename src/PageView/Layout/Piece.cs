namespace Orvo.Pages;

/// <summary>The smallest part of a paragraph that is placed as a whole: a word, a space, a box or an edge.</summary>
sealed class Piece(PieceKind kind, Inline inline)
{
    public PieceKind Kind => kind;

    public Inline Inline => inline;

    public ShapedText? Text { get; init; }

    public Box? Box { get; init; }

    /// <summary>How the box is aligned: like an element with nothing else in it.</summary>
    public Inline? Holder { get; set; }

    public float Width { get; set; }

    /// <summary>Whether a line may end before the piece.</summary>
    public bool MayBreakBefore { get; set; }

    public bool BeginsSentence { get; set; }

    /// <summary>Whether the piece is a space that vanishes at the ends of lines.</summary>
    public bool IsCollapsible { get; init; }

    /// <summary>The place in a field's text at which the piece begins.</summary>
    public int Start { get; init; }

    public float X { get; set; }

    public bool IsSpace => kind == PieceKind.Space;
}

enum PieceKind { Word, Space, Start, End, Box, Float, Positioned, Break }
