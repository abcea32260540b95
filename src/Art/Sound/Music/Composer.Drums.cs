namespace Orvo.Art;

partial class Composer
{
    /// <summary>The patterns of the drums: sixteen places in a bar, where a digit is the strength. The second line is played in every fourth bar.</summary>
    static readonly Dictionary<string, (Drum Drum, string Bar, string Fourth)[]> Patterns = new()
    {
        ["soft"] =
        [
            (Drum.Kick, "6.......4.......", "6.......4.....3."),
            (Drum.Shaker, "3.2.4.2.3.2.4.23", "3.2.4.2.3.2.4.23"),
        ],
        ["march"] =
        [
            (Drum.Kick, "8.......6.......", "8.......6...5..."),
            (Drum.Snare, "..2.5.32..2.5.33", "..2.5.325.324345"),
        ],
        ["drive"] =
        [
            (Drum.Kick, "8.....5.7.......", "8.....5.7.....5."),
            (Drum.Snare, "....6.......6..2", "....6.......6.45"),
            (Drum.Hat, "4.2.3.2.4.2.3.22", "4.2.3.2.4.2.3.22"),
        ],
        ["tom"] =
        [
            (Drum.Tom, "7.....3.5.......", "7.....3.5...4.56"),
            (Drum.Shaker, "....2.......2...", "....2.......2..."),
        ],
        ["timpani"] =
        [
            (Drum.Timpani, "7...............", "7.......3.3.4.56"),
        ],
    };

    void Percussion(string part, int bar, int beat, Mood mood, bool isEnd)
    {
        if (!Patterns.TryGetValue(part, out var pattern))
            throw new FormatException($"Music has the part '{part}', which is not known");
        bool isFourth = bar % 4 == 3;
        foreach (var (drum, plain, fourth) in pattern)
        {
            // The quiet round keeps only what whispers.
            if (mood == Mood.Quiet && drum is not (Drum.Shaker or Drum.Hat or Drum.Timpani))
                continue;
            string line = isFourth ? fourth : plain;
            for (int place = 0; place < line.Length; place++)
            {
                if (line[place] != '.')
                    _strokes.Add(
                        new Stroke(drum, beat + place / 4f, (line[place] - '0') / 9f * _random.Between(0.88f, 1), Harmony.Above(_design.Chords[bar].Root, 38)));
            }
        }
        // A cymbal swells into the next round, and is loudest on its first beat.
        if (bar == _design.Chords.Length - 1 && (mood is Mood.Quiet || isEnd))
            _strokes.Add(new Stroke(Drum.Cymbal, beat + MusicDesign.BeatsPerBar - Drums.CymbalRise * _design.Bpm / 60, 0.45f));
    }
}
