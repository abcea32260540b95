/*
 * Holds one label and looks after its running plays. Init stores the settings and builds the list
 * of sources to choose from; Prepare later appends plays to _playInstance, and Update steps them
 * and hands the stopped ones back to the pools. The methods that take an id search this player's
 * list through Find, while those ending in All go through the whole list. The platform's
 * InstancePool must be set before Init, since Init fills it and Prepare and Release use it too.
 */
namespace Ixtrel;

using static Ixtrel.AudioDefine;

partial class AudioManager
{
    /// <summary>A registered label: its settings and clip, what it may choose from, and its plays, oldest first.</summary>
    internal sealed partial class AudioPlayer(AudioPlatform platform)
    {
        /// <summary>
        /// Prepare appends at the end, so the last entry is the newest; Update, GetPlayTime and
        /// StopOldInstance rely on that order.
        /// </summary>
        readonly List<AudioInstance> _playInstance = new(4);
        /// <summary>
        /// Place 0 is the label's own clip, and random sources follow. An index here also selects
        /// the entry in _prevPlaySamplesList, which must therefore be at least as long.
        /// </summary>
        readonly List<PlayData> _playSource = [];
        /// <summary>The place where each source's last loop ended. The list never gets shorter, so that a refresh forgets nothing.</summary>
        readonly List<int> _prevPlaySamplesList = new(4);
        AudioLabelSettings? _playSettings;
        Clip? _playClip;
        AudioMixer.Group? _mixer;
        Audio3DSettings? _spatialSettings;
        /// <summary>
        /// The seconds still to wait as of _prevPlayTime; IsPlayInterval moves both forward
        /// together.
        /// </summary>
        float _nextInterval;
        double _prevPlayTime;

        public string? PlayerName { get; init; }

        /// <summary>
        /// Returns false without settings and then changes nothing, so the player has no sources to
        /// play.
        /// </summary>
        public bool Init(Clip? clip, string? name, AudioLabelSettings? label, Dictionary<string, AudioPlayer> dict)
        {
            if (label == null)
            {
                platform.DebugLog.LogWarning(PlayerName ?? name, "はAudioLabelSettingが設定されていません。");
                return false;
            }

            _playClip = clip;
            _playSource.Add(new PlayData(clip, label));
            _prevPlaySamplesList.Add(0);
            _nextInterval = 0;
            _playSettings = label;
            // Makes room ahead for as many plays as the label allows, within the pool's own fill
            // limit.
            platform.InstancePool!.AddEmpty(label.maxPlaybacksNum);
            // Needs _playSettings and _playClip, which are set above; for a label without random
            // play it leaves the single own entry alone.
            UpdateRandomSourceInfo(dict);
            InitRandomSettings(label);
            return true;
        }

        /// <summary>Finds the random sources, which are other labels: their clips play with their own settings, under this label's limits.</summary>
        public void UpdateRandomSourceInfo(Dictionary<string, AudioPlayer> dict)
        {
            if (_playSettings is not { isRandomPlay: true } settings)
                return;
            // Rebuilds the list from the start, own clip first, so repeated calls do not pile up
            // sources. Names that cannot be used are skipped, so places may differ from those in
            // randomSource: with A missing from A and B, B gets place 1.
            _playSource.Clear();
            _playSource.Add(new PlayData(_playClip, settings));
            foreach (string name in settings.randomSource)
            {
                if (!dict.TryGetValue(name, out var player))
                    platform.DebugLog.LogWarning(PlayerName, "に設定されているランダムソース", name, "はロードされていません。");
                else if (player._playClip == null)
                    platform.DebugLog.LogWarning(PlayerName, "に設定されているランダムソース", name, "はAudioSourceかAudioClipを含んでいません。");
                else
                {
                    platform.DebugLog.Log(PlayerName, " random suorce add ", name, " info:", player._playSettings?.ToString());
                    // Takes the other label's clip and settings as they are now; a later change of
                    // its clip is seen here only after another refresh.
                    _playSource.Add(new PlayData(player._playClip, player._playSettings));
                    _prevPlaySamplesList.Add(0);
                }
            }
        }

