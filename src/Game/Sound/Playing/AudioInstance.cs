/*
 * Holds the state of one play and turns it into the volume, pan, pitch and position of an
 * AudioSource. The order of use is Init with a source and label settings, Prepare to set the
 * starting values, Play to start, and Reset to give the source back. Setters either write a value
 * at once or start one of the AudioParamUpdater movements, which go on from step to step while the
 * sound is heard. Without a source, before Init or after Reset, the methods that need one do
 * nothing or give a fallback value.
 */
namespace Ixtrel;

using static Ixtrel.AudioDefine;

partial class AudioManager
{
    /// <summary>One play of a label: its volume, pan and pitch with their movements, and the fades that end or pause it.</summary>
    internal sealed partial class AudioInstance(AudioPlatform platform)
    {
        /// <summary>
        /// What shall happen when the running fade of _controlUpdater is through; UNSET also covers
        /// a fade back in.
        /// </summary>
        public enum FADE_END_STATE
        {
            UNSET = 0,
            PAUSE = 1,
            STOP = 2,
        }

        readonly AudioParamUpdater _volumeUpdater = new(platform), _panUpdater = new(platform), _pitchUpdater = new(platform), _controlUpdater = new(platform);
        AudioLabelSettings? _setting;
        AudioSource? _source;
        /// <summary>
        /// The default values stand in when a setter gets a value out of range. _currentVolume is
        /// the play's own volume, before the other factors.
        /// </summary>
        float _defaultVolume, _defaultPan, _currentVolume, _volumeFactor = 1;
        /// <summary>
        /// _prevPlaySamples is the position at the last step. It shows whether the sound has moved
        /// on, and tells SetupVolume whether a loop goes on from an earlier place.
        /// </summary>
        int _defaultPitch, _currentPitch, _prevPlaySamples, _randomIndex, _instanceId;
        bool _onPause;
        /// <summary>Whether it has been heard. False while a delayed start is still to come.</summary>
        bool _isUpdateStart = true;
        SceneObject? _trackingObject;
        FADE_END_STATE _fadeStatus;
        INSTANCE_STATUS _status = INSTANCE_STATUS.PREPARE;

        /// <summary>The factor of the volume that the fades of stop, pause and resume move.</summary>
        float _ctrlVolumeFactor = 1;

        public bool activeSelf { get; private set; }

        /// <summary>Whether its fade ends in silence, also when a pause in between has set its status back to playing.</summary>
        public bool IsStopping => _fadeStatus == FADE_END_STATE.STOP;

        /// <summary>
        /// Needs _setting, which Init and Reset set and clear together with _source, so a check of
        /// the source is enough. With a control factor of 0.5, a volume factor of 0.8, a current
        /// volume of 1 and a label volume of 0.5, the source gets 0.2.
        /// </summary>
        float ComposedVolume => _ctrlVolumeFactor * _volumeFactor * _currentVolume * _setting!.volume;

        public void Init(AudioSource playSource, AudioLabelSettings labelInfo, float factor, int index)
        {
            _source = playSource;
            _setting = labelInfo;
            _volumeFactor = factor;
            _randomIndex = index;
            _defaultPan = labelInfo.pan;
            _defaultPitch = labelInfo.pitchShiftCent;
            _isUpdateStart = true;
            // The source may have been used elsewhere before, so its old place is cleared.
            playSource.position = default;
        }

        public void Prepare(float volume, float fadeTime, float pan, int pitch, int playStartSample)
        {
            if (_source is not { } source || _setting is not { } setting)
                return;
            // A paused play is not set up again: it resumes with its values as they are, and the
            // arguments are ignored.
            if (_onPause)
            {
                OffPause(DEFAULT_FADE);
                return;
            }

            if (source.isPlaying)
                source.Stop();
            _fadeStatus = FADE_END_STATE.UNSET;
            _pitchUpdater.Clear();
            _panUpdater.Clear();
            // A pitch or pan out of range means the label's own, which is how a caller leaves the
            // choice to the label.
            SetupPitch(source, setting, IsPitch(pitch) ? pitch : _defaultPitch);
            SetupPan(source, setting, IsPan(pan) ? pan : _defaultPan);

            _volumeUpdater.Clear();
            source.timeSamples = 0;
            if (setting.isPlayLastSamples && source.loop)
            {
                // A remembered place outside the clip falls back to the start: in a clip of 1000
                // frames, 400 is kept, but -1 and 1200 become 0. Only looping labels marked with
                // isPlayLastSamples get here.
                source.timeSamples = playStartSample < 0 || playStartSample > source.clip?.Frames ? 0 : playStartSample;
                // Must be set before SetupVolume, which picks the fade time by it. It also keeps
                // Advance waiting until the source has moved on from this place.
                _prevPlaySamples = source.timeSamples;
            }

            // Unlike pan and pitch, a volume out of range becomes VOLUME_MAX, because the label's
            // volume is multiplied in by ComposedVolume.
            _defaultVolume = IsVolume(volume) ? volume : VOLUME_MAX;
            SetupVolume(source, setting, _defaultVolume, fadeTime);
            _status = INSTANCE_STATUS.PREPARE;
        }

