/*
 * Checks the course of a single play: fades, delays, pauses, resumed positions, pitch and random
 * choices. Tests register a label, play it, let time pass and compare volume, position or status
 * with values worked out from the label's times. Wait runs steps and sound together, whereas
 * Mixer.Advance moves the sound alone, which shows what depends on steps. Clips hold a constant
 * sample of a quarter, so LoudestOf can tell the audible volume from the mixer's output.
 */
namespace Ixtrel.Tests;

using static Ixtrel.AudioDefine;
using static Ixtrel.Tests.SoundStage;

public sealed class PlayTests : IDisposable
{
    const float Step = 1 / 60f;
    readonly SoundStage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void FadeInRisesOverItsTime()
    {
        Add("music", label => (label.volume, label.fadeInTime) = (0.5f, 2));
        // The option multiplies the label's volume: 0.5 × 0.8 = 0.4 at the end of the fade, and
        // 0.2 after one of its two seconds.
        int id = AudioManager.PlayOption("music", 0.8f, DEFAULT_FADE, DEFAULT_PAN, DEFAULT_PITCH, 0);
        Assert.Equal(0, AudioManager.GetInstanceCalcVolume(id));
        _stage.Wait(1);
        Assert.Equal(0.2f, AudioManager.GetInstanceCalcVolume(id), 0.01f);
        _stage.Wait(1.1);
        Assert.Equal(0.4f, AudioManager.GetInstanceCalcVolume(id), 0.0001f);
        // What is heard is 0.4 times the clip's sample of a quarter, so 0.1.
        Assert.Equal(0.4f / 4, LoudestOf(0.1), 0.001f);
    }

    [Fact]
    public void FadeBeginsWithTheSoundNotWithItsDelay()
    {
        Add("late", label => label.fadeInTime = 1);
        int id = AudioManager.Play("late", 3);
        _stage.Wait(2.9);
        // A play waiting out its delay already counts as PLAY, but has no samples yet.
        Assert.Equal((0, INSTANCE_STATUS.PLAY), (AudioManager.GetPlaySamples(id), AudioManager.GetInstanceStatus(id)));
        _stage.Wait(0.6);
        // Now 3.5 seconds in, half a second after the sound began. A fade counted from the call
        // would long be complete.
        Assert.Equal(0.5f, AudioManager.GetInstanceCalcVolume(id), 0.05f);
    }

    [Theory]
    [InlineData(0.5f, INSTANCE_STATUS.STOP_SOON, 0.5f)]
    [InlineData(0, INSTANCE_STATUS.STOP, 0)]
    public void StopFadesOut(float fade, INSTANCE_STATUS expected, float halfway)
    {
        Add("loop", label => label.isLoop = true);
        int id = Play("loop");
        _stage.Wait(1);
        AudioManager.Stop(id, fade);
        Assert.Equal(expected, AudioManager.GetInstanceStatus(id));
        // A fading play no longer counts as playing, even while it is still heard.
        Assert.False(AudioManager.IsPlayingLabel("loop"));
        _stage.Wait(0.25);
        Assert.Equal(halfway, AudioManager.GetInstanceCalcVolume(id), 0.04f);
        _stage.Wait(0.3);
        Assert.Equal(INSTANCE_STATUS.STOP, AudioManager.GetInstanceStatus(id));
        Assert.Equal(0, LoudestOf(0.1));
    }

    [Fact]
    public void StopBeforeTheFirstSoundNeedsNoFade()
    {
        Add("loop", label => label.isLoop = true);
        int id = AudioManager.Play("loop", 1);
        // Nothing has been heard during the delay, so the fade of 5 seconds is skipped and the
        // status is STOP at once.
        AudioManager.Stop(id, 5);
        Assert.Equal(INSTANCE_STATUS.STOP, AudioManager.GetInstanceStatus(id));
    }

    [Fact]
    public void PausedSoundGoesOnWhereItWas()
    {
        Add("loop", label => (label.isLoop, label.fadeOutTimeOnPause, label.fadeInTimeOffPause) = (true, 0.2f, 0.4f));
        int id = Play("loop");
        _stage.Wait(1);
        AudioManager.OnPauseAll(DEFAULT_FADE);
        Assert.Equal(INSTANCE_STATUS.PAUSE_SOON, AudioManager.GetInstanceStatus(id));
        _stage.Wait(1);
        Assert.Equal(INSTANCE_STATUS.PAUSE, AudioManager.GetInstanceStatus(id));
        int position = AudioManager.GetPlaySamples(id);
        // The sound runs on through the pause fade, so it halts near 1.2 seconds rather than 1.
        Assert.InRange(position / 48000f, 1.15f, 1.3f);
        _stage.Wait(5);
        Assert.Equal(position, AudioManager.GetPlaySamples(id));

        AudioManager.OffPauseAll(DEFAULT_FADE);
        _stage.Wait(0.2);
        // Half of the 0.4 seconds of fading in has passed.
        Assert.Equal(0.5f, AudioManager.GetInstanceCalcVolume(id), 0.06f);
        _stage.Wait(0.3);
        Assert.Equal(1, AudioManager.GetInstanceCalcVolume(id));
        // The position moves on by the half second since the resume, not by the time spent paused.
        Assert.InRange(AudioManager.GetPlaySamples(id) - position, 0.45f * 48000, 0.55f * 48000);
    }

