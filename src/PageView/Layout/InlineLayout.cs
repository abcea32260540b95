namespace Orvo.Pages;

/// <summary>Inline formatting contexts (CSS 2, 9.4.2): words and boxes flow into lines.</summary>
sealed class InlineLayout(PageLayout layout, PageFonts fonts)
{
    /// <summary>Texts with more lines aren't balanced, as in other browsers.</summary>
    const int MostBalanced = 6;

    /// <summary>In balanced texts with more lines than this, sentences may begin anywhere.</summary>
    const int FewLines = 3;

    /// <summary>Fills lines with the words and boxes of a paragraph, beside the floats.</summary>
    public float Arrange(Paragraph paragraph, Room room, Flow flow)
    {
        float height = Fill(paragraph, room, flow, 0, keepsSentences: false);
        int count = paragraph.Lines.Count;
        if (!paragraph.Style.Text.IsBalanced || count is < 2 or > MostBalanced || !flow.Floats.IsEmpty)
            return height;

        float longest = LongestSentence(paragraph);
        bool keepsSentences = count <= FewLines && longest <= room.Width;
        if (keepsSentences)
        {
            Fill(paragraph, room, flow, 0, keepsSentences);
            keepsSentences = paragraph.Lines.Count == count;
        }

        // The most that all lines can leave free without one more line.
        float fits = 0, tooMuch = room.Width - (keepsSentences ? longest : Widths(paragraph).Min);
        while (tooMuch - fits > 1)
        {
            float unused = (fits + tooMuch) / 2;
            Fill(paragraph, room, flow, unused, keepsSentences);
            if (paragraph.Lines.Count > count)
                tooMuch = unused;
            else
                fits = unused;
        }

        return Fill(paragraph, room, flow, fits, keepsSentences);
    }

    /// <inheritdoc cref="LineFiller(PageLayout, Paragraph, Flow, float, float)"/>
    /// <param name="keepsSentences">Whether a sentence begins a line of its own if it doesn't fit behind the last.</param>
    float Fill(Paragraph paragraph, Room room, Flow flow, float unused, bool keepsSentences)
    {
        float width = room.Width;
        paragraph.Lines.Clear();
        if (paragraph.Items.Count == 0)
            return 0;
        var pieces = Cut(paragraph);
        var line = new LineFiller(layout, paragraph, flow, width, unused);
        for (int i = 0, end; i < pieces.Count; i = end)
        {
            layout.TimeLimit.Check();
            var piece = pieces[i];
            end = i + 1;
            if (keepsSentences && piece.BeginsSentence && !line.HasRoomFor(SentenceWidth(pieces, i)))
                line.End(isForced: false);
            switch (piece.Kind)
            {
                case PieceKind.Float:
                    line.AddFloat(piece, room);
                    break;
                case PieceKind.Positioned:
                    piece.Box!.SetEdges(width);
                    line.AddPositioned(piece);
                    break;
                case PieceKind.Break:
                    line.Add(piece);
                    for (; end < pieces.Count && pieces[end].Kind == PieceKind.End; end++)
                    {
                        Measure(pieces[end], room);
                        line.Add(pieces[end]); // elements that end here have nothing in the next line
                    }

                    line.End(isForced: true, piece.Inline.Style.Clear);
                    break;
                case PieceKind.Space:
                    line.AddSpace(piece);
                    break;
                default:
                    float wide = Measure(piece, room);
                    for (; end < pieces.Count && StaysWithLast(pieces[end]); end++)
                        wide += Measure(pieces[end], room);
                    for (; pieces[end - 1].IsSpace; end--)
                        wide -= pieces[end - 1].Width;
                    line.AddUnit(pieces, i, end, wide);
                    break;
            }
        }

        line.End(isForced: false, isLast: true);
        return line.Y;
    }

    /// <summary>The width of the longest sentence, once the pieces are measured.</summary>
    float LongestSentence(Paragraph paragraph)
    {
        var pieces = Cut(paragraph);
        float longest = 0;
        for (int i = 0; i < pieces.Count; i++)
        {
            if (i == 0 || pieces[i].BeginsSentence || pieces[i - 1].Kind == PieceKind.Break)
                longest = Math.Max(longest, SentenceWidth(pieces, i));
        }

        return longest;
    }

