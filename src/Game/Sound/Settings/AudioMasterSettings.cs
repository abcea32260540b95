namespace Ixtrel;

partial class AudioManager
{
    /// <summary>A volume that the player sets: all music, or all effects.</summary>
    internal sealed class AudioMasterSettings(string masterName, AudioPlatform platform)
    {
        readonly AudioParamUpdater _volumeUpdater = new(platform);
        float _programVolume = 1, _mute = 1, _manner = 1;

        public string masterName { get; } = masterName;
        public float volume { get; set; } = 1;

        public void CopySettings(AudioMasterSettings src)
        {
            if (src.masterName == masterName)
                volume = src.volume;
        }

        public float GetCurrentVolume() => _programVolume;
        public void SetVolumeUpdater(float start, float target, float time) => _volumeUpdater.SetParam(start, target, time);
        public void ClearVolumeUpdater() => _volumeUpdater.Clear();

        public bool UpdateVolume()
        {
            if (!_volumeUpdater.active)
                return false;
            _programVolume = _volumeUpdater.Update();
            return true;
        }

        public void SetMute(bool onMute) => _mute = onMute ? 0 : 1;
        public void SetMannerMode(bool onMute) => _manner = onMute ? 0 : 1;
        public float GetVolumeFactor() => _programVolume * volume * _mute * _manner;
    }
}
