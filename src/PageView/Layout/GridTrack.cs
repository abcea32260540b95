namespace Orvo.Pages;

using System.Globalization;

/// <summary>The size of a row or column of a grid: its minimum and maximum track sizing functions.</summary>
/// <param name="Share">The flex factor (<c>fr</c>), which stands in place of a maximum.</param>
/// <param name="Most">The limit in <c>fit-content(LIMIT)</c>.</param>
readonly record struct GridTrack(Length Min, Length Max, float Share = 0, Length? Most = null)
{
    public static readonly GridTrack Auto = new(Length.Auto, Length.Auto);

    public bool IsFlexible => Share > 0;

    public static GridTrack Read(string word, in Units units)
    {
        if (word.EndsWith("fr", StringComparison.Ordinal) && CssNumbers.Parse(word[..^2]) is { } share)
            return new GridTrack(Length.Auto, Length.Auto, Math.Max(0, share));
        if (CssText.IsFunction(word, out string name, out string inside) && name == "minmax")
        {
            var ends = CssText.Split(inside, ',');
            if (ends.Count != 2)
                return Auto;
            var max = Read(ends[1], units);
            return new GridTrack(Read(ends[0], units).Min, max.Max, max.Share);
        }

        if (name == "fit-content")
            return new GridTrack(Length.Auto, Length.MaxContent, 0, LengthParser.Parse(inside, units));
        var size = word switch
        {
            "auto" => Length.Auto,
            "min-content" => Length.MinContent,
            "max-content" => Length.MaxContent,
            _ => LengthParser.Parse(word, units) ?? Length.Auto,
        };
        return new GridTrack(size, size);
    }

    /// <summary>Shares of a size that is not known count as <c>auto</c>.</summary>
    public GridTrack In(float? room) => room != null ? this
        : this with { Min = Resolvable(Min), Max = Resolvable(Max), Most = Most is { IsRelative: true } ? null : Most };

    static Length Resolvable(Length size) => size.IsRelative ? Length.Auto : size;
}
