namespace Orvo.Pages;

/// <summary>Puts the pieces of one line on a common baseline and aligns them.</summary>
sealed class LinePlacer(PageLayout layout, Paragraph paragraph, List<Piece> pieces, List<Inline> open)
{
    readonly Line _line = new();

    /// <summary>What shares the baseline of the line; elements at its top or bottom, with all in them, are groups of their own.</summary>
    readonly AlignedGroup _main = new();

    Dictionary<Inline, AlignedGroup>? _others;

    /// <param name="open">The elements that began in earlier lines; afterwards those that go on in the next.</param>
    public Line Place(float top, float left, float right, bool isLast)
    {
        float width = pieces.Sum(piece => piece.Kind is PieceKind.Float or PieceKind.Positioned ? 0 : piece.Width);
        if (width > right - left && paragraph.Parent is { Style: { TextOverflow: TextOverflow.Ellipsis, OverflowX: not Overflow.Visible } })
            width = Shorten(right - left);
        MeasureHeight();
        _line.Top = top;
        _line.Height = _main.Height;
        _line.Baseline = top + _main.Up;
        _line.Start = pieces.Count > 0 ? pieces[0].Start : 0;

        float spare = right - left - width;
        float space = 0;
        var align = paragraph.Style.Text.Align;
        if (align is TextAlign.Center or TextAlign.CenterAll)
            left += Math.Max(0, spare / 2);
        else if (align is TextAlign.Right or TextAlign.End)
            left += Math.Max(0, spare);
        else if (align == TextAlign.Justify && !isLast && spare > 0)
            space = spare / Math.Max(1, pieces.Count(piece => piece.IsSpace));
        PlacePieces(left, space);
        return _line;
    }

    /// <summary>Keeps the list of elements that the text is in at the moment.</summary>
    public static void Follow(Piece piece, List<Inline> open)
    {
        if (piece.Kind == PieceKind.Start)
            open.Add(piece.Inline);
        else if (piece.Kind == PieceKind.End)
            open.Remove(piece.Inline);
    }

    void MeasureHeight()
    {
        bool hasOwnText = pieces.Exists(piece => piece.Text != null && piece.Inline.Parent == null)
            || pieces.TrueForAll(piece => piece.Text == null && piece.Box == null);
        if (hasOwnText || !layout.HasLineHeightQuirk)
            _main.Include(layout.HeightOf(paragraph.Style), 0);
        if (!layout.HasLineHeightQuirk)
            open.ForEach(inline => Include(inline, layout.HeightOf(inline.Style)));
        float atTop = 0, atBottom = 0;
        foreach (var piece in pieces)
        {
            if (piece.Text != null || piece.Kind == PieceKind.Start && !layout.HasLineHeightQuirk)
                Include(piece.Inline, layout.HeightOf(piece.Inline.Style, piece.Text));
            if (piece is not { Kind: PieceKind.Box, Box: { } box })
                continue;
            float height = box.Height + box.Margin.Down;
            if (box.Style.VerticalAlign == VerticalAlign.Top)
                atTop = Math.Max(atTop, height);
            else if (box.Style.VerticalAlign == VerticalAlign.Bottom)
                atBottom = Math.Max(atBottom, height);
            else
                GroupOf(piece.Inline).Include(layout.HeightOf(box), layout.RaiseOf(box, piece.Inline));
        }

        _main.BeZeroIfEmpty();
        foreach (var (inline, group) in _others ?? [])
        {
            if (inline.Style.VerticalAlign == VerticalAlign.Top)
                atTop = Math.Max(atTop, group.Height);
            else
                atBottom = Math.Max(atBottom, group.Height);
        }

        _main.Down = Math.Max(_main.Down, atTop - _main.Up);
        _main.Up = Math.Max(_main.Up, atBottom - _main.Down);
        foreach (var (inline, group) in _others ?? [])
            group.Raise = layout.RaiseOf(inline.Parent!) // browsers move it along with the elements round it
                + (inline.Style.VerticalAlign == VerticalAlign.Top ? _main.Up - group.Up : group.Down - _main.Down);
        foreach (var inline in pieces.Select(piece => piece.Inline).Concat(open))
            inline.Raise = layout.RaiseOf(inline) + GroupOf(inline).Raise;
    }

    void Include(Inline inline, (float Up, float Down) height) => GroupOf(inline).Include(height, layout.RaiseOf(inline));

    AlignedGroup GroupOf(Inline inline)
    {
        var root = inline;
        while (root.Parent != null && !root.IsAtLineEdge)
            root = root.Parent;
        if (root.Parent == null)
            return _main;
        _others ??= [];
        return _others.TryGetValue(root, out var group) ? group : _others[root] = new AlignedGroup();
    }

