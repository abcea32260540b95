namespace Orvo.Art;

using System.Globalization;

/// <summary>
/// Makes all sounds and the tables that say how they are played, each as a file of its own named like its label.
/// What is there already from the same design stays as it is.
/// </summary>
static class SoundFiles
{
    /// <summary>The version of the synthesiser. Counts up when it sounds different: then all files are made anew.</summary>
    const string Version = "4";

    public static void Write(string folder, IReadOnlyCollection<SoundDesign>? designs = null)
    {
        designs ??= SoundCatalog.All;
        Directory.CreateDirectory(folder);
        // Beside the folder, because everything in it goes to the game.
        string recordFile = folder.TrimEnd('/', '\\') + ".made";
        var before = File.Exists(recordFile) ? File.ReadLines(recordFile).Select(Made.Parse).ToDictionary(made => made.Label) : [];

        // Music takes longest: it goes first, so that no core waits for the last piece.
        var made = designs.OrderByDescending(design => design.Loops).AsParallel().WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(design =>
        {
            string key = RandomStream.Hash(Version + design).ToString("x16", CultureInfo.InvariantCulture);
            string file = Path.Combine(folder, design.Label + ".wav");
            if (before.TryGetValue(design.Label, out var old) && old.Key == key && File.Exists(file))
                return old;
            var (bytes, volume) = Make(design);
            File.WriteAllBytes(file, bytes);
            return new Made(design.Label, key, volume);
        }).ToDictionary(one => one.Label);

        WriteIfNew(Path.Combine(folder, "mastersettings.bytes"), SettingsTables.Masters());
        WriteIfNew(Path.Combine(folder, "categorysettings.bytes"), SettingsTables.Categories());
        WriteIfNew(Path.Combine(folder, "labelsettings.bytes"),
            SettingsTables.Labels([.. designs.Select(design => LabelSettings.Of(design, made[design.Label].Volume))]));
        File.WriteAllLines(recordFile, designs.Select(design => made[design.Label].ToString()));
    }

    static (byte[] File, float Volume) Make(SoundDesign design)
    {
        if (design.Category == SoundCategory.Music)
        {
            float[] music = Orchestra.Play(Composer.Write(design.Label, MusicDesign.Parse(design.Recipe)), design.Label);
            return (WavFile.Packed(music, 2, Orchestra.Rate), Loudness.VolumeOf(music, 2, Orchestra.Rate, design.Category));
        }
        var (effect, channels) = EffectSynth.Render(design);
        byte[] file = channels == 2 ? WavFile.Packed(effect, channels, EffectSynth.Rate) : WavFile.Plain(effect, channels, EffectSynth.Rate);
        return (file, Loudness.VolumeOf(effect, channels, EffectSynth.Rate, design.Category));
    }

    /// <summary>Writes a file, unless it is unchanged: then it keeps its date, by which the server knows it.</summary>
    static void WriteIfNew(string file, byte[] bytes)
    {
        if (!File.Exists(file) || !File.ReadAllBytes(file).AsSpan().SequenceEqual(bytes))
            File.WriteAllBytes(file, bytes);
    }

    sealed record Made(string Label, string Key, float Volume)
    {
        public static Made Parse(string line) =>
            line.Split('\t') is [var label, var key, var volume]
                ? new Made(label, key, float.Parse(volume, CultureInfo.InvariantCulture))
                : new Made(line, "", 0);

        /// <summary>Keeps the volume to its last digit, or the next build would write another table.</summary>
        public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Label}\t{Key}\t{Volume}");
    }
}
