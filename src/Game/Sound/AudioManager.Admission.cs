namespace Ixtrel;

using static Ixtrel.AudioDefine;

/// <summary>Decides whether a label may play, and who gives way to it.</summary>
public partial class AudioManager
{
    internal enum RESULT
    {
        /// <summary>No limit is reached.</summary>
        CONTINUE = 0,
        /// <summary>There is room, or room has been made.</summary>
        EXECUTE = 1,
        FINISH = 2,
    }

    /// <param name="time">The seconds for which a queued play waits for the one that gives way to it.</param>
    int prepareInstance(
        string labelName, float volume, float fadeTime, float pan, int pitch, bool isForce2D, out AudioPlayer? player, out float time, out bool queueOn)
    {
        time = 0;
        queueOn = false;
        if (!_sourceDict.TryGetValue(labelName, out player))
        {
            _platform.DebugLog.LogWarning(labelName, "は登録されていません。");
            return INSTANCE_ID_ERROR;
        }
        if (!player.IsPlayInterval())
        {
            _platform.DebugLog.Log(labelName, "の再生インターバルにより再生できません。");
            return INSTANCE_ID_ERROR;
        }
        if (!player.IsSetSpatialGroup() && player.GetLabelSettings()?.spatialGroup is { } group && _audio3DSettings.TryGetValue(group, out var settings))
            player.SetAudio3DSettings(settings);

        var result = checkLabelPlaybacksNum(player);
        if (result == RESULT.FINISH)
        {
            _platform.DebugLog.Log(labelName, "はラベル優先制御により再生できません。");
            return INSTANCE_ID_ERROR;
        }
        // A label that has made room among its own plays does not ask its category.
        if (result == RESULT.CONTINUE && player.GetLabelSettings()?.attachCategory is { maxPlaybacksNum: > 0 } category
            && checkCategoryPlaybacksNum(player, category, out time, out queueOn) != RESULT.EXECUTE)
        {
            _platform.DebugLog.Log(labelName, "はカテゴリ優先制御により再生できません。");
            return INSTANCE_ID_ERROR;
        }
        return player.Prepare(_sources, volume, fadeTime, pan, pitch, isForce2D);
    }

    RESULT checkLabelPlaybacksNum(AudioPlayer player)
    {
        if (player.GetLabelSettings() is not { maxPlaybacksNum: > 0 } label || label.maxPlaybacksNum > player.GetPlayingNum())
            return RESULT.CONTINUE;
        if (!label.isStealOldest)
            return RESULT.FINISH;
        _platform.DebugLog.Log(player.PlayerName, "の古いインスタンスを停止");
        player.StopOldInstance();
        return RESULT.EXECUTE;
    }

    RESULT checkCategoryPlaybacksNum(AudioPlayer player, AudioCategorySettings category, out float time, out bool queueOn)
    {
        time = 0;
        queueOn = false;
        if (!_playCategoryDict.TryGetValue(category.categoryName, out var playing))
        {
            _platform.DebugLog.Log("カテゴリ名:", category.categoryName, "が見つかりませんでした。");
            return RESULT.FINISH;
        }

        orderCategoryInstanceList(playing);
        if (category.maxPlaybacksNum > playing.Count)
            return RESULT.EXECUTE;
        var label = player.GetLabelSettings()!;
        if (label.maxPlaybacksBehavior == AudioLabelSettings.BEHAVIOR.JUST_FAIL)
            return RESULT.FINISH;

        if (label.singleGroup != null)
        {
            foreach (int id in playing)
            {
                var other = _playAudioDict[id];
                if (other.GetLabelSettings()?.singleGroup != label.singleGroup)
                    continue;
                other.Stop(id, DEFAULT_FADE);
                return RESULT.EXECUTE;
            }
        }

        foreach (int id in playing)
        {
            var other = _playAudioDict[id];
            if ((other.GetLabelSettings()?.priority ?? 0) < label.priority)
                continue;
            other.Stop(id, DEFAULT_FADE);
            if (label.maxPlaybacksBehavior == AudioLabelSettings.BEHAVIOR.QUEUE)
            {
                time = other.GetLabelSettings()?.fadeOutTime ?? 0;
                queueOn = true;
            }

            return RESULT.EXECUTE;
        }
        return RESULT.FINISH;
    }

    /// <summary>Drops the plays that have ended or fade out to a stop, since they no longer take a place.</summary>
    void orderCategoryInstanceList(List<int> playerList)
    {
        for (int i = 0; i < playerList.Count;)
        {
            int id = playerList[i];
            if (_playAudioDict.TryGetValue(id, out var player) && player.GetInstanceStatus(id) > INSTANCE_STATUS.STOP_SOON)
                i++;
            else
                playerList.RemoveAt(i);
        }
    }

    void stopSameSingleGroup(string? singleGroup, string? playLabelName)
    {
        if (singleGroup == null)
            return;
        foreach (var (id, player) in _playAudioDict)
        {
            if (player.GetLabelSettings() is { } label && label.name != playLabelName && label.singleGroup == singleGroup)
                player.Stop(id, DEFAULT_FADE);
        }
    }

    void startDucking(AudioPlayer player)
    {
        if (player.GetLabelSettings() is not { } label)
            return;
        foreach (string category in label.duckingCategories)
        {
            if (!_playDuckingTrigger.TryGetValue(category, out var triggers))
                continue;
            if (label.autoRestoreDucking && !triggers.Contains(player.PlayerName!))
                triggers.Add(player.PlayerName!);
            if (_categoryDict.TryGetValue(category, out var settings))
                settings.SetDuckingVolumeUpdater(label.duckingVolumeFactor, label.duckingStartTime, isLow: true);
        }
    }

    void addPlayInfo(AudioPlayer player, int instanceId)
    {
        _playAudioDict.Add(instanceId, player);
        if (player.GetLabelSettings()?.attachCategory is { } category && _playCategoryDict.TryGetValue(category.categoryName, out var playing))
            playing.Add(instanceId);
    }
}