    /// <summary>The width of a sentence, once its pieces are measured.</summary>
    static float SentenceWidth(List<Piece> pieces, int start)
    {
        float width = 0, ink = 0;
        for (int i = start; i < pieces.Count && pieces[i].Kind != PieceKind.Break && (i == start || !pieces[i].BeginsSentence); i++)
        {
            width += pieces[i].Width;
            if (!pieces[i].IsSpace)
                ink = width; // the last space needs no room
        }

        return ink;
    }

    /// <summary>The min-content and max-content width of a paragraph.</summary>
    public WidthRange Widths(Paragraph paragraph)
    {
        float indent = IndentOf(paragraph, 0);
        float least = 0, most = 0, unit = indent, line = indent, floats = 0;
        float space = 0, spaceInUnit = 0; // these count when something follows
        bool hasContent = false;
        foreach (var piece in Cut(paragraph))
        {
            if (piece.MayBreakBefore || piece.Kind == PieceKind.Break || piece.IsSpace && piece.Inline.Style.Text.Wraps)
            {
                least = Math.Max(least, unit);
                unit = 0;
                spaceInUnit = 0;
            }

            switch (piece.Kind)
            {
                case PieceKind.Space when piece.IsCollapsible:
                    space = hasContent ? piece.Width : 0;
                    spaceInUnit = hasContent && unit > 0 && !piece.Inline.Style.Text.Wraps ? piece.Width : 0;
                    continue;
                case PieceKind.Break:
                    most = Math.Max(most, line);
                    line = 0;
                    space = 0;
                    hasContent = false;
                    continue;
                case PieceKind.Positioned:
                    continue;
                case PieceKind.Float:
                    var floating = layout.Sizes.Contribution(piece.Box!);
                    least = Math.Max(least, floating.Min);
                    floats += floating.Max;
                    continue;
                case PieceKind.Box:
                    var widths = layout.Sizes.Contribution(piece.Box!);
                    unit += spaceInUnit + widths.Min;
                    line += space + widths.Max;
                    break;
                default:
                    float width = piece.Kind is PieceKind.Start or PieceKind.End ? Measure(piece, default) : piece.Width;
                    if (piece.Kind is PieceKind.Start or PieceKind.End)
                    {
                        unit += width;
                        line += width; // a space before it may still be the last
                        continue;
                    }

                    bool breaks = piece.Inline.Style.Text.OverflowWrap == OverflowWrap.Anywhere || piece.Inline.Style.Text.WordBreak == WordBreak.BreakWord;
                    unit += spaceInUnit + (breaks && piece.Kind == PieceKind.Word ? piece.Text!.WidestLetter : width);
                    line += space + width;
                    break;
            }

            space = 0;
            spaceInUnit = 0;
            hasContent = true;
        }

        return new WidthRange(RoundUp(Math.Max(least, unit)), RoundUp(Math.Max(most, line) + floats));

        // Browsers reckon in 64ths of a pixel and round up, which can let one more word into a line.
        static float RoundUp(float width) => MathF.Ceiling(width * 64) / 64;
    }

    /// <summary>Whether no line may end before a piece.</summary>
    static bool StaysWithLast(Piece piece) => !piece.MayBreakBefore
        && (piece.Kind is PieceKind.Word or PieceKind.Box or PieceKind.Start or PieceKind.End || piece.IsSpace && !piece.Inline.Style.Text.Wraps);

    /// <summary>The indent of the first line. Text after a block in the same element has none.</summary>
    public static float IndentOf(Paragraph paragraph, float width)
    {
        bool isFirst = paragraph.Parent is not { IsFlexOrGrid: false } parent || parent.Children.Find(child => child != parent.Legend) == paragraph;
        return isFirst ? paragraph.Style.Text.Indent.In(width) : 0;
    }

    List<Piece> Cut(Paragraph paragraph) => paragraph.Pieces ??= TextCutter.Cut(paragraph, fonts);

    float Measure(Piece piece, Room room)
    {
        if (piece.Kind is PieceKind.Start or PieceKind.End)
        {
            piece.Inline.SetEdges(room);
            piece.Width = piece.Kind == PieceKind.Start
                ? piece.Inline.Margin.Left + piece.Inline.Frame.Left
                : piece.Inline.Margin.Right + piece.Inline.Frame.Right;
        }
        else if (piece.Box is { } box)
        {
            box.SetEdges(room.Width);
            layout.Arrange(box, layout.Sizes.FitContentWidth(box, room), null, room);
            piece.Width = box.Width + box.Margin.Across;
        }

        return piece.Width;
    }
}
