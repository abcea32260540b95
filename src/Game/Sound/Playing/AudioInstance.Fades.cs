/*
 * Moves a play between sounding, paused and stopped, and carries its movements forward once a
 * step. Stop and OnPause either act at once or start a fade of _ctrlVolumeFactor to 0 and note in
 * _fadeStatus what shall follow. Update then calls Advance while the sound is moving, and when the
 * fade is through, EndFade stops or pauses the source. OffPause turns a pause fade round or starts
 * a paused source again. _status is what callers see, while _fadeStatus and _onPause decide what
 * the next call may do.
 */
namespace Ixtrel;

using static Ixtrel.AudioDefine;

partial class AudioManager
{
    internal sealed partial class AudioInstance
    {
        public void Stop(float fadeTime)
        {
            if (_source is not { } source || _setting is not { } setting)
                return;
            if (source.isPlaying)
            {
                // A negative time takes the label's fadeOutTime, which may itself be 0 and then
                // stops at once.
                if (fadeTime < 0)
                    fadeTime = setting.fadeOutTime;
                // What has not been heard yet needs no fade, and neither does what is silent now: its loop would run on for ever.
                if (fadeTime != 0 && source.timeSamples != 0 && !source.isWaiting && _ctrlVolumeFactor != 0)
                    FadeOut(fadeTime, FADE_END_STATE.STOP, INSTANCE_STATUS.STOP_SOON);
                else
                    StopNow(source);
            }
            else if (_status == INSTANCE_STATUS.PAUSE)
            {
                // A paused source is not playing and cannot be heard, so it is stopped without a
                // fade.
                source.Stop();
                _status = INSTANCE_STATUS.STOP;
            }
        }

        public void ForceStop()
        {
            // Drops the movements first, so none is left active on a source that no longer plays.
            ClearUpdaters();
            _source?.Stop();
            _status = INSTANCE_STATUS.STOP;
        }

        public void OnPause(float fadeTime)
        {
            // A fade towards a stop or a pause that is under way wins over a new pause, and a
            // second pause changes nothing.
            if (_fadeStatus != FADE_END_STATE.UNSET || _onPause || _source is not { isPlaying: true } source || _setting is not { } setting)
                return;
            if (fadeTime < 0)
                fadeTime = setting.fadeOutTimeOnPause;
            if (fadeTime != 0 && !source.isWaiting && _ctrlVolumeFactor != 0)
                FadeOut(fadeTime, FADE_END_STATE.PAUSE, INSTANCE_STATUS.PAUSE_SOON);
            else
                PauseNow(source);
        }

        public void OffPause(float fadeTime)
        {
            if (_fadeStatus == FADE_END_STATE.PAUSE)
            {
                // Not silent yet: it comes back from where the fade has got to.
                _fadeStatus = FADE_END_STATE.UNSET;
                _controlUpdater.Clear();
                if (_ctrlVolumeFactor != 1)
                    _controlUpdater.Run(_ctrlVolumeFactor, 1, fadeTime == 0 ? 1 - _ctrlVolumeFactor : (1 - _ctrlVolumeFactor) / fadeTime);
            }
            else if (_onPause && _source is { } source)
            {
                _fadeStatus = FADE_END_STATE.UNSET;
                _onPause = false;
                if (fadeTime < 0)
                    fadeTime = _setting!.fadeInTimeOffPause;
                _controlUpdater.Clear();
                // Without a fade the factor jumps to full. Otherwise it starts silent and climbs
                // by 1 / fadeTime a second: 0.5 seconds give a speed of 2.
                _ctrlVolumeFactor = fadeTime == 0 ? 1 : 0;
                if (fadeTime != 0)
                    _controlUpdater.Run(0, 1, 1 / fadeTime);
                // Must come before Play: PauseNow sets the factor to 0 without writing it, so the
                // source may still have its volume from before the pause and would be heard at
                // that level.
                WriteVolume();
                source.Play();
            }
            _status = INSTANCE_STATUS.PLAY;
        }

        /// <summary>Called once a step. Movements go on only while the sound itself does.</summary>
        public void Update()
        {
            if (_source is not { } source)
                return;
            if (_trackingObject.Exists)
                source.position = _trackingObject.Position;
            // Comes after the new position has been set, so that the sound is placed where its
            // target is in this step.
            source.Place();

            // Read once before Advance, which may itself stop or pause the source. A source found
            // silent here under a status that expects sound has come to its end.
            bool isPlaying = source.isPlaying;
            if (isPlaying && !_onPause && source.timeSamples != _prevPlaySamples)
                Advance(source);
            else if (!isPlaying && _status is INSTANCE_STATUS.STOP_SOON or INSTANCE_STATUS.PLAY or INSTANCE_STATUS.PAUSE_SOON)
                _status = INSTANCE_STATUS.STOP;

            // Asks again, because StopNow and PauseNow have already noted the position when they
            // ended the sound in this step.
            if (source.isPlaying)
                _prevPlaySamples = source.timeSamples;
        }

        void Advance(AudioSource source)
        {
            if (!_isUpdateStart)
            {
                // The first sound after a delay: no fade has run while it waited.
                _isUpdateStart = true;
                _volumeUpdater.UpdateStart();
                _controlUpdater.UpdateStart();
                _panUpdater.UpdateStart();
                _pitchUpdater.UpdateStart();
            }

            if (_volumeUpdater.active)
            {
                _currentVolume = _volumeUpdater.Update();
                WriteVolume();
            }
            // The end is looked for right after the update that wrote the last value, so the
            // source is stopped or paused only when its volume has arrived. After a fade in,
            // _fadeStatus is UNSET and EndFade does nothing.
            if (_controlUpdater.active)
            {
                _ctrlVolumeFactor = _controlUpdater.Update();
                WriteVolume();
                if (!_controlUpdater.active)
                    EndFade(source);
            }
            if (_panUpdater.active)
                source.pan = _panUpdater.Update();
            // The cast cuts towards zero, so 99.7 cents become 99.
            if (_pitchUpdater.active)
                ApplyPitch((int)_pitchUpdater.Update());
        }

        void FadeOut(float fadeTime, FADE_END_STATE end, INSTANCE_STATUS status)
        {
            // The speed is negative and starts from the factor reached so far: from 0.8 in 2
            // seconds it is -0.4 a second.
            _controlUpdater.Run(_ctrlVolumeFactor, 0, -_ctrlVolumeFactor / fadeTime);
            _fadeStatus = end;
            _status = status;
        }

        void EndFade(AudioSource source)
        {
            // Taken and cleared first, so the finished fade no longer blocks a later OnPause.
            var end = _fadeStatus;
            _fadeStatus = FADE_END_STATE.UNSET;
            if (end == FADE_END_STATE.PAUSE)
                PauseNow(source);
            else if (end == FADE_END_STATE.STOP)
                StopNow(source);
        }

        void StopNow(AudioSource source)
        {
            // Noted before Stop, while the source still stands where it was heard;
            // GetPrevPlaySamples hands it out.
            _prevPlaySamples = source.timeSamples;
            source.Stop();
            _status = INSTANCE_STATUS.STOP;
        }

        void PauseNow(AudioSource source)
        {
            _prevPlaySamples = source.timeSamples;
            source.Pause();
            // Set to 0 even for a pause without a fade, so that a resume can start from silence.
            _ctrlVolumeFactor = 0;
            _onPause = true;
            _status = INSTANCE_STATUS.PAUSE;
        }
    }
}
