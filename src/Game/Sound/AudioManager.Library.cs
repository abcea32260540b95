namespace Ixtrel;

/// <summary>Offers tables, clips, labels and names to those who fill the library or look into it.</summary>
public partial class AudioManager
{
    /// <summary>Loads one table of masters, categories or labels, in this order: each names what it belongs to.</summary>
    /// <param name="loadId">The id that marks the labels of this table, for the operations that take one.</param>
    public static bool LoadBinaryTable(byte[] tableData, int loadId) => manager?.loadBinaryTable(tableData, loadId) ?? false;

    /// <summary>Empties the library. Labels whose sounds are still ending stay.</summary>
    public static void RemoveAll() => manager?.removeAll();

    /// <summary>Replaces a clip of the same name; labels take it with <see cref="SetAudioClipToLabelAll"/>.</summary>
    public static void AddAudioClip(Clip clip) => manager?.addAudioClip(clip);

    public static void AddAudioClip(Clip[] clips)
    {
        foreach (var clip in clips)
            AddAudioClip(clip);
    }

    public static void RemoveAudioClip(string clipName) => manager?._audioClipDict.Remove(clipName);
    public static void RemoveAudioClipAll() => manager?._audioClipDict.Clear();

    public static void SetAudioClipToLabel(string labelName) => manager?.setAudioClipToLabel(labelName);
    public static void SetAudioClipToLabelLoadId(int loadId) => manager?.setAudioClipToLabelLoadId(loadId);
    public static void SetAudioClipToLabelAll() => manager?.setAudioClipToLabelAll();

    /// <returns>False while the label is in use.</returns>
    public static bool UnsetAudioClipToLabel(string labelName) => manager?.unsetAudioClipToLabel(labelName) ?? false;
    public static void UnsetAudioClipToLabelLoadId(int loadId) => manager?.unsetAudioClipToLabelLoadId(loadId);
    public static void UnsetAudioClipToLabelAll() => manager?.unsetAudioClipToLabelAll();

    public static bool CanRemoveLabel(string labelName) => manager?.canRemoveLabel(labelName) ?? false;

    /// <returns>False while the label is in use.</returns>
    public static bool RemoveLabel(string labelName) => manager?.removeLabel(labelName) ?? false;
    public static void RemoveLabelLoadId(int loadId) => manager?.removeLabelLoadId(loadId);
    public static void RemoveLabelAll() => manager?.removeLabelAll();

    public static void UpdateRandomSourceInfo(string labelName) => manager?.PlayerOf(labelName)?.UpdateRandomSourceInfo(manager._sourceDict);
    public static void UpdateRandomSourceInfoAll() => manager?.updateRandomSourceInfoAll();

    public static void LoadAudioData(string labelName) => manager?.PlayerOf(labelName)?.LoadAudioData();
    public static void LoadAudioDataLoadId(int loadId) => manager?.ForLoadId(loadId, static player => player.LoadAudioData());
    public static void UnloadAudioData(string labelName) => manager?.PlayerOf(labelName)?.UnloadAudioData();
    public static void UnloadAudioDataLoadId(int loadId) => manager?.ForLoadId(loadId, static player => player.UnloadAudioData());

    public static void UnloadAudioDataAll()
    {
        foreach (var player in manager?._sourceDict.Values ?? Enumerable.Empty<AudioPlayer>())
            player.UnloadAudioData();
    }

    public static bool FindLabel(string name) => manager?._sourceDict.ContainsKey(name) ?? false;
    public static bool FindCategory(string name) => manager?._categoryDict.ContainsKey(name) ?? false;
    public static bool FindMaster(string name) => manager?._masterDict.ContainsKey(name) ?? false;
    public static int GetLabelNum() => manager?._sourceDict.Count ?? 0;
    public static int GetCategoryNum() => manager?._categoryDict.Count ?? 0;
    public static int GetMasterNum() => manager?._masterDict.Count ?? 0;

    // Names and lists are null without a manager, and empty for what is not registered.
    public static string[]? GetLabelNameList() => manager?._sourceDict.Keys.ToArray();
    public static string[]? GetCategoryNameList() => manager?._categoryDict.Keys.ToArray();
    public static string[]? GetMasterNameList() => manager?._masterDict.Keys.ToArray();
    public static string? GetCategoryNameSettingOfLabel(string labelName) =>
        manager is { } alive ? alive.LabelOf(labelName)?.attachCategory?.categoryName ?? "" : null;

    public static string? GetMasterNameSettingOfCategory(string categoryName) =>
        manager is { } alive ? alive._categoryDict.GetValueOrDefault(categoryName)?.masterName ?? "" : null;

    public static string? GetAudioClipName(string labelName) => manager is { } alive ? alive.LabelOf(labelName)?.clipName ?? "" : null;

    public static string?[]? GetAudioClipNameLoadId(int loadId) => manager?._sourceDict.Values
        .Select(player => player.GetLabelSettings())
        .Where(label => label?.loadId == loadId)
        .Select(label => label!.clipName)
        .ToArray();

    public static string?[]? GetAudioClipNameAll() => manager?._sourceDict.Values.Select(player => player.GetLabelSettings()?.clipName).ToArray();

    /// <summary>Finds the length of a label's clip, in seconds.</summary>
    public static float GetLabelLength(string labelName) => manager?.PlayerOf(labelName)?.GetClipLength() ?? 0;
    public static int GetLabelSamples(string labelName) => manager?.PlayerOf(labelName)?.GetClipSamples() ?? 0;

    /// <summary>Sets the mixer, to whose groups labels are routed when they are loaded.</summary>
    public static void SetAudioMixer(AudioMixer? mixer)
    {
        if (manager != null && mixer != null)
            manager._mixer = mixer;
    }

    public static void UnsetAudioMixer()
    {
        if (manager != null)
            manager._mixer = null;
    }

    public static void SetSnapshot(string snapName, float time) => manager?._mixer?.TransitionTo(snapName, time, platform);
    public static void SetAudioMixerExposedParam(string paramName, float value) => manager?._mixer?.SetFloat(paramName, value);

    public static void SetAudio3DSettings(Audio3DSettings setting) => manager?.setAudio3DSettings(setting);

    public static void SetAudio3DSettings(Audio3DSettings[] settings)
    {
        foreach (var setting in settings)
            SetAudio3DSettings(setting);
    }

    public static void SetMute(bool onMute) => manager?.setMute(onMute);
    public static bool GetMuteStatus() => manager?._isOnMute ?? false;

    /// <summary>Lets go of sources that nobody uses.</summary>
    public static void ClearObjectPool() => manager?.clearObjectPool();

    internal AudioLabelSettings? LabelOf(string labelName) => PlayerOf(labelName)?.GetLabelSettings();

    void ForLoadId(int loadId, Action<AudioPlayer> action)
    {
        foreach (var player in _sourceDict.Values)
        {
            if (player.GetLabelSettings()?.loadId == loadId)
                action(player);
        }
    }
}
