/*
 * Turns the pieces of one line into a Line with its height, baseline, text fragments and element
 * frames. Place first cuts overflowing text where the style asks for an ellipsis, then Align works
 * out heights and raises from the inner elements outwards, and PlacePieces walks the same pieces
 * from left to right to set positions. The order matters: positions need the finished baseline and
 * raises, and only PlacePieces changes the list of open elements, so Align still sees it as it was
 * at the line's start.
 */
namespace Orvo.Pages;

/// <summary>Puts the pieces of one line on a common baseline and aligns them.</summary>
sealed class LinePlacer(LineHeights heights, Paragraph paragraph, List<Piece> pieces, List<Inline> open)
{
    readonly Line _line = new();

    /// <param name="open">The elements that began in earlier lines; afterwards those that go on in the next.</param>
    public Line Place(float top, float left, float right, bool isLast)
    {
        // Floats and positioned boxes stand among the pieces but take no room in the line.
        float width = pieces.Sum(piece => piece.Kind is PieceKind.Float or PieceKind.Positioned ? 0 : piece.Width);
        if (width > right - left && paragraph.Parent is { Style: { TextOverflow: TextOverflow.Ellipsis, OverflowX: not Overflow.Visible } })
            width = Shorten(right - left);
        // The top is set before aligning because HeightOfRuby reads it; height and baseline must
        // be set before PlacePieces, which reads both.
        _line.Top = top;
        var root = Align();
        _line.Height = root.Up + root.Down;
        _line.Baseline = top + root.Up;
        _line.Start = pieces.Count > 0 ? pieces[0].Start : 0;

        // A line wider than its room has nothing to spare, so it starts at the left edge and
        // overflows to the right. With 300 of room and a width of 240, 60 are spare: centring
        // indents by 30, while justifying adds 15 to each of four spaces and indents by nothing.
        float spare = Math.Max(0, right - left - width);
        float space = paragraph.Style.Text.Align == TextAlign.Justify && !isLast ? spare / Math.Max(1, pieces.Count(piece => piece.IsSpace)) : 0;
        PlacePieces(left + Indent(paragraph.Style.Text.Align, spare), space);
        return _line;
    }

    /// <summary>How far a line stands from the left that leaves so much free.</summary>
    public static float Indent(TextAlign align, float spare) => align switch
    {
        TextAlign.Center or TextAlign.CenterAll => spare / 2,
        TextAlign.Right or TextAlign.End => spare,
        _ => 0,
    };

    /// <summary>Keeps the list of elements that the text is in at the moment.</summary>
    public static void Follow(Piece piece, List<Inline> open)
    {
        if (piece.Kind == PieceKind.Start)
            open.Add(piece.Inline);
        else if (piece.Kind == PieceKind.End)
            open.Remove(piece.Inline);
    }

    /// <summary>Aligns what is in the line, inner elements first, and so finds its height.</summary>
    /// <returns>The root inline box, which holds all others.</returns>
    Inline Align()
    {
        // Any item leads up to the root through its parents; the paragraph must have at least one
        // item.
        var root = paragraph.Items[0].Inline;
        while (root.Parent != null)
            root = root.Parent;
        root.BeginLine();
        // In quirks mode the paragraph's own font counts only if text stands directly in the root
        // or the line has neither text nor boxes. A line without pieces passes the second test
        // too.
        bool hasOwnText = pieces.Exists(piece => piece.Text != null && piece.Inline == root)
            || pieces.TrueForAll(piece => piece.Text == null && piece.Box == null);
        if (hasOwnText || !heights.HasQuirk)
            Include(root, heights.HeightOf(paragraph.Style));

        // The innermost element not yet closed; Begin and End keep it up to date.
        var current = root;
        foreach (var inline in open)
            Begin(inline);
        foreach (var piece in pieces)
        {
            if (piece.Kind == PieceKind.Start)
                Begin(piece.Inline);
            else if (piece.Kind == PieceKind.End)
                End(piece.Inline);
            else if (piece.Text is { } text && (heights.HasQuirk || text.Ascent > 0)) // the element's own font counts anyhow
                Include(piece.Inline, heights.HeightOf(piece.Inline.Style, text));
            else if (piece.Kind == PieceKind.Box)
                Align(piece);
        }

        // Elements that go on in the next line have no end piece here. Closing them from the
        // innermost outwards carries their heights up to the root, which itself has no parent to
        // be closed into.
        while (current != root)
            End(current);
        AlignEdges(root);
        if (root.IsEmpty)
            root.Include(0, 0);
        return root;

        void Begin(Inline inline)
        {
            inline.BeginLine();
            if (!heights.HasQuirk)
                Include(inline, heights.HeightOf(inline.Style));
            current = inline;
        }

        void End(Inline inline)
        {
            Close(inline);
            current = inline.Parent!;
        }
    }

