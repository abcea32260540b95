namespace Orvo.Pages;

/// <summary>A row or column of a grid: between <paramref name="Min"/> and <paramref name="Max"/>, or a share of what is left.</summary>
/// <param name="Share">How many parts of the free room it takes (<c>fr</c>).</param>
readonly record struct GridTrack(Length Min, Length Max, float Share)
{
    const int MostTracks = 1000;

    public static readonly GridTrack Auto = new(Length.Auto, Length.Auto, 0);

    /// <summary>Reads a template such as <c>[a] 100px repeat(2, minmax(0, 1fr)) auto</c>.</summary>
    public static List<GridTrack> ReadAll(string text, in Units units, float room, float gap)
    {
        var tracks = new List<GridTrack>();
        foreach (string word in CssText.Words(text))
        {
            if (word[0] == '[' || word is "none" or "subgrid" or "masonry")
                continue;
            if (!CssText.IsFunction(word, out string name, out string inside) || name != "repeat")
            {
                tracks.Add(Read(word, units));
                continue;
            }

            int comma = CssText.Find(inside, 0, ',');
            string times = inside[..comma].Trim();
            var part = ReadAll(inside[Math.Min(inside.Length, comma + 1)..].Trim(), units, room, gap);
            if (!int.TryParse(times, System.Globalization.CultureInfo.InvariantCulture, out int count))
            {
                // As many as fit.
                float size = part.Sum(track => track.Max.IsNumber ? track.Max.In(room) : track.Min.In(room, 0)) + gap * part.Count;
                count = size > 0 && !float.IsInfinity(room) ? (int)((room + gap + 0.01f) / size) : 1;
            }

            for (int i = 0; i < Math.Max(1, count) && tracks.Count < MostTracks; i++)
                tracks.AddRange(part);
        }

        return tracks;
    }

    static GridTrack Read(string word, in Units units)
    {
        if (word.EndsWith("fr", StringComparison.Ordinal)
            && float.TryParse(word.AsSpan(0, word.Length - 2), System.Globalization.CultureInfo.InvariantCulture, out float share))
            return new GridTrack(Length.Auto, Length.Auto, share);
        if (CssText.IsFunction(word, out string name, out string inside) && name == "minmax")
        {
            var ends = CssText.Split(inside, ',');
            if (ends.Count != 2)
                return Auto;
            var max = Read(ends[1], units);
            return new GridTrack(Read(ends[0], units).Min, max.Max, max.Share);
        }

        if (name == "fit-content")
            return new GridTrack(Length.Auto, LengthParser.Parse(inside, units) ?? Length.Auto, 0);
        var size = word switch
        {
            "auto" => Length.Auto,
            "min-content" => Length.MinContent,
            "max-content" => Length.MaxContent,
            _ => LengthParser.Parse(word, units) ?? Length.Auto,
        };
        return new GridTrack(size, size, 0);
    }
}
