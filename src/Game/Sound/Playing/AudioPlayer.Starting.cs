/*
 * Chooses how a new play of a label shall sound, and starts it. Prepare picks a clip through
 * ChooseSource, borrows a source and an instance from the pools, lets Draw replace volume, pan and
 * pitch where the settings ask for it, and returns an id; PlayInstance then starts the play by
 * that id. The index that ChooseSource leaves in _prevPlayIndex also selects the sample position
 * to begin from. Neither method checks the play interval, so a caller that wants to keep it must
 * ask IsPlayInterval first.
 */
namespace Ixtrel;

using static Ixtrel.AudioDefine;

partial class AudioManager
{
    internal sealed partial class AudioPlayer
    {
        /// <summary>The tries after which a draw gives up that must differ from the last one: some settings allow one value only.</summary>
        const int MostDraws = 64;

        int _prevPlayIndex = -1;
        /// <summary>
        /// Far outside the usual ranges, so that a first draw does not count as a repeat. The
        /// values belong to the label, whichever source was drawn for.
        /// </summary>
        float _prevVolumeRandom = -10000, _prevPitchRandom = -10000, _prevPanRandom = -10000;

        /// <summary>Makes a silent play ready; <see cref="PlayInstance"/> starts it.</summary>
        /// <returns>Its id, or <see cref="INSTANCE_ID_ERROR"/> without a clip.</returns>
        public int Prepare(AudioMainPool sources, float volume, float fadeTime, float pan, int pitch, bool isForce2D)
        {
            // Checked before anything is borrowed, so a failed call leaves both pools as they
            // were.
            if (_playSettings is not { } label || ChooseSource(label) is not { Clip: { } clip, Info: { } info })
                return INSTANCE_ID_ERROR;

            var source = sources.GetClone();
            source.clip = clip;
            source.loop = info.isLoop;
            source.spatialSettings = isForce2D ? null : _spatialSettings;
            source.outputGroup = _mixer;

            // A random setting overrides the value that the caller passed in.
            if (info.isVolumeRandom)
                volume = _prevVolumeRandom =
                    Draw(info.volumeRandomMin, info.volumeRandomMax, info.volumeRandomUnit, info.inconsecutiveVolume, _prevVolumeRandom);
            if (info.isPanRandom)
                pan = _prevPanRandom = Draw(info.panRandomMin, info.panRandomMax, info.panRandomUnit, info.inconsecutivePan, _prevPanRandom);
            if (info.isPitchRandom)
                _prevPitchRandom = pitch = (int)Draw(info.pitchRandomMin, info.pitchRandomMax, info.pitchRandomUnit, info.inconsecutivePitch, _prevPitchRandom);

            var instance = platform.InstancePool!.AddComponent();
            // Loop and random ranges come from the chosen source's settings, but the category
            // volume comes from this label.
            instance.Init(source, info, label.attachCategory?.GetVolumeFactor() ?? 1, _prevPlayIndex);
            _playInstance.Add(instance);
            instance.Prepare(volume, fadeTime, pan, pitch, _prevPlaySamplesList[_prevPlayIndex]);
            return instance.GetInstanceID();
        }

        public void PlayInstance(int instanceId, float delay)
        {
            if (Find(instanceId) is not { } instance)
                return;
            instance.Play(delay);
            // The interval counts from this call; the delay is not added to it.
            if (_playSettings is { playInterval: > 0 } settings)
            {
                _prevPlayTime = platform.Now;
                _nextInterval = settings.playInterval;
            }
        }

        /// <summary>Whether the interval since the last play has passed.</summary>
        public bool IsPlayInterval()
        {
            if (_playSettings is not { playInterval: > 0 })
                return true;
            if (_nextInterval > 0)
            {
                double now = platform.Now;
                // Takes off the time since the last check, not since the play. With an interval of
                // 2, a check after 0.5 seconds leaves 1.5 and says no; one 1.5 seconds later
                // leaves 0 and says yes.
                _nextInterval -= (float)(now - _prevPlayTime);
                _prevPlayTime = now;
            }
            if (_nextInterval > 0)
                return false;
            _nextInterval = 0;
            return true;
        }

        PlayData? ChooseSource(AudioLabelSettings label)
        {
            int index = 0;
            if (label.isRandomPlay && _playSource.Count >= 2)
            {
                for (int tries = 0; tries < MostDraws; tries++)
                {
                    index = platform.Random.Next(_playSource.Count);
                    if (!label.inconsecutiveSource || index != _prevPlayIndex)
                        break;
                }
            }
            // Kept even when the chosen entry turns out to be empty, since the next draw compares
            // with it.
            _prevPlayIndex = index;

            if (index < _playSource.Count && _playSource[index] is { Clip: not null, Info: not null } chosen)
                return chosen;
            platform.DebugLog.Log(PlayerName, " Random source[", index.ToString(), "] is null (1)");
            // The label's own clip at place 0 stands in, with the label's own settings.
            if (_playSource.Count > 0 && _playSource[0].Clip is { } own)
                return new PlayData(own, label);
            platform.DebugLog.Log(PlayerName, " Random source[", "0", "] is null (2)");
            return null;
        }

        /// <param name="unit">The step between possible values; 0 allows all.</param>
        float Draw(float min, float max, float unit, bool mustDiffer, float previous)
        {
            float value = min;
            for (int tries = 0; tries < MostDraws; tries++)
            {
                float share = platform.Random.NextSingle();
                // With a unit the value snaps to steps counted from min: for 0 to 1 by 0.25, a
                // share of 0.4 gives 1.6 steps, rounded to 2, so 0.5.
                value = unit == 0 ? float.Lerp(min, max, share) : MathF.Round(share * Math.Abs(max - min) / unit) * unit + min;
                if (!mustDiffer || min == max || value != previous)
                    break;
            }
            // After MostDraws tries the last value is returned, even if it repeats the previous
            // one.
            return value;
        }

        /// <summary>
        /// Swaps reversed limits in the settings object itself, so other holders of it see the
        /// change. Draw steps upwards from min and would leave the range otherwise: 1 to 0 by 0.25
        /// would give values from 1 to 2.
        /// </summary>
        static void InitRandomSettings(AudioLabelSettings label)
        {
            if (label.isVolumeRandom && label.volumeRandomMin > label.volumeRandomMax)
                (label.volumeRandomMin, label.volumeRandomMax) = (label.volumeRandomMax, label.volumeRandomMin);
            if (label.isPitchRandom && label.pitchRandomMin > label.pitchRandomMax)
                (label.pitchRandomMin, label.pitchRandomMax) = (label.pitchRandomMax, label.pitchRandomMin);
            if (label.isPanRandom && label.panRandomMin > label.panRandomMax)
                (label.panRandomMin, label.panRandomMax) = (label.panRandomMax, label.panRandomMin);
        }
    }
}