        public void Play(float delay)
        {
            if (_source is not { } source || _setting is not { } setting)
                return;
            _status = INSTANCE_STATUS.PLAY;
            // The movements were set up in Prepare but count from here, so the time between the
            // two calls is not taken off a fade.
            _volumeUpdater.UpdateStart();
            _panUpdater.UpdateStart();
            _pitchUpdater.UpdateStart();
            if (delay != 0)
            {
                // Makes Advance start the movements once more when the first sound comes, or a
                // fade in would be partly over by then.
                _isUpdateStart = false;
                if (delay < 0)
                    delay = setting.playStartDelay;
            }
            source.Play(delay);
        }

        public void SetVolume(float newVolume, float moveTime)
        {
            if (!IsVolume(newVolume))
                newVolume = _defaultVolume;
            // An earlier movement is dropped first, or it would overwrite the new value at the
            // next step. A new one covers the rest evenly: from 0.2 to 0.8 in 3 seconds is 0.2 a
            // second.
            _volumeUpdater.Clear();
            if (moveTime == 0)
            {
                _currentVolume = newVolume;
                WriteVolume();
            }
            else if (_currentVolume != newVolume)
                _volumeUpdater.Run(_currentVolume, newVolume, (newVolume - _currentVolume) / moveTime);
        }

        public void SetPitch(int newPitch, float moveTime)
        {
            // Falls back to the pitch that Init took from the label, not to the pitch given to
            // Prepare.
            if (!IsPitch(newPitch))
                newPitch = _defaultPitch;
            _pitchUpdater.Clear();
            if (moveTime == 0)
                ApplyPitch(newPitch);
            else if (_currentPitch != newPitch)
                _pitchUpdater.Run(_currentPitch, newPitch, (newPitch - _currentPitch) / moveTime);
        }

        public void SetPan(float newPan, float moveTime)
        {
            // The source is needed here because the current pan is kept only there, while volume
            // and pitch have fields of their own.
            if (_source is not { } source)
                return;
            if (!IsPan(newPan))
                newPan = _defaultPan;
            _panUpdater.Clear();
            if (moveTime == 0)
                source.pan = newPan;
            else if (source.pan != newPan)
                _panUpdater.Run(source.pan, newPan, (newPan - source.pan) / moveTime);
        }

        public void SetTrackingObject(SceneObject target) => _trackingObject = target;

        /// <summary>Puts the sound in a place. An object that it follows moves it on.</summary>
        public void SetPosition(Vector3 position)
        {
            if (_source is not { } source)
                return;
            source.position = position;
            // Placed at once, without waiting for the next Update.
            source.Place();
        }

        /// <summary>
        /// The factor is kept in any case but written only while playing. Otherwise it is heard
        /// with the next WriteVolume, such as a step of a fade or a resume.
        /// </summary>
        public void UpdateVolumeFactor(float factor)
        {
            _volumeFactor = factor;
            if (_status == INSTANCE_STATUS.PLAY && IsPlaying())
                WriteVolume();
        }

        /// <summary>Gives source and settings back to the pools.</summary>
        public void Reset(AudioMainPool? pool)
        {
            // The source is handed back once: _source is null afterwards, so a second Reset gives
            // the pool nothing.
            if (_source != null)
                pool?.Deactive(_source);
            _setting = null;
            _source = null;
            _trackingObject = null;
            ClearUpdaters();
            _defaultVolume = 0;
            _defaultPan = 0;
            _currentVolume = 0;
            _defaultPitch = 0;
            _currentPitch = 0;
            _volumeFactor = 1;
            _ctrlVolumeFactor = 1;
            _prevPlaySamples = 0;
            _randomIndex = 0;
            _instanceId = 0;
            _onPause = false;
            _isUpdateStart = true;
        }

        public void ResetPlayPosition()
        {
            // Both places go to the start, so a sound that is playing jumps back too, and no old
            // position is left to go on from.
            _prevPlaySamples = 0;
            _source?.timeSamples = 0;
        }