    /// <summary>How far something that is aligned together reaches above and below its common baseline.</summary>
    sealed class AlignedGroup
    {
        public float Up { get; set; } = float.MinValue;

        public float Down { get; set; } = float.MinValue;

        public float Height => Up + Down;

        /// <summary>How far its baseline lies above that of the line.</summary>
        public float Raise { get; set; }

        public void Include((float Up, float Down) height, float raise)
        {
            Up = Math.Max(Up, height.Up + raise);
            Down = Math.Max(Down, height.Down - raise);
        }

        public void BeZeroIfEmpty()
        {
            if (Up == float.MinValue)
                Up = Down = 0;
        }
    }

    void PlacePieces(float x, float space)
    {
        var starts = new Dictionary<Inline, float>();
        var frames = new List<(int Order, InlineFrame Frame)>();
        int order = 0;
        foreach (var inline in open)
            starts[inline] = x;
        var begun = new HashSet<Inline>();
        foreach (var piece in pieces)
        {
            piece.X = x;
            Follow(piece, open);
            if (piece.Kind == PieceKind.Start)
            {
                starts[piece.Inline] = x + piece.Inline.Margin.Left;
                begun.Add(piece.Inline);
            }

            if (piece.Kind is PieceKind.Float or PieceKind.Positioned)
            {
                if (piece.Kind == PieceKind.Positioned)
                    PlacePositioned(piece.Box!, x);
                continue;
            }

            x += piece.Width + (piece.IsSpace ? space : 0);
            if (piece.Kind == PieceKind.End)
                frames.Add((order++, Frame(piece.Inline, starts[piece.Inline], x - piece.Inline.Margin.Right, begun.Contains(piece.Inline), isLast: true)));
            else if (piece.Kind == PieceKind.Box)
                PlaceBox(piece);
            else if (piece.Text != null)
                AddText(piece, x - piece.X);
        }

        foreach (var inline in open)
            frames.Add((order++, Frame(inline, starts[inline], x, begun.Contains(inline), isLast: false)));
        // Inner elements end first, but are drawn above the outer ones.
        _line.Frames.AddRange(frames.OrderBy(item => Depth(item.Frame.Inline)).ThenBy(item => item.Order).Select(item => item.Frame));
    }

    static int Depth(Inline inline) => inline.Parent == null ? 0 : Depth(inline.Parent) + 1;

    InlineFrame Frame(Inline inline, float left, float right, bool isFirst, bool isLast)
    {
        float baseline = _line.Baseline - inline.Raise + inline.Shift;
        var area = new SKRect(left, baseline - inline.Font.Ascent - inline.Frame.Top, right, baseline + inline.Font.Descent + inline.Frame.Bottom);
        return new InlineFrame(inline, area, isFirst, isLast);
    }

    void PlacePositioned(Box box, float x) => (box.X, box.Y) = box.Style.IsInlineLevel || !pieces.Exists(piece => piece.Kind is PieceKind.Word or PieceKind.Box)
        ? (x + box.Margin.Left, _line.Top + box.Margin.Top)
        : (box.Margin.Left, _line.Top + _line.Height + box.Margin.Top);

    void PlaceBox(Piece piece)
    {
        var box = piece.Box!;
        float top = box.Style.VerticalAlign switch
        {
            VerticalAlign.Top => _line.Top - layout.RaiseOf(piece.Inline),
            VerticalAlign.Bottom => _line.Top + _line.Height - box.Height - box.Margin.Down - layout.RaiseOf(piece.Inline),
            _ => _line.Baseline - GroupOf(piece.Inline).Raise - layout.RaiseOf(box, piece.Inline) - layout.HeightOf(box).Up,
        };
        (box.X, box.Y) = (piece.X + box.Margin.Left, top + box.Margin.Top);
    }

    void AddText(Piece piece, float width)
    {
        if (_line.Fragments.Count > 0 && _line.Fragments[^1] is var last && last.Inline == piece.Inline && Math.Abs(last.X + last.Width - piece.X) < 0.01f)
        {
            last.Pieces.Add(piece);
            _line.Fragments[^1] = last with { Width = last.Width + width };
        }
        else
        {
            _line.Fragments.Add(new Fragment(piece.Inline, piece.X, width, _line.Baseline - piece.Inline.Raise + piece.Inline.Shift, [piece]));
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
            bool fits = x + piece.Width + dots.Width <= room || x + piece.Width <= room && pieces.Skip(i).Sum(rest => rest.Width) <= room - x;
            if (!isText || fits)
            {
                x += piece.Width;
                continue;
            }

            int count = 0;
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
