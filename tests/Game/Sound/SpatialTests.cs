/*
 * Checks how distance and direction shape the volume and pan of a sound, first as a calculation on
 * the settings alone, then through playback. For playback, Hear listens to the stage's mixer and
 * measures the peak of each side.
 */
namespace Ixtrel.Tests;

using static Ixtrel.Audio3DSettings;

/// <summary>Sounds that have a place. The ear is at the origin and looks along z.</summary>
public sealed class SpatialTests : IDisposable
{
    readonly SoundStage _stage = new();

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// Linear volume falls from 1 at distance 1 to 0 at 11. The point (-3, 4) is 5 away, which
    /// gives 0.6, and its pan is -3/5. A blend of 0.5 goes half way from the flat sound: at 6 to
    /// the right, volume 0.75 and pan 0.5.
    /// </summary>
    [Theory]
    [InlineData(ROLLOFF_MODE.LINEAR, 1, 0, 6, 0.5f, 0)]
    [InlineData(ROLLOFF_MODE.LINEAR, 1, -3, 4, 0.6f, -0.6f)]
    [InlineData(ROLLOFF_MODE.LINEAR, 1, 20, 0, 0, 1)]
    [InlineData(ROLLOFF_MODE.LINEAR, 0.5f, 6, 0, 0.75f, 0.5f)]
    [InlineData(ROLLOFF_MODE.LINEAR, 0, 6, 0, 1, 0)]
    [InlineData(ROLLOFF_MODE.LOGARITHMIC, 1, 0, 4, 0.25f, 0)]
    [InlineData(ROLLOFF_MODE.CUSTOM, 1, 0, 5.5f, 0.5f, 0)]
    public void DistanceAndSideAreHeard(ROLLOFF_MODE mode, float blend, float x, float z, float volume, float pan)
    {
        var (heard, side) = new Audio3DSettings { rolloffMode = mode, spatialBlend = blend, maxDistance = 11 }.HeardAt(new Vector3(x, 0, z));
        Assert.Equal(volume, heard, 0.001f);
        Assert.Equal(pan, side, 0.001f);
    }

    [Fact]
    public void TheNextSoundIsNotWhereTheLastOneWas()
    {
        AudioManager.SetAudio3DSettings(new Audio3DSettings { spatialName = "field", rolloffMode = ROLLOFF_MODE.LINEAR, maxDistance = 11 });
        SoundStage.Add("shot", label => (label.clipName, label.spatialGroup) = ("short", "field"));
        AudioManager.Play3D("shot", new Vector3(6, 0, 0), 0);
        var (left, right) = Hear();
        Assert.Equal(0, left, 0.001f);
        Assert.InRange(right, 0.1f, 0.25f);

        _stage.Wait(1);
        SoundStage.Play("shot");
        // The same label was just heard on the right only; without a place both sides must be
        // equal again. Exact comparison works because Hear rounds.
        Assert.Equal((0.25f, 0.25f), Hear());
    }

    /// <summary>Finds the loudest sample of either side.</summary>
    (float Left, float Right) Hear()
    {
        float[] loudest = new float[2];
        _stage.Wait(0.1);
        _stage.Mixer.Heard = samples =>
        {
            // Samples of both sides alternate, left at even places and right at odd ones.
            for (int i = 0; i < samples.Length; i++)
                loudest[i % 2] = Math.Max(loudest[i % 2], Math.Abs(samples[i]));
        };
        _stage.Wait(0.1);
        _stage.Mixer.Heard = null;
        return (MathF.Round(loudest[0], 3), MathF.Round(loudest[1], 3));
    }
}
