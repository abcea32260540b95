/*
 * Turns the inline items of a paragraph into a flat list of pieces, with texts measured in their
 * fonts and marks where a line may end. Cut makes one cutter and feeds it the items in order; Add
 * sends texts to AddText, which splits them among AddWord, AddSpace and AddBreak. The fields carry
 * the end of one item into the next, so that spaces collapse, letters kern and breaks are found
 * across the borders of elements. A cutter therefore serves a single paragraph.
 */
namespace Orvo.Pages;

using System.Globalization;
using Orvo.Engine;

/// <summary>Cuts a paragraph into words, spaces and boxes, and finds out where its lines may end.</summary>
sealed class TextCutter(PageFonts fonts)
{
    /// <summary>Longer words are measured in parts, as they may have to be cut again and again.</summary>
    const int LongestWord = 200;

    readonly List<Piece> _pieces = [];
    /// <summary>
    /// Collapsible spaces and breaks set _isAfterSpace, which makes the next collapsible space
    /// vanish. _mayBreak is a permission for the next word or box, left by what came before it.
    /// </summary>
    bool _isAfterSpace, _mayBreak;

    /// <summary>How far the text has come since the last break, for tabs.</summary>
    float _x;

    /// <summary>
    /// A '\0' in _last means that no letter or box comes directly before: at the start, after a
    /// space or after a break. Then only _mayBreak can allow a line to end.
    /// </summary>
    char _last, _lastButOne;

    /// <summary>The last letter or box, whatever spaces have followed.</summary>
    char _end;

    /// <summary>The font of the last word and the last space, as long as nothing else has followed.</summary>
    FontFace? _font;

    /// <summary>
    /// Kept until a word, box or break follows, so that AddWord can still add the kerning with its
    /// first letter to the width of the space.
    /// </summary>
    Piece? _space;

    public static List<Piece> Cut(Paragraph paragraph, PageFonts fonts)
    {
        var cutter = new TextCutter(fonts);
        foreach (var item in paragraph.Items)
            cutter.Add(item);
        return cutter._pieces;
    }

    void Add(InlineItem item)
    {
        var inline = item.Inline;
        inline.Font ??= fonts.For(inline.Style.Text);
        switch (item)
        {
            case TextItem text:
                AddText(inline, Transform(text.Text, inline.Style.Text.Transform));
                break;
            case EdgeItem edge:
                _pieces.Add(new Piece(edge.IsStart ? PieceKind.Start : PieceKind.End, inline));
                break;
            case BreakItem:
                AddBreak(inline, 0);
                break;
            // Positioned and floating boxes must be matched before the general case below. They
            // leave the state alone, so the text on both sides of them still joins as if they were
            // not there.
            case BoxItem { Box: { Style.IsAbsolutelyPositioned: true } box }:
                _pieces.Add(new Piece(PieceKind.Positioned, inline) { Box = box });
                break;
            case BoxItem { Box: { Style.Float: not FloatSide.None } box }:
                _pieces.Add(new Piece(PieceKind.Float, inline) { Box = box });
                break;
            case BoxItem { Box: var box }:
                AddBreakable(new Piece(PieceKind.Box, inline) { Box = box }, _mayBreak || _last != '\0' && inline.Style.Text.Wraps);
                _isAfterSpace = false;
                _mayBreak = inline.Style.Text.Wraps;
                _last = _end = LineBreaks.Box;
                _font = null;
                _space = null;
                break;
        }
    }

    void AddText(Inline inline, string text)
    {
        ref readonly var style = ref inline.Style.Text;
        for (int start = 0, end; start < text.Length; start = end)
        {
            end = start + 1;
            if (text[start] == '\n' && style.KeepsBreaks)
            {
                AddBreak(inline, start);
            }
            else if (IsSpace(text[start]))
            {
                while (end < text.Length && IsSpace(text[end]) && !(text[end] == '\n' && style.KeepsBreaks))
                    end++;
                AddSpace(inline, text[start..end], start);
            }
            else
            {
                // A word runs to the next space, the next place where a line may end, or
                // LongestWord. The length never cuts before a low surrogate, which would tear a
                // character apart. In balanced text a space within a phrase stays part of the
                // word.
                while (end < text.Length && (!IsSpace(text[end]) || style.IsBalanced && IsWithinPhrase(text, end))
                    && !EndsBetween(style, text[end - 1], text[end], end > 1 ? text[end - 2] : '\0')
                    && (end - start < LongestWord || char.IsLowSurrogate(text[end])))
                    end++;
                AddWord(inline, text[start..end], start);
            }
        }
    }

    void AddWord(Inline inline, string word, int start)
    {
        ref readonly var style = ref inline.Style.Text;
        // The parts of a word cut at LongestWord get no break between them: EndsBetween refused
        // that place in AddText and is asked the same again here.
        bool mayBreak = _mayBreak || _last != '\0' && !_isAfterSpace && EndsBetween(style, _last, word[0], _lastButOne);
        var text = inline.Font.Shape(word, style.LetterSpacing, LineBreaks.ShareRoom(_last, word[0]));
        // Kerning belongs to the piece before, which is already in the list, so its width is
        // changed afterwards. Different fonts have no kerning between them.
        if (_space?.Inline.Font == inline.Font)
            _space.Width += inline.Font.KerningBetween(' ', word[0]);
        else if (_font == inline.Font && _pieces[^1] is { Kind: PieceKind.Word } before)
            before.Width += inline.Font.KerningBetween(_last, word[0]);
        _space = null;
        _font = inline.Font;
        AddBreakable(new Piece(PieceKind.Word, inline) { Text = text, Width = text.Width, Start = start }, mayBreak);
        _x += text.Width;
        _isAfterSpace = false;
        _mayBreak = word[^1] == '\u200b';
        // These change only after AddBreakable, which still needs the end of the previous text to
        // tell whether a sentence begins. A word of one letter takes the letter before it from the
        // previous word.
        _lastButOne = word.Length > 1 ? word[^2] : _last;
        _last = _end = word[^1];
    }