        public INSTANCE_STATUS GetStatus() => _status;
        public bool IsPlaying() => _source is { isPlaying: true };
        public float GetCurrentVolume() => _currentVolume;
        /// <summary>
        /// Reads what was last written to the source, so a factor that has changed but is not
        /// written yet does not show.
        /// </summary>
        public float GetCalcVolume() => _source?.volume ?? 0;
        public float GetPlayTime() => _source?.time ?? -1;
        public int GetPlaySamples() => _source?.timeSamples ?? -1;
        public int GetPrevPlaySamples() => _prevPlaySamples;
        public int GetInstanceID() => _instanceId;
        public void SetInstanceID(int id) => _instanceId = id;
        public int GetRandomIndex() => _randomIndex;
        public void SetActive(bool flag) => activeSelf = flag;

        /// <summary>
        /// Both ends are in range. NaN fails both comparisons and so counts as out of range.
        /// </summary>
        static bool IsVolume(float volume) => volume is >= VOLUME_MIN and <= VOLUME_MAX;
        static bool IsPan(float pan) => pan is >= PAN_LEFT and <= PAN_RIGHT;
        static bool IsPitch(int pitch) => pitch is >= PITCH_MIN and <= PITCH_MAX;

        void SetupPitch(AudioSource source, AudioLabelSettings setting, int pitch)
        {
            // A label with a moving pitch overrides the pitch that was asked for and begins at
            // pitchStart, even when start and end are equal and nothing moves.
            if (setting.isMovePitch && setting.pitchMoveTime != 0)
            {
                if (setting.pitchStart != setting.pitchEnd)
                    _pitchUpdater.Run(setting.pitchStart, setting.pitchEnd, (setting.pitchEnd - setting.pitchStart) / setting.pitchMoveTime);
                pitch = setting.pitchStart;
            }
            _currentPitch = pitch;
            source.pitch = CalcPitchRatio(pitch);
        }

        void SetupPan(AudioSource source, AudioLabelSettings setting, float pan)
        {
            // Here equal ends count as no movement at all, and the pan that was asked for stays.
            if (setting.isMovePan && setting.panMoveTime != 0 && setting.panStart != setting.panEnd)
            {
                _panUpdater.Run(setting.panStart, setting.panEnd, (setting.panEnd - setting.panStart) / setting.panMoveTime);
                pan = setting.panStart;
            }
            source.pan = pan;
        }

        void SetupVolume(AudioSource source, AudioLabelSettings setting, float volume, float fadeTime)
        {
            // A loop that goes on from an earlier place has its own fade time, chosen by the
            // position that Prepare has just noted.
            if (fadeTime < 0)
                fadeTime = setting.isPlayLastSamples && _prevPlaySamples != 0 ? setting.fadeInTimeOldSamples : setting.fadeInTime;
            // WriteVolume composes from this field, so it must be set before the write.
            _currentVolume = volume;
            if (fadeTime == 0)
            {
                WriteVolume();
                return;
            }
            // The fade climbs to the volume that was asked for: 0.6 in 3 seconds is 0.2 a second.
            // A volume of 0 needs no movement.
            if (volume != 0)
                _volumeUpdater.Run(0, volume, volume / fadeTime);
            // Silences the source now, as the updater writes its first value only in a later
            // Advance.
            _currentVolume = source.volume = 0;
        }

        void WriteVolume()
        {
            if (_source != null)
                _source.volume = ComposedVolume;
        }

        void ApplyPitch(int cent)
        {
            _currentPitch = cent;
            if (_source != null)
                _source.pitch = CalcPitchRatio(cent);
        }

        float CalcPitchRatio(int cent)
        {
            // The table has one ratio for each cent, beginning with PITCH_MIN at index 0, so
            // PITCH_MIN + 100 reads entry 100. The check is needed because the label's own pitches
            // come here without one.
            if (IsPitch(cent))
                return PITCH_VALUES[cent - PITCH_MIN];
            platform.DebugLog.LogWarning("cent range over. ", cent.ToString());
            return PITCH_VALUES[PITCH_NORMAL - PITCH_MIN];
        }

        /// <summary>
        /// Stops the movements only; the values they have reached stay until someone sets them.
        /// </summary>
        void ClearUpdaters()
        {
            _volumeUpdater.Clear();
            _panUpdater.Clear();
            _pitchUpdater.Clear();
            _controlUpdater.Clear();
        }
    }
}
