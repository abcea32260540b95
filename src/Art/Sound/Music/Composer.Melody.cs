namespace Orvo.Art;

partial class Composer
{
    /// <summary>The pitch around which melodies lie, above the chords.</summary>
    const int MiddleOfMelody = 75;

    /// <summary>Chooses the instrument that carries the melody, and the one that takes it over in the quiet round.</summary>
    (Timbre Main, Timbre Quiet) Singers() =>
        _design.Feels("grand", "triumphant", "heroic", "brave", "urgent", "menacing") ? (Timbre.Horn, Timbre.Flute)
        : _design.Feels("mysterious", "bright", "sorrowful") ? (Timbre.Flute, Timbre.Violin)
        : (Timbre.Violin, Timbre.Flute);

    void Melody(int firstBeat, Mood mood)
    {
        var (main, quiet) = Singers();
        var timbre = mood == Mood.Quiet ? quiet : main;
        int lowest = Harmony.Above(_design.Key.Root, MiddleOfMelody - 18);
        if (_design.Lead.Where(step => step > 0).Average(step => _design.Key.Step(step, lowest)) < MiddleOfMelody - 6)
            lowest += 12;
        int count = (int)(_design.Chords.Length * MusicDesign.BeatsPerBar / _design.LeadBeats);
        for (int i = 0; i < count; i++)
        {
            int step = _design.Lead[i % _design.Lead.Length];
            if (step == 0)
                continue;
            int next = _design.Lead[(i + 1) % _design.Lead.Length];
            float beat = i * _design.LeadBeats;
            var chord = _design.Chords[(int)beat / MusicDesign.BeatsPerBar];
            int pitch = Fit(_design.Key.Step(step, lowest), chord, _design.LeadBeats > 1 || beat % 2 == 0);
            float strength = (mood == Mood.Quiet ? 0.75f : 0.95f) * (beat % MusicDesign.BeatsPerBar == 0 ? 1 : 0.88f);

            // After the first round the melody may walk to its next note instead of jumping there.
            bool walks = mood != Mood.Plain && next != 0 && Math.Abs(next - step) >= 2 && _random.Chance(0.6f);
            float length = _design.LeadBeats * (walks ? 0.75f : 1);
            _notes.Add(new Note(timbre, firstBeat + beat, length * 0.97f, pitch, strength, 0.08f));
            if (walks)
            {
                int passing = Fit(_design.Key.Step(next - Math.Sign(next - step), lowest), chord, isStressed: true);
                _notes.Add(new Note(timbre, firstBeat + beat + length, _design.LeadBeats * 0.24f, passing, strength * 0.8f, 0.08f));
            }
            if (mood is Mood.Rich or Mood.Full)
                _notes.Add(new Note(main == Timbre.Horn ? Timbre.Horn : quiet, firstBeat + beat, length * 0.95f, Below(pitch, chord), strength * 0.55f, -0.3f));
        }
    }

    /// <summary>
    /// Moves steps of the key that grate against the chord to it: the leading note of minor keys, and, where it counts, a tritone
    /// or a semitone above a chord's note.
    /// </summary>
    static int Fit(int pitch, Harmony chord, bool isStressed)
    {
        if (chord.HasNote(pitch))
            return pitch;
        if (chord.HasNote(pitch + 1) && !chord.IsMinor && (pitch + 1 - chord.Root + 120) % 12 == 4)
            return pitch + 1;
        if (isStressed && (pitch - chord.Root + 120) % 12 == 6)
            return pitch + 1;
        return isStressed && chord.HasNote(pitch - 1) ? pitch - 1 : pitch;
    }

    /// <summary>Finds the note of the second voice: the chord's next one that is at least a third lower.</summary>
    static int Below(int pitch, Harmony chord) => Enumerable.Range(3, 12).Select(distance => pitch - distance).First(chord.HasNote);
}
