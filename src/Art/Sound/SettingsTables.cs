namespace Orvo.Art;

using System.Text;

/// <summary>Writes the sound settings in the game's compact form, in its newest version.</summary>
static class SettingsTables
{
    const int Version = 3;

    public static byte[] Masters() => Write("mstr", ["BGM", "SE"], (writer, master) =>
    {
        Put(writer, master);
        writer.Write(1f);
    });

    public static byte[] Categories() => Write("ctgr", LabelSettings.Categories, (writer, category) =>
    {
        Put(writer, category.Category);
        writer.Write(1f);
        writer.Write(category.Limit);
        Put(writer, category.Master);
    });

    public static byte[] Labels(IReadOnlyList<LabelSettings> labels) => Write("lbl ", labels, (writer, label) =>
    {
        Put(writer, label.Name);
        Put(writer, label.Name); // the clip
        Put(writer, label.Loops);
        writer.Write(label.Volume);
        writer.Write(0); // a full category gives up its oldest sound
        writer.Write(label.Priority);
        Put(writer, label.Category);
        Put(writer, label.Group);
        writer.Write(label.MostAtOnce);
        Put(writer, label.ReplacesOldest);
        Put(writer, (string?)null); // group of the mixing desk
        Put(writer, (string?)null); // place in space
        writer.Write(0f); // delay
        writer.Write(label.Interval);
        writer.Write(0f); // pan
        writer.Write(0); // pitch
        Put(writer, label.Resumes);
        writer.Write(label.FadeIn);
        writer.Write(label.FadeOut);
        writer.Write(label.FadeInWhenResumed);
        writer.Write(label.FadeOutOnPause);
        writer.Write(label.FadeInAfterPause);
        PutNoRange(writer);
        Put(writer, label.PitchSpread > 0);
        Put(writer, false);
        writer.Write(-label.PitchSpread);
        writer.Write(label.PitchSpread);
        writer.Write(0);
        PutNoRange(writer);
        Put(writer, false); // chooses among other labels
        Put(writer, false);
        writer.Write(0);
        PutNoGlide(writer);
        PutNoGlide(writer);
        writer.Write(label.Ducks == null ? 0 : 1);
        if (label.Ducks != null)
            Put(writer, label.Ducks);
        writer.Write(0.08f);
        writer.Write(0.9f);
        writer.Write(0.4f);
        Put(writer, true); // the ducked category comes back by itself,
        writer.Write(0.6f); // early enough to be there when the notes end, not their echo
        Put(writer, false); // the phone's own player
    });

    /// <summary>Writes that volume and pan are not random. Flags, whole numbers and fractions are all the same bytes when they are 0.</summary>
    static void PutNoRange(BinaryWriter writer)
    {
        for (int i = 0; i < 5; i++)
            writer.Write(0);
    }

    /// <summary>Writes that pitch and pan don't move.</summary>
    static void PutNoGlide(BinaryWriter writer)
    {
        for (int i = 0; i < 4; i++)
            writer.Write(0);
    }

    static byte[] Write<T>(string kind, IReadOnlyList<T> records, Action<BinaryWriter, T> write)
    {
        var table = new MemoryStream();
        var writer = new BinaryWriter(table);
        writer.Write("ver "u8);
        writer.Write(Version);
        writer.Write(0);
        Put(writer, (string?)null);
        writer.Write(Encoding.ASCII.GetBytes(kind));
        writer.Write(records.Count);
        foreach (var record in records)
            write(writer, record);
        return table.ToArray();
    }

    static void Put(BinaryWriter writer, bool value) => writer.Write(value ? 1 : 0);

    static void Put(BinaryWriter writer, string? text)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(text ?? "");
        writer.Write(bytes.Length);
        writer.Write(bytes);
    }
}
