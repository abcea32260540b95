namespace Orvo.Art;

/// <summary>A root with its scale, or with its chord. Pitches are counted in semitones, 60 is the middle C.</summary>
readonly record struct Harmony(int Root, bool IsMinor)
{
    static readonly int[] Major = [0, 2, 4, 5, 7, 9, 11], Minor = [0, 2, 3, 5, 7, 8, 10];

    /// <param name="name">The name, such as <c>D</c>, <c>F#m</c> or <c>Bb</c>.</param>
    public static Harmony Parse(string name)
    {
        int root = "C D EF G A B".IndexOf(name[0]); // the blanks are the black keys
        root += name.Contains('#') ? 1 : name.Contains('b') ? -1 : 0;
        return new Harmony((root + 12) % 12, name.EndsWith('m'));
    }

    /// <summary>The chord's notes above the root.</summary>
    public int[] Chord => IsMinor ? [0, 3, 7] : [0, 4, 7];

    public bool HasNote(int pitch) => Chord.Contains(((pitch - Root) % 12 + 12) % 12);

    /// <summary>Finds a step of the scale, 1 the root and 8 its octave, above the lowest root from <paramref name="lowest"/> on.</summary>
    public int Step(int step, int lowest)
    {
        int[] scale = IsMinor ? Minor : Major;
        return Above(Root, lowest) + scale[(step - 1 + 70) % 7] + 12 * ((step - 1 + 70) / 7 - 10);
    }

    /// <summary>Finds the first such note from a pitch on.</summary>
    public static int Above(int note, int lowest) => lowest + ((note - lowest) % 12 + 12) % 12;
}
