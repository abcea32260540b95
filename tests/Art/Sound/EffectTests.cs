namespace Orvo.Art.Tests;

public class EffectTests
{
    [Fact]
    public void EffectsBeginAndEndInSilenceAndAreNeverCut()
    {
        Assert.All(SoundCatalog.All.Where(design => !design.Loops), design =>
        {
            var (samples, _) = EffectSynth.Render(design);
            Assert.Equal(EffectSynth.Peak, samples.Max(MathF.Abs), 0.001f);
            Assert.InRange(samples.Average(), -0.002f, 0.002f);
            Assert.InRange(MathF.Abs(samples[0]), 0, 0.02f);
            Assert.InRange(MathF.Abs(samples[^1]), 0, 0.001f);
        });
    }

    [Fact]
    public void BackgroundJoinsItsOwnBeginning()
    {
        var (samples, _) = EffectSynth.Render(SoundCatalog.All.Single(design => design.Category == SoundCategory.Ambient));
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
        Assert.Throws<FormatException>(() => EffectLayer.Parse("sine 440 1s loud"));
    }
}
