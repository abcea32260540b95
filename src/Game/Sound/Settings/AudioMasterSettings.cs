namespace Ixtrel;

partial class AudioManager
{
    /// <summary>The settings of a master: a volume that the player sets for all music, or all effects.</summary>
    internal sealed class AudioMasterSettings(string masterName, AudioPlatform platform) : AudioVolumeSettings(platform)
    {
        float _mute = 1, _manner = 1;

        public string masterName { get; } = masterName;

        public void CopySettings(AudioMasterSettings src)
        {
            if (src.masterName == masterName)
                volume = src.volume;
        }

        public void SetMute(bool onMute) => _mute = onMute ? 0 : 1;
        public void SetMannerMode(bool onMute) => _manner = onMute ? 0 : 1;
        public float GetVolumeFactor() => GetCurrentVolume() * volume * _mute * _manner;
    }
}
