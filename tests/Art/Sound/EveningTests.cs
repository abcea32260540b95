/*
 * Plays rendered music and effects through the audio manager and measures what the mixer puts out.
 * Load renders the sounds, derives their settings and hands over clips and tables; Wait then moves
 * the world on while _heard collects the output. Loudest reads _heard by seconds since the start,
 * so the times in the test must add up to the waits before them.
 */
namespace Orvo.Art.Tests;

using Ixtrel;

/// <summary>Real sounds under their real settings, as a player would hear them.</summary>
public sealed class EveningTests : IDisposable
{
    readonly World _world = new(seed: 1);
    readonly List<float> _heard = [];

    public void Dispose() => _world.Dispose();

    [Fact]
    public void MusicNeverStopsEffectsStandOutAndNothingIsCut()
    {
        Load("bg_cutin_sup_02", "bg_cutin_opp_02", "se_sys_menu_entr", "se_battle_explosion", "se_battle_gun_fire", "se_battle_win");
        // Set before the first Wait, so that the start of _heard is second zero.
        World.The<Mixer>().Heard = samples => _heard.AddRange(samples);

        AudioManager.Play("bg_cutin_sup_02", -1);
        Wait(4);
        float music = Loudest(from: 1, to: 4);
        AudioManager.Play("se_sys_menu_entr", -1);
        Wait(1);
        // The menu sound has to lift the loudest moment at least 15 percent above that of the
        // music alone.
        Assert.InRange(Loudest(4, 5), music * 1.15f, 1);

        // Forty shots, three steps apart, crowd two seconds; the peak below must still stay under
        // 0.98.
        for (int i = 0; i < 40; i++)
        {
            AudioManager.Play(i % 3 == 0 ? "se_battle_explosion" : "se_battle_gun_fire", -1);
            Wait(0.05);
        }
        AudioManager.Play("bg_cutin_opp_02", -1);
        AudioManager.Play("se_battle_win", -1);
        Wait(17); // longer than the piece

        Assert.InRange(_heard.Max(MathF.Abs), 0.5f, 0.98f);
        // The waits add up to 4 + 1 + 2 + 17 = 24 seconds, so each window up to second 23 has been
        // heard. The first second is left out.
        for (int second = 1; second < 23; second++)
            Assert.InRange(Loudest(second, second + 1), 0.04f, 1);
    }

    void Load(params string[] labels)
    {
        // Single throws when a label is missing from the catalogue or there twice.
        var designs = labels.Select(label => SoundCatalog.All.Single(design => design.Label == label)).ToArray();
        var settings = new List<LabelSettings>();
        AudioManager.Initialize();
        foreach (var design in designs)
        {
            bool isMusic = design.Category == SoundCategory.Music;
            int rate = isMusic ? Orchestra.Rate : EffectSynth.Rate;
            var (samples, channels) = isMusic
                ? (Orchestra.Play(Composer.Write(design.Label, MusicDesign.Parse(design.Recipe), shortest: 1), design.Label), 2)
                : EffectSynth.Render(design);
            // The volume is measured on the very samples that become the clip, so the balance
            // heard is the one these settings produce.
            settings.Add(LabelSettings.Of(design, Loudness.VolumeOf(samples, channels, rate, design.Category)));
            AudioManager.AddAudioClip(
                SoundFile.Read(design.Label, channels == 2 ? WavFile.Packed(samples, channels, rate) : WavFile.Plain(samples, channels, rate)));
        }
        Assert.True(AudioManager.LoadBinaryTable(SettingsTables.Masters(), 0));
        Assert.True(AudioManager.LoadBinaryTable(SettingsTables.Categories(), 0));
        Assert.True(AudioManager.LoadBinaryTable(SettingsTables.Labels(settings), 0));
    }

    /// <summary>
    /// The world makes 60 steps a second; a fraction of a step is cut off.
    /// </summary>
    void Wait(double seconds) => _world.Run((int)(seconds * 60));

    float Loudest(int from, int to)
    {
        float loudest = 0f;
        // Two samples make a frame, hence the 2. Asking for seconds not yet waited for runs past
        // the end of the list.
        for (int i = from * Mixer.Rate * 2; i < to * Mixer.Rate * 2; i++)
            loudest = Math.Max(loudest, MathF.Abs(_heard[i]));
        return loudest;
    }
}
