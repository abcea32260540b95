/*
 * Mixes the notes and strokes of a score into a stereo loop. Each is synthesised and added to a
 * dry buffer and, scaled by its room, to a hall buffer; positions past the end wrap to the start.
 * Only when everything is placed can the echo be added, the level be set and the loop be turned to
 * a quiet starting frame. One random stream serves phases, vibrato, breath and drum noise in turn,
 * so a change in the order of playing alters what follows.
 */
namespace Orvo.Art;

/// <summary>
/// Plays a score in stereo, left and right in turn. Whatever still sounds at the end goes on at the beginning,
/// so the piece can be repeated without a seam.
/// </summary>
sealed class Orchestra
{
    public const int Rate = 32000;

    /// <summary>The average level, the same for all pieces, so that they follow each other well.</summary>
    const float Loudness = 0.11f;

    const float Peak = 0.8f;

    readonly Score _score;
    readonly RandomStream _random;
    readonly float[] _dry, _hall;

    Orchestra(Score score, string label)
    {
        _score = score;
        _random = new RandomStream(label, "players");
        // The cast comes before the doubling, so the length stays even and frames stay whole: 4
        // bars of 2 s give 256000 frames, 512000 floats.
        _dry = new float[(int)(score.Bars * score.Design.BarSeconds * Rate) * 2];
        _hall = new float[_dry.Length];
    }

    public static float[] Play(Score score, string label)
    {
        var orchestra = new Orchestra(score, label);
        foreach (var note in score.Notes)
            orchestra.Play(note);
        foreach (var stroke in score.Strokes)
            orchestra.Play(stroke);
        orchestra.AddHall();
        Finish(orchestra._dry);
        return BeginSoftly(orchestra._dry);
    }

    void Play(Note note)
    {
        var timbre = note.Timbre;
        float held = note.Beats * 60 / _score.Design.Bpm;
        // The release sounds after the held time, so a note may overlap the next one or run past
        // the end.
        int count = (int)((held + timbre.Release) * Rate);
        int first = Place(note.Beat);
        float step = Drums.Pitch(note.Pitch) / Rate;

        var voices = new Oscillator[timbre.Voices];
        float[] tunings = new float[voices.Length];
        var pans = new (float Left, float Right)[voices.Length];
        for (int i = 0; i < voices.Length; i++)
        {
            // Runs evenly from -1 to 1, and with Detune in cents the outer voices lie half of it
            // off: 8 cents over 4 voices give about -4, -1.3, 1.3 and 4.
            float side = voices.Length == 1 ? 0 : 2f * i / (voices.Length - 1) - 1;
            voices[i] = new Oscillator(timbre.Wave, _random.Unit());
            tunings[i] = MathF.Pow(2, side * timbre.Detune / 2400);
            pans[i] = Pan(Math.Clamp(note.Pan + side * timbre.Width, -1, 1));
        }

        var plain = new Oscillator(Wave.Sine);
        var (middleLeft, middleRight) = Pan(note.Pan);
        Filter left = default, right = default;
        // Voices that drift against each other add in power, not amplitude, so the root keeps the
        // volume alike for any number of them.
        float volume = timbre.Volume * note.Strength / MathF.Sqrt(voices.Length);
        float vibratoStart = _random.Unit();
        float bend = 1, level = 0;
        for (int i = 0; i < count; i++)
        {
            float time = (float)i / Rate;
            level = Level(timbre, time, held);
            // Slow values are renewed only every 0.5 ms, which spares costly functions. The first
            // pass must be among them, as it tunes the filters before their first use.
            if (i % 16 == 0)
            {
                // Vibrato is absent for 0.18 s and full at 0.53 s; short notes stay straight.
                float depth = timbre.Vibrato * Math.Clamp((time - 0.18f) / 0.35f, 0, 1);
                // The factor is about ln 2 / 1200 and turns cents into a ratio: 16 cents swing the
                // pitch by about 0.9 %.
                bend = 1 + depth * 0.000578f * MathF.Sin(MathF.Tau * (5.2f * time + vibratoStart));
                // The cutoff follows the envelope and, more weakly, the pitch: an octave up raises
                // it by 2^0.35, about 1.27 times.
                float cutoff = timbre.Brightness * MathF.Pow(2, timbre.Opening * level * note.Strength) * MathF.Pow(step * Rate / 262, 0.35f) / Rate;
                left.Tune(cutoff);
                right.Tune(cutoff);
            }

            float sumLeft = 0, sumRight = 0;
            for (int voice = 0; voice < voices.Length; voice++)
            {
                float sample = voices[voice].Next(step * tunings[voice] * bend);
                sumLeft += sample * pans[voice].Left;
                sumRight += sample * pans[voice].Right;
            }
            if (timbre.Breath > 0)
            {
                float breath = _random.Between(-timbre.Breath, timbre.Breath);
                sumLeft += breath;
                sumRight += breath;
            }
            // The plain wave bypasses filter, detuning and vibrato.
            float round = timbre.Octave > 0 ? plain.Next(step) * timbre.Octave : 0;
            Add(first + i, (left.LowPass(sumLeft) + round * middleLeft) * level * volume,
                (right.LowPass(sumRight) + round * middleRight) * level * volume, timbre.Room);
        }
    }