        public void SetPlayClip(Clip clip)
        {
            // Changes the own entry and leaves the random sources. Plays already prepared keep the
            // clip that their source was given.
            _playClip = clip;
            if (_playSource.Count > 0)
                _playSource[0] = new PlayData(clip, _playSettings);
        }

        public void ResetPlayClip()
        {
            // The entries stay but lose clip and settings, so the count is unchanged and
            // ChooseSource finds nothing to play.
            _playClip = null;
            for (int i = 0; i < _playSource.Count; i++)
                _playSource[i] = default;
        }

        public Clip? GetPlayClip() => _playClip;
        public AudioLabelSettings? GetLabelSettings() => _playSettings;
        public float GetClipLength() => _playClip?.Seconds ?? 0;
        public int GetClipSamples() => _playClip?.Frames ?? 0;

        /// <summary>
        /// Reaches the clips of random sources too, which belong to other labels.
        /// </summary>
        public void LoadAudioData()
        {
            foreach (var source in _playSource)
                source.Clip?.Unpack();
        }

        public void UnloadAudioData()
        {
            foreach (var source in _playSource)
                source.Clip?.Repack();
        }

        public void SetAudioMixerGroup(AudioMixer.Group group) => _mixer = group;
        public void SetAudio3DSettings(Audio3DSettings settings) => _spatialSettings = settings;
        public bool IsSetSpatialGroup() => _spatialSettings != null;

        /// <summary>Called once a step. Ended plays go back to the pools.</summary>
        public void Update(AudioMainPool sources)
        {
            // The index moves on only past a play that stays. When the play at 0 is removed, the
            // next one slides into 0 and is stepped there.
            for (int i = 0; i < _playInstance.Count;)
            {
                var instance = _playInstance[i];
                instance.Update();
                // The newest play alone records its position, under the source it was drawn from.
                // This comes before the removal below, so a play that has just stopped still
                // leaves its place behind.
                if (_playSettings is { isPlayLastSamples: true } && i == _playInstance.Count - 1)
                    _prevPlaySamplesList[instance.GetRandomIndex()] = instance.GetPrevPlaySamples();
                if (instance.GetStatus() != INSTANCE_STATUS.STOP)
                {
                    i++;
                    continue;
                }
                _playInstance.RemoveAt(i);
                Release(instance, sources);
            }
        }

        /// <summary>
        /// Stops the plays without a fade and empties the player. The list is cleared after the
        /// loop, because removing entries inside it would break the enumeration.
        /// </summary>
        public void Reset(AudioMainPool sources)
        {
            foreach (var instance in _playInstance)
            {
                instance.ForceStop();
                Release(instance, sources);
            }
            _playInstance.Clear();
            _playSource.Clear();
            _playSettings = null;
            _playClip = null;
            _mixer = null;
            _nextInterval = 0;
        }

        /// <summary>
        /// An id that is not in this player's list, such as that of a play already released, is
        /// ignored by the calls that change something.
        /// </summary>
        public void Stop(int instanceId, float fadeTime) => Find(instanceId)?.Stop(fadeTime);
        public void OnPause(int instanceId, float fadeTime) => Find(instanceId)?.OnPause(fadeTime);
        public void OffPause(int instanceId, float fadeTime) => Find(instanceId)?.OffPause(fadeTime);
        public void SetVolume(int instanceId, float newVolume, float moveTime) => Find(instanceId)?.SetVolume(newVolume, moveTime);
        public void SetPitch(int instanceId, int newPitch, float moveTime) => Find(instanceId)?.SetPitch(newPitch, moveTime);
        public void SetPan(int instanceId, float newPan, float moveTime) => Find(instanceId)?.SetPan(newPan, moveTime);
        public void SetPosition(int instanceId, Vector3 position) => Find(instanceId)?.SetPosition(position);
        public void SetTrackingObject(int instanceId, SceneObject target) => Find(instanceId)?.SetTrackingObject(target);
        /// <summary>
        /// The queries answer for an unknown id as well: stopped here, 0 for the volumes and -1 for
        /// time and samples, which sets these apart from a play at its very beginning.
        /// </summary>
        public INSTANCE_STATUS GetInstanceStatus(int instanceId) => Find(instanceId)?.GetStatus() ?? INSTANCE_STATUS.STOP;
        public float GetCurrentVolume(int instanceId) => Find(instanceId)?.GetCurrentVolume() ?? 0;
        public float GetCalcVolume(int instanceId) => Find(instanceId)?.GetCalcVolume() ?? 0;
        public float GetPlayTime(int instanceId) => Find(instanceId)?.GetPlayTime() ?? -1;
        public int GetPlaySamples(int instanceId) => Find(instanceId)?.GetPlaySamples() ?? -1;

