/*
 * Checks how the volume of running music follows masters, ducking, mute and mixer snapshots. The
 * constructor starts a looping label in the category "music", and MusicVolume reads the calculated
 * volume of that one instance, which starts at 1. The tests change something around it, let time
 * pass and compare. Ducking labels are set up through Duck; their plays lower the music without
 * touching its own settings.
 */
namespace Ixtrel.Tests;

using static Ixtrel.AudioDefine;
using static Ixtrel.AudioDefine.INSTANCE_STATUS;
using static Ixtrel.Tests.SoundStage;

public sealed class MixingTests : IDisposable
{
    readonly SoundStage _stage = new();
    readonly int _music;

    public MixingTests()
    {
        Add("bg", label => label.isLoop = true, "music");
        _music = Play("bg");
        _stage.Wait(0.1);
    }

    float MusicVolume => AudioManager.GetInstanceCalcVolume(_music);

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// From 1 to 0.5 in two seconds gives 0.75 after one. A time of 0 is not instant: 0.75 after
    /// half a second fits a move of one second. A negative time takes effect within 0.02 seconds.
    /// </summary>
    [Theory]
    [InlineData(2, 1, 0.75f)]
    [InlineData(2, 2.1, 0.5f)]
    [InlineData(0, 0.5, 0.75f)]
    [InlineData(-1, 0.02, 0.5f)]
    public void MasterVolumeMovesInItsTime(float moveTime, double after, float expected)
    {
        AudioManager.SetMasterVolume("BGM", 0.5f, moveTime);
        _stage.Wait(after);
        Assert.Equal(expected, AudioManager.GetMasterVolume("BGM"), 0.01f);
        Assert.Equal(expected, MusicVolume, 0.01f);
    }

    [Fact]
    public void DuckingLastsUntilTheLastLabelHasStopped()
    {
        Add("call", label => Duck(label, 0.5f));
        Add("alarm", label => Duck(label, 0.2f));
        int call = Play("call");
        _stage.Wait(1);
        Assert.Equal(0.5f, MusicVolume, 0.001f);
        int alarm = Play("alarm");
        _stage.Wait(1);
        Assert.Equal(0.2f, MusicVolume, 0.001f);

        AudioManager.Stop(alarm, 0);
        _stage.Wait(1);
        // The alarm's 0.2 stays although only the call, which asks for 0.5, still plays; the
        // volume does not climb back in between.
        Assert.Equal(0.2f, MusicVolume, 0.001f);
        AudioManager.Stop(call, 0);
        _stage.Wait(0.25);
        // Halfway through the 0.5 seconds from 0.2 back to 1, so about 0.6.
        Assert.InRange(MusicVolume, 0.5f, 0.7f);
        _stage.Wait(0.3);
        Assert.Equal(1, MusicVolume);
    }

    [Fact]
    public void DuckingThatEndsInItsFirstStepDoesNotLeaveTheMusicLow()
    {
        Add("blip", label => Duck(label, 0.2f));
        // Stopped before any step has passed, when the ducking has hardly begun.
        AudioManager.Stop(Play("blip"), 0);
        _stage.Wait(3);
        Assert.Equal(1, MusicVolume);
    }

    [Fact]
    public void DuckingEndsWithALabelThatIsRemovedAtOnce()
    {
        Add("blip", label =>
        {
            Duck(label, 0.2f);
            label.clipName = "short";
        });
        Play("blip");
        // Removes the label at the first step that allows it. The ducking must then finish its
        // return without the label being there.
        while (!AudioManager.RemoveLabel("blip"))
            _stage.Wait(1 / 60f);
        _stage.Wait(2);
        Assert.Equal(1, MusicVolume);
    }

