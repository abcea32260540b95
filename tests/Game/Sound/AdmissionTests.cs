/*
 * Checks which plays the sound library admits when a category, a label or a single group is full,
 * and which running play gives way. Most tests register labels, play them, let a little time pass
 * and then read the status of each instance. A play that gives way with a fade shows as STOP_SOON,
 * a refused one returns INSTANCE_ID_ERROR. Time moves only through the stage's Wait, so a status
 * read right after a call shows the immediate effect of that call.
 */
namespace Ixtrel.Tests;

using static Ixtrel.AudioDefine;
using static Ixtrel.AudioManager.AudioLabelSettings.BEHAVIOR;
using static Ixtrel.Tests.SoundStage;

public sealed class AdmissionTests : IDisposable
{
    readonly SoundStage _stage = new();

    public void Dispose() => _stage.Dispose();

    /// <summary>Plays labels of the given priorities into a category with as many places, then a new one.</summary>
    /// <param name="stopped">The place of the one that gives way; -1 when the new one is refused.</param>
    [Theory]
    [InlineData(new[] { 3, 7 }, 5, 1)]
    [InlineData(new[] { 3, 4 }, 5, -1)]
    [InlineData(new[] { 5, 5 }, 5, 0)]
    [InlineData(new[] { 9, 5 }, 5, 0)]
    public void FullCategoryGivesWayByPriority(int[] playing, int priority, int stopped)
    {
        // As many places as old plays, so the next one finds the category full.
        AddCategory("small", playing.Length);
        int[] ids = [.. playing.Select((other, i) => PlayNew($"old{i}", other))];
        // Lets the old plays be heard first; a play stopped before its first sound ends at once
        // and would never show STOP_SOON.
        _stage.Wait(0.1);
        int id = PlayNew("new", priority);

        Assert.Equal(stopped < 0, id == INSTANCE_ID_ERROR);
        // A larger number is weaker: against 5, the 7 of {3, 7} goes, while {3, 4} holds and the
        // new play is refused. An equal priority gives way too, and of two equals the older one
        // goes.
        Assert.Equal(stopped, Array.FindIndex(ids, other => AudioManager.GetInstanceStatus(other) == INSTANCE_STATUS.STOP_SOON));
    }

    [Fact]
    public void FullCategoryMayRefuse()
    {
        AddCategory("small", 1);
        PlayNew("old", 9);
        // By priority the old play, 9 against 1, would give way; JUST_FAIL refuses the new one all
        // the same.
        Assert.Equal(INSTANCE_ID_ERROR, PlayNew("new", 1, label => label.maxPlaybacksBehavior = JUST_FAIL));
    }

    [Fact]
    public void QueuedPlayWaitsForTheOneThatGivesWay()
    {
        AddCategory("small", 1);
        int old = PlayNew("old", 9);
        _stage.Wait(1);
        int id = PlayNew("new", 1, label => label.maxPlaybacksBehavior = QUEUE);
        // The old play fades for 0.8 seconds. At 0.75 it still holds the place and the queued play
        // has no samples; at 0.85 it has stopped and the queued one has run for less than 0.1
        // seconds, which is 4800 samples.
        _stage.Wait(0.75);
        Assert.Equal(0, AudioManager.GetPlaySamples(id));
        Assert.Equal(INSTANCE_STATUS.STOP_SOON, AudioManager.GetInstanceStatus(old));
        _stage.Wait(0.1);
        Assert.InRange(AudioManager.GetPlaySamples(id), 1, 4800);
        Assert.Equal(INSTANCE_STATUS.STOP, AudioManager.GetInstanceStatus(old));
    }

    [Fact]
    public void SameSingleGroupGivesWayFirstWhateverItsPriority()
    {
        AddCategory("small", 2);
        // By priority alone the 90 would go first. The new play shares group A with the strong
        // one, so that one leaves and frees the place.
        int plain = PlayNew("plain", 90), grouped = PlayNew("grouped", 1, label => label.singleGroup = "A");
        _stage.Wait(0.1);
        Assert.NotEqual(INSTANCE_ID_ERROR, PlayNew("new", 50, label => label.singleGroup = "A"));
        Assert.Equal(INSTANCE_STATUS.PLAY, AudioManager.GetInstanceStatus(plain));
        Assert.Equal(INSTANCE_STATUS.STOP_SOON, AudioManager.GetInstanceStatus(grouped));
    }

    [Theory]
    [InlineData(true, INSTANCE_STATUS.STOP_SOON)]
    [InlineData(false, INSTANCE_STATUS.PLAY)]
    public void LabelLimitStealsOrRefuses(bool isStealOldest, INSTANCE_STATUS first)
    {
        // The fade keeps a stolen play visible as STOP_SOON instead of STOP.
        Add("label", label => (label.maxPlaybacksNum, label.isStealOldest, label.fadeOutTime) = (2, isStealOldest, 0.5f));
        int oldest = Play("label"), second = Play("label");
        _stage.Wait(0.1);
        Assert.Equal(isStealOldest, Play("label") != INSTANCE_ID_ERROR);
        Assert.Equal(first, AudioManager.GetInstanceStatus(oldest));

        // Fading out makes room at once.
        AudioManager.Stop(second, 0.5f);
        // This matters most without stealing: two plays had filled the limit, and the one now
        // fading no longer counts.
        Assert.NotEqual(INSTANCE_ID_ERROR, Play("label"));
    }

