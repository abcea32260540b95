/*
 * Checks that the names of sounds, the settings tables and the rules of playback fit together. One
 * test searches sources and assets for sound names, two check the tables as loaded and as written,
 * and the rest play labels in a world from Load and step it on. There Play returns an instance
 * number, or 0 when it starts nothing new, and most of the playback checks rest on that.
 */
namespace Orvo.Art.Tests;

using System.Text.RegularExpressions;
using Ixtrel;

public partial class SettingsTests
{
    /// <summary>Fields of replies and camera moves that begin like music.</summary>
    static readonly string[] noSounds = ["bg_class", "bg_idle", "bg_img", "bg_left", "bg_list", "bg_right", "bg_scroll"];

    /// <summary>A wrong letter would be silence.</summary>
    [Fact]
    public void EverySoundThatTheGameNamesIsThere()
    {
        // Collects whatever looks like a sound name in the text of these folders. Exceptions are
        // compared as beginnings, so bg_list also drops bg_list_odd.
        var named = from folder in (string[])["src/Game", "src/LocalServer", "assets"]
                    from file in Directory.EnumerateFiles(Path.Combine(Repository.Root, folder), "*", SearchOption.AllDirectories)
                    where Path.GetExtension(file) is ".cs" or ".xml" or ".json" or ".tsv" or ".html"
                    from match in SoundName().Matches(File.ReadAllText(file))
                    where !noSounds.Any(match.Value.StartsWith)
                    select match.Value;
        // Except works one way: a name without a sound fails, a sound that nobody names doesn't.
        Assert.Empty(named.Except(SoundCatalog.All.Select(design => design.Label)));
    }

    [Fact]
    public void TheGameLoadsAllTables()
    {
        using var world = new World(seed: 1);
        AudioManager.Initialize();
        Assert.True(AudioManager.LoadBinaryTable(SettingsTables.Masters(), 0));
        Assert.True(AudioManager.LoadBinaryTable(SettingsTables.Categories(), 0));
        // One fixed volume spares rendering the sounds and is the value expected back below.
        Assert.True(AudioManager.LoadBinaryTable(SettingsTables.Labels([.. SoundCatalog.All.Select(design => LabelSettings.Of(design, 0.5f))]), 0));
        Assert.Equal(["BGM", "SE"], AudioManager.GetMasterNameList()!);
        Assert.Equal(SoundCatalog.All.Select(design => design.Label), AudioManager.GetLabelNameList()!);
        Assert.All(SoundCatalog.All, design =>
        {
            Assert.Equal(design.Label, AudioManager.GetAudioClipName(design.Label));
            Assert.Equal(0.5f, AudioManager.GetLabelVolume(design.Label));
            // The master is reached by way of the category, so this also proves that the three
            // tables agree on their names.
            Assert.Equal(design.Loops ? "BGM" : "SE", AudioManager.GetMasterNameSettingOfCategory(AudioManager.GetCategoryNameSettingOfLabel(design.Label)!));
        });
    }

    /// <summary>Otherwise the next start would fetch the table again, and show the loader for it.</summary>
    [Fact]
    public void ASecondBuildWritesTheSameTable()
    {
        using var folder = new TempFolder();
        byte[] first = Build();
        // The second build writes into the folder the first one filled, so files already there
        // mustn't change the table either.
        Assert.True(first.AsSpan().SequenceEqual(Build()));

        byte[] Build()
        {
            SoundFiles.Write(folder["sound"], [.. SoundCatalog.All.Where(static design => design.Category == SoundCategory.Interface)]);
            return File.ReadAllBytes(folder["sound/labelsettings.bytes"]);
        }
    }

    [Fact]
    public void MusicNeitherDoublesNorBeginsAnew()
    {
        using var world = Load("bg_tarrowind", "bg_korrindel");
        int first = AudioManager.Play("bg_tarrowind", -1);
        world.Run(300);
        // Asking for the piece that is playing returns 0 and leaves the first instance running.
        Assert.Equal(0, AudioManager.Play("bg_tarrowind", -1));
        Assert.Equal(AudioDefine.INSTANCE_STATUS.PLAY, AudioManager.GetInstanceStatus(first));
        AudioManager.Play("bg_korrindel", -1);
        // Within a second the new piece must have replaced the old one.
        world.Run(60);
        Assert.Equal((false, true), (AudioManager.IsPlayingLabel("bg_tarrowind"), AudioManager.IsPlayingLabel("bg_korrindel")));
    }

    [Fact]
    public void AfterAFightTheMusicOfAMapGoesOn()
    {
        using var world = Load("bg_woldamere", "bg_korrindel");
        AudioManager.Play("bg_woldamere", -1);
        world.Run(60);
        AudioManager.Play("bg_korrindel", -1);
        world.Run(60);
        // The map's music had run for one second before the fight. Going on means a position
        // between half a second and two seconds; a fresh start would be near 0.
        Assert.InRange(AudioManager.GetPlaySamples(AudioManager.Play("bg_woldamere", -1)), Mixer.Rate / 2, Mixer.Rate * 2);
    }

    [Fact]
    public void ASoundThatIsAskedForTwiceAtOnceIsHeardOnce()
    {
        using var world = Load("se_sys_tap");
        Assert.NotEqual(0, AudioManager.Play("se_sys_tap", -1));
        // No step has passed since the first call, so this one is refused; six steps later, a
        // tenth of a second, the label may sound again.
        Assert.Equal(0, AudioManager.Play("se_sys_tap", -1));
        world.Run(6);
        Assert.NotEqual(0, AudioManager.Play("se_sys_tap", -1));
    }

    /// <summary>A world with the game's tables, in which these labels have silent clips.</summary>
    static World Load(params ReadOnlySpan<string> labels)
    {
        // The world goes to the caller, who has to dispose it.
        var world = new World(seed: 1);
        AudioManager.Initialize();
        AudioManager.LoadBinaryTable(SettingsTables.Masters(), 0);
        AudioManager.LoadBinaryTable(SettingsTables.Categories(), 0);
        AudioManager.LoadBinaryTable(SettingsTables.Labels([.. SoundCatalog.All.Select(design => LabelSettings.Of(design, 0.5f))]), 0);
        // Each clip is two seconds of silence in one channel. MusicNeitherDoublesNorBeginsAnew
        // runs for five, so its piece must loop to be still playing.
        foreach (string label in labels)
            AudioManager.AddAudioClip(new Clip(label, new short[Mixer.Rate * 2], 1, Mixer.Rate));
        // The clips come after the tables here, so labels and clips are joined before anything is
        // played.
        AudioManager.SetAudioClipToLabelAll();
        return world;
    }

    /// <summary>
    /// The word boundary keeps out names with a letter, digit or underscore before the prefix. A
    /// capital ends the match, so bg_listItem is found as bg_list.
    /// </summary>
    [GeneratedRegex(@"\b(se|bg)_[a-z0-9_]+")]
    private static partial Regex SoundName();
}
