namespace Orvo.Art;

/// <summary>
/// Writes a piece from its design. A few bars would tire the ear after a minute, so they come several times: plain, with a
/// second voice, once quietly, and full again.
/// </summary>
sealed partial class Composer
{
    readonly MusicDesign _design;
    readonly RandomStream _random;
    readonly List<Note> _notes = [];
    readonly List<Stroke> _strokes = [];
    readonly int[][] _voicings;

    Composer(MusicDesign design, string label)
    {
        _design = design;
        _random = new RandomStream(label, "music");
        _voicings = Voice(design.Chords);
    }

    enum Mood
    {
        Plain,
        Rich,
        Quiet,
        Full,
    }

    /// <param name="shortest">The seconds that the piece lasts at least.</param>
    public static Score Write(string label, MusicDesign design, float shortest = 44)
    {
        var composer = new Composer(design, label);
        int rounds = Math.Max(2, (int)MathF.Ceiling(shortest / (design.BarSeconds * design.Chords.Length)));
        for (int round = 0; round < rounds; round++)
            composer.WriteRound(round * design.Chords.Length, MoodOf(round, rounds), round == rounds - 1);
        return new Score(design, rounds * design.Chords.Length, [.. composer._notes.Select(Breathe)], composer._strokes);
    }

    /// <summary>Finds the mood of a round. A piece begins plainly and ends full; in between it is quiet every other time.</summary>
    static Mood MoodOf(int round, int rounds)
    {
        if (round == 0)
            return Mood.Plain;
        if (round == rounds - 1)
            return rounds == 2 ? Mood.Rich : Mood.Full;
        return (rounds - round) % 2 == 0 ? Mood.Quiet : Mood.Rich;
    }

    /// <summary>Lets players grow louder towards the third bar of four, and give way again.</summary>
    static Note Breathe(Note note)
    {
        float share = note.Beat / (4 * MusicDesign.BeatsPerBar) % 1;
        return note with { Strength = note.Strength * (0.84f + 0.16f * MathF.Sin(MathF.PI * MathF.Pow(share, 1.3f))) };
    }

    void WriteRound(int firstBar, Mood mood, bool isLast)
    {
        for (int bar = 0; bar < _design.Chords.Length; bar++)
        {
            foreach (string part in _design.Parts)
                WritePart(part, bar, (firstBar + bar) * MusicDesign.BeatsPerBar, mood, isLast && bar == _design.Chords.Length - 1);
            if (mood is Mood.Quiet or Mood.Rich && !_design.Parts.Any(part => part.StartsWith("arp", StringComparison.Ordinal)))
                Arpeggio(bar, (firstBar + bar) * MusicDesign.BeatsPerBar, 8, mood == Mood.Quiet ? 0.65f : 0.45f);
            if (mood == Mood.Full && (_design.Parts.Contains("march") || _design.Parts.Contains("drive")))
                Pulse(bar, (firstBar + bar) * MusicDesign.BeatsPerBar);
        }
        Melody(firstBar * MusicDesign.BeatsPerBar, mood);
    }

    void WritePart(string part, int bar, int beat, Mood mood, bool isEnd)
    {
        float strength = mood switch { Mood.Quiet => 0.7f, Mood.Full => 1, _ => 0.9f };
        switch (part)
        {
            case "pad": Chord(Timbre.Pad, bar, beat, strength); break;
            case "strings": Chord(Timbre.Strings, bar, beat, strength); break;
            case "brass": Chord(Timbre.Brass, bar, beat, mood == Mood.Quiet ? 0.5f : strength); break;
            case ['b', 'a', 's', 's', .. var times]: Bass(bar, beat, times[0] - '0', strength); break;
            case ['a', 'r', 'p', .. var times]: Arpeggio(bar, beat, times == "16" ? 16 : 8, strength); break;
            default: Percussion(part, bar, beat, mood, isEnd); break;
        }
    }

    void Chord(Timbre timbre, int bar, int beat, float strength)
    {
        // Each chord still sounds while the next one rises, as bows and breath do it.
        for (int i = 0; i < _voicings[bar].Length; i++)
            _notes.Add(new Note(timbre, beat + _random.Between(0, 0.04f), MusicDesign.BeatsPerBar + 0.1f,
                _voicings[bar][i], strength * _random.Between(0.85f, 1), i * 0.4f - 0.6f));
    }

    void Bass(int bar, int beat, int times, float strength)
    {
        int root = Harmony.Above(_design.Chords[bar].Root, 33);
        float length = (float)MusicDesign.BeatsPerBar / times;
        for (int i = 0; i < times; i++)
        {
            // Now and then the fifth below or the octave above: a line instead of a machine.
            int pitch = times == 8 && i == 7 && _random.Chance(0.35f) ? root + 12
                : times == 4 && i == 3 && _random.Chance(0.5f) ? root + (root > 38 ? -5 : 7)
                : root;
            _notes.Add(new Note(Timbre.Bass, beat + i * length, length * (times == 8 ? 0.8f : 0.94f), pitch, strength * (i % 2 == 0 ? 1 : 0.72f)));
        }
    }

    void Arpeggio(int bar, int beat, int times, float strength)
    {
        int[] chord = [.. _voicings[bar].Take(3).Select(pitch => pitch + 12)];
        int[] path = [chord[0], chord[1], chord[2], chord[0] + 12, chord[2], chord[1]];
        float length = (float)MusicDesign.BeatsPerBar / times;
        for (int i = 0; i < times; i++)
        {
            float stress = i % 4 == 0 ? 1 : i % 2 == 0 ? 0.8f : 0.62f;
            _notes.Add(new Note(Timbre.Harp, beat + i * length, length, path[i % path.Length], strength * stress, i % 2 == 0 ? -0.45f : 0.45f));
            // A quiet echo from the other side.
            _notes.Add(new Note(Timbre.Harp, beat + i * length + 0.75f, length, path[i % path.Length], strength * stress * 0.3f, i % 2 == 0 ? 0.7f : -0.7f));
        }
    }

    /// <summary>Adds short strokes of the low strings, which drive the last round on.</summary>
    void Pulse(int bar, int beat)
    {
        for (int i = 0; i < 8; i++)
        {
            float strength = i is 0 or 3 or 6 ? 1 : 0.6f;
            _notes.Add(new Note(Timbre.Bows, beat + i * 0.5f, 0.3f, _voicings[bar][0], strength, -0.35f));
            _notes.Add(new Note(Timbre.Bows, beat + i * 0.5f, 0.3f, _voicings[bar][i is 0 or 3 or 6 ? 2 : 1], strength * 0.8f, 0.35f));
        }
    }

    /// <summary>Lays out chords as players hold them: close together, moving as little as possible from one to the next, with one note doubled above.</summary>
    static int[][] Voice(Harmony[] chords)
    {
        int[][] voicings = new int[chords.Length][];
        for (int i = 0; i < chords.Length; i++)
        {
            int[] before = i == 0 ? [55, 59, 62, 67] : voicings[i - 1];
            voicings[i] = Enumerable.Range(50, 9).Where(chords[i].HasNote).Select(lowest => Stack(chords[i], lowest))
                .MinBy(voicing => voicing.Zip(before, (now, last) => Math.Abs(now - last)).Sum())!;
        }
        return voicings;
    }

    static int[] Stack(Harmony chord, int lowest) => [.. Enumerable.Range(lowest, 13).Where(chord.HasNote).Take(4)];
}
