/*
 * Shortens a box that is already laid out, in place: Cut counts lines through its paragraphs in
 * document order, drops the surplus ones and ends the last one kept with dots fitted into the
 * paragraph's width.
 */
namespace Orvo.Pages;

/// <summary>Cuts off lines (CSS Overflow, <c>line-clamp</c>).</summary>
static class LineClamp
{
    /// <summary>Shows only the first lines of a box, and "…" at the end of the last.</summary>
    /// <returns>The height that is left, null if there are not so many lines.</returns>
    public static float? Cut(Box box, int count)
    {
        float? bottom = null;
        foreach (var paragraph in Paragraphs(box))
        {
            if (paragraph.Lines.Count > count || count == 0 && paragraph.Lines.Count > 0)
            {
                if (count > 0)
                {
                    var last = paragraph.Lines[count - 1];
                    AddDots(last, paragraph.Width);
                    bottom = TopIn(paragraph, box) + last.Top + last.Height;
                }

                paragraph.Lines.RemoveRange(count, paragraph.Lines.Count - count);
                // With no lines left to grant, later paragraphs lose theirs too: of 3 lines,
                // paragraphs with 2 and 4 keep 2 and 1.
                count = 0;
            }
            else
            {
                count -= paragraph.Lines.Count;
                if (count == 0)
                    bottom = TopIn(paragraph, box) + paragraph.Height;
            }
        }

        return count > 0 ? null : bottom - box.Frame.Top;
    }

    static IEnumerable<Paragraph> Paragraphs(Box box) =>
        box.Children.SelectMany(child => child is Paragraph paragraph ? [paragraph] : child.Style.IsAbsolutelyPositioned ? [] : Paragraphs(child));

    /// <summary>
    /// Adds up offsets from parent to parent, so the outer box must be an ancestor.
    /// </summary>
    static float TopIn(Box box, Box outer)
    {
        float top = 0;
        for (var at = box; at != outer; at = at.Parent!)
            top += at.Y;
        return top;
    }

    static void AddDots(Line line, float width)
    {
        if (line.Fragments.Count == 0)
            return;
        var last = line.Fragments[^1];
        var dots = last.Inline.Font.Shape("…");
        var pieces = last.Pieces.Where(piece => piece.X + dots.Width <= width).ToList();
        if (pieces.Count == 0)
            return;
        var word = pieces[^1];
        int count = 0;
        // With a width of 100, dots 10 wide and a word at 60 whose letters end at 12, 25 and 38,
        // two letters stay: 60 + 25 + 10 fits, 60 + 38 + 10 does not.
        while (count < word.Text!.Ends.Length && word.X + word.Text.Ends[count] + dots.Width <= width)
            count++;
        var text = last.Inline.Font.Shape(word.Text.Source[..count].TrimEnd() + "…", last.Inline.Style.Text.LetterSpacing);
        pieces[^1] = new Piece(PieceKind.Word, last.Inline) { Text = text, Width = text.Width, X = word.X };
        float end = word.X + text.Width;
        line.Fragments[^1] = last with { Pieces = pieces, Width = end - last.X };
    }
}
