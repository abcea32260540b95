/*
 * Gathers the pieces of a paragraph until a line is full, then has LinePlacer turn them into a
 * Line and starts the next one. InlineLayout.Fill hands over the pieces in document order and must
 * call End once more after the last, or what is still gathered gets no place. Decisions about fit
 * go by Free, which depends on the floats beside the current Y. A float that doesn't fit behind
 * the content waits until the line has ended.
 */
namespace Orvo.Pages;

/// <summary>Collects what goes into one line after the other.</summary>
sealed class LineFiller
{
    readonly PageLayout _layout;
    readonly Paragraph _paragraph;
    readonly Flow _flow;
    readonly float _width, _unused;
    readonly List<Piece> _line = [];
    readonly List<(Piece Piece, Room Room)> _waiting = [];
    readonly List<Inline> _open;
    float _left, _right, _x, _indent;
    /// <summary>
    /// Set by words, boxes and spaces that don't collapse, but not by the edges of elements: a line
    /// with only those still counts as empty, so it isn't ended for a word that is too wide.
    /// </summary>
    bool _hasContent;

    /// <param name="unused">What each line leaves free at its end.</param>
    public LineFiller(PageLayout layout, Paragraph paragraph, Flow flow, float width, float unused)
    {
        _layout = layout;
        _paragraph = paragraph;
        _flow = flow;
        _width = width;
        _unused = unused;
        // A copy, because balancing fills the same paragraph several times and each filling starts
        // from the paragraph's own list.
        _open = [.. paragraph.Open];
        _indent = InlineLayout.IndentOf(paragraph, width);
        Begin();
    }

    public float Y { get; private set; }

    /// <summary>
    /// Between edges 50 and 300, with an indent of 20, 100 in use and 10 to leave unused, 120 is
    /// free. It is negative once something sticks out.
    /// </summary>
    float Free => _right - _left - _indent - _x - _unused;

    bool IsBesideFloat => _left > 0 || _right < _width;

    public bool HasRoomFor(float width) => !_hasContent || width <= Free + 0.01f;

    public void Add(Piece piece) => _line.Add(piece);

    public void AddSpace(Piece piece)
    {
        if (piece.IsCollapsible && !_hasContent)
            return;
        _line.Add(piece);
        _x += piece.Width;
        _hasContent |= !piece.IsCollapsible;
    }

    /// <summary>Adds pieces that no line may separate.</summary>
    public void AddUnit(List<Piece> pieces, int start, int end, float width)
    {
        if (width > Free + 0.01f && _hasContent && pieces[start].MayBreakBefore)
        {
            ShowHyphen();
            End(isForced: false);
        }

        bool mayMoveDown = pieces[start].Inline.Style.Text.Wraps;
        // Only an empty line moves down, step by step to where the floats next change, until the
        // unit fits or no float is left to pass.
        while (mayMoveDown && width > Free + 0.01f && !_hasContent && IsBesideFloat
            && _flow.Floats.NextAfter(_flow.Y + Y) is var next && !float.IsInfinity(next))
        {
            Y = next - _flow.Y; // below the floats there is more room
            Begin();
        }

        for (int i = start; i < end; i++)
        {
            var piece = pieces[i];
            if (!_hasContent && piece.IsCollapsible)
                continue;
            // Shaped anew before the test below, which needs the width the text has at the start
            // of a line.
            if (!_hasContent && piece.Text is { IsTrimmed: true } trimmed)
                piece = Part(piece, trimmed.Source, piece.Start);
            if (piece.Kind == PieceKind.Word && piece.Width > Free + 0.01f && MayBeCut(piece.Inline.Style.Text))
                piece = CutToFit(piece);
            _line.Add(piece);
            _x += piece.Width;
            _hasContent |= piece.Kind is PieceKind.Word or PieceKind.Box;
        }
    }

    /// <summary>Behind a word that leaves the line, a positioned box has its static position in the next.</summary>
    public void AddPositioned(Piece piece)
    {
        // A space at the end needs no room, so its width is given back before asking whether the
        // word before it sticks out.
        float space = _line is [.., { IsSpace: true } last] ? last.Width : 0;
        if (Free + space < -0.01f && _hasContent)
            End(isForced: false);
        _line.Add(piece);
    }

    public void AddFloat(Piece piece, Room room)
    {
        var box = piece.Box!;
        box.SetEdges(_width);
        // In an empty line even a float that is too wide is placed at once, since waiting for the
        // next line would gain nothing.
        if (_hasContent && _layout.Sizes.FitContentWidth(box, room) + box.Margin.Across > Free)
        {
            _waiting.Add((piece, room));
            return;
        }

        PlaceFloat(piece, room);
        (_left, _right) = EdgesHere();
    }

