/*
 * Reads masters, categories and labels from XML and applies them, one table at a time and in
 * steps. StartXmlLoad parses the whole document at once and keeps an iterator over it in _xmlLoad;
 * UpdateXmlLoad moves that iterator by a step and sets the status to FINISH after the last. Until
 * then _loadXmlStatus is LOADING and further loads are turned away. Masters and categories are
 * done within the first step, while labels need UpdateXmlLoad to be called again. Categories must
 * be there before the labels that use them.
 */
namespace Ixtrel;

using System.Globalization;
using System.Xml;
using static Ixtrel.AudioDefine;

/// <summary>Loads the settings tables as people write them. Missing elements leave a value as it was.</summary>
public partial class AudioManager
{
    const int LabelsPerStep = 30;

    LOAD_XML_STATUS _loadXmlStatus;
    /// <summary>
    /// Holds the load that is under way, and with it the parsed document. It goes back to null when
    /// the status becomes FINISH.
    /// </summary>
    IEnumerator<int>? _xmlLoad;

    /// <param name="xsd">The schema that checks the table, if any. Both streams are read to their end and closed.</param>
    /// <returns>False while another table loads.</returns>
    public static bool LoadMasterXml(Stream xml, Stream? xsd) => manager?.loadMasterXml(xml, xsd) ?? false;

    /// <inheritdoc cref="LoadMasterXml"/>
    public static bool LoadCategoryXml(Stream xml, Stream? xsd) => manager?.loadCategoryXml(xml, xsd) ?? false;

    /// <summary>Loads labels, and takes a step for every 30 of them.</summary>
    /// <inheritdoc cref="LoadMasterXml"/>
    public static bool LoadLabelXml(int loadId, Stream xml, Stream? xsd) => manager?.loadLabelXml(loadId, xml, xsd) ?? false;

    /// <summary>
    /// Without a manager this is ERROR. FINISH does not tell whether the table was good: one that
    /// could not be parsed ends with it too.
    /// </summary>
    public static LOAD_XML_STATUS GetLoadXmlStatus() => manager?._loadXmlStatus ?? LOAD_XML_STATUS.ERROR;

    internal bool loadMasterXml(Stream xml, Stream? xsd) => StartXmlLoad(xml, xsd, LoadMasters);
    internal bool loadCategoryXml(Stream xml, Stream? xsd) => StartXmlLoad(xml, xsd, LoadCategories);
    internal bool loadLabelXml(int loadId, Stream xml, Stream? xsd) => StartXmlLoad(xml, xsd, document => LoadLabels(document, loadId));

    bool StartXmlLoad(Stream xml, Stream? xsd, Func<XmlDocument, IEnumerator<int>> load)
    {
        // A call that is turned away returns before it takes over the streams, so they stay open
        // and with the caller.
        if (_loadXmlStatus == LOAD_XML_STATUS.LOADING)
        {
            _platform.DebugLog.LogWarning("別のXMLをロード中なので処理できません。");
            return false;
        }

        _loadXmlStatus = LOAD_XML_STATUS.LOADING;
        using (xml)
        using (xsd)
        {
            var reader = new AudioXmlLoad(_platform);
            // The document is parsed here, while the streams are open. The iterator's own body
            // does not run before MoveNext and needs just the document, so the streams may close
            // first.
            _xmlLoad = load(xsd == null ? reader.Load(xml) : reader.Load(xsd, xml));
        }
        // The first step is taken at once, so a table of masters or categories is done when this
        // returns.
        UpdateXmlLoad();
        return true;
    }

    void UpdateXmlLoad()
    {
        // MoveNext does the work of one step, and true means that more is to come. With no load
        // under way the call does nothing.
        if (_xmlLoad == null || _xmlLoad.MoveNext())
            return;
        _xmlLoad = null;
        _loadXmlStatus = LOAD_XML_STATUS.FINISH;
    }