    static void Include(Inline inline, (float Up, float Down) height) => inline.Include(height.Up, height.Down);

    void Align(Piece piece)
    {
        var box = piece.Box!;
        // The box gets an inline element of its own, so it is raised by the same rules as text.
        // PlaceBox later reads the raise from this holder.
        var holder = piece.Holder ??= new Inline(null, box.Style, piece.Inline);
        holder.BeginLine();
        Include(holder, box.IsRuby ? HeightOfRuby(box) : heights.HeightOf(box));
        Close(holder);
    }

    /// <summary>Aligns an element with all in it in the one round it.</summary>
    void Close(Inline inline)
    {
        // The element's own edges come first, since they can change the Up and Down that the raise
        // is reckoned from.
        AlignEdges(inline);
        if (inline.IsEmpty)
            return;
        // Top and bottom refer to the height of the line box, which is not known yet, so these
        // wait there until its other content is in.
        if (inline.Style.VerticalAlign is VerticalAlign.Top or VerticalAlign.Bottom)
        {
            inline.Parent!.LineBox.AddAtEdge(inline);
            return;
        }

        inline.Raise = heights.RaiseOf(inline);
        // Raising moves height from below to above: 10 up and 4 down, raised by 3, reach 13 above
        // and 1 below the parent's baseline.
        inline.Parent!.Include(inline.Up + inline.Raise, inline.Down - inline.Raise);
    }

    /// <summary>Aligns what stands at the top or bottom of an element. If that is higher than the rest, the element grows at the other side.</summary>
    static void AlignEdges(Inline inline)
    {
        if (inline.AtEdges == null)
            return;
        if (inline.IsEmpty)
            inline.Include(0, 0);
        float up = inline.Up, down = inline.Down;
        foreach (var edge in inline.AtEdges)
        {
            float height = edge.Up + edge.Down;
            if (height <= up + down)
                continue;
            bool isTop = edge.Style.VerticalAlign == VerticalAlign.Top;
            // Growth starts from the element's own extents each time, so the highest edge alone
            // decides. With 12 up and 4 down, an edge 20 high makes it 12 and 8 if aligned at the
            // top, or 16 and 4 at the bottom.
            up = isTop ? inline.Up : height - inline.Down;
            down = isTop ? height - inline.Up : inline.Down;
        }

        // A second pass, because the raises depend on the final height.
        foreach (var edge in inline.AtEdges)
            edge.Raise = edge.Style.VerticalAlign == VerticalAlign.Top ? up - edge.Up : edge.Down - down;
        inline.Include(up, down);
    }

    /// <summary>A reading makes its line higher only where it finds no room above: in a margin, a padding, or below the last line.</summary>
    (float Up, float Down) HeightOfRuby(Box box)
    {
        const float BelowLine = 2;
        // The margin and frame of the parent offer room only to the first line of its first child,
        // and only if that line starts at the very top. A ruby box reaching 30 up with 2 of room
        // counts as 28, or as its text's height if that is more.
        float room = _line.Top > 0 || paragraph.Parent is not { } parent || parent.Children[0] != paragraph ? BelowLine : parent.Margin.Top + parent.Frame.Top;
        var (up, down) = heights.HeightOf(box.Style);
        return (Math.Max(up, heights.HeightOf(box).Up - room), down);
    }

    void PlacePieces(float x, float space)
    {
        foreach (var inline in open)
        {
            // Elements from earlier lines go on at the line's left edge, without their left
            // margin.
            inline.Left = x;
            inline.BeginsHere = false;
        }

        foreach (var piece in pieces)
        {
            var inline = piece.Inline;
            // The shift moves only this piece; x stays unshifted, so what follows keeps its place.
            piece.X = x + inline.Shift.X;
            Follow(piece, open);
            if (piece.Kind == PieceKind.Positioned)
                PlacePositioned(piece.Box!, x);
            if (piece.Kind is PieceKind.Float or PieceKind.Positioned)
                continue;

            float width = piece.Width + (piece.IsSpace ? space : 0);
            if (piece.Kind == PieceKind.Start)
            {
                inline.Left = x + inline.Margin.Left;
                inline.BeginsHere = true;
            }
            else if (piece.Kind == PieceKind.End)
            {
                _line.Frames.Add(Frame(inline, x + width - inline.Margin.Right, isLast: true));
            }
            else if (piece.Kind == PieceKind.Box)
            {
                PlaceBox(piece);
            }
            else if (piece.Text != null)
            {
                AddText(piece, width);
            }

            x += width;
        }

        // What is still open has no right edge here, so its frame runs to the end of the line.
        foreach (var inline in open)
            _line.Frames.Add(Frame(inline, x, isLast: false));
        if (_line.Frames.Count < 2)
            return;
        // Inner elements end first, but are drawn above the outer ones.
        var frames = _line.Frames.OrderBy(frame => frame.Inline.Depth).ToList();
        // The sorted frames are already a separate list, so clearing loses nothing.
        _line.Frames.Clear();
        _line.Frames.AddRange(frames);
    }

