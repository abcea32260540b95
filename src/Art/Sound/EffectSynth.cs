namespace Orvo.Art;

/// <summary>Renders effects, which begin and end in silence, and backgrounds, which join their own beginning.</summary>
sealed class EffectSynth(string purpose)
{
    public const int Rate = 48000;

    /// <summary>The loudest sample of every clip.</summary>
    public const float Peak = 0.8f;

    /// <summary>The seconds in which a sound ends that would otherwise break off.</summary>
    const float Release = 0.02f;

    /// <summary>The seconds in which a sound ends that was held at its full volume.</summary>
    const float ReleaseAfterHold = 0.06f;

    /// <summary>The seconds for which the room answers to a sound.</summary>
    const float Room = 0.9f;

    readonly RandomStream _random = new(purpose, "sound");

    public static (float[] Samples, int Channels) Render(SoundDesign design)
    {
        var layers = EffectLayer.Parse(design.Recipe);
        float[] Side(string side) => new EffectSynth(design.Label + side).Render(layers, design.Loops);
        var (samples, channels) = design.Category switch
        {
            // Only the noise differs between left and right: it seems to be all around.
            SoundCategory.Ambient => (Side("left").Zip(Side("right"), (left, right) => new[] { left, right }).SelectMany(pair => pair).ToArray(), 2),
            // What happens in the game's world has a room round it; clicks and weapons are close and short.
            SoundCategory.Event or SoundCategory.Jingle => (WithRoom(Side("")), 2),
            _ => (Side(""), 1),
        };
        float loudest = samples.Max(MathF.Abs);
        for (int i = 0; i < samples.Length; i++)
            samples[i] *= Peak / loudest;
        return (samples, channels);
    }

    static float[] WithRoom(float[] dry)
    {
        var room = new Hall(Rate, Room);
        float[] samples = new float[(dry.Length + (int)(Room * Rate)) * 2];
        for (int i = 0; i < samples.Length / 2; i++)
        {
            float sample = i < dry.Length ? dry[i] : 0;
            var (left, right) = room.Next(sample * 0.3f, sample * 0.3f);
            float end = Math.Min(1, (samples.Length / 2 - 1 - i) / (0.2f * Rate));
            samples[i * 2] = (sample + left) * end;
            samples[i * 2 + 1] = (sample + right) * end;
        }
        return samples;
    }

    float[] Render(EffectLayer[] layers, bool loops)
    {
        float[] mix = new float[(int)(layers.Max(EndOf) * Rate) + 1];
        foreach (var layer in layers)
        {
            float[] samples = Render(layer);
            for (int time = 0; time < layer.Repeat.Times; time++)
                for (int echo = 0; echo <= (layer.Echo.Gain > 0 ? 3 : 0); echo++)
                    Add(samples, mix, layer.Start + time * layer.Repeat.Distance + echo * layer.Echo.Distance, layer.Volume * MathF.Pow(layer.Echo.Gain, echo));
        }
        if (loops)
            return JoinEnds(mix);
        Soften(mix);
        return mix;
    }

    static float EndOf(EffectLayer layer) =>
        layer.Start + layer.Length + (layer.Repeat.Times - 1) * layer.Repeat.Distance + (layer.Echo.Gain > 0 ? 3 * layer.Echo.Distance : 0);

    float[] Render(EffectLayer layer)
    {
        float[] samples = new float[(int)(layer.Length * Rate)];
        var wave = new Oscillator(layer.Wave);
        Filter band = default, soft = default;
        soft.Tune(layer.LowPass / Rate);
        for (int i = 0; i < samples.Length; i++)
        {
            float time = (float)i / Rate;
            float pitch = PitchAt(layer, time) * (1 + layer.Vibrato.Depth * MathF.Sin(MathF.Tau * layer.Vibrato.Rate * time));
            float sample;
            if (layer.Wave == Wave.Noise)
            {
                // A narrow band holds less of the noise: it is raised to the same loudness at every pitch.
                if (i % 16 == 0)
                    band.Tune(pitch / Rate, 1);
                band.Run(_random.Between(-1, 1));
                sample = band.Band * 0.45f * MathF.Sqrt(Rate / (pitch + 20));
            }
            else
                sample = wave.Next(pitch / Rate);

            if (layer.LowPass > 0)
                sample = soft.LowPass(sample);
            float tremolo = 1 - layer.Tremolo.Depth * (0.5f - 0.5f * MathF.Cos(MathF.Tau * layer.Tremolo.Rate * time));
            samples[i] = sample * tremolo * LevelAt(layer, time) * Math.Min(1, (layer.Length - time) / (layer.Holds ? ReleaseAfterHold : Release));
        }
        return samples;
    }

    static float PitchAt(EffectLayer layer, float time)
    {
        float share = Math.Min(time / layer.Length, 0.9999f);
        return layer.Glides
            ? layer.Pitches[0] * MathF.Pow(layer.Pitches[^1] / layer.Pitches[0], share)
            : layer.Pitches[(int)(share * layer.Pitches.Length)];
    }

    static float LevelAt(EffectLayer layer, float time) =>
        Math.Min(1, time / layer.Attack) * (layer.Holds ? 1 : MathF.Exp(-5 * time / layer.Length));

    static void Add(float[] samples, float[] mix, float start, float volume)
    {
        int first = (int)(start * Rate);
        for (int i = 0; i < samples.Length && first + i < mix.Length; i++)
            mix[first + i] += samples[i] * volume;
    }

    /// <summary>Takes off rumble that only moves the loudspeaker, and the sharpest highs.</summary>
    static void Soften(float[] mix)
    {
        Filter low = default, high = default;
        low.Tune(25f / Rate);
        high.Tune(11000f / Rate, 0.6f);
        for (int i = 0; i < mix.Length; i++)
            mix[i] = high.LowPass(low.HighPass(mix[i]));
        int end = Math.Min(mix.Length, (int)(0.008f * Rate));
        for (int i = 0; i < end; i++)
            mix[^(i + 1)] *= (float)i / end;
    }

    /// <summary>Makes a loop: the last second fades into the first.</summary>
    static float[] JoinEnds(float[] mix)
    {
        float[] joined = mix[..^Rate];
        for (int i = 0; i < Rate; i++)
        {
            // Between the curves for like and for unlike sounds: tones do not swell and noise does not sink.
            float share = (float)i / Rate;
            joined[i] = joined[i] * MathF.Pow(share, 0.75f) + mix[joined.Length + i] * MathF.Pow(1 - share, 0.75f);
        }
        return joined;
    }
}
