/*
 * Renders the catalogue's effects and checks their level, their ends and their likeness to a
 * record, then the join of the ambient sound and the parsing of a layer's text. Comparing every
 * sample would be too strict for a record, so FiguresOf boils a sound down to ten rounded numbers
 * that FigureRecord compares with a tolerance of 1.
 */
namespace Orvo.Art.Tests;

public class EffectTests
{
    [Fact]
    public void EffectsSoundAsRecordedBeginAndEndInSilenceAndAreNeverCut()
    {
        var effects = SoundCatalog.All.Where(design => !design.Loops).AsParallel().AsOrdered()
            .Select(design => (Design: design, Sound: EffectSynth.Render(design))).ToArray();
        Assert.All(effects, effect =>
        {
            float[] samples = effect.Sound.Samples;
            // The peak shows that the sound is brought to full level, the average that it isn't
            // shifted off zero, and the two ends that it doesn't click.
            Assert.Equal(EffectSynth.Peak, samples.Max(MathF.Abs), 0.001f);
            Assert.InRange(samples.Average(), -0.002f, 0.002f);
            Assert.InRange(MathF.Abs(samples[0]), 0, 0.02f);
            Assert.InRange(MathF.Abs(samples[^1]), 0, 0.001f);
        });
        FigureRecord.Check("Art/Sound/Effects.txt",
            [.. effects.Select(effect => (FiguresOf(effect.Design, effect.Sound.Samples, effect.Sound.Channels), effect.Design.Label))], tolerance: 1);
    }

    [Fact]
    public void BackgroundJoinsItsOwnBeginning()
    {
        // Single also demands that there is exactly one ambient design.
        var (samples, _) = EffectSynth.Render(SoundCatalog.All.Single(design => design.Category == SoundCategory.Ambient));
        // Samples alternate between two channels, so the last left one is at ^2 and the last right
        // one at ^1; each is held against the first of its own channel.
        Assert.InRange(samples[0] - samples[^2], -0.08f, 0.08f);
        Assert.InRange(samples[1] - samples[^1], -0.08f, 0.08f);
    }

    [Fact]
    public void LayersAreReadWhole()
    {
        var layer = EffectLayer.Parse("saw 80>320 0.8s v0.3 lp1200 a0.5 hold trem16/0.4 vib6/0.02 x3/0.1 echo0.1/0.4 @0.2").Single();
        Assert.Equal((Wave.Saw, 0.8f, 0.3f, 1200f, 0.5f, true, 0.2f),
            (layer.Wave, layer.Length, layer.Volume, layer.LowPass, layer.Attack, layer.Holds, layer.Start));
        Assert.Equal(((16f, 0.4f), (6f, 0.02f), (3f, 0.1f), (0.1f, 0.4f)), (layer.Tremolo, layer.Vibrato, layer.Repeat, layer.Echo));
        // A word that the parser doesn't know must fail, not be skipped.
        Assert.Throws<FormatException>(() => EffectLayer.Parse("sine 440 1s loud"));
    }

    /// <summary>
    /// Measures a sound: its length in hundredths of a second, the volume at which it is played, and for each quarter how loud and how high it is, in
    /// decibels and semitones.
    /// </summary>
    static string FiguresOf(SoundDesign design, float[] samples, int channels)
    {
        float volume = Loudness.VolumeOf(samples, channels, EffectSynth.Rate, design.Category);
        float[] left = [.. samples.Where((_, i) => i % channels == 0)];
        // Rounding up gives four chunks at most: 10 samples make 3, 3, 3 and 1. The 0.001 holds
        // silence at -60 decibels instead of minus infinity. Height comes from sign changes per
        // second: a 440 Hz tone has 880, so 12 * log2(881) gives 117, and no changes give 0.
        var quarters = left.Chunk((left.Length + 3) / 4).SelectMany(quarter => new[]
        {
            20 * MathF.Log10(MathF.Sqrt(quarter.Average(sample => sample * sample)) + 0.001f),
            12 * MathF.Log2(1 + (float)quarter.Zip(quarter.Skip(1)).Count(pair => pair.First < 0 != pair.Second < 0) / quarter.Length * EffectSynth.Rate),
        });
        // The later Prepend ends up in front, so the length comes first, then the volume, then the
        // pairs of the quarters.
        return string.Join(' ', quarters.Prepend(20 * MathF.Log10(volume)).Prepend(left.Length * 100f / EffectSynth.Rate).Select(figure => $"{figure:0}"));
    }
}
