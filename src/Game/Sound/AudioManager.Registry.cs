/*
 * Fills and empties the tables that playing relies on. A label makes sound only once its clip has
 * been registered with addAudioClip and then bound to its player by one of the setAudioClipToLabel
 * methods, so that order matters. Masters likewise come before the categories that name them,
 * because a category is attached to its master when it is added. Removal goes the other way and
 * spares players in use: IsInUse guards it, Unbind takes only the clip away, and Drop also resets
 * the player.
 */
namespace Ixtrel;

/// <summary>Registers masters, categories, labels and clips.</summary>
public partial class AudioManager
{
    /// <summary>
    /// A clip with a known name replaces the old entry, but a player that is already bound is not
    /// touched until it is bound again.
    /// </summary>
    internal void addAudioClip(Clip clip) => _audioClipDict[clip.Name] = clip;

    internal void setAudioClipToLabel(string labelName)
    {
        // An unknown label, or one whose clip is not registered, is left as it was.
        if (!_sourceDict.TryGetValue(labelName, out var player) || !Bind(player))
            return;
        player.UpdateRandomSourceInfo(_sourceDict);
    }

    internal void setAudioClipToLabelLoadId(int loadId)
    {
        foreach (var player in _sourceDict.Values)
        {
            if (player.GetLabelSettings()?.loadId == loadId)
                Bind(player);
        }
        // Done once after the loop, when the clips are bound, because each player is handed the
        // whole label table.
        updateRandomSourceInfoAll();
    }

    internal void setAudioClipToLabelAll()
    {
        foreach (var player in _sourceDict.Values)
            Bind(player);
        updateRandomSourceInfoAll();
    }

    internal bool unsetAudioClipToLabel(string labelName)
    {
        // An unknown label counts as done, so true means that nothing is left to unset and false
        // that the label is still in use.
        if (!_sourceDict.TryGetValue(labelName, out var player))
            return true;
        if (IsInUse(player))
            return false;
        Unbind(player);
        return true;
    }

    internal void unsetAudioClipToLabelLoadId(int loadId)
    {
        foreach (var player in _sourceDict.Values)
        {
            if (player.GetLabelSettings()?.loadId == loadId && !IsInUse(player))
                Unbind(player);
        }
    }

    internal void unsetAudioClipToLabelAll()
    {
        foreach (var player in _sourceDict.Values)
        {
            if (!IsInUse(player))
                Unbind(player);
        }
    }

    /// <summary>
    /// Gives the answer that removeLabel would give now, without removing anything.
    /// </summary>
    internal bool canRemoveLabel(string labelName) => !_sourceDict.TryGetValue(labelName, out var player) || !IsInUse(player);

    internal bool removeLabel(string labelName)
    {
        if (!_sourceDict.TryGetValue(labelName, out var player))
            return true;
        if (IsInUse(player))
            return false;
        _sourceDict.Remove(labelName);
        Drop(player);
        return true;
    }

    internal void removeLabelLoadId(int loadId) => RemoveLabels(player => player.GetLabelSettings()?.loadId == loadId);

    /// <summary>Removes all labels. Those that play, or fade out, stay.</summary>
    internal void removeLabelAll()
    {
        // The stop comes first, but a label with a sound still fading stays in use and is skipped
        // by the next line. Such labels need a later call, or terminate, to go.
        stopAll(AudioDefine.DEFAULT_FADE);
        RemoveLabels(static _ => true);
    }

    internal void updateRandomSourceInfoAll()
    {
        foreach (var player in _sourceDict.Values)
            player.UpdateRandomSourceInfo(_sourceDict);
    }

    internal void addMasterSettings(IEnumerable<AudioMasterSettings>? list)
    {
        foreach (var master in list ?? [])
            addMasterSettings(master);
    }

    /// <returns>Whether it is new; a known one only takes the new settings.</returns>
    internal bool addMasterSettings(AudioMasterSettings? master)
    {
        if (master == null)
            return false;
        if (_masterDict.TryGetValue(master.masterName, out var known))
        {
            _platform.DebugLog.Log(master.masterName, "は既に存在しているのでパラメータを上書きしました。");
            // The settings are copied into the known object instead of replacing it, since
            // attached categories were given that very object.
            known.CopySettings(master);
        }
        else
        {
            _platform.DebugLog.Log("AudioManager add master ", master.masterName);
            // The table keeps the object of the caller itself, so later changes to it act here
            // too.
            _masterDict.Add(master.masterName, master);
        }
        (known ?? master).SetMute(_isOnMute);
        // Runs for a new and for a known master alike, after its mute state has been set.
        SetMannerMode();
        return known == null;
    }

