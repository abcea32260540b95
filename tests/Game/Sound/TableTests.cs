/*
 * Loads label, master and category tables into AudioManager, in binary and XML form, and checks
 * what arrives, what is refused and what damage may do. Binary tables come from TableWriter or are
 * spelled out as bytes, while XML is put together as text and may take several world steps to
 * load. Label fills a record with telling values and SettingsOf fetches what the manager holds, so
 * that whole records can be compared field by field through reflection. Each test case has a
 * SoundStage of its own, made before the static AudioManager calls and disposed of after them.
 */
namespace Ixtrel.Tests;

using System.Text;
using static Ixtrel.Tests.SoundStage;

public sealed class TableTests : IDisposable
{
    readonly SoundStage _stage = new();

    /// <summary>Thousands of damaged tables would fill the screen with their warnings.</summary>
    public TableTests() => _stage.World.Log.Output = TextWriter.Null;

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// Builds new records at each use, so a test that changes one must keep the array in a variable
    /// first, as the fade test does.
    /// </summary>
    static AudioManager.AudioLabelSettings[] Labels => [Label("a"), Label("b")];

    /// <summary>
    /// Version 1 has neither the interval nor the native flag, version 2 adds the flag and version
    /// 3 the interval. What a version lacks must read as 0 or false, although Label sets 0.25 and
    /// true.
    /// </summary>
    [Theory]
    [InlineData(1, 0, false)]
    [InlineData(2, 0, true)]
    [InlineData(3, 0.25f, true)]
    public void EveryVersionIsReadWhole(int version, float interval, bool isNative)
    {
        Assert.True(AudioManager.LoadBinaryTable(TableWriter.Labels(version, Labels), 7));
        var expected = Label("b");
        expected.playInterval = interval;
        expected.isAndroidNative = isNative;
        expected.loadId = 7;
        // The second record is compared, since it comes out right only if the first was read to
        // its exact end: one field too many or too few would shift all that follows.
        var read = SettingsOf("b");
        // attachCategory is left out because the table does not carry it. A field added to the
        // settings is compared here without further work, so it needs a place in TableWriter or a
        // value in expected.
        Assert.All(
            typeof(AudioManager.AudioLabelSettings).GetFields().Where(static field => field.Name != "attachCategory"),
            field => Assert.Equal(field.GetValue(expected), field.GetValue(read)));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void CutTablesAreRefusedWhole(int version)
    {
        byte[] whole = TableWriter.Labels(version, Labels);
        // Tries each length from 0 to one byte short of the whole, so the cut falls inside each
        // field and between fields too.
        for (int length = 0; length < whole.Length; length++)
        {
            Assert.False(AudioManager.LoadBinaryTable(whole[..length], 0));
            // Zero even when the cut lies in the second record: a whole first record must not be
            // kept from a table that is refused.
            Assert.Equal(0, AudioManager.GetLabelNum());
        }

        // Two records each, so that here too a cut can come after a complete first one.
        byte[] masters = TableWriter.Masters(("X", 1), ("Y", 1)), categories = TableWriter.Categories(("X", 1, "SE"), ("Y", 1, "SE"));
        foreach (byte[] table in (byte[][])[masters, categories])
            for (int length = 0; length < table.Length; length++)
                Assert.False(AudioManager.LoadBinaryTable(table[..length], 0));
        Assert.Equal((2, 2), (AudioManager.GetMasterNum(), AudioManager.GetCategoryNum()));
    }

    [Fact]
    public void DamagedTablesDoNoHarm()
    {
        // The fixed seed gives the same damage at each run, so a failure can be repeated.
        var random = new Random(1);
        byte[] whole = TableWriter.Labels(3, Labels);
        for (int i = 0; i < 5000; i++)
        {
            byte[] table = [.. whole];
            // Changes start at byte 24, inside the free text of the header, so the version and the
            // length of that text stay whole and the damage reaches the parts behind them. About a
            // quarter of the new bytes are 255, which as the top byte of a length or count makes
            // it negative.
            for (int changes = 0; changes < 3; changes++)
                table[random.Next(24, table.Length)] = (byte)(random.Next(4) == 0 ? 255 : random.Next(256));
            // The result does not matter here: a damaged table may be refused or taken, but
            // loading must not throw.
            AudioManager.LoadBinaryTable(table, 0);
        }
        // Labels that did get in are used as a game would use them, because a bad value may do its
        // harm only when it is played.
        AudioManager.SetAudioClipToLabelAll();
        foreach (string label in AudioManager.GetLabelNameList()!)
            Play(label);
        // Looks at the last sample of each block. NaN or infinity, once in the mix, would fail
        // here.
        _stage.Mixer.Heard = samples => Assert.True(float.IsFinite(samples[^1]));
        _stage.Wait(1);
        _stage.World.AssertNoErrors();
    }

    /// <summary>
    /// Elapsed time never reaches infinity, and comparisons of order with NaN are false, so a fade
    /// of either length would have no end.
    /// </summary>
    [Theory]
    [InlineData(float.NaN)]
    [InlineData(float.PositiveInfinity)]
    public void AFadeThatWouldNeverEndIsRefused(float time)
    {
        var labels = Labels;
        // The bad value sits in the second label, so the count of 0 below also shows that the
        // sound first label is not kept.
        labels[1].fadeOutTime = time;
        Assert.False(AudioManager.LoadBinaryTable(TableWriter.Labels(3, labels), 0));
        Assert.Equal(0, AudioManager.GetLabelNum());
    }

    [Fact]
    public void MasterTableByteByByte()
    {
        // Bytes written by hand test the reader without TableWriter: a mistake that writer and
        // reader had in common would not show in the other tests.
        byte[] table = [0x76, 0x65, 0x72, 0x20, 3, 0, 0, 0, 9, 9, 9, 9, 0, 0, 0, 0, 0x6D,
            0x73, 0x74, 0x72, 1, 0, 0, 0, 3, 0, 0, 0, 0x4E, 0x45, 0x57, 0, 0, 0x80, 0x3F];
        Assert.True(AudioManager.LoadBinaryTable(table, 0));
        Assert.True(AudioManager.FindMaster("NEW"));
        // The version follows the four-byte mark, at index 4. 0 and 4 are the neighbours of the
        // versions 1 to 3 that can be read.
        foreach (byte version in (byte[])[0, 4])
        {
            table[4] = version;
            Assert.False(AudioManager.LoadBinaryTable(table, 0));
        }
    }

    [Fact]
    public void LoadingAgainStopsAndUpdatesButKeepsTheLabel()
    {
        Add("a", label => label.randomSource.Add("x"));
        int id = Play("a");
        _stage.Wait(0.1);
        Add("a", label =>
        {
            label.volume = 0.5f;
            label.randomSource.Add("x");
        });
        // Loading a label again stops what is playing of it. The new volume replaces the old one,
        // but the list of random sources grows: one "x" from each load.
        Assert.Equal(AudioDefine.INSTANCE_STATUS.STOP, AudioManager.GetInstanceStatus(id));
        Assert.Equal(0.5f, AudioManager.GetLabelVolume("a"));
        Assert.Equal(["x", "x"], SettingsOf("a").randomSource);

        // Its category is gone: it plays no more, until a table mends it.
        AudioManager.LoadBinaryTable(TableWriter.Labels(3, new AudioManager.AudioLabelSettings { name = "a", clipName = "long", categoryName = "?" }), 0);
        // Play answers 0 when no sound starts, otherwise the id of the new instance.
        Assert.Equal(0, Play("a"));
        Add("a");
        Assert.NotEqual(0, Play("a"));
    }

    [Fact]
    public void XmlSaysTheSameAsTheBinaryForm()
    {
        var expected = Label("xml");
        // An unknown element and an empty one come first and must be passed over. The real Pan
        // follows in the loop and must still count.
        var xml = new StringBuilder("<Sounds><LabelSet><LabelName>xml</LabelName><Nonsense>1</Nonsense><Pan/>");
        foreach (var (element, field) in XmlNames)
        {
            object? value = typeof(AudioManager.AudioLabelSettings).GetField(field)!.GetValue(expected);
            // A list becomes one element with a line for each entry. Invariant formatting keeps
            // the decimal point on machines that write a comma, and the behaviour is written by
            // its enum name.
            xml.Append(FormattableString.Invariant($"<{element}>{(value is List<string> list ? string.Join("\r\n", list) : value)}</{element}>"));
        }
        xml.Append("</LabelSet></Sounds>");
        Assert.True(AudioManager.LoadLabelXml(3, Stream(xml.ToString()), null));
        _stage.Wait(0.1);
        Assert.Equal(AudioDefine.LOAD_XML_STATUS.FINISH, AudioManager.GetLoadXmlStatus());

        expected.loadId = 3;
        Assert.All(
            typeof(AudioManager.AudioLabelSettings).GetFields().Where(static field => field.Name != "attachCategory"),
            field => Assert.Equal(field.GetValue(expected), field.GetValue(SettingsOf("xml"))));
    }

    [Fact]
    public void LongXmlTablesTakeSeveralStepsAndBadOnesEnd()
    {
        // Two steps are not enough for 61 labels and the third is, so the work of one step has a
        // limit. A larger limit needs more labels here.
        string labels = string.Concat(Enumerable.Range(0, 61)
            .Select(i => $"<LabelSet><LabelName>l{i}</LabelName><FileName>long</FileName><CategoryName>effects</CategoryName></LabelSet>"));
        Assert.True(AudioManager.LoadLabelXml(0, Stream($"<a>{labels}</a>"), null));
        // Only one table loads at a time: a second is refused while the first is under way, even
        // one of another kind.
        Assert.False(AudioManager.LoadMasterXml(Stream("<a/>"), null));
        _stage.World.Run(2);
        Assert.Equal(AudioDefine.LOAD_XML_STATUS.LOADING, AudioManager.GetLoadXmlStatus());
        _stage.World.Run(1);
        Assert.Equal((AudioDefine.LOAD_XML_STATUS.FINISH, 61), (AudioManager.GetLoadXmlStatus(), AudioManager.GetLabelNum()));

        // A number that cannot be read, an entity declared in the document, and a document that
        // breaks off.
        string[] bad =
        [
            "<a><MasterSet><MasterName>M</MasterName><Volume>0,5x</Volume></MasterSet></a>",
            "<!DOCTYPE a [<!ENTITY b \"boom\">]><a><MasterSet><MasterName>&b;</MasterName></MasterSet></a>",
            "<a><MasterSet>",
        ];
        foreach (string xml in bad)
        {
            Assert.True(AudioManager.LoadMasterXml(Stream(xml), null));
            // No step runs in between, so even a broken document must end within the call and not
            // leave the status at LOADING, where it would block later loads.
            Assert.Equal(AudioDefine.LOAD_XML_STATUS.FINISH, AudioManager.GetLoadXmlStatus());
        }
        // The master with the unreadable volume is still added, while the entity is never expanded
        // into a name.
        Assert.Equal((true, false), (AudioManager.FindMaster("M"), AudioManager.FindMaster("boom")));
    }

    static AudioManager.AudioLabelSettings SettingsOf(string label) => World.The<AudioPlatform>().Manager!.LabelOf(label)!;

    static MemoryStream Stream(string text) => new(Encoding.UTF8.GetBytes(text));

    /// <summary>Every field has a value of its own, so that no two can be mixed up.</summary>
    static AudioManager.AudioLabelSettings Label(string name)
    {
        // Fields that no branch matches, such as enums, keep their default unless they are set by
        // hand below.
        var label = new AudioManager.AudioLabelSettings();
        int number = 1;
        foreach (var field in typeof(AudioManager.AudioLabelSettings).GetFields())
        {
            number++;
            // Sixty-fourths are exact in binary and short in decimal, 16 giving 0.25, so they come
            // back equal from both forms. Flags have only two values and merely alternate. The "ö"
            // takes two bytes in UTF-8, which shows up a length counted in characters.
            if (field.FieldType == typeof(float))
                field.SetValue(label, number / 64f);
            else if (field.FieldType == typeof(int))
                field.SetValue(label, number);
            else if (field.FieldType == typeof(bool))
                field.SetValue(label, number % 2 == 0);
            else if (field.FieldType == typeof(string))
                field.SetValue(label, $"{field.Name}ö");
            else if (field.GetValue(label) is List<string> list)
                list.AddRange([$"{field.Name} 1", $"{field.Name} 2"]);
        }
        // These override the pattern where a value must fit: the category and clip are ones the
        // other tests play. androidSoundId is in no table, so it is 0 as in a record that was
        // read.
        label.name = name;
        label.categoryName = "effects";
        label.clipName = "long";
        label.androidSoundId = 0;
        label.isAndroidNative = true;
        label.playInterval = 0.25f;
        label.maxPlaybacksBehavior = AudioManager.AudioLabelSettings.BEHAVIOR.QUEUE;
        return label;
    }

    /// <summary>
    /// Pairs each XML element with the field it fills. LabelName is missing because the test writes
    /// it itself. A misspelt field makes GetField return null, and the test then fails with an
    /// exception.
    /// </summary>
    static (string Element, string Field)[] XmlNames =>
    [
        ("FileName", "clipName"), ("Loop", "isLoop"), ("Volume", "volume"), ("CategoryBehavior", "maxPlaybacksBehavior"), ("Priority", "priority"),
        ("CategoryName", "categoryName"), ("SingleGroup", "singleGroup"), ("MaxNum", "maxPlaybacksNum"), ("IsStealOldest", "isStealOldest"),
        ("UnityMixerName", "unityMixerName"), ("SpatialGroup", "spatialGroup"), ("Delay", "playStartDelay"), ("Interval", "playInterval"), ("Pan", "pan"),
        ("Pitch", "pitchShiftCent"), ("IsLastSamples", "isPlayLastSamples"), ("FadeInTime", "fadeInTime"), ("FadeOutTime", "fadeOutTime"),
        ("FadeInOldSample", "fadeInTimeOldSamples"), ("FadeOutOnPause", "fadeOutTimeOnPause"), ("FadeInOffPause", "fadeInTimeOffPause"),
        ("IsVolRnd", "isVolumeRandom"), ("IncVol", "inconsecutiveVolume"), ("VolRndMin", "volumeRandomMin"), ("VolRndMax", "volumeRandomMax"),
        ("VolRndUnit", "volumeRandomUnit"), ("IsPitchRnd", "isPitchRandom"), ("IncPitch", "inconsecutivePitch"), ("PitchRndMin", "pitchRandomMin"),
        ("PitchRndMax", "pitchRandomMax"), ("PitchRndUnit", "pitchRandomUnit"), ("IsPanRnd", "isPanRandom"), ("IncPan", "inconsecutivePan"),
        ("PanRndMin", "panRandomMin"), ("PanRndMax", "panRandomMax"), ("PanRndUnit", "panRandomUnit"), ("IsRndSrc", "isRandomPlay"),
        ("IncSrc", "inconsecutiveSource"), ("RndSrc", "randomSource"), ("IsMovePitch", "isMovePitch"), ("PitchStart", "pitchStart"), ("PitchEnd", "pitchEnd"),
        ("PitchMoveTime", "pitchMoveTime"), ("IsMovePan", "isMovePan"), ("PanStart", "panStart"), ("PanEnd", "panEnd"), ("PanMoveTime", "panMoveTime"),
        ("DuckingCategory", "duckingCategories"), ("DuckStart", "duckingStartTime"), ("DuckEnd", "duckingEndTime"), ("DuckVol", "duckingVolumeFactor"),
        ("AutoRestore", "autoRestoreDucking"), ("RestoreTime", "restoreTime"), ("IsAndroidNative", "isAndroidNative"),
    ];
}