    [Fact]
    public void PausedDelayGoesOnWhereItWas()
    {
        // Longer than the 0.4 seconds left of the delay: if the delay ran on during a pause fade,
        // the sound would begin before the pause.
        Add("late", label => label.fadeOutTimeOnPause = 0.5f);
        int id = AudioManager.Play("late", 1);
        _stage.Wait(0.6);
        AudioManager.OnPauseAll(DEFAULT_FADE);
        _stage.Wait(3);
        Assert.Equal((INSTANCE_STATUS.PAUSE, 0), (AudioManager.GetInstanceStatus(id), AudioManager.GetPlaySamples(id)));
        AudioManager.OffPauseAll(DEFAULT_FADE);
        // 0.6 + 0.35 falls just short of the delay of one second; the next 0.1 passes it.
        _stage.Wait(0.35);
        Assert.Equal(0, AudioManager.GetPlaySamples(id));
        _stage.Wait(0.1);
        Assert.InRange(AudioManager.GetPlaySamples(id), 1, 4800);
    }

    [Fact]
    public void NothingPlaysOnWhileNobodySeesTheGame()
    {
        Add("loop", label => (label.isLoop, label.fadeOutTimeOnPause) = (true, 0.2f));
        int id = Play("loop");
        _stage.Wait(1);
        var application = World.The<Application>();
        application.Pause();
        AudioManager.OnPauseAll(DEFAULT_FADE);
        _stage.Mixer.Advance(5); // the device asks on, but there are no steps
        // The fade of 0.2 seconds cannot proceed without steps, yet the position must not run on
        // by the 5 seconds the device asked for.
        Assert.InRange(AudioManager.GetPlayTime(id), 1, 1.1f);

        application.Resume();
        AudioManager.OffPauseAll(DEFAULT_FADE);
        _stage.Wait(1);
        Assert.InRange(AudioManager.GetPlayTime(id), 1.9f, 2.1f);
        Assert.Equal(1, AudioManager.GetInstanceCalcVolume(id));
    }

    [Fact]
    public void StopOrPauseRightAfterASlowResumeDoesNotLeaveASilentLoop()
    {
        Add("a", label => label.isLoop = true);
        Add("b", label => label.isLoop = true);
        int stopped = Play("a"), paused = Play("b");
        _stage.Wait(0.5);
        AudioManager.OnPauseAll(0);
        // Starts a fade from silence. As no step follows, both plays are still at volume 0 when
        // they are stopped and paused, so these fades are skipped and the final status is there at
        // once.
        AudioManager.OffPauseAll(1);
        AudioManager.Stop(stopped, 1);
        AudioManager.OnPause(paused, 1);
        Assert.Equal(INSTANCE_STATUS.STOP, AudioManager.GetInstanceStatus(stopped));
        Assert.Equal(INSTANCE_STATUS.PAUSE, AudioManager.GetInstanceStatus(paused));
    }

    [Fact]
    public void LoopGoesOnWhereItsLastPlayEnded()
    {
        // The new play takes up the remembered position of about 3 seconds and rises from silence
        // over one second, instead of starting at the beginning at full volume.
        Add("loop", label => (label.isLoop, label.isPlayLastSamples, label.fadeInTimeOldSamples) = (true, true, 1));
        int first = Play("loop");
        _stage.Wait(3);
        AudioManager.Stop(first, 0);
        int position = AudioManager.GetPlaySamples(first);
        _stage.Wait(1);

        int second = Play("loop");
        Assert.InRange(AudioManager.GetPlaySamples(second), 2.9f * 48000, 3.1f * 48000);
        Assert.Equal(0, AudioManager.GetInstanceCalcVolume(second));
        AudioManager.Stop(second, 0);
        _stage.Wait(0.1);
        // Clears the remembered positions, so the next play starts at sample 0.
        AudioManager.ResetPlayPositionAll();
        Assert.Equal(0, AudioManager.GetPlaySamples(Play("loop")));
    }

