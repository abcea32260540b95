namespace Orvo.Engine;
/// <summary>Measures what the sounds of a busy battle cost.</summary>
public static class MixerBench
{
    const int Voices = 32;

    /// <returns>The share of one core, in percent, for 32 stereo loops at odd pitches.</returns>
    public static double Run()
    {
        var mixer = new Mixer();
        var clip = new Clip("bench", new short[88200], 2, 44100);
        for (int i = 0; i < Voices; i++)
            new Voice(mixer) { Clip = clip, Loop = true, Pitch = 1 + i / 100f, Pan = 0.2f, Volume = 0.1f }.Play();

        const double seconds = 0.1;
        return Timing.Best(200, () => mixer.Advance(seconds)) / 1000 / seconds * 100;
    }
}
