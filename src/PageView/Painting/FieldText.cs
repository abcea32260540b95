namespace Orvo.Pages;

/// <summary>Finds characters in the text of a field, and places for the caret.</summary>
static class FieldText
{
    /// <summary>Finds the caret before a character, as a thin area in the window.</summary>
    public static SKRect CaretAt(Paragraph text, int index)
    {
        var line = text.Lines.LastOrDefault(line => line.Start <= index) ?? text.Lines.FirstOrDefault();
        if (line == null)
            return SKRect.Create(text.Area.Left, text.Area.Top, 1, text.Height > 0 ? text.Height : text.Style.Text.Size * 1.2f);
        return SKRect.Create(text.Area.Left + XAt(line, index), text.Area.Top + line.Top, 1, line.Height);
    }

    /// <summary>Finds the areas that a selection covers, line by line.</summary>
    public static IEnumerable<SKRect> AreasOf(Paragraph text, int first, int last)
    {
        if (first == last)
            yield break;
        for (int i = 0; i < text.Lines.Count; i++)
        {
            var line = text.Lines[i];
            int start = line.Start, end = i + 1 < text.Lines.Count ? text.Lines[i + 1].Start : int.MaxValue;
            if (last > start && first < end)
                yield return new SKRect(text.Area.Left + XAt(line, Math.Max(first, start)), text.Area.Top + line.Top,
                    text.Area.Left + XAt(line, Math.Min(last, end)), text.Area.Top + line.Top + line.Height);
        }
    }

    /// <summary>Finds the character whose left edge is nearest to a point of the window.</summary>
    public static int IndexAt(Paragraph text, SKPoint point)
    {
        if (text.Lines.Count == 0)
            return 0;
        var line = text.Lines.LastOrDefault(line => text.Area.Top + line.Top <= point.Y) ?? text.Lines[0];
        float x = point.X - text.Area.Left;
        int index = line.Start;
        foreach (var piece in line.Fragments.SelectMany(fragment => fragment.Pieces))
        {
            float left = piece.X;
            foreach (float end in piece.Text!.Ends)
            {
                if (x < (left + piece.X + end) / 2)
                    return index;
                left = piece.X + end;
                index++;
            }
        }

        return index;
    }

    static float XAt(Line line, int index)
    {
        float x = 0;
        foreach (var piece in line.Fragments.SelectMany(fragment => fragment.Pieces))
        {
            x = piece.X;
            int inside = index - piece.Start;
            if (inside <= 0)
                return x;
            var ends = piece.Text!.Ends;
            x += ends[Math.Min(inside, ends.Length) - 1];
            if (inside <= ends.Length)
                return x;
        }

        return x;
    }
}
