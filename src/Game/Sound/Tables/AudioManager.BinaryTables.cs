/*
 * Takes apart a byte table of masters, categories or labels and puts its records into the manager.
 * loadBinaryTable checks the tag and the version, then goes by the kind. Masters and categories
 * are gathered in a list and added after the last record; labels are read once as a trial and then
 * again into their players. Categories have to be loaded before the labels that name them, since a
 * label without a known category is refused. PlayerToLoad, AttachCategory, WarnOfEqualRanges and
 * FinishLabel also serve the XML loader, so a change to them touches both ways of loading.
 */
namespace Ixtrel;

using static Ixtrel.AudioDefine;

/// <summary>
/// Loads the settings tables in their compact form: "ver ", the version, two fields for the tools that write them,
/// the kind of the records, and the records.
/// </summary>
public partial class AudioManager
{
    /// <summary>The bytes of the smallest record: one of the first version with no texts and no lists.</summary>
    const int LeastLabelSize = 53 * 4;

    /// <summary>
    /// True means that the records were read, even if some labels were refused for want of a
    /// category. A wrong tag, version or kind gives false before any settings are changed.
    /// </summary>
    internal bool loadBinaryTable(byte[] tableData, int loadId)
    {
        try
        {
            var table = new TableReader(tableData);
            if (table.ReadTag() != "ver ")
                return false;
            int version = table.ReadInt();
            if (version is < TABLE_LOWER_VERSION or > TABLE_UPPER_VERSION)
                return false;
            // These two values are read just to move the reader on to the kind of the records.
            table.ReadInt();
            table.ReadString();
            switch (table.ReadTag())
            {
                case "mstr":
                    // ReadMasters returns before anything is added, so a table that breaks off in
                    // its last record leaves the masters as they were.
                    addMasterSettings(ReadMasters(ref table));
                    return true;
                case "ctgr":
                    addCategorySettings(ReadCategories(ref table));
                    return true;
                case "lbl ":
                    // A damaged table must not stop or change a single label: the first reading only looks whether all is there.
                    CheckLabels(table, version);
                    // This begins at the record count again, so the check above must leave this
                    // reader where it was; CheckLabels takes it without ref for that.
                    loadLabelBinary(ref table, loadId, version);
                    return true;
                default:
                    return false;
            }
        }
        catch (InvalidDataException e)
        {
            _platform.Log.Warning($"A sound table is damaged and was not loaded: {e.Message}");
            return false;
        }
    }

    List<AudioMasterSettings> ReadMasters(ref TableReader table)
    {
        var masters = new List<AudioMasterSettings>();
        for (int count = table.ReadCount(8); count > 0; count--)
        {
            // The constructor's argument is evaluated before the initializer, so the name is read
            // before the volume, as the record has them.
            var master = new AudioMasterSettings(table.ReadString() ?? "", _platform) { volume = table.ReadFloat() };
            // A nameless record is dropped after both its fields are read, so that the next one
            // starts at the right place.
            if (master.masterName != "")
                masters.Add(master);
        }
        return masters;
    }

    List<AudioCategorySettings> ReadCategories(ref TableReader table)
    {
        var categories = new List<AudioCategorySettings>();
        for (int count = table.ReadCount(16); count > 0; count--)
        {
            // Initializers run in the order in which they are written, so moving one of these
            // lines would read the fields wrongly. The master is kept as a name and not looked up
            // here.
            var category = new AudioCategorySettings(table.ReadString() ?? "", _platform)
            {
                volume = table.ReadFloat(),
                maxPlaybacksNum = table.ReadInt(),
                masterName = table.ReadString(),
            };
            if (category.categoryName != "")
                categories.Add(category);
        }
        return categories;
    }

    static void CheckLabels(TableReader table, int version)
    {
        // ReadLabel reads 52 fields when the version has none of the later ones, and the name
        // makes 53, so a record takes at least 53 * 4 = 212 bytes. A new field that is read for
        // all versions changes this number.
        for (int count = table.ReadCount(LeastLabelSize); count > 0; count--)
        {
            table.ReadString();
            ReadLabel(ref table, new AudioLabelSettings(), version);
        }
    }

    void loadLabelBinary(ref TableReader table, int loadId, int version)
    {
        for (int count = table.ReadCount(LeastLabelSize); count > 0; count--)
        {
            if (table.ReadString() is not { } name)
            {
                // A record without a name is still read, into settings that are thrown away, or
                // the next record would start in the middle of this one.
                ReadLabel(ref table, new AudioLabelSettings(), version);
                continue;
            }

            var player = PlayerToLoad(name);
            // The settings of a known label are filled in place, which is why its sounds have to
            // be stopped first.
            var label = player.GetLabelSettings() ?? new AudioLabelSettings { name = name };
            label.loadId = loadId;
            ReadLabel(ref table, label, version);
            AttachCategory(label);
            if (label.attachCategory == null)
                _platform.DebugLog.Log("カテゴリ[", label.categoryName, "]が見つからなかったので", name, "を登録しませんでした。");
            WarnOfEqualRanges(label);
            // By now the fields are already overwritten. A refused label does not get its old
            // values back; its player is reset.
            FinishLabel(player, label, isRefused: label.attachCategory == null);
        }
        updateRandomSourceInfoAll();
    }

    /// <summary>
    /// A missing or unknown name also clears an earlier category, and the null is what makes the
    /// callers refuse the label.
    /// </summary>
    void AttachCategory(AudioLabelSettings label) =>
        label.attachCategory = label.categoryName == null ? null : _categoryDict.GetValueOrDefault(label.categoryName);

