namespace Orvo.Engine;

using System.Runtime.InteropServices;

/// <summary>Finds the places of a text's characters in a box. It needs no window, and gives the same in every window.</summary>
public sealed class TextLayout(Fonts fonts)
{
    const float Rounding = 0.01f, SizeStep = 0.5f;

    /// <summary>A text that may shrink does so down to this share of its size, rather than wrap or part what belongs together.</summary>
    const float OneLineShare = 0.85f;

    /// <summary>A text that had to shrink gets even smaller, down to this share of its size, rather than cut a word in two.</summary>
    const float WholeWordShare = 0.6f;

    /// <summary>The share of the box below which a last line looks like a mistake.</summary>
    const float LonelyShare = 0.45f;

    /// <summary>The share of a line below which the beginning of a sentence looks lost at its end.</summary>
    const float ShortBeginning = 0.3f;

    /// <summary>Texts with more lines than this are read as a whole: there sentences may begin anywhere.</summary>
    const int FewLines = 3;

    readonly List<TextCharacter> _characters = [];
    readonly List<TextLine> _lines = [];
    readonly TextTags _tags = new(fonts);
    TextFormat _format;
    bool _hasCutWord, _keepsPhrases;

    public Fonts Fonts => fonts;

    /// <summary>The size in which the text was set, when it had to shrink.</summary>
    public float Size { get; private set; }

    public int Lines => _lines.Count;

    /// <summary>Whether the box had room for the text, without cutting a word in two.</summary>
    public bool IsWhole { get; private set; }

    /// <summary>The width of the longest line and the height of all lines.</summary>
    public Vector2 Extent { get; private set; }

    internal ReadOnlySpan<TextCharacter> Characters => CollectionsMarshal.AsSpan(_characters);

    public void Set(ReadOnlySpan<char> text, in TextFormat format)
    {
        _format = format;
        _tags.Read(text, format.Size, format.IsBold, format.IsPlain, _characters);
        Size = format.Size;
        Break();
        if (format.SmallestSize > 0 && !TryOneLine() && !Fits())
            Shrink();
        if (PartsPhrase() && Fits())
            TryWholePhrases();
        IsWhole = Fits();
        if (format.Overflow != TextOverflow.show)
            Cut();
        Place();
    }

    /// <summary>Finds where a caret stands before the character at an index of the text: the line's middle, from the box's upper left corner, y down.</summary>
    public Vector2 CaretAt(int index)
    {
        float top = (_format.Height - Extent.Y) * _format.Align.Y;
        for (int number = 0; number < _lines.Count; number++)
        {
            var line = _lines[number];
            bool isLast = number == _lines.Count - 1;
            if (isLast || index < _characters[line.End].Index || index == _characters[line.End].Index && _characters[line.End].Character == '\n')
            {
                float x = Start(line);
                for (int i = line.Start; i < line.End && _characters[i].Index < index; i++)
                    x += _characters[i].Advance * Size;
                return new Vector2(x, top + line.Height / 2);
            }

            top += line.Height;
        }

        return default;
    }

    /// <summary>Finds the index in the text that lies nearest to a point of the box, y down: where a tap puts the caret.</summary>
    public int IndexAt(Vector2 point)
    {
        if (_characters.Count == 0)
            return 0;
        float bottom = (_format.Height - Extent.Y) * _format.Align.Y;
        int number = 0;
        while (number < _lines.Count - 1 && point.Y > bottom + _lines[number].Height)
            bottom += _lines[number++].Height;

        var line = _lines[number];
        float x = Start(line);
        for (int i = line.Start; i < line.End; i++)
        {
            float advance = _characters[i].Advance * Size;
            if (point.X < x + advance / 2)
                return _characters[i].Index;
            x += advance;
        }

        return line.End < _characters.Count ? _characters[line.End].Index : _characters[^1].Index + (_characters[^1].Character > char.MaxValue ? 2 : 1);
    }

    float Start(TextLine line) => (_format.Width - line.Width) * _format.Align.X;

    bool Fits() => !_hasCutWord
        && (_format.Width <= 0 || Extent.X <= _format.Width + Rounding)
        && (_format.Height <= 0 || Extent.Y <= _format.Height + Rounding);

