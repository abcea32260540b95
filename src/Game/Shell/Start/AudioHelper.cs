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

    /// <summary>Copies read in one step: a hundred of them must not take seconds.</summary>
    const int ClipsAStep = 4;

    AudioModuleBootStatus _status;
    bool _isPaused;

    /// <summary>The title waits for the boot: a server that has kept silent once is not waited for again with each clip.</summary>
    bool _hasTimedOut;

    public enum AudioModuleBootStatus
    {
        Terminated,
        Initializing,
        Ready,
    }

    public static bool CanUseAudioModule => Instance._status == AudioModuleBootStatus.Ready;

    /// <summary>While it is set, a boot under way waits.</summary>
    public static bool PauseBootOrRebootAudioModule { get => Instance._isPaused; set => Instance._isPaused = value; }

    static AudioHelper Instance => World.The<AudioHelper>();

    /// <summary>Lasts as long as the boot. While another one is under way, it is over at once.</summary>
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
        AudioManager.Terminate();
        AudioManager.Initialize();
        yield return Wait.All(Held(loadTablesFromAssetBundle()));
        loadAudiosFromResources();
        yield return Wait.All(Held(loadAudiosFromAssetBundle()));
        ApplyMasterVolumeFromSystemData();
        _status = AudioModuleBootStatus.Ready;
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

    IEnumerator<Wait> loadTablesFromAssetBundle()
    {
        foreach (var (table, what) in new[] { (masterTableName, "master"), (categoryTableName, "category"), (labelTableName, "label") })
        {
            if (getCrc(table).Length == 0 && !AssetBundleManager.IsAssetBundle(table + AssetBundleManager.Ending))
            {
                World.Log.Note("audio", $"A {what} table is not found !"); // no fault before the loader's first run
                continue;
            }

            yield return Wait.All(Fetch(table));
            if (AssetBundleManager.GetAssetBundle(table).LoadMainAsset<byte[]>() is { } bytes)
                AudioManager.LoadBinaryTable(bytes, 0);
            else
                World.Log.Warning($"A {what} table is not found !");
            AssetBundleManager.Release(table);
            yield return Wait.Step;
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

    /// <summary>Clips that a server has sent take the place of those that came with the program.</summary>
    IEnumerator<Wait> loadAudiosFromAssetBundle()
    {
        int read = 0;
        foreach (string file in AssetBundleManager.FindCopies("sound@*.unity3d"))
        {
            string bundle = Path.GetFileName(file);
            yield return Wait.All(Fetch(bundle));
            if (AssetBundleManager.GetAssetBundle(bundle).LoadMainAsset<Clip>() is { } clip)
                AudioManager.AddAudioClip(clip);
            AssetBundleManager.Release(bundle);
            if (++read % ClipsAStep == 0)
                yield return Wait.Step;
        }

        AudioManager.SetAudioClipToLabelAll();
    }

    IEnumerator<Wait> Fetch(string bundle)
    {
        AssetBundleManager.Request(bundle, AssetBundleManager.DefaultTimeOut, getCrc(bundle));
        while (!_hasTimedOut && AssetBundleManager.GetStatus(bundle) == AssetBundleManager.Status.Access)
            yield return Wait.Step;
        _hasTimedOut |= AssetBundleManager.GetStatus(bundle) == AssetBundleManager.Status.TimeOut;
    }

    /// <summary>The copy's own, so that whatever copy there is serves; without one it is empty, which asks for the newest.</summary>
    static string getCrc(string assetBundleName) => AssetBundleManager.ReadCrc(AssetBundleManager.GetFilenameByUrl(assetBundleName));
}
