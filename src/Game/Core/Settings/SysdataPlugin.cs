namespace Orvo.Core;

using System.Security.Cryptography;

/// <summary>Knows what belongs to this installation and this machine rather than to the game: the account, device facts, the clipboard.</summary>
public sealed class SysdataPlugin : Component
{
    const string NoName = "ORVO_EMPTY";

    // Servers read it as the level of the phone's system; below this one they offer less.
    const float SystemLevel = 30;

    DeviceStore Store => World.The<DeviceStore>();

    IDesktop Desktop => World.The<Display>().Desktop;

    public static SysdataPlugin Instance => World.The<SysdataPlugin>();

    public string VersionName { get; private set; } = "no data";
    public string VersionDate { get; private set; } = "no data";
    public string BuildDate { get; private set; } = "no data";

    /// <summary>Reads what the build says of itself, where it does.</summary>
    public void Initialize()
    {
        if (!World.The<Resources>().TryText("svn_info", out string text))
            return;
        foreach (var item in Json.Read(text).Items)
        {
            VersionName = item["version_name"].Text ?? VersionName;
            VersionDate = item["version_date"].Text ?? VersionDate;
            BuildDate = item["build_date"].Text ?? BuildDate;
        }
    }

    public string GetId() => Store.Get("Id", "");
    public void SetId(string id) => Store.Set("Id", id);
    public string GetToken() => Secret(Store.Get("Token", ""));
    public void SetToken(string token) => Store.Set("Token", Secret(token));

    /// <summary>Stores both parts of an account at once: the one without the other would be none.</summary>
    public void SetAccount(string id, string token) => Store.Set(new Dictionary<string, string> { ["Id"] = id, ["Token"] = Secret(token) });

    public string GetDeviceHash() => MadeOnce("DeviceHash");
    public string GetLegacyDeviceHash() => MadeOnce("LegacyDeviceHash");
    public bool GetSoundOff() => Store.Get("SoundOff", 0) != 0;
    public void SetSoundOff(bool state) => Store.Set("SoundOff", state ? 1 : 0);
    public float GetBgmVolume() => Store.Get("BgmVolume", 0.8f);
    public void SetBgmVolume(float volume) => Store.Set("BgmVolume", volume);
    public float GetSeVolume() => Store.Get("SeVolume", 0.8f);
    public void SetSeVolume(float volume) => Store.Set("SeVolume", volume);
    public bool GetInfoDialog() => Store.Get("InfoDialog", 0) != 0;
    public void SetInfoDialog(bool state) => Store.Set("InfoDialog", state ? 1 : 0);
    public string GetCurrency() => Store.Get("Currency", "");
    public void SetCurrency(string currency) => Store.Set("Currency", currency);
    public string GetInitialCurrency() => Store.Get("InitialCurrency", "");
    public void SetInitialCurrency(string currency) => Store.Set("InitialCurrency", currency);
    public string GetLocale() => Store.Get("Locale", SystemLocale.Find(Consts.Language.List));
    public string GetLanguage() => Store.Get("Language", SystemLocale.Find(Consts.Language.List).Split('_')[0]);
    public void SetLanguage(string lang) => Store.Set("Language", lang);
    public string GetOsName() => "android"; // servers know no other kind of client
    public string GetOsVersion() => Environment.OSVersion.Version.ToString();
    public float GetOsVersionNum() => SystemLevel;
    public string GetVersionName() => AppVersion.Name;
    public string GetDeviceName() => SystemModel.Name is { Length: > 0 } name ? name : NoName;
    public string GetDeepParam() => Store.Get("DeepParam", "");
    public void SetDeepParam(string param) => Store.Set("DeepParam", param);
    public string GetAFReEngagementParam() => Store.Get("AFReEngagementParam", "");
    public long GetSerial() => Store["Serial"] is long serial ? serial : 0;
    public float GetDensity() => GetDensityDpi() / 160f;
    public int GetDensityDpi() => Desktop.Dpi > 0 ? (int)Desktop.Dpi : 160;
    public int GetHeightPixels() => Desktop.Size.Height;
    public int GetWidthPixels() => Desktop.Size.Width;
    public float GetScaledDensity() => GetDensity();
    public float GetXdpi() => GetDensityDpi();
    public float GetYdpi() => GetDensityDpi();

    /// <summary>
    /// Finds the dots per inch. 0 unless they are set: a window says nothing of how large a device is held, and a desktop's
    /// number would make each one a tablet.
    /// </summary>
    public float GetScreenDpi() => Store.Get("ScreenDpi", 0f);

    public int GetBuildVersion() => Environment.OSVersion.Version.Build;
    public bool GetRootDevice() => false;
    public string GetScheme() => Store.Get("Scheme", "");
    public void SetScheme(string scheme) => Store.Set("Scheme", scheme);
    public string GetAdxId() => Store.Get("AdxId", "");
    public void SetAdxId(string adxId) => Store.Set("AdxId", adxId);
    public string GetInitializeUrl() => Store.Get("InitializeUrl", "");
    public void SetInitializeUrl(string url) => Store.Set("InitializeUrl", url);
    public void ShowWebView(string url) => Application.OpenAddress(url);
    public void CopyToClipboard(string str) => Desktop.Clipboard = str;

    string Secret(string token)
    {
        World.Log.KeepSecret(token);
        return token;
    }

    string MadeOnce(string key)
    {
        string hash = Store.Get(key, "");
        if (hash.Length > 0)
            return hash;
        hash = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(20));
        Store.Set(key, hash);
        return hash;
    }
}