    IEnumerator<int> LoadMasters(XmlDocument document)
    {
        foreach (XmlNode set in document.GetElementsByTagName("MasterSet"))
        {
            // The name has to be the first child, before even a comment, since it decides whether
            // known settings are changed or new ones made. Sets that begin otherwise are passed
            // over, here and in the two loaders below.
            if (set.FirstChild is not { Name: "MasterName" } first)
                continue;
            if (TextOf(first) is not { } name)
            {
                _platform.DebugLog.LogWarning("MasterName Node Empty!");
                continue;
            }

            var known = _masterDict.GetValueOrDefault(name);
            var master = known ?? new AudioMasterSettings(name, _platform);
            // A name alone is enough, and a new master then has the volume 1. If there is a second
            // element it must be Volume, or the set is passed over and a new master is not added.
            if (first.NextSibling is { } second)
            {
                if (second.Name != "Volume")
                    continue;
                if (TextOf(second) is { } text)
                    master.volume = Float(second.Name, text, master.volume);
            }
            // A known master was changed in place and needs no adding.
            if (known == null)
                addMasterSettings(master);
        }
        // With no other yield the method runs through in one step. This line makes it an iterator,
        // which StartXmlLoad asks for.
        yield break;
    }

    IEnumerator<int> LoadCategories(XmlDocument document)
    {
        foreach (XmlNode set in document.GetElementsByTagName("CategorySet"))
        {
            if (set.FirstChild is not { Name: "CategoryName" } first)
                continue;
            if (TextOf(first) is not { } name)
            {
                _platform.DebugLog.Log("CategoryName Node Empty!");
                continue;
            }

            var known = _categoryDict.GetValueOrDefault(name);
            var category = known ?? new AudioCategorySettings(name, _platform);
            // After the name the elements may come in any order. If one is repeated, the last
            // value that can be read counts.
            for (var node = first.NextSibling; node != null; node = node.NextSibling)
            {
                if (TextOf(node) is not { } text)
                    continue;
                switch (node.Name)
                {
                    case "Volume":
                        category.volume = Float(node.Name, text, category.volume);
                        break;
                    case "MaxNum":
                        category.maxPlaybacksNum = Int(node.Name, text, category.maxPlaybacksNum);
                        break;
                    case "MasterName":
                        category.masterName = text;
                        // A known category is not passed to addCategorySettings below, so a change
                        // of its master has to be attached here.
                        attachMasterSettings(category);
                        break;
                }
            }
            // A new category is added after the loop, so that addCategorySettings gets it with its
            // values filled in.
            if (known == null)
                addCategorySettings(category);
        }
        yield break;
    }

    IEnumerator<int> LoadLabels(XmlDocument document, int loadId)
    {
        int position = -1;
        foreach (XmlNode set in document.GetElementsByTagName("LabelSet"))
        {
            position++;
            if (set.FirstChild is not { Name: "LabelName" } first)
                continue;
            if (TextOf(first) is not { } name)
            {
                _platform.DebugLog.LogWarning("LabelName Node Empty!");
                continue;
            }

            LoadLabel(name, first, loadId);
            // Ends a step after the sets at 0, 30, 60 and so on. Of 65 named sets the first step
            // takes 1, the next two 30 each and the last 4. Skipped sets count too, but one that
            // falls on such a place does not get here, and the step runs on to the next.
            if (position % LabelsPerStep == 0)
                yield return position;
        }
        // Reached in the last step, when the whole table has been gone through.
        updateRandomSourceInfoAll();
    }

    void LoadLabel(string name, XmlNode first, int loadId)
    {
        var player = PlayerToLoad(name);
        var label = player.GetLabelSettings() ?? new AudioLabelSettings { name = name };
        label.loadId = loadId;

        // Just this table counts for hasClipName: a known label must bring FileName again, though
        // it may leave out CategoryName and keep its category. A known label that comes with
        // nothing but a Volume of 0.5 is therefore refused and its player reset.
        bool hasClipName = false, isRefused = false;
        for (var node = first.NextSibling; node != null; node = node.NextSibling)
        {
            if (TextOf(node) is not { } text)
                continue;
            SetField(label, node.Name, text);
            hasClipName |= node.Name == "FileName";
            if (node.Name != "CategoryName")
                continue;
            AttachCategory(label);
            if (label.attachCategory != null)
                continue;
            // One unknown category is enough to refuse the label, even if a second CategoryName in
            // the same set is known. The loop still reads the remaining elements.
            isRefused = true;
            _platform.DebugLog.LogWarning("カテゴリ[", label.categoryName, "]が見つからなかったので", name, "を登録しませんでした。");
        }

        // The category is also null when a new label does not name one, a case that the loop does
        // not see.
        isRefused |= !hasClipName || label.attachCategory == null;
        if (!isRefused)
            WarnOfEqualRanges(label);
        FinishLabel(player, label, isRefused);
    }

