/*
 * Brings up the sound test on top of AudioManager. Both states call LoadSounds before they copy
 * the screen, so that the tables and clips are there when it appears.
 */
namespace Orvo.Gallery;

using Ixtrel;
using Orvo.Host;

/// <summary>The sound test.</summary>
static class SoundStates
{
    [State("Sound/Labels")]
    static IEnumerator<Wait> Labels(Stage stage)
    {
        LoadSounds();
        stage.Copy("Scene/SoundTest");
        yield break;
    }

    [State("Sound/Mixer")]
    static IEnumerator<Wait> Mixer(Stage stage)
    {
        LoadSounds();
        IxtrelViewer.SetSnapInfo(["Normal", "Quiet"]);
        var screen = stage.Copy("Scene/SoundTest");
        // Gives the copied screen one step before its button is looked up and tapped.
        yield return Wait.Step;
        yield return Wait.All(stage.Tap(screen.Find("BasePanel/Content/MixerMenuButton")!));
    }

    /// <summary>Brings up the sound library from the files of the build, without a server.</summary>
    public static void LoadSounds()
    {
        AudioManager.Initialize();
        // Without the folder the manager stays initialized but empty. With it, all three tables
        // must exist, or the read throws.
        if (!Directory.Exists(ProgramFolders.Sound))
            return;
        foreach (string table in (string[])["mastersettings", "categorysettings", "labelsettings"])
            AudioManager.LoadBinaryTable(File.ReadAllBytes(Path.Combine(ProgramFolders.Sound, $"{table}.bytes")), 0);
        foreach (string file in Directory.EnumerateFiles(ProgramFolders.Sound, "*.wav"))
            AudioManager.AddAudioClip(SoundFile.Read(Path.GetFileNameWithoutExtension(file), File.ReadAllBytes(file)));
        // Comes last, as it ties labels to clips and needs both loaded. A clip goes by its file
        // name without the ending: bell.wav becomes bell.
        AudioManager.SetAudioClipToLabelAll();
    }
}
