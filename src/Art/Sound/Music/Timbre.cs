namespace Orvo.Art;

/// <summary>The sound of an instrument: waves slightly out of tune with each other, through a filter that opens with each note.</summary>
sealed record Timbre
{
    public static readonly Timbre
        Pad = new()
        {
            Wave = Wave.Triangle,
            Voices = 4,
            Detune = 8,
            Attack = 0.7f,
            Release = 1.4f,
            Brightness = 1700,
            Volume = 0.18f,
            Room = 0.5f,
        },
        Strings = new()
        {
            Wave = Wave.Saw,
            Voices = 4,
            Detune = 10,
            Attack = 0.30f,
            Release = 0.7f,
            Brightness = 1500,
            Opening = 0.5f,
            Volume = 0.18f,
            Room = 0.45f,
        },
        Bows = new()
        {
            Wave = Wave.Saw,
            Voices = 3,
            Detune = 9,
            Attack = 0.014f,
            Decay = 0.22f,
            Sustain = 0.1f,
            Release = 0.12f,
            Brightness = 1300,
            Opening = 1,
            Volume = 0.42f,
            Room = 0.4f,
        },
        Brass = new()
        {
            Wave = Wave.Square,
            Voices = 2,
            Detune = 6,
            Attack = 0.10f,
            Release = 0.35f,
            Brightness = 560,
            Opening = 1.3f,
            Volume = 0.08f,
            Room = 0.4f,
        },
        Bass = new()
        {
            Wave = Wave.Saw,
            Attack = 0.012f,
            Decay = 0.9f,
            Sustain = 0.45f,
            Release = 0.09f,
            Brightness = 230,
            Opening = 1.2f,
            Octave = 0.9f,
            Width = 0,
            Volume = 0.32f,
            Room = 0.04f,
        },
        Harp = new()
        {
            Wave = Wave.Triangle,
            Voices = 2,
            Detune = 3,
            Attack = 0.004f,
            Decay = 0.5f,
            Sustain = 0,
            Release = 0.3f,
            Brightness = 2600,
            Volume = 0.32f,
            Room = 0.45f,
            Width = 0.4f,
        },
        Horn = new()
        {
            Wave = Wave.Saw,
            Voices = 2,
            Detune = 5,
            Attack = 0.07f,
            Release = 0.25f,
            Brightness = 700,
            Opening = 1.2f,
            Vibrato = 9,
            Width = 0.25f,
            Volume = 0.48f,
            Room = 0.4f,
        },
        Violin = new()
        {
            Wave = Wave.Saw,
            Voices = 2,
            Detune = 4,
            Attack = 0.11f,
            Release = 0.25f,
            Brightness = 1700,
            Opening = 0.5f,
            Vibrato = 16,
            Width = 0.25f,
            Volume = 0.42f,
            Room = 0.45f,
        },
        Flute = new()
        {
            Wave = Wave.Triangle,
            Attack = 0.08f,
            Release = 0.2f,
            Brightness = 2400,
            Vibrato = 13,
            Breath = 0.05f,
            Width = 0,
            Volume = 0.46f,
            Room = 0.5f,
        };

    public Wave Wave { get; private init; }
    public int Voices { get; private init; } = 1;
    /// <summary>The cents between the lowest and the highest voice.</summary>
    public float Detune { get; private init; }

    // The ADSR envelope: seconds, and the level that stays while the note is held.
    public float Attack { get; private init; }
    public float Decay { get; private init; } = 1;
    public float Sustain { get; private init; } = 1;
    public float Release { get; private init; }

    /// <summary>The frequency at which the filter rests, in Hz.</summary>
    public float Brightness { get; private init; }

    /// <summary>The octaves by which a full note opens the filter.</summary>
    public float Opening { get; private init; }
    /// <summary>The vibrato in cents, which comes a moment after the note.</summary>
    public float Vibrato { get; private init; }
    /// <summary>The share of noise.</summary>
    public float Breath { get; private init; }
    /// <summary>The share of a plain wave at the same pitch, which keeps low notes round.</summary>
    public float Octave { get; private init; }

    public float Volume { get; private init; }
    /// <summary>The part of the sound that the hall gives back.</summary>
    public float Room { get; private init; }
    /// <summary>The distance between its voices, from left to right.</summary>
    public float Width { get; private init; } = 0.8f;
}
