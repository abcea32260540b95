namespace Orvo.Pages;

using System.Globalization;

/// <summary>The explicit tracks of a grid in one direction, and the names of its lines.</summary>
sealed class GridTemplate
{
    const int MostTracks = 1000;

    readonly Dictionary<string, List<int>> _lines = [];

    public List<GridTrack> Tracks { get; } = [];

    /// <summary>How many tracks lie before those of the template.</summary>
    public int First { get; set; }

    /// <summary>Which tracks <c>auto-fit</c> has made; empty ones among them vanish.</summary>
    public GridSpan Fitted { get; private set; }

    /// <summary>Reads a template such as <c>[a] 100px repeat(2, minmax(0, 1fr)) auto</c>.</summary>
    /// <param name="room">What <c>auto-fill</c> and <c>auto-fit</c> fill; null if the content decides.</param>
    /// <param name="least">What they fill at least then.</param>
    public static GridTemplate Read(string text, in Units units, float? room, float gap, float least = 0)
    {
        var template = new GridTemplate();
        template.Add(text, units, room, gap, least);
        return template;
    }

    /// <summary>Makes the edges of an area known as <c>NAME-start</c> and <c>NAME-end</c>.</summary>
    public void AddArea(string name, GridSpan span)
    {
        AddLine($"{name}-start", span.Start);
        AddLine($"{name}-end", span.End);
        while (Tracks.Count < span.End)
            Tracks.Add(GridTrack.Auto);
    }

    /// <summary>The number of a line: <c>3</c>, <c>-1</c>, <c>name</c> or <c>name 2</c>; null for <c>auto</c> and spans.</summary>
    public int? FindLine(string text, bool isStart)
    {
        if (text == "auto")
            return null;
        string? name = null;
        int? number = null;
        foreach (string word in CssText.Words(text))
        {
            if (word is "auto" or "span")
                return null;
            if (int.TryParse(word, NumberStyles.Integer, CultureInfo.InvariantCulture, out int found))
                number = found;
            else
                name = word;
        }

        if (name == null)
            return number is null or 0 ? null : Math.Clamp(number > 0 ? number.Value - 1 : Tracks.Count + 1 + number.Value, -MostTracks, MostTracks);
        var lines = (number == null ? _lines.GetValueOrDefault($"{name}-{(isStart ? "start" : "end")}") : null) ?? _lines.GetValueOrDefault(name) ?? [];
        int index = number is { } wanted and not 0 ? wanted > 0 ? wanted - 1 : lines.Count + wanted : 0;
        return index >= 0 && index < lines.Count ? lines[index] : index < 0 ? -1 : Math.Min(MostTracks, Tracks.Count + 1 + index - lines.Count);
    }

    void Add(string text, in Units units, float? room, float gap, float least)
    {
        var words = CssText.Words(text);
        foreach (string word in words)
        {
            if (word[0] == '[')
            {
                foreach (string name in CssText.Words(word.Trim('[', ']')))
                    AddLine(name, Tracks.Count);
            }
            else if (CssText.IsFunction(word, out string function, out string inside) && function == "repeat")
            {
                int comma = CssText.Find(inside, 0, ',');
                string times = inside[..comma].Trim(), part = inside[Math.Min(inside.Length, comma + 1)..];
                int first = Tracks.Count;
                if (!int.TryParse(times, CultureInfo.InvariantCulture, out int count))
                    count = CountThatFits(part, words, word, units, room, gap, least);
                for (int i = 0; i < Math.Max(1, count) && Tracks.Count < MostTracks; i++)
                    Add(part, units, room, gap, least);
                if (times == "auto-fit")
                    Fitted = new GridSpan(first, Tracks.Count - first);
            }
            else if (word != "none")
            {
                Tracks.Add(GridTrack.Read(word, units));
            }
        }
    }

    static int CountThatFits(string part, List<string> words, string repeat, in Units units, float? room, float gap, float least)
    {
        float size = room ?? least;
        float SizeOf(GridTrack track) => track.Max.IsNumber ? Math.Max(track.Max.In(size), track.Min.In(size, 0)) : track.Min.In(size, 0);
        var others = Read(string.Join(' ', words.Where(word => word != repeat)), units, room, gap).Tracks;
        var repeated = Read(part, units, room, gap).Tracks;
        float each = repeated.Sum(SizeOf) + gap * repeated.Count;
        float count = each > 0 ? (size + gap - others.Sum(SizeOf) - gap * others.Count) / each : 1;
        return (int)(room != null ? count + 0.01f : MathF.Ceiling(count - 0.01f));
    }

    void AddLine(string name, int line)
    {
        if (!_lines.TryGetValue(name, out var lines))
            _lines[name] = lines = [];
        lines.Add(line);
    }
}
