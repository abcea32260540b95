namespace Orvo.Art;

using System.Globalization;

/// <summary>
/// A piece of music, written as <c>mood=dark,heavy bpm=76 key=Bm bars=4 chords=Bm,Bm,G,F# parts=brass,bass1,tom lead1/2=1,0,6,5</c>:
/// a chord for each bar of four beats, and a melody of half or quarter notes in steps of the key (8 the octave, 0 a rest).
/// </summary>
sealed record MusicDesign(string[] Moods, float Bpm, Harmony Key, Harmony[] Chords, string[] Parts, float LeadBeats, int[] Lead)
{
    public const int BeatsPerBar = 4;

    public float BarSeconds => BeatsPerBar * 60 / Bpm;

    public static MusicDesign Parse(string recipe)
    {
        var values = recipe.Split(' ').Select(part => part.Split('=')).ToDictionary(part => part[0], part => part[1]);
        int bars = int.Parse(values["bars"], CultureInfo.InvariantCulture);
        var chords = values["chords"].Split(',').Select(Harmony.Parse).ToArray();
        var lead = values.Single(value => value.Key.StartsWith("lead", StringComparison.Ordinal));
        if (chords.Length != bars)
            throw new FormatException($"{bars} bars have {chords.Length} chords");
        return new MusicDesign(values["mood"].Split(','), float.Parse(values["bpm"], CultureInfo.InvariantCulture), Harmony.Parse(values["key"]), chords,
            values["parts"].Split(','), lead.Key.EndsWith('2') ? 2 : 1,
                [.. lead.Value.Split(',').Select(step => int.Parse(step, CultureInfo.InvariantCulture))]);
    }

    public bool Feels(params ReadOnlySpan<string> moods)
    {
        foreach (string mood in moods)
        {
            if (Moods.Contains(mood))
                return true;
        }
        return false;
    }
}