    [Fact]
    public void DuckingMayEndWhileItsLabelPlaysOn()
    {
        Add("call", label =>
        {
            Duck(label, 0.5f);
            // Counted from the start of the play: the return begins at 2 seconds and takes 0.5, so
            // at 1.9 the music is still low and at 2.7 it is full again. The call's clip lasts ten
            // seconds.
            label.restoreTime = 2;
        });
        Play("call");
        _stage.Wait(1.9);
        Assert.Equal(0.5f, MusicVolume, 0.001f);
        _stage.Wait(0.8);
        Assert.Equal(1, MusicVolume);
        Assert.True(AudioManager.IsPlayingLabel("call"));
    }

    [Fact]
    public void MuteActsAtTheNextStepAndOnMastersThatComeLater()
    {
        AudioManager.SetMute(true);
        _stage.Wait(0.02);
        Assert.Equal(0, MusicVolume);
        // Loading BGM again while muted must not let sound through; its new volume of 0.5 shows
        // only once the mute is lifted.
        AudioManager.LoadBinaryTable(TableWriter.Masters(("BGM", 0.5f)), 0);
        _stage.Wait(0.02);
        Assert.Equal(0, MusicVolume);
        AudioManager.SetMute(false);
        _stage.Wait(0.02);
        Assert.Equal(0.5f, MusicVolume);
    }

    [Fact]
    public void MastersAndCategoriesPauseAndStopOnlyWhatIsTheirs()
    {
        // AddCategory puts the category under the master SE, so pausing SE reaches both "step" and
        // "call", while the music under BGM plays on.
        AddCategory("voices", 0);
        Add("step", label => label.isLoop = true);
        Add("call", label => label.isLoop = true, "voices");
        int step = Play("step"), call = Play("call");
        _stage.Wait(0.1);
        AudioManager.OnPauseMaster("SE", 0);
        Assert.Equal((PAUSE, PAUSE, PLAY), StatesOf());
        AudioManager.OffPauseCategory("voices", 0);
        Assert.Equal((PAUSE, PLAY, PLAY), StatesOf());
        AudioManager.StopMaster("SE", 0);
        // An unknown category stops nothing.
        AudioManager.StopCategory("nowhere", 0);
        Assert.Equal((STOP, STOP, PLAY), StatesOf());

        (INSTANCE_STATUS, INSTANCE_STATUS, INSTANCE_STATUS) StatesOf() =>
            (AudioManager.GetInstanceStatus(step), AudioManager.GetInstanceStatus(call), AudioManager.GetInstanceStatus(_music));
    }

    [Fact]
    public void SnapshotsMoveTheGroupsThatLabelsAreRoutedTo()
    {
        var mixer = new AudioMixer();
        mixer.AddGroup("Master/Radio");
        mixer.AddSnapshot("Quiet", new() { ["Master/Radio"] = 0 });
        AudioManager.SetAudioMixer(mixer);
        // Silences the music, so that the mixer's output is the radio alone.
        AudioManager.StopAll(0);
        Add("radio", label => (label.unityMixerName, label.isLoop) = ("Radio", true));
        Play("radio");
        float loudest = 0;
        _stage.Mixer.Heard = samples => loudest = samples[^1];
        _stage.Wait(0.5);
        // The clip's samples are a quarter of full volume. The snapshot takes the group to 0 in
        // one second, so half of that, 0.125, is left after 0.5 seconds.
        Assert.Equal(0.25f, loudest, 0.001f);
        AudioManager.SetSnapshot("Quiet", 1);
        _stage.Wait(0.5);
        Assert.Equal(0.125f, loudest, 0.01f);
        _stage.Wait(0.6);
        Assert.Equal(0, loudest);
    }

    /// <summary>
    /// Lowers the category "music" to the given factor within 0.5 seconds of the play and brings it
    /// back in the same time. The waits in the tests rest on these times.
    /// </summary>
    static void Duck(AudioManager.AudioLabelSettings label, float volume)
    {
        label.duckingCategories.Add("music");
        label.duckingStartTime = 0.5f;
        label.duckingEndTime = 0.5f;
        label.duckingVolumeFactor = volume;
    }
}