    void AddSpace(Inline inline, string space, int start)
    {
        ref readonly var style = ref inline.Style.Text;
        if (!style.KeepsSpaces)
        {
            if (_isAfterSpace)
            {
                // The second space adds no width, but if it wraps where the first did not, the
                // line may now end here. Directly after a break it may not, or an empty line could
                // arise.
                _mayBreak |= style.Wraps && _pieces is [.., { Kind: not PieceKind.Break }];
                return;
            }

            space = " ";
        }

        var text = inline.Font.Shape(space.Replace('\t', ' ').Replace('\n', ' ').Replace('\r', ' '), style.LetterSpacing);
        float width = text.Width + style.WordSpacing * space.Length;
        if (space.Contains('\t'))
            width = WidthWithTabs(inline, space);
        if (_font == inline.Font)
            width += inline.Font.KerningBetween(_last, ' ');
        _x += width;
        _space = new Piece(PieceKind.Space, inline)
        {
            Text = text,
            Width = width,
            Start = start,
            IsCollapsible = !style.KeepsSpaces,
        };
        _pieces.Add(_space);
        _font = null;
        _isAfterSpace = !style.KeepsSpaces;
        _mayBreak = style.Wraps;
        _last = '\0';
    }

    /// <summary>A tab leads to the next of the places that are eight spaces apart.</summary>
    float WidthWithTabs(Inline inline, string space)
    {
        // With spaces 5 wide the stops are 40 apart: a tab at 52 leads to 80 and is 28 wide. The
        // 0.001 makes a position of 39.99 count as 40, so that rounding does not leave a tab with
        // almost no width.
        float one = inline.Font.Measure(" "), x = _x;
        foreach (char letter in space)
            x = letter == '\t' ? (MathF.Floor(x / (one * 8) + 0.001f) + 1) * one * 8 : x + one;
        return x - _x;
    }

    void AddBreak(Inline inline, int start)
    {
        _x = 0;
        _font = null;
        _space = null;
        _pieces.Add(new Piece(PieceKind.Break, inline) { Start = start });
        // Collapsible spaces at the start of the new line are dropped, and its first word gets no
        // further break before it.
        _isAfterSpace = true;
        _mayBreak = false;
        _last = '\0';
    }

    /// <summary>A line ends before the elements that begin with the word, not between.</summary>
    void AddBreakable(Piece piece, bool mayBreak)
    {
        // For a word after two Start pieces the mark goes to the first of them, so that the
        // elements move to the next line together with their word.
        int first = _pieces.Count;
        _pieces.Add(piece);
        while (first > 0 && _pieces[first - 1].Kind == PieceKind.Start)
            first--;
        _pieces[first].MayBreakBefore = mayBreak;
        _pieces[first].BeginsSentence = mayBreak && Phrases.EndSentence(_lastButOne, _end, piece.Text?.Source[0] ?? LineBreaks.Box);
    }

    /// <summary>
    /// The arms are tried in order. A phrase that begins here is not enough for AutoPhrase: it
    /// falls through to the strict rule and to IsAllowed.
    /// </summary>
    static bool EndsBetween(in TextStyle style, char before, char after, char earlier) => style.Wraps && !char.IsLowSurrogate(after) && style.WordBreak switch
    {
        WordBreak.BreakAll => true,
        WordBreak.KeepAll => !LineBreaks.IsIdeographic(before) && !LineBreaks.IsIdeographic(after) && LineBreaks.IsAllowed(before, after, earlier),
        WordBreak.AutoPhrase when !Phrases.Begin(earlier, before, after) => false,
        _ when style.LineBreak == LineBreak.Strict && LineBreaks.IsSmallKana(after) => false,
        _ => LineBreaks.IsAllowed(before, after, earlier),
    };

    static bool IsWithinPhrase(string text, int space) =>
        text[space] == ' ' && space + 1 < text.Length && !Phrases.Begin(text[space - 1], ' ', text[space + 1]);

    static bool IsSpace(char letter) => letter is ' ' or '\t' or '\r' or '\n' or '\f';

    static string Transform(string text, TextTransform transform) => transform switch
    {
        TextTransform.Uppercase => text.Replace("ß", "SS").ToUpperInvariant(),
        TextTransform.Lowercase => text.ToLowerInvariant(),
        TextTransform.Capitalize => string.Create(text.Length, text, (letters, source) =>
        {
            // An apostrophe does not begin a new word, so "don't o-k" becomes "Don't O-K".
            for (int i = 0; i < letters.Length; i++)
                letters[i] = i == 0 || !char.IsLetterOrDigit(source[i - 1]) && source[i - 1] is not '\'' and not '’'
                    ? char.ToUpper(source[i], CultureInfo.InvariantCulture)
                    : source[i];
        }),
        _ => text,
    };
}