        public void StopAll(float fadeTime)
        {
            foreach (var instance in _playInstance)
                instance.Stop(fadeTime);
        }

        public void OnPauseAll(float fadeTime)
        {
            foreach (var instance in _playInstance)
                instance.OnPause(fadeTime);
        }

        public void OffPauseAll(float fadeTime)
        {
            foreach (var instance in _playInstance)
                instance.OffPause(fadeTime);
        }

        public void SetVolumeAll(float newVolume, float moveTime)
        {
            foreach (var instance in _playInstance)
                instance.SetVolume(newVolume, moveTime);
        }

        public void SetPitchAll(int newPitch, float moveTime)
        {
            foreach (var instance in _playInstance)
                instance.SetPitch(newPitch, moveTime);
        }

        public void SetPanAll(float newPan, float moveTime)
        {
            foreach (var instance in _playInstance)
                instance.SetPan(newPan, moveTime);
        }

        public void SetPositionAll(Vector3 position)
        {
            foreach (var instance in _playInstance)
                instance.SetPosition(position);
        }

        /// <summary>
        /// Passes a new category factor to running plays; those prepared later read it from the
        /// category themselves.
        /// </summary>
        public void UpdateVolumeFactor(float factor)
        {
            foreach (var instance in _playInstance)
                instance.UpdateVolumeFactor(factor);
        }

        /// <summary>
        /// Makes later plays begin at the first sample; plays already prepared have been given
        /// their position.
        /// </summary>
        public void ResetPlayPosition()
        {
            for (int i = 0; i < _prevPlaySamplesList.Count; i++)
                _prevPlaySamplesList[i] = 0;
        }

        /// <summary>Finds how long the newest play has run.</summary>
        public float GetPlayTime() => _playInstance.Count == 0 ? -1 : _playInstance[^1].GetPlayTime();

        /// <summary>Counts the plays, without those that fade out to a stop: they have already made room.</summary>
        public int GetPlayingNum()
        {
            int count = 0;
            foreach (var instance in _playInstance)
            {
                // A play that is prepared but not yet started counts, so it takes up room as soon
                // as Prepare returns.
                if (instance.GetStatus() >= INSTANCE_STATUS.PREPARE && !instance.IsStopping)
                    count++;
            }
            return count;
        }

        /// <summary>
        /// Includes plays that are still fading out to a stop, until Update removes them.
        /// </summary>
        public int GetPlayingTrueNum() => _playInstance.Count;

        public void StopOldInstance()
        {
            foreach (var instance in _playInstance)
            {
                // Passes over plays that have not been started and stops the first one beyond that
                // state, which is the oldest; one call stops one play.
                if (instance.GetStatus() <= INSTANCE_STATUS.PREPARE)
                    continue;
                // The play stays in the list while it fades, and Update releases it once its
                // status is STOP.
                instance.Stop(DEFAULT_FADE);
                return;
            }
        }

        /// <summary>
        /// Callers take the instance out of _playInstance themselves. Deactive comes last, because
        /// from then on AddComponent may lend the object to another play under a new id.
        /// </summary>
        void Release(AudioInstance instance, AudioMainPool sources)
        {
            instance.Reset(sources);
            platform.InstancePool!.Deactive(instance);
        }

        /// <summary>
        /// Gives null once Update or Reset has dropped the play, which is how callers come to their
        /// fallback values.
        /// </summary>
        AudioInstance? Find(int instanceId)
        {
            foreach (var instance in _playInstance)
            {
                if (instance.GetInstanceID() == instanceId)
                    return instance;
            }
            return null;
        }

        /// <summary>
        /// Either part may be null, as after ResetPlayClip, so ChooseSource checks both before it
        /// uses an entry.
        /// </summary>
        readonly record struct PlayData(Clip? Clip, AudioLabelSettings? Info);
    }
}