    public void End(bool isForced, Clear clear = Clear.None, bool isLast = false)
    {
        // Spaces at the end hang over the edge and do not count.
        for (int i = _line.Count - 1; i >= 0 && (_line[i].Width == 0 && _line[i].Kind != PieceKind.Box || _line[i].Kind is PieceKind.Space or PieceKind.Start or PieceKind.End); i--)
        {
            // Edges of elements are passed over but stay, so that a space just inside a closing
            // element is found and removed too.
            if (!_line[i].IsCollapsible)
                continue;
            _x -= _line[i].Width;
            _line.RemoveAt(i);
        }

        if (_hasContent || isForced || _line.Exists(piece => piece.Kind is PieceKind.Start or PieceKind.End && piece.Width != 0))
        {
            var line = new LinePlacer(_layout.LineHeights, _paragraph, _line, _open).Place(Y, _left + _indent, _right, isForced || isLast);
            _paragraph.Lines.Add(line);
            Y += line.Height;
        }
        else
        {
            // No line is made and Y stays, but positioned boxes still need a place and the list of
            // open elements must keep up with the pieces.
            foreach (var piece in _line)
            {
                if (piece.Kind == PieceKind.Positioned)
                    PlaceInEmptyLine(piece.Box!);
                LinePlacer.Follow(piece, _open);
            }
        }

        _line.Clear();
        if (clear != Clear.None)
            Y = Math.Max(Y, _flow.Floats.Bottom(clear) - _flow.Y);
        // Placed once Y has passed the finished line and any clearance, and before Begin, which
        // reads the edges that these floats may narrow.
        foreach (var (piece, room) in _waiting)
            PlaceFloat(piece, room);
        _waiting.Clear();
        _indent = 0;
        Begin();
    }

    void PlaceInEmptyLine(Box box)
    {
        float indent = box.Style.WasInlineLevel ? LinePlacer.Indent(_paragraph.Style.Text.Align, _right - _left) : 0;
        _paragraph.Place(box, _left + indent + box.Margin.Left, Y + box.Margin.Top);
    }

    /// <summary>Soft hyphens are seen only where a line ends.</summary>
    void ShowHyphen()
    {
        if (_line is [.., { Text.Source: [.. var word, '\u00ad'] } last])
            _line[^1] = Part(last, word + "-", last.Start);
    }

    void Begin()
    {
        (_left, _right) = EdgesHere();
        _x = 0;
        _hasContent = false;
    }

    (float Left, float Right) EdgesHere()
    {
        // The real height of the line isn't known before it is filled, so the paragraph's own line
        // height decides which floats count as beside it.
        float height = _flow.Floats.IsEmpty ? 0 : _layout.LineHeights.Of(_paragraph.Style);
        return _flow.EdgesAt(Y, height, _width);
    }

    void PlaceFloat(Piece piece, Room room) => _layout.ArrangeFloat(_paragraph, piece.Box!, room, _flow, Y);

    static bool MayBeCut(in TextStyle style) => style.Wraps && (style.OverflowWrap != OverflowWrap.Normal || style.WordBreak == WordBreak.BreakWord);

    /// <summary>Long words go on in the next line where the page allows it.</summary>
    Piece CutToFit(Piece piece)
    {
        while (piece.Width > Free + 0.01f)
        {
            var ends = piece.Text!.Ends;
            int count = 0;
            while (count < ends.Length && ends[count] <= Free + 0.01f)
                count++;
            // Not even one letter fits behind the content, so the word is tried again in a fresh
            // line.
            if (count == 0 && _hasContent)
            {
                End(isForced: false);
                continue;
            }

            // At least one letter is taken, however narrow the line, or the loop would not end.
            // With 100 free and 25 letters 10 wide each, the parts have 10, 10 and 5 letters.
            count = Math.Max(1, count);
            if (count >= ends.Length)
                break;
            string word = piece.Text.Source;
            // Keeps both halves of a surrogate pair in the same part.
            if (char.IsLowSurrogate(word[count]))
                count++;
            if (count >= word.Length)
                break;
            var first = Part(piece, word[..count], piece.Start);
            _line.Add(first);
            _x += first.Width;
            _hasContent = true;
            piece = Part(piece, word[count..], piece.Start + count);
            End(isForced: false);
        }

        return piece;
    }

    /// <summary>
    /// Makes a new piece instead of changing the given one, since the paragraph keeps its pieces
    /// for the next filling, where lines may end elsewhere.
    /// </summary>
    static Piece Part(Piece whole, string text, int start)
    {
        var shaped = whole.Inline.Font.Shape(text, whole.Inline.Style.Text.LetterSpacing);
        return new Piece(PieceKind.Word, whole.Inline) { Text = shaped, Width = shaped.Width, Start = start };
    }
}
