namespace Orvo.Art;

/// <summary>Finds the volume of clips. All have the same peak, but a click with it is heard softer than a fanfare.</summary>
static class Loudness
{
    /// <summary>Finds how loud the loudest tenth of a second shall be, in decibels below the greatest level.</summary>
    static float Wanted(SoundCategory category) => category switch
    {
        SoundCategory.Music => -22,
        SoundCategory.Ambient => -34,
        SoundCategory.Interface => -25,
        SoundCategory.Battle => -20,
        SoundCategory.Event => -22,
        _ => -19,
    };

    public static float VolumeOf(float[] samples, int channels, int rate, SoundCategory category) =>
        Math.Clamp(MathF.Pow(10, (Wanted(category) - Of(samples, channels, rate)) / 20), 0.05f, 1);

    static float Of(float[] samples, int channels, int rate)
    {
        // Ears and small loudspeakers pay little heed to the lows, large ones make more of them.
        const float lowsCount = 0.45f;
        Filter lows = default;
        lows.Tune(180f / rate);
        int window = rate / 10;
        double sum = 0, sumOfAll = 0, loudest = 0;
        for (int i = 0; i < samples.Length / channels; i++)
        {
            float sample = (samples[i * channels] + samples[(i + 1) * channels - 1]) / 2;
            float heard = lows.HighPass(sample);
            sum += heard * heard;
            sumOfAll += sample * sample;
            if (i % window != window - 1 && i != samples.Length / channels - 1)
                continue;
            loudest = Math.Max(loudest, Math.Max(sum, sumOfAll * lowsCount * lowsCount));
            sum = sumOfAll = 0;
        }
        return 10 * MathF.Log10((float)(loudest / window) + 1e-9f);
    }
}
