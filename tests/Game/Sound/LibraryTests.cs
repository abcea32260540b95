/*
 * Checks the life of the sound library itself: what it answers without a manager, what survives a
 * restart, and how labels, clips and pooled sources are added and removed. Each test gets a fresh
 * stage with an initialized library and acts on it through the static AudioManager. Removal and
 * binding depend on order: a label is freed only by a later step, and a clip counts only once it
 * is bound.
 */
namespace Ixtrel.Tests;

using static Ixtrel.Tests.SoundStage;

public sealed class LibraryTests : IDisposable
{
    readonly SoundStage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void WithoutAManagerEverythingAnswers()
    {
        AudioManager.Terminate();
        // A second Terminate finds no manager and must do nothing.
        AudioManager.Terminate();
        Assert.False(AudioManager.IsInitialized());
        Assert.Equal((0, 1f, 0f, -1f), (Play("a"), AudioManager.GetMasterVolume("BGM"), AudioManager.GetCategoryVolume("music"), AudioManager.GetPlayTime(1)));
        Assert.Equal((AudioDefine.LOAD_XML_STATUS.ERROR, false), (AudioManager.GetLoadXmlStatus(), AudioManager.LoadBinaryTable([], 0)));
        Assert.Null(AudioManager.GetLabelNameList());
    }

    [Fact]
    public void RestartLeavesNothingBehindButTheCountOfIds()
    {
        // The fade of 5 seconds would outlast the whole test, so silence after the restart proves
        // that Terminate cuts the sound off without fading.
        Add("a", label => (label.isLoop, label.fadeOutTime) = (true, 5));
        int first = Play("a");
        _stage.Wait(0.5);
        AudioManager.Terminate();
        AudioManager.Initialize();
        Assert.Equal((0, 0, 0), (AudioManager.GetMasterNum(), AudioManager.GetCategoryNum(), AudioManager.GetLabelNum()));

        float loudest = 0;
        _stage.Wait(0.1);
        _stage.Mixer.Heard = samples => loudest = Math.Max(loudest, samples[^1]);
        _stage.Wait(0.2);
        Assert.Equal(0, loudest);

        AudioManager.LoadBinaryTable(TableWriter.Masters(("SE", 1)), 0);
        AudioManager.LoadBinaryTable(TableWriter.Categories(("effects", 0, "SE")), 0);
        Add("a");
        // The label is back but its clip is not, so the play yields 0. It uses up no id either, as
        // the next successful play gets first + 1.
        Assert.Equal(0, Play("a"));
        AudioManager.AddAudioClip(new Clip("long", new short[48000], 1, 48000));
        AudioManager.SetAudioClipToLabelAll();
        Assert.Equal(first + 1, Play("a"));
        Assert.Equal(1, World.The<AudioPlatform>().InstancePool!.Count);
    }

    [Fact]
    public void LabelsInUseCannotBeRemoved()
    {
        Add("a");
        int id = Play("a");
        _stage.Wait(0.1);
        AudioManager.Stop(id, 0);
        // Stopped without a fade, yet the label stays in use until a step has passed.
        Assert.Equal((false, false), (AudioManager.RemoveLabel("a"), AudioManager.UnsetAudioClipToLabel("a")));
        _stage.Wait(0.1);
        Assert.True(AudioManager.RemoveLabel("a"));
        // Removing a label that is not there counts as success.
        Assert.Equal((false, true), (AudioManager.FindLabel("a"), AudioManager.RemoveLabel("a")));
    }

    [Fact]
    public void NewClipIsHeardOnceItIsBound()
    {
        Add("a");
        AudioManager.AddAudioClip(new Clip("long", new short[4800], 1, 48000));
        // The old clip of ten seconds stays bound; the new one has 4800 samples at 48000 Hz, so
        // 0.1 seconds.
        Assert.Equal(10, AudioManager.GetLabelLength("a"));
        AudioManager.SetAudioClipToLabelAll();
        Assert.Equal(0.1f, AudioManager.GetLabelLength("a"));
    }

    [Fact]
    public void CategoriesFillThePoolOnce()
    {
        var pool = World.The<AudioPlatform>().Manager!.Sources;
        AddCategory("four", 4);
        // The same name again does not fill the pool a second time, even with a higher limit.
        AddCategory("four", 8);
        Assert.Equal(4, pool.Count);
        AddCategory("huge", int.MaxValue);
        // The pool grows for a huge limit too, but is capped rather than filled to that number.
        Assert.InRange(pool.Count, 5, 1000);
        AudioManager.ClearObjectPool();
        Assert.Equal(0, pool.Count);
    }
}
