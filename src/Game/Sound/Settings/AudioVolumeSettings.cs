namespace Ixtrel;

partial class AudioManager
{
    /// <summary>The base of masters and categories: a volume from the table, and one that the program moves.</summary>
    internal abstract class AudioVolumeSettings(AudioPlatform platform)
    {
        readonly AudioParamUpdater _volumeUpdater = new(platform);
        float _programVolume = 1;

        public float volume { get; set; } = 1;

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
    }
}