    [Fact]
    public void SlowPictureDoesNotStretchAFade()
    {
        Add("music");
        int id = Play("music");
        _stage.Wait(0.1);
        AudioManager.SetVolume(id, 0, 1);
        // Two seconds of sound pass without a step. The single step that follows must find the
        // fade of one second complete, so fades follow the time of the sound and not the count of
        // steps.
        _stage.Mixer.Advance(2);
        _stage.Wait(Step);
        Assert.Equal(0, AudioManager.GetInstanceCalcVolume(id));
    }

    [Fact]
    public void PitchGlidesAndFallsBackToTheLabel()
    {
        Add("glide", label => (label.isMovePitch, label.pitchMoveTime, label.pitchStart, label.pitchEnd) = (true, 2, -1200, 1200));
        Add("low", label => label.pitchShiftCent = -1200);
        // The pitch of 1201 leaves the label's -1200 cents in force: an octave down, half speed,
        // about 24000 samples in one second.
        int glide = Play("glide"), low = AudioManager.PlayOption("low", 1, 0, 0, 1201, 0);
        _stage.Wait(1);
        Assert.InRange(AudioManager.GetPlaySamples(low), 23500, 24500);
        // From half speed to full speed in the first second: 0.72 seconds of the clip.
        Assert.InRange(AudioManager.GetPlaySamples(glide), 0.70f * 48000, 0.74f * 48000);
    }

    [Fact]
    public void RandomVolumesKeepToTheirGridAndNeverRepeat()
    {
        Add("random", label =>
        {
            label.isVolumeRandom = true;
            label.inconsecutiveVolume = true;
            // The bounds are given in reverse and must still yield the grid 0.5, 0.75 and 1.
            label.volumeRandomMin = 1;
            label.volumeRandomMax = 0.5f;
            label.volumeRandomUnit = 0.25f;
        });
        // The unit of 5 is larger than the range, which leaves 0 as the only value. The play must
        // then repeat it despite the rule against repeats.
        Add("stuck", label => (label.isVolumeRandom, label.inconsecutiveVolume, label.volumeRandomMax, label.volumeRandomUnit) = (true, true, 0.5f, 5));
        float last = -1;
        for (int i = 0; i < 50; i++)
        {
            float volume = AudioManager.GetInstanceVolume(Play("random"));
            Assert.Contains(volume, (float[])[0.5f, 0.75f, 1]);
            Assert.NotEqual(last, volume);
            last = volume;
            Assert.Equal(0, AudioManager.GetInstanceVolume(Play("stuck")));
        }
    }

    [Fact]
    public void RandomSourcesPlayWithTheirOwnSettings()
    {
        Add("quiet", label => label.volume = 0.25f);
        Add("chooser", label =>
        {
            label.isRandomPlay = true;
            label.inconsecutiveSource = true;
            // "nowhere" is not registered, and that choice plays at volume 1, unlike the 0.25 of
            // "quiet".
            label.randomSource.AddRange(["quiet", "nowhere"]);
        });
        float[] volumes = [.. Enumerable.Range(0, 6).Select(_ => AudioManager.GetInstanceCalcVolume(Play("chooser")))];
        // Two sources without repeats must alternate, but the first is random. If the row starts
        // with 1, that 1 is moved to the end, so that both outcomes compare with the same list.
        Assert.Equal([0.25f, 1, 0.25f, 1, 0.25f, 1], volumes[0] == 1 ? [.. volumes[1..], 1] : volumes);
    }

    [Fact]
    public void PlaysLeaveNoGarbage()
    {
        Add("tap", label => (label.clipName, label.fadeOutTime) = ("short", 0.1f));
        void Evening()
        {
            for (int i = 0; i < 100; i++)
            {
                Play("tap");
                _stage.World.Step();
            }
        }

        // Warms up first, so that pools and caches have grown before the measured run; only what
        // repeats on each play would then count.
        for (int i = 0; i < 10; i++)
            Evening();
        Assert.Equal(0, Garbage.Of(Evening));
    }

    /// <summary>
    /// Gives the highest absolute sample the mixer puts out while the given time passes. A play at
    /// full volume yields 0.25. The listener is taken off afterwards, so later waits are not
    /// measured.
    /// </summary>
    float LoudestOf(double seconds)
    {
        float loudest = 0;
        _stage.Mixer.Heard = samples =>
        {
            foreach (float sample in samples)
                loudest = Math.Max(loudest, Math.Abs(sample));
        };
        _stage.Wait(seconds);
        _stage.Mixer.Heard = null;
        return loudest;
    }
}
