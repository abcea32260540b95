namespace Orvo.Server;

using System.Text;

/// <summary>The three binary tables from which the game learns its sounds: masters, categories, labels.</summary>
static class SoundTables
{
    const int Version = 3;
    const int MostEffects = 24;
    const int StealOldest = 0;

    public static IEnumerable<(string Name, byte[] Table)> All(Table sounds) =>
    [
        ("mastersettings", Write("mstr", ["BGM", "SE"], Master)),
        ("categorysettings", Write("ctgr", [("BGM", 0), ("SE", MostEffects)], Category)),
        ("labelsettings", Write("lbl ", sounds.Rows, Label)),
    ];

    static void Master(BinaryWriter table, string name)
    {
        Text(table, name);
        table.Write(1f);
    }

    static void Category(BinaryWriter table, (string Name, int Most) category)
    {
        Text(table, category.Name);
        table.Write(1f);
        table.Write(category.Most);
        Text(table, category.Name);
    }

    /// <summary>Music fades from one piece into the next; effects start at once, at most three of a kind.</summary>
    static void Label(BinaryWriter table, Table.Row sound)
    {
        var isMusic = sound["kind"] == "music";
        var isLoop = sound["loops"] == "yes";
        Text(table, sound["label"]);
        Text(table, sound["label"]); // the clip has the label's name
        Flag(table, isLoop);
        table.Write(1f);
        table.Write(StealOldest);
        table.Write(64); // priority
        Text(table, isMusic ? "BGM" : "SE");
        Text(table, isMusic ? "music" : "");
        table.Write(isLoop ? 1 : 3);
        Flag(table, true); // its oldest play gives way
        Text(table, ""); // mixer group
        Text(table, ""); // spatial group
        Numbers(table, 0f, 0f, 0f); // delay, interval, pan
        table.Write(0); // pitch
        Flag(table, false); // starts anew each time
        Numbers(table, isMusic ? 0.3f : 0, isLoop ? 1f : 0.05f, 0, 0.3f, 0.3f); // fades: in, out, resumed, pause, off pause
        NoRandomChange(table);
        NoRandomChange(table);
        NoRandomChange(table);
        Flag(table, false); // other sources
        Flag(table, false);
        table.Write(0);
        NoGlide(table);
        NoGlide(table);
        table.Write(0); // ducked categories
        Numbers(table, 0, 0, 0);
        Flag(table, true);
        table.Write(-1f);
        Flag(table, false); // native player
    }

    // Whole numbers or not, zero has the same bytes: one method serves volume, pitch and pan.
    static void NoRandomChange(BinaryWriter table) => Numbers(table, 0, 0, 0, 0, 0);

    static void NoGlide(BinaryWriter table) => Numbers(table, 0, 0, 0, 0);

    static void Numbers(BinaryWriter table, params float[] numbers)
    {
        foreach (var number in numbers)
            table.Write(number);
    }

    static void Flag(BinaryWriter table, bool flag) => table.Write(flag ? 1 : 0);

    static void Text(BinaryWriter table, string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        table.Write(bytes.Length);
        table.Write(bytes);
    }

    static byte[] Write<T>(string chunk, IReadOnlyCollection<T> records, Action<BinaryWriter, T> write)
    {
        using var bytes = new MemoryStream();
        using var table = new BinaryWriter(bytes);
        table.Write("ver "u8);
        table.Write(Version);
        table.Write(0);
        table.Write(0);
        table.Write(Encoding.ASCII.GetBytes(chunk));
        table.Write(records.Count);
        foreach (var record in records)
            write(table, record);
        return bytes.ToArray();
    }
}