    InlineFrame Frame(Inline inline, float right, bool isLast)
    {
        float baseline = BaselineOf(inline);
        var area = new SKRect(inline.Left + inline.Shift.X, baseline - inline.Font.Ascent - inline.Frame.Top,
            right + inline.Shift.X, baseline + inline.Font.Descent + inline.Frame.Bottom);
        return new InlineFrame(inline, area, inline.BeginsHere, isLast);
    }

    float BaselineOf(Inline inline)
    {
        float baseline = _line.Baseline + inline.Shift.Y;
        // Each raise is relative to the parent, so they add up along the chain; y grows downwards,
        // hence the minus.
        for (var outer = inline; outer != null; outer = outer.Parent)
            baseline -= outer.Raise;
        return baseline;
    }

    /// <summary>Gives a positioned box its static position: where it stands in the text or, if it is a block, below the line.</summary>
    void PlacePositioned(Box box, float x)
    {
        // A block goes below the line only if a word or box comes before it; spaces alone do not
        // count.
        bool standsInLine = box.Style.WasInlineLevel || !pieces.TakeWhile(piece => piece.Box != box).Any(piece => piece.Kind is PieceKind.Word or PieceKind.Box);
        box.X = (standsInLine ? x : 0) + box.Margin.Left;
        box.Y = _line.Top + (standsInLine ? 0 : _line.Height) + box.Margin.Top;
    }

    void PlaceBox(Piece piece)
    {
        var box = piece.Box!;
        box.X = piece.X + box.Margin.Left;
        // The holder is not among the parents of the piece's element, so its raise is taken off
        // separately. Up reaches to the margin edge, and adding the margin leads back to the
        // border edge.
        box.Y = BaselineOf(piece.Inline) - piece.Holder!.Raise - heights.HeightOf(box).Up + box.Margin.Top;
    }

    void AddText(Piece piece, float width)
    {
        // Touching pieces of one element become one fragment; the tolerance absorbs rounding in
        // the added widths.
        if (_line.Fragments.Count > 0 && _line.Fragments[^1] is var last && last.Inline == piece.Inline && Math.Abs(last.X + last.Width - piece.X) < 0.01f)
        {
            last.Pieces.Add(piece);
            _line.Fragments[^1] = last with { Width = last.Width + width };
        }
        else
        {
            _line.Fragments.Add(new Fragment(piece.Inline, piece.X, width, BaselineOf(piece.Inline), [piece]));
        }
    }

    /// <summary>Ends the line with "…" where it leaves the box.</summary>
    float Shorten(float room)
    {
        float x = 0;
        for (int i = 0; i < pieces.Count; i++)
        {
            var piece = pieces[i];
            var dots = piece.Inline.Font.Shape("…");
            bool isText = piece.Kind is PieceKind.Word or PieceKind.Space;
            // A piece stays if the dots still fit after it, or if everything left fits without
            // dots. Pieces other than text are passed over uncut.
            bool fits = x + piece.Width + dots.Width <= room || x + piece.Width <= room && pieces.Skip(i).Sum(rest => rest.Width) <= room - x;
            if (!isText || fits)
            {
                x += piece.Width;
                continue;
            }

            int count = 0;
            // Ends holds the width up to each letter. With 100 of room, x at 80, dots 10 wide and
            // ends at 4, 8 and 13, two letters stay; if none fits, the dots stand alone.
            while (count < piece.Text!.Ends.Length && x + piece.Text.Ends[count] + dots.Width <= room)
                count++;
            var text = piece.Inline.Font.Shape(piece.Text.Source[..count] + "…");
            pieces[i] = new Piece(PieceKind.Word, piece.Inline) { Text = text, Width = text.Width, Start = piece.Start };
            pieces.RemoveRange(i + 1, pieces.Count - i - 1);
            return x + text.Width;
        }

        return x;
    }
}