    /// <summary>Finds the label's player, and silences it. A new one is not registered yet.</summary>
    AudioPlayer PlayerToLoad(string name)
    {
        var known = _sourceDict.GetValueOrDefault(name);
        known?.StopAll(0);
        return known ?? new AudioPlayer(_platform) { PlayerName = name };
    }

    void FinishLabel(AudioPlayer player, AudioLabelSettings label, bool isRefused)
    {
        if (isRefused)
        {
            // A new player that is refused was not put into _sourceDict and is simply dropped. A
            // known one stays there, emptied, for a later load.
            player.Reset(_sources);
            return;
        }

        // Without settings it is new, or an earlier load was refused and has emptied it.
        if (player.GetLabelSettings() == null)
        {
            // Entered before Init, so that the dictionary passed to Init already has this player.
            // The name is not null here, as both callers create new settings with it.
            _sourceDict[label.name!] = player;
            player.Init(label.clipName == null ? null : _audioClipDict.GetValueOrDefault(label.clipName), label.clipName, label, _sourceDict);
        }
        // This is done for new and known players alike. Without a mixer or a matching group the
        // player is left as it is.
        if (label.unityMixerName != null && _mixer?.FindMatchingGroups(label.unityMixerName).FirstOrDefault() is { } group)
            player.SetAudioMixerGroup(group);
    }

    void WarnOfEqualRanges(AudioLabelSettings label)
    {
        // Equal ends are reported but not refused: 0.5 and 0.5 give a warning, 0.5 and 0.6 none.
        if (label.isVolumeRandom && label.volumeRandomMin == label.volumeRandomMax)
            _platform.DebugLog.LogWarning(label.name, ":ランダムボリュームの最大値と最小値が同じ値です.");
        if (label.isPitchRandom && label.pitchRandomMin == label.pitchRandomMax)
            _platform.DebugLog.LogWarning(label.name, ":ランダムピッチの最大値と最小値が同じ値です.");
        if (label.isPanRandom && label.panRandomMin == label.panRandomMax)
            _platform.DebugLog.LogWarning(label.name, ":ランダムパンの最大値と最小値が同じ値です.");
    }

    /// <summary>Reads the settings of a label. Fields that the version lacks keep their value; lists get longer.</summary>
    static void ReadLabel(ref TableReader table, AudioLabelSettings label, int version)
    {
        label.clipName = table.ReadString();
        label.isLoop = table.ReadBool();
        label.volume = table.ReadFloat();
        label.maxPlaybacksBehavior = (AudioLabelSettings.BEHAVIOR)table.ReadInt();
        label.priority = table.ReadInt();
        label.categoryName = table.ReadString();
        label.singleGroup = table.ReadString();
        label.maxPlaybacksNum = table.ReadInt();
        label.isStealOldest = table.ReadBool();
        label.unityMixerName = table.ReadString();
        label.spatialGroup = table.ReadString();
        label.playStartDelay = table.ReadFloat();
        // Older tables go straight from the delay to the pan. Reading an interval from them would
        // shift the rest of the record by one field.
        if (version >= TABLE_ADD_INTERVAL_VERSION)
            label.playInterval = table.ReadFloat();
        label.pan = table.ReadFloat();
        label.pitchShiftCent = table.ReadInt();
        label.isPlayLastSamples = table.ReadBool();
        label.fadeInTime = table.ReadFloat();
        label.fadeOutTime = table.ReadFloat();
        label.fadeInTimeOldSamples = table.ReadFloat();
        label.fadeOutTimeOnPause = table.ReadFloat();
        label.fadeInTimeOffPause = table.ReadFloat();
        label.isVolumeRandom = table.ReadBool();
        label.inconsecutiveVolume = table.ReadBool();
        label.volumeRandomMin = table.ReadFloat();
        label.volumeRandomMax = table.ReadFloat();
        label.volumeRandomUnit = table.ReadFloat();
        label.isPitchRandom = table.ReadBool();
        label.inconsecutivePitch = table.ReadBool();
        label.pitchRandomMin = table.ReadInt();
        label.pitchRandomMax = table.ReadInt();
        label.pitchRandomUnit = table.ReadInt();
        label.isPanRandom = table.ReadBool();
        label.inconsecutivePan = table.ReadBool();
        label.panRandomMin = table.ReadFloat();
        label.panRandomMax = table.ReadFloat();
        label.panRandomUnit = table.ReadFloat();
        label.isRandomPlay = table.ReadBool();
        label.inconsecutiveSource = table.ReadBool();
        table.ReadStrings(label.randomSource);
        label.isMovePitch = table.ReadBool();
        label.pitchStart = table.ReadInt();
        label.pitchEnd = table.ReadInt();
        label.pitchMoveTime = table.ReadFloat();
        label.isMovePan = table.ReadBool();
        label.panStart = table.ReadFloat();
        label.panEnd = table.ReadFloat();
        label.panMoveTime = table.ReadFloat();
        table.ReadStrings(label.duckingCategories);
        label.duckingStartTime = table.ReadFloat();
        label.duckingEndTime = table.ReadFloat();
        label.duckingVolumeFactor = table.ReadFloat();
        label.autoRestoreDucking = table.ReadBool();
        label.restoreTime = table.ReadFloat();
        if (version >= TABLE_ADD_IS_ANDROID_NATIVE_VERSION)
            label.isAndroidNative = table.ReadBool();
    }
}