    internal void addCategorySettings(IEnumerable<AudioCategorySettings>? list)
    {
        foreach (var category in list ?? [])
            addCategorySettings(category);
    }

    /// <returns>Whether it is new; a known one only takes the new settings.</returns>
    internal bool addCategorySettings(AudioCategorySettings? category)
    {
        if (category == null)
            return false;
        string name = category.categoryName;
        if (_categoryDict.TryGetValue(name, out var known))
        {
            _platform.DebugLog.Log(name, "は既に存在しているのでパラメータを上書きしました。");
            known.CopySettings(category);
            // The copied settings may name another master, so the link is made anew.
            attachMasterSettings(known);
            return false;
        }

        _platform.DebugLog.Log("AudioManager add category ", name);
        _categoryDict.Add(name, category);
        attachMasterSettings(category);
        int limit = category.maxPlaybacksNum;
        // The list of plays can be there already: removeAll clears _categoryDict but not this
        // table, and a second Add with the same key would throw. The limit only sizes the list: a
        // positive one is capped at POOL_FILL_MAX, while zero or less gives LIST_CAPACITY.
        if (!_playCategoryDict.ContainsKey(name))
            _playCategoryDict.Add(name, new List<int>(limit > 0 ? Math.Min(limit, AudioDefine.POOL_FILL_MAX) : AudioDefine.LIST_CAPACITY));
        if (!_playDuckingTrigger.ContainsKey(name))
            _playDuckingTrigger.Add(name, []);
        _sources.AddEmpty(limit);
        return true;
    }

    internal void attachMasterSettings(AudioCategorySettings category)
    {
        // Without a registered master the category is still kept, and only a warning is logged.
        if (category.masterName != null && _masterDict.TryGetValue(category.masterName, out var master))
            category.SetAttachMasterInstance(master);
        else
            _platform.DebugLog.LogWarning("マスター[", category.masterName, "]は登録されていません");
    }

    /// <summary>Adds the settings of a spatial group. An empty name is passed over; a name given twice is a mistake of the caller.</summary>
    internal void setAudio3DSettings(Audio3DSettings setting)
    {
        if (!string.IsNullOrEmpty(setting.spatialName))
            _audio3DSettings.Add(setting.spatialName, setting);
    }

    internal void setMute(bool onMute)
    {
        // Remembered as well as applied, so that addMasterSettings can give the same state to
        // masters that come later.
        _isOnMute = onMute;
        foreach (var master in _masterDict.Values)
            master.SetMute(onMute);
    }

    /// <summary>Whether a label is in use, as it is until the step after its last sound has stopped.</summary>
    static bool IsInUse(AudioPlayer player) => player.GetPlayingTrueNum() > 0;

    bool Bind(AudioPlayer player)
    {
        // False means that the label has no settings, no clip name or no registered clip; the
        // player then keeps what it had.
        if (player.GetLabelSettings()?.clipName is not { } name || !_audioClipDict.TryGetValue(name, out var clip))
            return false;
        player.SetPlayClip(clip);
        return true;
    }

    void Unbind(AudioPlayer player)
    {
        // The clip leaves the table too, so a later Bind by this name fails until addAudioClip has
        // registered it again.
        if (player.GetPlayClip() is { } clip)
            _audioClipDict.Remove(clip.Name);
        player.ResetPlayClip();
    }

    void Drop(AudioPlayer player)
    {
        if (player.GetPlayClip() is { } clip)
            _audioClipDict.Remove(clip.Name);
        // Gets the pool of sources, so that the player can give back what it holds.
        player.Reset(_sources);
    }

    void RemoveLabels(Func<AudioPlayer, bool> match)
    {
        // Taking entries out of a Dictionary during its own foreach is allowed in current .NET;
        // adding one here would throw.
        foreach (var (name, player) in _sourceDict)
        {
            if (!match(player) || IsInUse(player))
                continue;
            Drop(player);
            _sourceDict.Remove(name);
        }
    }
}
