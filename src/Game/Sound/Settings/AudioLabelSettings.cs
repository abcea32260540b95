namespace Ixtrel;

partial class AudioManager
{
    /// <summary>
    /// The settings of a label, which is one sound of the game as its designers set it. Times are in seconds, pitches in cents,
    /// volumes from 0 to 1, pans from -1 (left) to 1 (right).
    /// </summary>
    internal sealed class AudioLabelSettings
    {
        public enum BEHAVIOR
        {
            STEAL_OLDEST = 0,
            JUST_FAIL = 1,
            QUEUE = 2,
        }

        public string? name;
        public string? clipName;
        public int loadId;
        public bool isLoop;
        public float volume = 1;

        // Who gives way to whom.
        public BEHAVIOR maxPlaybacksBehavior;
        /// <summary>The priority, where the smaller number wins.</summary>
        public int priority = 64;
        public string? categoryName;
        public AudioCategorySettings? attachCategory;
        /// <summary>The group of which only one label plays: a play stops the others.</summary>
        public string? singleGroup;
        public int maxPlaybacksNum;
        public bool isStealOldest = true;
        public float playInterval;

        public string? unityMixerName;
        public string? spatialGroup;
        public float playStartDelay;
        public float pan;
        public int pitchShiftCent;

        /// <summary>Whether a loop goes on where its last play ended.</summary>
        public bool isPlayLastSamples;
        public float fadeInTime;
        public float fadeOutTime;
        public float fadeInTimeOldSamples;
        public float fadeOutTimeOnPause;
        public float fadeInTimeOffPause;

        // "Inconsecutive" draws never give the same value twice running.
        public bool isVolumeRandom;
        public bool inconsecutiveVolume;
        public float volumeRandomMin;
        public float volumeRandomMax;
        public float volumeRandomUnit;
        public bool isPitchRandom;
        public bool inconsecutivePitch;
        public int pitchRandomMin;
        public int pitchRandomMax;
        public int pitchRandomUnit;
        public bool isPanRandom;
        public bool inconsecutivePan;
        public float panRandomMin;
        public float panRandomMax;
        public float panRandomUnit;
        public bool isRandomPlay;
        public bool inconsecutiveSource;
        public readonly List<string> randomSource = [];

        public bool isMovePitch;
        public int pitchStart;
        public int pitchEnd;
        public float pitchMoveTime;
        public bool isMovePan;
        public float panStart;
        public float panEnd;
        public float panMoveTime;

        public readonly List<string> duckingCategories = [];
        public float duckingStartTime;
        public float duckingEndTime;
        public float duckingVolumeFactor;
        public bool autoRestoreDucking = true;
        public float restoreTime = -1;

        public bool isAndroidNative;
        public int androidSoundId;
    }
}