    [Fact]
    public void StealingWithinALabelSkipsTheCategoryLimit()
    {
        AddCategory("small", 2);
        // The label's own limit of 1 makes its new play replace its old one. The category, full
        // with two plays, must not push out "other" as well.
        PlayNew("label", 1, label => label.maxPlaybacksNum = 1);
        PlayNew("other", 1);
        _stage.Wait(0.1);
        Assert.NotEqual(INSTANCE_ID_ERROR, Play("label"));
        Assert.True(AudioManager.IsPlayingLabel("other"));
    }

    /// <summary>Else a screen that asks for the music again is refused, and the fade ends in silence.</summary>
    [Fact]
    public void MusicThatFadesOutBeginsAgainAlsoAfterAPause()
    {
        Add("bg_a", static label => (label.isLoop, label.maxPlaybacksNum, label.isStealOldest, label.fadeOutTime) = (true, 1, false, 0.5f));
        int first = Play("bg_a");
        _stage.Wait(1);
        // With a limit of 1 and no stealing, the new play is admitted only if the fading one does
        // not count. Pausing and resuming it must not make it count again.
        AudioManager.Stop(first, -1);
        AudioManager.OnPause(first, -1);
        AudioManager.OffPause(first, -1);
        Assert.NotEqual(INSTANCE_ID_ERROR, Play("bg_a"));
        // Longer than the fade of 0.5 seconds, so what still plays is the second play.
        _stage.Wait(1);
        Assert.True(AudioManager.IsPlayingLabel("bg_a"));
    }

    [Fact]
    public void MusicOfOneGroupReplacesItselfButNeverDoubles()
    {
        Add("bg_a", Music, "music");
        Add("bg_b", Music, "music");
        int first = Play("bg_a");
        _stage.Wait(1);
        // The label limit refuses the repeat before the group rule can stop the running play;
        // otherwise asking for the same music again would end it. The play time near one second
        // shows that it was not restarted.
        Assert.Equal(INSTANCE_ID_ERROR, Play("bg_a"));
        Assert.Equal(INSTANCE_STATUS.PLAY, AudioManager.GetInstanceStatus(first));
        Assert.InRange(AudioManager.GetPlayTime(first), 0.95f, 1.05f);

        Play("bg_b");
        Assert.Equal(INSTANCE_STATUS.STOP_SOON, AudioManager.GetInstanceStatus(first));
        _stage.Wait(1);
        Assert.Equal((false, true), (AudioManager.IsPlayingLabel("bg_a"), AudioManager.IsPlayingLabel("bg_b")));

        static void Music(AudioManager.AudioLabelSettings label)
        {
            label.isLoop = true;
            label.singleGroup = "bgm";
            label.maxPlaybacksNum = 1;
            label.isStealOldest = false;
            label.fadeOutTime = 0.5f;
        }
    }

    [Fact]
    public void PreparedPlayStopsOthersOnlyWhenItStarts()
    {
        Add("a", label => label.singleGroup = "A");
        Add("b", label => label.singleGroup = "A");
        Play("a");
        _stage.Wait(0.1);
        int id = AudioManager.Prepare("b");
        // Preparing alone leaves the other member of the group playing, however long it lasts;
        // PlayInstance is what applies the group rule.
        _stage.Wait(1);
        Assert.Equal((true, INSTANCE_STATUS.PREPARE), (AudioManager.IsPlayingLabel("a"), AudioManager.GetInstanceStatus(id)));
        AudioManager.PlayInstance(id, 0);
        Assert.Equal((false, INSTANCE_STATUS.PLAY), (AudioManager.IsPlayingLabel("a"), AudioManager.GetInstanceStatus(id)));
    }

    [Fact]
    public void IntervalRunsFromTheStartOfThePlay()
    {
        Add("label", label => label.playInterval = 0.5f);
        Assert.NotEqual(INSTANCE_ID_ERROR, Play("label"));
        _stage.Wait(0.3);
        Assert.Equal(INSTANCE_ID_ERROR, Play("label"));
        // Now 0.6 seconds after the first play. The refused attempt at 0.3 must not restart the
        // interval, or this play would be refused as well.
        _stage.Wait(0.3);
        Assert.NotEqual(INSTANCE_ID_ERROR, Play("label"));
    }

    /// <summary>
    /// Registers a label in the category "small", which the test must have added, and plays it. The
    /// loop keeps it from ending by itself, and the fade of 0.8 seconds leaves time to see it give
    /// way. The change runs last, so it can override these settings.
    /// </summary>
    int PlayNew(string name, int priority, Action<AudioManager.AudioLabelSettings>? change = null)
    {
        Add(name, label =>
        {
            label.priority = priority;
            label.fadeOutTime = 0.8f;
            label.isLoop = true;
            change?.Invoke(label);
        }, "small");
        return Play(name);
    }
}
