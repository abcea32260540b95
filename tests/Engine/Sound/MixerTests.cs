/*
 * Plays generated clips through a mixer and checks the samples or the voice positions that result.
 * A voice joins the mixer it is built with; Mix then returns left and right samples in turn, while
 * Advance lets time pass where only state or positions matter. Sound comes out Latency frames
 * late, so exact comparisons are shifted by that much. One second is 48,000 frames.
 */
namespace Orvo.Engine.Tests;

public class MixerTests
{
    /// <summary>What the limiter holds back.</summary>
    const int Latency = Mixer.Chunk;

    readonly Mixer _mixer = new();

    /// <summary>
    /// The gains keep the power equal: 1 squared twice in the middle is 1.41421 squared on one
    /// side.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 1)]
    [InlineData(-1, 1.41421f, 0)]
    [InlineData(1, 0, 1.41421f)]
    public void SoundsComeOutAsTheyAreAndWhereTheyBelong(float pan, float left, float right)
    {
        var voice = new Voice(_mixer) { Clip = Ramp(1000), Volume = 0.5f, Pan = pan };
        voice.Play();
        float[] output = Mix(1300);

        for (int i = 0; i < 1000; i++)
        {
            // For example, frame 500 at pan -1 gives 500 / 32768 * 0.5 * 1.41421, about 0.0108, on
            // the left and 0 on the right.
            Assert.Equal(i / 32768f * 0.5f * left, output[(i + Latency) * 2], 0.00001f);
            Assert.Equal(i / 32768f * 0.5f * right, output[(i + Latency) * 2 + 1], 0.00001f);
        }

        Assert.All(output[((1000 + Latency) * 2)..], sample => Assert.Equal(0, sample));
        Assert.False(voice.IsPlaying);
        Assert.Equal(0, voice.Position);
    }

    [Fact]
    public void DelayedVoiceReportsThatItPlaysAtTheStart()
    {
        var voice = new Voice(_mixer) { Clip = Ramp(30000) };
        voice.Play(0.5);
        _mixer.Advance(0.497);
        Assert.True(voice.IsPlaying);
        Assert.Equal(0, voice.Position);

        // This makes 0.6 seconds in all, 0.1 of them after the delay: 4800 frames, give or take a
        // chunk.
        _mixer.Advance(0.103);
        Assert.InRange(voice.Position, 4800 - Mixer.Chunk, 4800 + Mixer.Chunk);
    }

    [Theory]
    [InlineData(0.5f, 24000)]
    [InlineData(1, 48000)]
    [InlineData(2, 96000)]
    public void PitchIsSpeed(float pitch, int expected)
    {
        // The clip is longer than the 96,000 frames that pitch 2 needs; a voice that reached its
        // end would go back to position 0.
        var voice = new Voice(_mixer) { Clip = Ramp(100_000), Pitch = pitch };
        voice.Play();
        _mixer.Advance(1);
        Assert.InRange(voice.Position, expected - 256, expected + 256);
    }

    [Theory]
    [InlineData("pause", 4800)]
    [InlineData("stop", 0)]
    public void APausedVoiceGoesOnWhereItWasAndAStoppedOneBeginsAnew(string how, int left)
    {
        var voice = new Voice(_mixer) { Clip = Ramp(30000) };
        voice.Play();
        _mixer.Advance(0.1);
        if (how == "pause")
            voice.Pause();
        else
            voice.Stop();
        int position = voice.Position;
        Assert.InRange(position, left, left + Mixer.Chunk);
        _mixer.Advance(1);
        Assert.False(voice.IsPlaying);
        // A whole second has passed, longer than the clip, so a voice that still ran unheard would
        // have moved.
        Assert.Equal(position, voice.Position);

        voice.Play();
        _mixer.Advance(0.1);
        Assert.InRange(voice.Position, position + 4700, position + 4900);
    }

