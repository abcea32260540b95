/*
 * Builds binary tables of masters, categories and labels in memory. Table writes the header that
 * all kinds share, then calls the given function once for each record, in order. Records hold no
 * field names or separators, so the order of the writes is the format itself and must match the
 * reader exactly. Numbers are little-endian, as BinaryWriter writes them, and texts go through
 * Text, which puts their length first.
 */
namespace Ixtrel.Tests;

using System.Text;

/// <summary>Writes settings tables as a sound designer's tool would, in any version.</summary>
static class TableWriter
{
    public static byte[] Masters(params (string Name, float Volume)[] masters) => Table("mstr", 3, masters, (writer, master) =>
    {
        Text(writer, master.Name);
        writer.Write(master.Volume);
    });

    /// <summary>
    /// The float after the name is 1 in each record, as callers have no say in it. A null master is
    /// written as an empty text.
    /// </summary>
    public static byte[] Categories(params (string Name, int Limit, string? Master)[] categories) => Table("ctgr", 3, categories, (writer, category) =>
    {
        Text(writer, category.Name);
        writer.Write(1f);
        writer.Write(category.Limit);
        Text(writer, category.Master);
    });

    /// <summary>
    /// The version decides on two fields only, playInterval and isAndroidNative, so a label in
    /// version 1 is eight bytes shorter than in version 3. The tag ends in a space to fill its four
    /// bytes.
    /// </summary>
    public static byte[] Labels(int version, params AudioManager.AudioLabelSettings[] labels) => Table("lbl ", version, labels, (writer, label) =>
    {
        // The number is an int, so a flag takes four bytes and not the single one of Write(bool).
        void Flag(bool value) => writer.Write(value ? 1 : 0);
        void List(List<string> texts)
        {
            writer.Write(texts.Count);
            texts.ForEach(text => Text(writer, text));
        }

        Text(writer, label.name);
        Text(writer, label.clipName);
        Flag(label.isLoop);
        writer.Write(label.volume);
        writer.Write((int)label.maxPlaybacksBehavior);
        writer.Write(label.priority);
        Text(writer, label.categoryName);
        Text(writer, label.singleGroup);
        writer.Write(label.maxPlaybacksNum);
        Flag(label.isStealOldest);
        Text(writer, label.unityMixerName);
        Text(writer, label.spatialGroup);
        writer.Write(label.playStartDelay);
        // Stands in the middle of the record, not at its end: a reader that mistakes the version
        // has all later fields four bytes off.
        if (version >= 3)
            writer.Write(label.playInterval);
        writer.Write(label.pan);
        writer.Write(label.pitchShiftCent);
        Flag(label.isPlayLastSamples);
        writer.Write(label.fadeInTime);
        writer.Write(label.fadeOutTime);
        writer.Write(label.fadeInTimeOldSamples);
        writer.Write(label.fadeOutTimeOnPause);
        writer.Write(label.fadeInTimeOffPause);
        Flag(label.isVolumeRandom);
        Flag(label.inconsecutiveVolume);
        writer.Write(label.volumeRandomMin);
        writer.Write(label.volumeRandomMax);
        writer.Write(label.volumeRandomUnit);
        Flag(label.isPitchRandom);
        Flag(label.inconsecutivePitch);
        writer.Write(label.pitchRandomMin);
        writer.Write(label.pitchRandomMax);
        writer.Write(label.pitchRandomUnit);
        Flag(label.isPanRandom);
        Flag(label.inconsecutivePan);
        writer.Write(label.panRandomMin);
        writer.Write(label.panRandomMax);
        writer.Write(label.panRandomUnit);
        Flag(label.isRandomPlay);
        Flag(label.inconsecutiveSource);
        List(label.randomSource);
        Flag(label.isMovePitch);
        writer.Write(label.pitchStart);
        writer.Write(label.pitchEnd);
        writer.Write(label.pitchMoveTime);
        Flag(label.isMovePan);
        writer.Write(label.panStart);
        writer.Write(label.panEnd);
        writer.Write(label.panMoveTime);
        List(label.duckingCategories);
        writer.Write(label.duckingStartTime);
        writer.Write(label.duckingEndTime);
        writer.Write(label.duckingVolumeFactor);
        Flag(label.autoRestoreDucking);
        writer.Write(label.restoreTime);
        if (version >= 2)
            Flag(label.isAndroidNative);
    });

    /// <summary>
    /// The version is written as given, without a check, and must be the same one the record
    /// function goes by.
    /// </summary>
    static byte[] Table<T>(string tag, int version, T[] records, Action<BinaryWriter, T> write)
    {
        var stream = new MemoryStream();
        var writer = new BinaryWriter(stream);
        writer.Write("ver "u8);
        writer.Write(version);
        writer.Write(12345);
        // These 17 bytes lie at 16 to 32. The test with damaged tables starts its changes at byte
        // 24, so another text here moves what it hits.
        Text(writer, "written by a test");
        // The tag has no length before it, so it must always be four characters.
        writer.Write(Encoding.ASCII.GetBytes(tag));
        writer.Write(records.Length);
        foreach (var record in records)
            write(writer, record);
        return stream.ToArray();
    }

    static void Text(BinaryWriter writer, string? text)
    {
        // Null and empty texts come out alike. The length counts bytes, not characters: "ö" counts
        // as 2.
        byte[] bytes = Encoding.UTF8.GetBytes(text ?? "");
        writer.Write(bytes.Length);
        writer.Write(bytes);
    }
}