    /// <summary>Tries to put the text on one line: a little smaller looks better than two lines.</summary>
    bool TryOneLine()
    {
        if (_lines.Count == 1 || _format.Width <= 0)
            return false;
        float width = 0;
        bool isOneWord = true;
        for (int i = 0; i < _characters.Count; i++)
        {
            if (_characters[i].Character == '\n')
                return false;
            width += _characters[i].Advance;
            isOneWord &= _characters[i].Character != ' ' && (i == 0 || !MayEndBefore(i, isTidy: true));
        }

        float size = _format.Width / width;
        if (size < (isOneWord ? _format.Size * WholeWordShare : Math.Max(_format.SmallestSize, _format.Size * OneLineShare)))
            return false;
        Size = size;
        Break();
        return true;
    }

    /// <summary>Finds the largest size that fits by a binary search, to half a unit.</summary>
    void Shrink()
    {
        float fits = _format.SmallestSize, tooLarge = _format.Size;
        while (tooLarge - fits > SizeStep)
        {
            Size = (fits + tooLarge) / 2;
            Break();
            if (Fits())
                fits = Size;
            else
                tooLarge = Size;
        }

        Size = fits;
        Break();
        while (_hasCutWord && Size - SizeStep >= _format.Size * WholeWordShare)
        {
            Size -= SizeStep;
            Break();
        }
    }

    bool PartsPhrase()
    {
        foreach (var line in _lines)
        {
            if (line.End > line.Start && line.End < _characters.Count && _characters[line.End].Character != '\n' && !MayEndBefore(line.End, isTidy: true))
                return true;
        }

        return false;
    }

    /// <summary>Takes further lines for whole phrases, if the box has room for them, or letters that are a little smaller.</summary>
    void TryWholePhrases()
    {
        float size = Size, smallest = _format.SmallestSize > 0 ? Math.Max(_format.SmallestSize, size * OneLineShare) : size;
        _keepsPhrases = true;
        Break();
        for (; !Fits() && Size - SizeStep >= smallest; Break())
            Size -= SizeStep;
        _keepsPhrases = false;
        if (Fits())
            return;
        Size = size;
        Break();
    }

    void Break()
    {
        _lines.Clear();
        _hasCutWord = false;
        int start = 0;
        for (int i = 0; i < _characters.Count; i++)
        {
            if (_characters[i].Character != '\n')
                continue;
            BreakParagraph(start, i);
            start = i + 1;
        }

        BreakParagraph(start, _characters.Count);
        Measure();
    }

    /// <summary>
    /// Adds the lines of a paragraph. As long as that needs no further line, they are as tidy as possible, and where a word or a few letters
    /// would stand alone on the last, those above leave it more.
    /// </summary>
    void BreakParagraph(int start, int end)
    {
        int first = _lines.Count;
        if (!TryBreak(start, end, _format.Width, _keepsPhrases ? Tidiness.Phrases : Tidiness.None))
        {
            _hasCutWord = true;
            return;
        }

        int count = _lines.Count;
        if (count == first + 1)
            return;
        var tidiness = count - first > FewLines ? Tidiness.Phrases : Tidiness.Sentences;
        while (!TryAgain(_format.Width) && tidiness > Tidiness.None)
            tidiness--;
        for (float width = _format.Width - Size; _lines[^1].Width < _format.Width * LonelyShare && !BeginsSentence(_lines[^1].Start); width -= Size)
        {
            if (TryAgain(width))
                continue;
            TryAgain(width + Size); // the best so far
            return;
        }

        bool TryAgain(float width)
        {
            _lines.RemoveRange(first, _lines.Count - first);
            return TryBreak(start, end, width, tidiness) && _lines.Count == count;
        }
    }

    /// <summary>Adds lines of a width.</summary>
    /// <returns>Whether no word had to be cut.</returns>
    bool TryBreak(int start, int end, float width, Tidiness tidiness)
    {
        bool wraps = _format.Wraps && width > 0, isWhole = true, isTidy = tidiness > Tidiness.None;
        int mayBreak = start, sentence = start;
        float x = 0, xAtBreak = 0, xAtSentence = 0;
        for (int i = start; i < end; i++)
        {
            int character = _characters[i].Character;
            if (wraps && i > start && MayEndBefore(i, isTidy))
            {
                if (isTidy && BeginsSentence(i))
                {
                    sentence = i;
                    xAtSentence = x;
                }

                bool isLost = sentence > start && sentence < i && x - xAtSentence < width * ShortBeginning;
                if (!isLost && (tidiness != Tidiness.Sentences || sentence == i))
                {
                    mayBreak = i;
                    xAtBreak = x;
                }
            }

            float advance = _characters[i].Advance * Size;
            if (wraps && i > start && character != ' ' && x + advance > width + Rounding)
            {
                // All since the last possible end moves down; a word longer than the line is cut.
                isWhole &= mayBreak > start;
                int lineEnd = mayBreak > start ? mayBreak : i;
                x = mayBreak > start ? x - xAtBreak : 0;
                AddLine(start, lineEnd);
                start = mayBreak = lineEnd;
            }

            x += advance;
        }

        AddLine(start, end);
        return isWhole;
    }