    void Play(Stroke stroke)
    {
        float[] samples = Drums.Render(stroke, Rate, _random);
        var (left, right) = Pan(stroke.Drum switch { Drum.Hat => 0.35f, Drum.Shaker => -0.4f, Drum.Tom => -0.2f, Drum.Timpani => 0.2f, _ => 0 });
        float room = stroke.Drum is Drum.Kick ? 0.05f : 0.3f;
        for (int i = 0; i < samples.Length; i++)
            Add(Place(stroke.Beat) + i, samples[i] * left, samples[i] * right, room);
    }

    int Place(float beat) => (int)(beat * 60 / _score.Design.Bpm * Rate);

    void Add(int frame, float left, float right, float room)
    {
        // Index and length are both even, so the wrap never swaps left and right, and at + 1 stays
        // inside.
        int at = frame * 2 % _dry.Length;
        _dry[at] += left;
        _dry[at + 1] += right;
        _hall[at] += left * room;
        _hall[at + 1] += right * room;
    }

    /// <summary>Adds the echo. The hall hears the end of the piece before its beginning: then the echo has no seam either.</summary>
    void AddHall()
    {
        var echo = new Hall(Rate, _score.Design.Feels("solemn", "grand", "mysterious", "sorrowful", "sad") ? 3 : 2.2f);
        // Up to 5 s are run through the hall with the output dropped, only to fill its paths; that
        // outlasts the longer fade of 3 s.
        int lead = Math.Min(_hall.Length, 5 * Rate * 2);
        for (int i = _hall.Length - lead; i < _hall.Length; i += 2)
            echo.Next(_hall[i], _hall[i + 1]);
        for (int i = 0; i < _hall.Length; i += 2)
        {
            var (left, right) = echo.Next(_hall[i], _hall[i + 1]);
            _dry[i] += left;
            _dry[i + 1] += right;
        }
    }

    /// <summary>Brings the piece to its loudness and rounds off the few peaks that would stand out.</summary>
    static void Finish(float[] samples)
    {
        double sum = 0;
        foreach (float sample in samples)
            sum += sample * sample;
        // Scales the root mean square to Loudness; the rounding below may then lower it slightly.
        float gain = Loudness / (float)Math.Sqrt(sum / samples.Length);
        for (int i = 0; i < samples.Length; i++)
        {
            const float straight = 0.5f;
            float sample = samples[i] * gain;
            float over = MathF.Abs(sample) - straight;
            // Up to 0.5 samples pass unchanged; beyond, tanh bends them towards Peak without a
            // kink: 0.8 becomes about 0.73.
            samples[i] = over <= 0 ? sample : MathF.CopySign(straight + (Peak - straight) * MathF.Tanh(over / (Peak - straight)), sample);
        }
    }

    /// <summary>Lets the piece begin a few milliseconds earlier, in the last bar's echo, where the sound passes through silence.</summary>
    static float[] BeginSoftly(float[] samples)
    {
        // Looks through the last 20 ms for the frame with the least sum of both channels. Turning
        // the loop there keeps its length and its seam.
        int start = Enumerable.Range(1, Rate / 50).Select(frame => samples.Length - frame * 2).MinBy(at => MathF.Abs(samples[at]) + MathF.Abs(samples[at + 1]));
        return [.. samples.AsSpan(start), .. samples.AsSpan(0, start)];
    }

    /// <summary>
    /// The envelope stands still at the end of the held time, so a release starts from the level
    /// reached, even during the attack: held for half of it, a note fades from 0.5. A decay has 5 %
    /// of its way left after Decay seconds.
    /// </summary>
    static float Level(Timbre timbre, float time, float held)
    {
        float during = Math.Min(time, held);
        float level = during < timbre.Attack
            ? Smooth(during / timbre.Attack)
            : timbre.Sustain + (1 - timbre.Sustain) * MathF.Exp(-3 * (during - timbre.Attack) / timbre.Decay);
        return time <= held ? level : level * Smooth(1 - (time - held) / timbre.Release);
    }

    /// <summary>
    /// Goes from 0 to 1 with a flat slope at both ends, so the envelope starts and ends without a
    /// corner.
    /// </summary>
    static float Smooth(float share) => share * share * (3 - 2 * share);

    /// <summary>
    /// Keeps the power constant, as the squares of both sides add up to 1: -1 is fully left, 0
    /// gives about 0.71 each.
    /// </summary>
    static (float Left, float Right) Pan(float pan)
    {
        var (right, left) = MathF.SinCos((pan + 1) * MathF.PI / 4);
        return (left, right);
    }
}