    void SetField(AudioLabelSettings label, string element, string text)
    {
        // Element names must match exactly, and others are ignored. LoadLabel does not pass on
        // empty text, so an empty SingleGroup leaves an earlier group in place instead of clearing
        // it.
        switch (element)
        {
            case "FileName": label.clipName = text; break;
            case "Loop": label.isLoop = Bool(element, text, label.isLoop); break;
            case "Volume": label.volume = Float(element, text, label.volume); break;
            case "CategoryBehavior": label.maxPlaybacksBehavior = Behavior(text, label.maxPlaybacksBehavior); break;
            case "Priority": label.priority = Int(element, text, label.priority); break;
            case "CategoryName": label.categoryName = text; break;
            case "SingleGroup": label.singleGroup = text; break;
            case "MaxNum": label.maxPlaybacksNum = Int(element, text, label.maxPlaybacksNum); break;
            case "IsStealOldest": label.isStealOldest = Bool(element, text, label.isStealOldest); break;
            case "UnityMixerName": label.unityMixerName = text; break;
            case "SpatialGroup": label.spatialGroup = text; break;
            case "Delay": label.playStartDelay = Float(element, text, label.playStartDelay); break;
            case "Interval": label.playInterval = Float(element, text, label.playInterval); break;
            case "Pan": label.pan = Float(element, text, label.pan); break;
            case "Pitch": label.pitchShiftCent = Int(element, text, label.pitchShiftCent); break;
            case "IsLastSamples": label.isPlayLastSamples = Bool(element, text, label.isPlayLastSamples); break;
            case "FadeInTime": label.fadeInTime = Float(element, text, label.fadeInTime); break;
            case "FadeOutTime": label.fadeOutTime = Float(element, text, label.fadeOutTime); break;
            case "FadeInOldSample": label.fadeInTimeOldSamples = Float(element, text, label.fadeInTimeOldSamples); break;
            case "FadeOutOnPause": label.fadeOutTimeOnPause = Float(element, text, label.fadeOutTimeOnPause); break;
            case "FadeInOffPause": label.fadeInTimeOffPause = Float(element, text, label.fadeInTimeOffPause); break;
            case "IsVolRnd": label.isVolumeRandom = Bool(element, text, label.isVolumeRandom); break;
            case "IncVol": label.inconsecutiveVolume = Bool(element, text, label.inconsecutiveVolume); break;
            case "VolRndMin": label.volumeRandomMin = Float(element, text, label.volumeRandomMin); break;
            case "VolRndMax": label.volumeRandomMax = Float(element, text, label.volumeRandomMax); break;
            case "VolRndUnit": label.volumeRandomUnit = Float(element, text, label.volumeRandomUnit); break;
            case "IsPitchRnd": label.isPitchRandom = Bool(element, text, label.isPitchRandom); break;
            case "IncPitch": label.inconsecutivePitch = Bool(element, text, label.inconsecutivePitch); break;
            case "PitchRndMin": label.pitchRandomMin = Int(element, text, label.pitchRandomMin); break;
            case "PitchRndMax": label.pitchRandomMax = Int(element, text, label.pitchRandomMax); break;
            case "PitchRndUnit": label.pitchRandomUnit = Int(element, text, label.pitchRandomUnit); break;
            case "IsPanRnd": label.isPanRandom = Bool(element, text, label.isPanRandom); break;
            case "IncPan": label.inconsecutivePan = Bool(element, text, label.inconsecutivePan); break;
            case "PanRndMin": label.panRandomMin = Float(element, text, label.panRandomMin); break;
            case "PanRndMax": label.panRandomMax = Float(element, text, label.panRandomMax); break;
            case "PanRndUnit": label.panRandomUnit = Float(element, text, label.panRandomUnit); break;
            case "IsRndSrc": label.isRandomPlay = Bool(element, text, label.isRandomPlay); break;
            case "IncSrc": label.inconsecutiveSource = Bool(element, text, label.inconsecutiveSource); break;
            // The names are added to those already there, so a label that is loaded twice with the
            // same two names holds four.
            case "RndSrc": label.randomSource.AddRange(Lines(text)); break;
            case "IsMovePitch": label.isMovePitch = Bool(element, text, label.isMovePitch); break;
            case "PitchStart": label.pitchStart = Int(element, text, label.pitchStart); break;
            case "PitchEnd": label.pitchEnd = Int(element, text, label.pitchEnd); break;
            case "PitchMoveTime": label.pitchMoveTime = Float(element, text, label.pitchMoveTime); break;
            case "IsMovePan": label.isMovePan = Bool(element, text, label.isMovePan); break;
            case "PanStart": label.panStart = Float(element, text, label.panStart); break;
            case "PanEnd": label.panEnd = Float(element, text, label.panEnd); break;
            case "PanMoveTime": label.panMoveTime = Float(element, text, label.panMoveTime); break;
            case "DuckingCategory": label.duckingCategories.AddRange(Lines(text)); break;
            case "DuckStart": label.duckingStartTime = Float(element, text, label.duckingStartTime); break;
            case "DuckEnd": label.duckingEndTime = Float(element, text, label.duckingEndTime); break;
            case "DuckVol": label.duckingVolumeFactor = Float(element, text, label.duckingVolumeFactor); break;
            case "AutoRestore": label.autoRestoreDucking = Bool(element, text, label.autoRestoreDucking); break;
            case "RestoreTime": label.restoreTime = Float(element, text, label.restoreTime); break;
            case "IsAndroidNative": label.isAndroidNative = Bool(element, text, label.isAndroidNative); break;
        }
    }

