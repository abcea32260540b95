namespace Ixtrel;

/// <summary>The limits, markers and states that the sound library and its callers share.</summary>
public static class AudioDefine
{
    /// <summary>Whether the device's silent mode mutes the game.</summary>
    public static readonly bool ANDROID_MANNER_MODE_MUTE = false;

    // Markers for "as the label says"; all lie outside the valid ranges.
    public const float DEFAULT_VOLUME = -2000;
    public const float DEFAULT_PAN = -2000;
    public const int DEFAULT_PITCH = -2000;
    public const int DEFAULT_FADE = -1;

    /// <summary>The id of a refused play, which no sound ever has.</summary>
    public const int INSTANCE_ID_ERROR = 0;

    public const float VOLUME_MAX = 1;
    public const float VOLUME_MIN = 0;
    public const float PAN_LEFT = -1;
    public const float PAN_RIGHT = 1;
    public const float PAN_CENTER = 0;

    // Pitches are in cents.
    public const int PITCH_MAX = 1200;
    public const int PITCH_MIN = -1200;
    public const int PITCH_NORMAL = 0;

    public const int TABLE_UPPER_VERSION = 3;
    public const int TABLE_LOWER_VERSION = 1;
    public const int TABLE_ADD_IS_ANDROID_NATIVE_VERSION = 2;
    public const int TABLE_ADD_INTERVAL_VERSION = 3;

    public const int LIST_CAPACITY = 20;

    /// <summary>The size up to which pools are filled ahead of time, whatever limit a table asks for. Beyond it they grow by use.</summary>
    internal const int POOL_FILL_MAX = 256;

    /// <summary>The speeds for each pitch from -1200 to 1200 cents.</summary>
    public static readonly float[] PITCH_VALUES =
        [.. Enumerable.Range(PITCH_MIN, PITCH_MAX - PITCH_MIN + 1).Select(cent => (float)Math.Round(Math.Pow(2, cent / 1200.0), 5))];

    public enum INSTANCE_STATUS
    {
        STOP = 0,
        /// <summary>The sound fades out, then stops.</summary>
        STOP_SOON = 1,
        PREPARE = 2,
        PLAY = 3,
        PAUSE = 4,
        /// <summary>The sound fades out, then pauses.</summary>
        PAUSE_SOON = 5,
    }

    public enum LOAD_XML_STATUS
    {
        STANDBY = 0,
        LOADING = 1,
        FINISH = 2,
        ERROR = 3,
    }
}
