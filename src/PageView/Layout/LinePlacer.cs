namespace Orvo.Pages;

/// <summary>Puts the pieces of one line on a common baseline and aligns them.</summary>
sealed class LinePlacer(PageLayout layout, Paragraph paragraph, List<Piece> pieces, List<Inline> open)
{
    readonly Line _line = new();

    /// <summary>What shares the baseline of the line; elements at its top or bottom, with all in them, are groups of their own.</summary>
    readonly AlignedGroup _main = new();

    /// <summary>Shared by all lines that have none, which are nearly all.</summary>
    static readonly Dictionary<Inline, AlignedGroup> None = [];

    Dictionary<Inline, AlignedGroup> _others = None;

    /// <param name="open">The elements that began in earlier lines; afterwards those that go on in the next.</param>
    public Line Place(float top, float left, float right, bool isLast)
    {
        float width = pieces.Sum(piece => piece.Kind is PieceKind.Float or PieceKind.Positioned ? 0 : piece.Width);
        if (width > right - left && paragraph.Parent is { Style: { TextOverflow: TextOverflow.Ellipsis, OverflowX: not Overflow.Visible } })
            width = Shorten(right - left);
        _line.Top = top;
        MeasureHeight();
        _line.Height = _main.Height;
        _line.Baseline = top + _main.Up;
        _line.Start = pieces.Count > 0 ? pieces[0].Start : 0;

        float spare = Math.Max(0, right - left - width);
        float space = paragraph.Style.Text.Align == TextAlign.Justify && !isLast ? spare / Math.Max(1, pieces.Count(piece => piece.IsSpace)) : 0;
        PlacePieces(left + Indent(paragraph, spare), space);
        return _line;
    }

    /// <summary>How far a line stands from the left that leaves so much free.</summary>
    public static float Indent(Paragraph paragraph, float spare) => paragraph.Style.Text.Align switch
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
                GroupOf(piece.Inline).Include(box.IsRuby ? HeightOfRuby(box) : layout.HeightOf(box), layout.RaiseOf(box, piece.Inline));
        }

        _main.BeZeroIfEmpty();
        foreach (var (inline, group) in _others)
        {
            if (inline.Style.VerticalAlign == VerticalAlign.Top)
                atTop = Math.Max(atTop, group.Height);
            else
                atBottom = Math.Max(atBottom, group.Height);
        }

        _main.Down = Math.Max(_main.Down, atTop - _main.Up);
        _main.Up = Math.Max(_main.Up, atBottom - _main.Down);
        foreach (var (inline, group) in _others)
            group.Raise = layout.RaiseOf(inline.Parent!) // browsers move it along with the elements round it
                + (inline.Style.VerticalAlign == VerticalAlign.Top ? _main.Up - group.Up : group.Down - _main.Down);
        foreach (var inline in pieces.Select(piece => piece.Inline).Concat(open))
            inline.Raise = layout.RaiseOf(inline) + GroupOf(inline).Raise;
    }

    /// <summary>A reading makes its line higher only where it finds no room above: in a margin, a padding, or below the last line.</summary>
    (float Up, float Down) HeightOfRuby(Box box)
    {
        const float BelowLine = 2;
        float room = _line.Top > 0 || paragraph.Parent is not { } parent || parent.Children[0] != paragraph ? BelowLine : parent.Margin.Top + parent.Frame.Top;
        var (up, down) = layout.HeightOf(box.Style);
        return (Math.Max(up, layout.HeightOf(box).Up - room), down);
    }

    void Include(Inline inline, (float Up, float Down) height) => GroupOf(inline).Include(height, layout.RaiseOf(inline));

    AlignedGroup GroupOf(Inline inline)
    {
        var root = inline;
        while (root.Parent != null && !root.IsAtLineEdge)
            root = root.Parent;
        if (root.Parent == null)
            return _main;
        if (_others == None)
            _others = [];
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
        foreach (var inline in open)
        {
            inline.Left = x;
            inline.BeginsHere = false;
        }

        foreach (var piece in pieces)
        {
            var inline = piece.Inline;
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

        foreach (var inline in open)
            _line.Frames.Add(Frame(inline, x, isLast: false));
        if (_line.Frames.Count < 2)
            return;
        // Inner elements end first, but are drawn above the outer ones.
        var frames = _line.Frames.OrderBy(frame => frame.Inline.Depth).ToList();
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

    float BaselineOf(Inline inline) => _line.Baseline - inline.Raise + inline.Shift.Y;

    /// <summary>Gives a positioned box its static position: where it stands in the text or, if it is a block, below the line.</summary>
    void PlacePositioned(Box box, float x)
    {
        bool standsInLine = box.Style.WasInlineLevel || !pieces.Exists(piece => piece.Kind is PieceKind.Word or PieceKind.Box);
        box.X = (standsInLine ? x : 0) + box.Margin.Left;
        box.Y = _line.Top + (standsInLine ? 0 : _line.Height) + box.Margin.Top;
    }

    void PlaceBox(Piece piece)
    {
        var box = piece.Box!;
        float top = box.Style.VerticalAlign switch
        {
            VerticalAlign.Top => _line.Top - layout.RaiseOf(piece.Inline),
            VerticalAlign.Bottom => _line.Top + _line.Height - box.Height - box.Margin.Down - layout.RaiseOf(piece.Inline),
            _ => _line.Baseline - GroupOf(piece.Inline).Raise - layout.RaiseOf(box, piece.Inline) - layout.HeightOf(box).Up,
        };
        box.X = piece.X + box.Margin.Left;
        box.Y = top + box.Margin.Top + piece.Inline.Shift.Y;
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
