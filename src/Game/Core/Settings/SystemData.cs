namespace Orvo.Core;

using Ixtrel;

/// <summary>Keeps all settings between runs. Nobody else writes these keys.</summary>
public static partial class SystemData
{
    /// <summary>An id or token equal to this counts as unset.</summary>
    public const string NULL_STRING = "__NULL_STRING__";

    public const string StoreUrl = "market://details?id=jp.brelic.orvo";

    const string Bgm = "BGM", Se = "SE";
    const string BgmVolume = "SYSDATA_BGM_VOLUME", SeVolume = "SYSDATA_SE_VOLUME";

    /// <summary>Whether reads may answer what this run has written.</summary>
    public static bool UseCache
    {
        get => State.UseCache;
        set => State.UseCache = value;
    }

    public static string? AccountKey
    {
        get => State.AccountKey;
        set
        {
            World.Current.Log.KeepSecret(value);
            State.AccountKey = value;
        }
    }

    public static string? MinAppVersion
    {
        get => State.MinAppVersion;
        set => State.MinAppVersion = value;
    }

    /// <summary>Whether the server wants a newer version of the program.</summary>
    public static bool NeedUpdate
    {
        get => State.NeedUpdate;
        set => State.NeedUpdate = value;
    }

    static Memory State => World.The<Memory>();

    static SysdataPlugin Device => SysdataPlugin.Instance;

    public static float GetBgmVolume() => Math.Clamp(getFloatValue(BgmVolume, Device.GetBgmVolume()), 0, 1);

    public static void SetBgmVolume(float volume)
    {
        setFloatValue(BgmVolume, Math.Clamp(volume, 0, 1));
        TryBgmVolume(volume);
    }

    /// <summary>Lets a volume of the music be heard, without storing it.</summary>
    public static void TryBgmVolume(float volume)
    {
        bool isSilent = GetSoundOff() || IxtrelPlugin.IsMusicPlaying() || IxtrelPlugin.IsOtherAudioPlaying();
        AudioManager.SetMasterVolume(Bgm, isSilent ? 0 : Math.Clamp(volume, 0, 1), -1);
    }

    public static float GetSeVolume() => Math.Clamp(getFloatValue(SeVolume, Device.GetSeVolume()), 0, 1);

    public static void SetSeVolume(float volume)
    {
        setFloatValue(SeVolume, Math.Clamp(volume, 0, 1));
        TrySeVolume(volume);
    }

    /// <summary>Lets a volume of the sounds be heard, without storing it.</summary>
    public static void TrySeVolume(float volume) => AudioManager.SetMasterVolume(Se, GetSoundOff() ? 0 : Math.Clamp(volume, 0, 1), -1);

    /// <summary>Whether the player has chosen a volume, or turned the sound off.</summary>
    public static bool HasVolume => World.The<Preferences>().Has(BgmVolume) || World.The<Preferences>().Has(SeVolume) || GetSoundOff();

    public static bool GetSoundOff() => Device.GetSoundOff();

    /// <summary>Turns the sound off or on. The volumes are kept meanwhile.</summary>
    public static void SetSoundOff(bool flag)
    {
        Device.SetSoundOff(flag);
        AudioManager.SetMasterVolume(Bgm, flag ? 0 : getFloatValue(BgmVolume, Device.GetBgmVolume()), -1);
        AudioManager.SetMasterVolume(Se, flag ? 0 : getFloatValue(SeVolume, Device.GetSeVolume()), -1);
    }

    /// <summary>Finds the language: the player's choice, else the machine's; English for all that the game doesn't speak.</summary>
    public static string GetLanguage()
    {
        string language = GetDefaultLanguage() is { Length: > 0 } chosen ? chosen : GetNativeLanguage();
        return Consts.Language.List.Contains(language) ? language : Consts.Language.EN;
    }

    /// <summary>Finds language and country, "ja_JP". A language that the game doesn't speak becomes English and keeps its country.</summary>
    public static string GetLocale()
    {
        string locale = GetDefaultLocale() is { Length: > 0 } chosen ? chosen : GetNativeLocale();
        if (locale.Length < 2)
            return Consts.Language.EN;
        string language = locale[..2], rest = locale.Length >= 5 ? locale[2..] : "";
        return (Consts.Language.List.Contains(language) ? language : Consts.Language.EN) + rest;
    }

    public static Version Version => ToVersion(Device.GetVersionName());

    public static Version LastVersion => ToVersion(getStringValue("LastVersion", "0.0.0"));

    public static void UpdateLastVersion() => setStringValue("LastVersion", Device.GetVersionName());

    static Version ToVersion(string text) => Version.TryParse(text, out var version) ? version : new Version(0, 0, 0);

    /// <summary>Forgets what was written here, for those who write to the store directly.</summary>
    internal static void Forget(string key) => State.CachedList.Remove(key);

    static void setIntValue(string key, int value)
    {
        World.The<Preferences>().Set(key, value);
        State.CachedList[key] = value;
    }

    static void setFloatValue(string key, float value)
    {
        World.The<Preferences>().Set(key, value);
        State.CachedList[key] = value;
    }

    static void setStringValue(string key, string value)
    {
        World.The<Preferences>().Set(key, value);
        State.CachedList[key] = value;
    }

    static void SetStringInBackground(string key, string value)
    {
        World.The<Preferences>().SetInBackground(key, value, World.Current.Jobs);
        State.CachedList[key] = value;
    }

    static int getIntValue(string key, int defaultValue = 0) =>
        TryWritten(key, out int written) ? written : World.The<Preferences>().Get(key, defaultValue);

    static float getFloatValue(string key, float defaultValue = 1) =>
        TryWritten(key, out float written) ? written : World.The<Preferences>().Get(key, defaultValue);

    static string getStringValue(string key, string defaultValue = "") =>
        TryWritten(key, out string? written) ? written! : World.The<Preferences>().Get(key, defaultValue);

    /// <summary>
    /// Finds what this run has written. The first read after <see cref="UseCache"/> was switched off goes to the store, and switches
    /// it on again.
    /// </summary>
    static bool TryWritten<T>(string key, out T? value)
    {
        bool mayUse = State.UseCache;
        State.UseCache = true;
        value = default;
        if (!mayUse || !State.CachedList.TryGetValue(key, out object? written) || written is not T found)
            return false;
        value = found;
        return true;
    }

    sealed class Memory
    {
        public Dictionary<string, object> CachedList { get; } = [];
        public bool UseCache { get; set; }
        public string? AccountKey { get; set; }
        public string? MinAppVersion { get; set; }
        public bool NeedUpdate { get; set; }
    }
}