    /// <summary>
    /// Looks at the first child alone. An empty element has none, and an element that begins with
    /// another element finds no value there, so both give null, which the callers take as nothing
    /// to set. A comment between elements is passed over in the same way.
    /// </summary>
    static string? TextOf(XmlNode node) => node.FirstChild?.Value is { Length: > 0 } text ? text : null;

    /// <summary>
    /// The pair has to be replaced before the single return: "a\r\nb" gives a and b, while the
    /// other order would put an empty entry between them. Spaces and blank lines are kept.
    /// </summary>
    static string[] Lines(string text) => text.Replace("\r\n", "\n").Replace('\r', '\n').Split('\n');

    /// <summary>
    /// Capitals must match. Other text keeps the value and, unlike in the readers below, is not
    /// logged.
    /// </summary>
    static AudioLabelSettings.BEHAVIOR Behavior(string text, AudioLabelSettings.BEHAVIOR before) => text switch
    {
        "STEAL_OLDEST" => AudioLabelSettings.BEHAVIOR.STEAL_OLDEST,
        "JUST_FAIL" => AudioLabelSettings.BEHAVIOR.JUST_FAIL,
        "QUEUE" => AudioLabelSettings.BEHAVIOR.QUEUE,
        _ => before,
    };

    /// <summary>
    /// The invariant culture makes "0.5" mean the same on every machine, and "0,5" is not accepted.
    /// NaN and infinity can be parsed as numbers, so IsFinite has to turn them away. The range is
    /// not looked at: a volume of 1.5 passes.
    /// </summary>
    float Float(string element, string text, float before) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float value) && float.IsFinite(value)
            ? value
            : Bad(element, text, before);

    /// <summary>
    /// A fraction such as "1.5", or a number too large for an int, such as 3000000000, keeps the
    /// value before.
    /// </summary>
    int Int(string element, string text, int before) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : Bad(element, text, before);

    /// <summary>
    /// Takes "true" and "false" in either case of letters; "1" and "yes" keep the value before.
    /// </summary>
    bool Bool(string element, string text, bool before) => bool.TryParse(text, out bool value) ? value : Bad(element, text, before);

    /// <summary>
    /// Hands back the old value, so that the readers above can log and keep it in a single
    /// expression.
    /// </summary>
    T Bad<T>(string element, string text, T before)
    {
        _platform.Log.Warning($"Sound table: {element} is '{text}', which is not understood");
        return before;
    }
}