    /// <param name="isTidy">Whether phrases stay whole.</param>
    bool MayEndBefore(int index, bool isTidy)
    {
        int earlier = index > 1 ? _characters[index - 2].Character : 0, before = _characters[index - 1].Character, after = _characters[index].Character;
        return LineBreaks.IsAllowed(before, after) && (!isTidy || Phrases.Begin(earlier, before, after));
    }

    bool BeginsSentence(int index)
    {
        int last = index - 1;
        while (last > 0 && _characters[last].Character == ' ')
            last--;
        return Phrases.EndSentence(last > 0 ? _characters[last - 1].Character : 0, _characters[last].Character, _characters[index].Character);
    }

    void AddLine(int start, int end)
    {
        float width = 0, ink = 0, size = 0;
        for (int i = start; i < end; i++)
        {
            width += _characters[i].Advance * Size;
            size = Math.Max(size, _characters[i].Size);
            if (_characters[i].Character != ' ')
                ink = width; // blanks at the end don't push a centred line aside
        }

        if (size == 0) // an empty line is as high as what ends it
            size = end < _characters.Count ? _characters[end].Size : _characters.Count > 0 ? _characters[^1].Size : 1;
        _lines.Add(new TextLine(start, end, ink, size * _format.Line * Size / _format.Size, size * Size));
    }

    void Measure()
    {
        var extent = Vector2.Zero;
        foreach (var line in _lines)
            extent = new Vector2(Math.Max(extent.X, line.Width), extent.Y + line.Height);
        Extent = extent;
    }

    /// <summary>Leaves out lines for which there is no room. The first one always stays.</summary>
    void Cut()
    {
        float height = 0;
        int count = 0;
        while (count < _lines.Count && (count == 0 || _format.Height <= 0 || height + _lines[count].Height <= _format.Height + Rounding))
            height += _lines[count++].Height;

        bool isTooWide = !_format.Wraps && _format.Width > 0 && _lines[count - 1].Width > _format.Width + Rounding;
        if (count == _lines.Count && !isTooWide)
            return;
        var last = _lines[count - 1];
        _lines.RemoveRange(count - 1, _lines.Count - count + 1);
        _characters.RemoveRange(last.End, _characters.Count - last.End);
        if (_format.Overflow == TextOverflow.dots)
            AddDots(last.Start);
        AddLine(last.Start, _characters.Count);
        Measure();
    }

    /// <summary>Puts dots at the end. The Japanese sign for that hangs in the middle of the line; Latin text wants dots on the ground.</summary>
    void AddDots(int lineStart)
    {
        var dot = _characters.Count > lineStart ? _characters[^1] : new TextCharacter { Size = 1, IsBold = _format.IsBold };
        int count = dot.Character < 0x2E80 ? 3 : 1;
        dot.Character = count == 3 ? '.' : '…';
        dot.Advance = fonts.Advance(dot.Character, dot.IsBold) * dot.Size;
        float width = dot.Advance * count * Size;
        for (int i = lineStart; i < _characters.Count; i++)
            width += _characters[i].Advance * Size;
        while (_characters.Count > lineStart && (width > _format.Width && _format.Width > 0 || _characters[^1].Character == ' '))
        {
            width -= _characters[^1].Advance * Size;
            _characters.RemoveAt(_characters.Count - 1);
        }

        for (; count > 0; count--)
            _characters.Add(dot);
    }

    /// <summary>Places the characters. Capital letters stand in the middle of their line, so that a single line looks centred in its box.</summary>
    void Place()
    {
        var characters = CollectionsMarshal.AsSpan(_characters);
        float top = (_format.Height - Extent.Y) * _format.Align.Y;
        foreach (var line in _lines)
        {
            float x = Start(line), y = top + (line.Height + fonts.CapitalHeight * line.LargestSize) / 2;
            foreach (ref var character in characters[line.Start..line.End])
            {
                character.X = x;
                character.Y = y;
                x += character.Advance * Size;
            }

            top += line.Height;
        }
    }

    /// <summary>The care with which lines end.</summary>
    enum Tidiness
    {
        None,

        /// <summary>No line ends within a phrase, or with the short beginning of a sentence.</summary>
        Phrases,

        /// <summary>Lines end only with sentences.</summary>
        Sentences,
    }

    readonly record struct TextLine(int Start, int End, float Width, float Height, float LargestSize);
}
