namespace Orvo.Core;

using Ixtrel;
using Orvo.AssetBundles;

/// <summary>
/// Brings up the sound library with the tables and clips that are there, and again after new ones have come. The boot runs by
/// itself: whoever has started it may go.
/// </summary>
public sealed class AudioHelper : Component
{
    const string localAudioPath = "Sound";
    const string masterTableName = "sound@mastersettings", categoryTableName = "sound@categorysettings", labelTableName = "sound@labelsettings";

    /// <summary>The number of clips that are read side by side.</summary>
    const int ClipsAtOnce = 8;

    /// <summary>The bundles of sounds on this machine, with the checksums of their copies.</summary>
    Dictionary<string, string> _copies = [];

    AudioModuleBootStatus _status;
    bool _isPaused;

    /// <summary>
    /// Whether the server has kept silent once. Then it is not waited for again with each clip, since the title waits for the boot. Copies
    /// still are.
    /// </summary>
    bool _hasTimedOut;

    public enum AudioModuleBootStatus
    {
        Terminated,
        Initializing,
        Ready,
    }

    public static bool CanUseAudioModule => Instance._status == AudioModuleBootStatus.Ready;

    /// <summary>Whether a boot under way waits.</summary>
    public static bool PauseBootOrRebootAudioModule { get => Instance._isPaused; set => Instance._isPaused = value; }

    static AudioHelper Instance => World.The<AudioHelper>();

    /// <summary>Boots the sounds, and lasts as long as that. While another boot is under way, it is over at once.</summary>
    public static IEnumerator<Wait> BootOrRebootAudioModule()
    {
        if (Instance._status != AudioModuleBootStatus.Initializing)
            yield return Instance.StartRoutine(Instance.Boot());
    }

    public static void ApplyMasterVolumeFromSystemData()
    {
        bool isOff = SystemData.GetSoundOff();
        AudioManager.SetMasterVolume("BGM", isOff ? 0 : SystemData.GetBgmVolume(), -1);
        AudioManager.SetMasterVolume("SE", isOff ? 0 : SystemData.GetSeVolume(), -1);
    }

    IEnumerator<Wait> Boot()
    {
        _status = AudioModuleBootStatus.Initializing;
        _hasTimedOut = false;
        try
        {
            AudioManager.Terminate();
            AudioManager.Initialize();
            var files = new BundleFiles();
            yield return Wait.Until(World.Jobs.Run(() => FindCopies(files), copies => _copies = copies));
            yield return Wait.All(Held(loadTablesFromAssetBundle()));
            loadAudiosFromResources();
            yield return Wait.All(Held(loadAudiosFromAssetBundle()));
            ApplyMasterVolumeFromSystemData();
        }
        finally
        {
            _status = AudioModuleBootStatus.Ready; // whatever failed: the title waits for it
        }
    }

    IEnumerator<Wait> Held(IEnumerator<Wait> work)
    {
        while (true)
        {
            while (_isPaused)
                yield return Wait.Step;
            if (!work.MoveNext())
                yield break;
            yield return work.Current;
        }
    }

    /// <summary>Finds the copies, each once: the folder may hold a backup of itself.</summary>
    static Dictionary<string, string> FindCopies(BundleFiles files) =>
        files.Find("sound@*.unity3d").Select(static path => Path.GetFileName(path)).Distinct().ToDictionary(static name => name, files.ReadCrc);

    IEnumerator<Wait> loadTablesFromAssetBundle()
    {
        foreach (var (table, what) in new[] { (masterTableName, "master"), (categoryTableName, "category"), (labelTableName, "label") })
        {
            string bundle = table + AssetBundleManager.Ending;
            if (!_copies.ContainsKey(bundle) && !AssetBundleManager.IsAssetBundle(bundle))
            {
                World.Log.Note("audio", $"A {what} table is not found !"); // no fault before the loader's first run
                continue;
            }

            Request(bundle);
            yield return Wait.All(Arrival(bundle));
            if (AssetBundleManager.GetAssetBundle(bundle).LoadMainAsset<byte[]>() is { } bytes)
                AudioManager.LoadBinaryTable(bytes, 0);
            else
                World.Log.Warning($"A {what} table is not found !");
            AssetBundleManager.Release(bundle);
        }
    }

    void loadAudiosFromResources()
    {
        var resources = World.The<Resources>();
        foreach (string path in resources.In(localAudioPath))
        {
            if (resources.TryBytes(path, out byte[] bytes) && SoundFile.IsSound(bytes))
                AudioManager.AddAudioClip(SoundFile.Read(Path.GetFileName(path), bytes));
        }

        AudioManager.SetAudioClipToLabelAll();
    }

    /// <summary>Loads the clips that a server has sent. They take the place of those that came with the program.</summary>
    IEnumerator<Wait> loadAudiosFromAssetBundle()
    {
        foreach (string[] bundles in _copies.Keys.Chunk(ClipsAtOnce))
        {
            foreach (string bundle in bundles)
                Request(bundle);
            foreach (string bundle in bundles)
            {
                yield return Wait.All(Arrival(bundle));
                if (AssetBundleManager.GetAssetBundle(bundle).LoadMainAsset<Clip>() is { } clip)
                    AudioManager.AddAudioClip(clip);
                AssetBundleManager.Release(bundle);
            }
        }

        AudioManager.SetAudioClipToLabelAll();
    }

    /// <summary>Asks for a bundle. Whatever copy there is serves; without one, the newest is asked for.</summary>
    void Request(string bundle) => AssetBundleManager.Request(bundle, AssetBundleManager.DefaultTimeOut, _copies.GetValueOrDefault(bundle, ""));

    IEnumerator<Wait> Arrival(string bundle)
    {
        while (AssetBundleManager.GetStatus(bundle) == AssetBundleManager.Status.Access && !(_hasTimedOut && AssetBundleManager.IsDownloading(bundle)))
            yield return Wait.Step;
        _hasTimedOut |= AssetBundleManager.GetStatus(bundle) == AssetBundleManager.Status.TimeOut;
    }
}