    [Theory]
    [InlineData(100)]
    [InlineData(4801)]
    public void LoopsWithoutGap(int length)
    {
        // A whole number of waves: the seam shows as a jump if a single sample is missing or doubled.
        short[] wave = new short[length];
        for (int i = 0; i < length; i++)
            wave[i] = (short)(10000 * Math.Sin(Math.Tau * i / length));
        var voice = new Voice(_mixer) { Clip = new Clip("wave", wave, 1, Mixer.Rate), Loop = true, Pitch = 1.5f };
        voice.Play();
        float[] output = Mix(30000);

        // A sine climbs at most by amplitude * tau / length per frame, here 1.5 times as fast
        // because of the pitch. A tenth is added as margin and 0.0001 for rounding. With length
        // 100 the limit is about 0.032.
        double steepest = 10000 / 32768.0 * Math.Tau * 1.5 / length * 1.1 + 0.0001;
        for (int i = Latency + 1; i < 30000; i++)
            Assert.InRange(output[i * 2] - output[i * 2 - 2], -steepest, steepest);
        Assert.True(voice.IsPlaying);
    }

    [Fact]
    public void NothingClicks()
    {
        short[] loud = new short[48000];
        Array.Fill(loud, (short)20000);
        // The clip holds one constant level of about 0.61, so the output can change only through
        // gain, and an abrupt change would show as one big jump.
        var voice = new Voice(_mixer) { Clip = new Clip("loud", loud, 1, Mixer.Rate), Loop = true, Volume = 0 };
        voice.Play();
        var output = new List<float>();
        // Blocks go into one list, so the joints between them are checked too.
        void Go() => output.AddRange(Mix(1000));

        Go();
        voice.Volume = 1;
        Go();
        voice.Pan = -1;
        Go();
        voice.Pause();
        Go();
        voice.Play();
        Go();
        voice.Position = 20000;
        Go();
        _mixer.IsPaused = true;
        Go();
        Go();
        // The two blocks before this let the pause take full effect; from here on the position
        // must stand still and the output be silent.
        int position = voice.Position;
        Go();
        Assert.Equal((position, 0f), (voice.Position, output[^1]));
        _mixer.IsPaused = false;
        Go();
        voice.Stop();
        Go();
        Assert.Equal(0, output[^1]);
        // Two samples back is the previous one on the same side.
        for (int i = 2; i < output.Count; i++)
            Assert.InRange(output[i] - output[i - 2], -0.01f, 0.01f);
    }

    [Fact]
    public void ManyLoudVoicesAreTurnedDownInsteadOfCut()
    {
        short[] wave = new short[48000];
        for (int i = 0; i < wave.Length; i++)
            wave[i] = (short)(30000 * Math.Sin(i * 0.05));
        // One voice alone peaks at about 0.92. They start 0.1 seconds apart, so the load on the
        // limiter grows in stages while the peak has to stay below 0.98.
        for (int i = 0; i < 6; i++)
            new Voice(_mixer) { Clip = new Clip("wave", wave, 1, Mixer.Rate) }.Play(i * 0.1);

        float[] output = Mix(48000);
        Assert.InRange(output.Max(), 0.9f, 0.98f);
        Assert.InRange(output.Min(), -0.98f, -0.9f);
    }

    [Fact]
    public void MixingLeavesNoGarbage()
    {
        var stereo = new Clip("stereo", new short[96000 * 2], 2, 44100);
        for (int i = 0; i < 32; i++)
            new Voice(_mixer) { Clip = stereo, Loop = true, Pitch = 1 + i / 100f, Pan = 0.2f }.Play();
        // This first second is not measured, so what is set up once at the start does not count as
        // garbage.
        _mixer.Advance(1);

        Assert.Equal(0, Garbage.Of(() => _mixer.Advance(1)));
    }

    /// <summary>
    /// Each sample equals its frame number, which makes a shift by one frame visible. It wraps at
    /// 32768, beyond which a short would turn negative.
    /// </summary>
    static Clip Ramp(int length) => new("ramp", [.. Enumerable.Range(0, length).Select(i => (short)(i % 32768))], 1, Mixer.Rate);

    float[] Mix(int frames)
    {
        float[] output = new float[frames * 2];
        _mixer.Mix(output);
        return output;
    }
}
