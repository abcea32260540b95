namespace Ixtrel;

/// <summary>
/// Plays every sound of the game by its label, under the rules of the settings tables. Callers use the static operations,
/// which do nothing while there is no manager. This file: its life and what it holds.
/// </summary>
public sealed partial class AudioManager
{
    readonly AudioPlatform _platform;
    readonly AudioMainPool _sources;
    readonly Dictionary<string, AudioPlayer> _sourceDict = [];
    /// <summary>The live plays by their id.</summary>
    readonly Dictionary<int, AudioPlayer> _playAudioDict = [];
    /// <summary>The ids of the plays in each category, the oldest first.</summary>
    readonly Dictionary<string, List<int>> _playCategoryDict = [];
    readonly Dictionary<string, AudioCategorySettings> _categoryDict = [];
    readonly Dictionary<string, AudioMasterSettings> _masterDict = [];
    /// <summary>The labels that hold each category ducked.</summary>
    readonly Dictionary<string, List<string>> _playDuckingTrigger = [];
    readonly List<int> _playAudioRemoveKey = [];
    readonly Dictionary<string, Clip> _audioClipDict = [];
    readonly Dictionary<string, Audio3DSettings> _audio3DSettings = [];
    AudioMixer? _mixer;
    bool _isOnMute;

    internal AudioManager(AudioPlatform platform)
    {
        _platform = platform;
        platform.InstancePool ??= new AudioInstancePool(platform);
        platform.DebugLog.Log("AudioManager create start");
        _sources = new AudioMainPool(platform);
        SetMannerMode();
        platform.DebugLog.Log("AudioManager create end");
    }

    internal AudioMainPool Sources => _sources;

    static AudioPlatform platform => World.The<AudioPlatform>();

    static AudioManager? manager => platform.Manager;

    public static void Initialize()
    {
        if (manager != null)
            return;
        platform.Manager = new AudioManager(platform);
        World.The<AudioUpdater>();
    }

    public static bool IsInitialized() => manager != null;

    public static void Terminate()
    {
        manager?.terminate();
        platform.Manager = null;
    }

    internal void terminate()
    {
        removeAll();
        // Labels that were still playing have been kept so far: their plays must go back to the pool that the next manager uses.
        foreach (var player in _sourceDict.Values)
            player.Reset(_sources);
        _sourceDict.Clear();
    }

    internal void removeAll()
    {
        stopAll(0);
        removeLabelAll();
        _audioClipDict.Clear();
        _masterDict.Clear();
        _categoryDict.Clear();
        clearObjectPool();
    }

    internal void clearObjectPool() => _sources.Clear();
}
