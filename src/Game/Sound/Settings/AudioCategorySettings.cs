namespace Ixtrel;

partial class AudioManager
{
    /// <summary>The settings of a category: labels that share a volume, a limit of sounds at once, and the ducking by more important sounds.</summary>
    internal sealed class AudioCategorySettings(string categoryName, AudioPlatform platform) : AudioVolumeSettings(platform)
    {
        readonly AudioParamUpdater _duckingUpdater = new(platform);
        float _duckingVolume = 1;

        public string categoryName { get; } = categoryName;

        /// <summary>The most sounds at once; 0 or less has no limit.</summary>
        public int maxPlaybacksNum { get; set; }
        public string? masterName { get; set; }
        public AudioMasterSettings? attachMaster { get; private set; }

        public void CopySettings(AudioCategorySettings src)
        {
            if (src.categoryName == categoryName)
            {
                volume = src.volume;
                maxPlaybacksNum = src.maxPlaybacksNum;
                masterName = src.masterName;
            }
        }

        public void SetAttachMasterInstance(AudioMasterSettings master) => attachMaster = master;

        public void SetDuckingVolumeUpdater(float target, float time, bool isLow) => _duckingUpdater.SetParam(_duckingVolume, target, time, isLow);

        public bool UpdateDuckingVolume()
        {
            if (!_duckingUpdater.active)
                return false;
            _duckingVolume = _duckingUpdater.Update();
            return true;
        }

        /// <summary>Finds the factor for all sounds of the category. Without a master only the volume that the program set counts.</summary>
        public float GetVolumeFactor() =>
            attachMaster == null ? GetCurrentVolume() : _duckingVolume * GetCurrentVolume() * volume * attachMaster.GetVolumeFactor();
    }
}
