namespace Ixtrel;

using static Ixtrel.AudioDefine;

/// <summary>Moves volumes and fades with time.</summary>
public partial class AudioManager
{
    /// <summary>Called once a step.</summary>
    internal void Update()
    {
        UpdateDucking();
        foreach (var master in _masterDict.Values)
            master.UpdateVolume();
        foreach (var category in _categoryDict.Values)
            category.UpdateVolume();
        foreach (var playing in _playCategoryDict.Values)
            orderCategoryInstanceList(playing);
        _mixer?.Update();
        UpdateXmlLoad();

        _playAudioRemoveKey.Clear();
        foreach (var (id, player) in _playAudioDict)
        {
            player.Update(_sources);
            if (player.GetInstanceStatus(id) == INSTANCE_STATUS.STOP)
                _playAudioRemoveKey.Add(id);
            else if (player.GetLabelSettings()?.attachCategory is { } category)
                player.UpdateVolumeFactor(category.GetVolumeFactor());
        }
        foreach (int id in _playAudioRemoveKey)
            _playAudioDict.Remove(id);
    }

    void UpdateDucking()
    {
        foreach (var (name, triggers) in _playDuckingTrigger)
        {
            if (!_categoryDict.TryGetValue(name, out var category))
                continue;
            for (int i = 0; i < triggers.Count;)
            {
                // A label may have been removed in the step in which it ended.
                var player = PlayerOf(triggers[i]);
                if (player != null && !HasReleased(player))
                {
                    i++;
                    continue;
                }
                // The last one that held the volume down lets it rise.
                var label = player?.GetLabelSettings();
                if (triggers.Count == 1 && label?.autoRestoreDucking != false)
                    category.SetDuckingVolumeUpdater(1, label?.duckingEndTime ?? 0, isLow: false);
                triggers.RemoveAt(i);
            }
            category.UpdateDuckingVolume();
        }
    }

    static bool HasReleased(AudioPlayer player) =>
        player.GetPlayingNum() == 0
        || player.GetLabelSettings() is { autoRestoreDucking: true, restoreTime: >= 0 } label && player.GetPlayTime() > label.restoreTime;
}
