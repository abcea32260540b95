/*
 * Synthesises a drum stroke as a mono buffer: a sine body plus band-filtered noise, each under its
 * own decay. The kind of drum picks length, volume, filter and envelopes, and a loop then computes
 * the samples. Noise is drawn from the caller's random stream, so rendering strokes in another
 * order changes their sound.
 */
namespace Orvo.Art;

enum Drum
{
    Kick,
    Snare,
    Hat,
    Shaker,
    Tom,
    Timpani,
    Cymbal,
}

/// <summary>Renders single strokes, soft enough to stay under a melody.</summary>
static class Drums
{
    /// <summary>The seconds for which a cymbal swells.</summary>
    public const float CymbalRise = 1.5f;

    public static float[] Render(Stroke stroke, int rate, RandomStream random)
    {
        var (length, volume) = stroke.Drum switch
        {
            Drum.Kick => (0.45f, 0.62f),
            Drum.Snare => (0.28f, 0.85f),
            Drum.Hat => (0.09f, 0.55f),
            Drum.Shaker => (0.14f, 0.5f),
            Drum.Tom => (0.7f, 0.5f),
            Drum.Timpani => (1.8f, 0.42f),
            _ => (2.2f, 0.6f),
        };
        float[] samples = new float[(int)(length * rate)];
        Filter noise = default;
        noise.Tune((stroke.Drum switch { Drum.Snare => 2100, Drum.Hat => 8500, Drum.Shaker => 6000, Drum.Cymbal => 6500, _ => 900 }) / (float)rate, 0.8f);
        float phase = 0, overtone = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            float time = (float)i / rate;
            noise.Run(random.Between(-1, 1));
            // A pitch and body of 0 leave noise alone. The cymbal's noise grows with the square of
            // time, a quarter at 0.75 s, then falls from CymbalRise on.
            var (pitch, body, hiss) = stroke.Drum switch
            {
                Drum.Kick => (46 + 75 * Fall(time, 0.035f), Fall(time, 0.13f), 0.12f * Fall(time, 0.006f)),
                Drum.Snare => (185, 0.16f * Fall(time, 0.05f), 0.8f * Fall(time, 0.07f)),
                Drum.Hat => (0, 0, Fall(time, 0.022f)),
                Drum.Shaker => (0, 0, MathF.Min(1, time / 0.025f) * Fall(MathF.Max(0, time - 0.025f), 0.03f)),
                Drum.Tom => (88 + 50 * Fall(time, 0.06f), Fall(time, 0.2f), 0.15f * Fall(time, 0.02f)),
                Drum.Timpani => (Pitch(stroke.Pitch), Fall(time, 0.5f), 0.2f * Fall(time, 0.015f)),
                _ => (0, 0, time < CymbalRise ? MathF.Pow(time / CymbalRise, 2) : Fall(time - CymbalRise, 0.2f)),
            };
            // Phases are summed step by step because the pitch of kick and tom glides; pitch times
            // time would bend it wrongly.
            phase += pitch / rate;
            overtone += pitch * 1.5f / rate;
            float tone = MathF.Sin(phase * MathF.Tau) + (stroke.Drum == Drum.Timpani ? 0.35f * MathF.Sin(overtone * MathF.Tau) * Fall(time, 0.25f) : 0);
            // The last factor fades in over 2 ms and out over the final 30 ms, so that the cut
            // ends don't click.
            samples[i] = (tone * body + noise.Band * hiss) * stroke.Strength * volume * MathF.Min(1, MathF.Min(time / 0.002f, (length - time) / 0.03f));
        }
        return samples;
    }

    /// <summary>
    /// Equal temperament from 69 at 440 Hz: 60 gives about 261.6 Hz.
    /// </summary>
    public static float Pitch(int semitones) => 440 * MathF.Pow(2, (semitones - 69) / 12f);

    /// <summary>
    /// Falls to 1/e, about 0.37, after the time given as third.
    /// </summary>
    static float Fall(float time, float third) => MathF.Exp(-time / third);
}
