namespace Orvo.Core;

using System.Diagnostics.CodeAnalysis;
using System.Globalization;

/// <summary>The settings that screens keep, and what the machine knows.</summary>
public static partial class SystemData
{
    const string NoticeDate = "SYSDATA_HOME_BUTTONBANNER_NOTICE_DATE";

    public static int GetBattleSpeed() => getIntValue("SYSDATA_BATTLE_SPEED");
    public static void SetBattleSpeed(int speed) => setIntValue("SYSDATA_BATTLE_SPEED", speed);
    public static int GetWarshipCombatLayout() => getIntValue("SYSDATA_WARSHIP_COMBAT_LAYOUT");
    public static void SetWarshipCombatLayout(int layout) => setIntValue("SYSDATA_WARSHIP_COMBAT_LAYOUT", layout);
    public static string GetDeckEdit() => getStringValue("SYSDATA_DECK_EDIT");
    public static void SetDeckEdit(string deck) => setStringValue("SYSDATA_DECK_EDIT", deck);
    public static int GetDeckSortStatus() => getIntValue("SYSDATA_DECK_SORT_STATUS");
    public static void SetDeckSortStatus(int status) => setIntValue("SYSDATA_DECK_SORT_STATUS", status);
    public static string GetQuestResult() => getStringValue("SYSDATA_QUEST_RESULT");
    public static void SetQuestResult(string result) => setStringValue("SYSDATA_QUEST_RESULT", result);
    public static string GetQuestResume() => getStringValue("SYSDATA_QUEST_RESUME");
    public static void SetQuestResume(string resume) => SetStringInBackground("SYSDATA_QUEST_RESUME", resume);
    public static int GetPrologue() => getIntValue("SYSDATA_PROLOGUE");
    public static void SetPrologue(int prologue) => setIntValue("SYSDATA_PROLOGUE", prologue);
    public static string GetPrologueCallSign() => getStringValue("SYSDATA_PROLOGUE_CALLSIGN");
    public static void SetPrologueCallSign(string callSign) => setStringValue("SYSDATA_PROLOGUE_CALLSIGN", callSign);
    public static float GetChatWindowHeight() => getFloatValue("SYSDATA_CHATWINDOW_HEIGHT", 0.5f);
    public static void SetChatWindowHeight(float height) => setFloatValue("SYSDATA_CHATWINDOW_HEIGHT", height);
    public static string GetDefaultLanguage() => getStringValue("SYSDATA_DEFAULT_LANGUAGE");
    public static void SetDefaultLanguage(string language) => setStringValue("SYSDATA_DEFAULT_LANGUAGE", language);
    public static string GetDefaultLocale() => getStringValue("SYSDATA_DEFAULT_LOCALE");
    public static void SetDefaultLocale(string locale) => setStringValue("SYSDATA_DEFAULT_LOCALE", locale);
    public static string GetCardListCsv() => getStringValue("SYSDATA_CARDLIST");
    public static void SetCardListCsv(string list) => setStringValue("SYSDATA_CARDLIST", list);
    public static Json GetCardList() => Json.TryRead(GetCardListCsv(), out var list) ? list : default;
    public static void SetCardList(Json list) => SetCardListCsv(list.ToString());

    public static string GetCurrency() => Device.GetCurrency() is { Length: > 0 } currency ? currency : getStringValue("SYSDATA_CURRENCY");

    public static void SetCurrency(string value)
    {
        setStringValue("SYSDATA_CURRENCY", value);
        Device.SetCurrency(value);
    }

    public static string GetInitialCurrency() =>
        Device.GetInitialCurrency() is { Length: > 0 } currency ? currency : getStringValue("SYSDATA_INITIAL_CURRENCY");

    public static void SetInitialCurrency(string value)
    {
        setStringValue("SYSDATA_INITIAL_CURRENCY", value);
        Device.SetInitialCurrency(value);
    }

    public static DateTime GetHomeButtonBannerNoticeDate() =>
        long.TryParse(getStringValue(NoticeDate), CultureInfo.InvariantCulture, out long date) ? DateTime.FromBinary(date) : DateTime.MinValue;

    /// <summary>Stores the date. The earliest of all means none, and changes nothing.</summary>
    public static void SetHomeButtonBannerNoticeDate(DateTime date)
    {
        if (date != DateTime.MinValue)
            setStringValue(NoticeDate, date.ToBinary().ToString(CultureInfo.InvariantCulture));
    }

    public static ulong LastLegionChatID
    {
        get => ulong.TryParse(getStringValue("LastLegionChatID"), NumberStyles.None, CultureInfo.InvariantCulture, out ulong id) ? id : 0;
        set => setStringValue("LastLegionChatID", value.ToString(CultureInfo.InvariantCulture));
    }

    public static int ChatReadMax
    {
        get => getIntValue("ChatReadMax");
        set => setIntValue("ChatReadMax", value);
    }

    /// <summary>The seconds between two looks at the chat while it is open.</summary>
    public static float ChatIntervalTimeWhenOpen
    {
        get => getFloatValue("ChatIntervalTimeWhenOpen");
        set => setFloatValue("ChatIntervalTimeWhenOpen", value);
    }

    /// <summary>The seconds between two looks at the chat while it is closed.</summary>
    public static float ChatIntervalTimeWhenClose
    {
        get => getFloatValue("ChatIntervalTimeWhenClose");
        set => setFloatValue("ChatIntervalTimeWhenClose", value);
    }

    public static string OtherGameUrl
    {
        get => getStringValue("OtherGameUrl");
        set => setStringValue("OtherGameUrl", value);
    }

    public static float EnterpriseVersionNum
    {
        get => getFloatValue("EnterpriseVersionNum", 21);
        set => setFloatValue("EnterpriseVersionNum", value);
    }

    public static string EnterpriseInfoUrl
    {
        get => getStringValue("EnterpriseInfoUrl", NetworkManager.GetBaseServer(isSecure: false) is { Length: > 0 } server ? server + "help/company" : "");
        set => setStringValue("EnterpriseInfoUrl", value);
    }

    public static bool UseHardwareAccelerated
    {
        get => getIntValue("UseHardwareAcceleratedU5", 1) == 1;
        set => setIntValue("UseHardwareAcceleratedU5", value ? 1 : 0);
    }

    /// <summary>Whether the player wants to look around on maps by dragging them.</summary>
    public static bool IsMapDraggable
    {
        get => getIntValue("IsMapDraggable", 1) == 1;
        set => setIntValue("IsMapDraggable", value ? 1 : 0);
    }

    /// <summary>Whether another kind of page view is avoided, which this system doesn't have.</summary>
    public static bool DontUseWKWebView
    {
        get => false;
        set { }
    }

    /// <summary>The player's side. It is Light until the server has told.</summary>
    public static Consts.Faction.FactionType Faction
    {
        get
        {
            var side = (Consts.Faction.FactionType)getIntValue("Force");
            return side == Consts.Faction.FactionType.Unknown ? Consts.Faction.FactionType.Light : side;
        }

        set => setIntValue("Force", (int)value);
    }

    public static string GetUserId() => Device.GetId();
    public static void SetUserId(string userId) => Device.SetId(userId);
    public static string GetUserToken() => Device.GetToken();
    public static void SetUserToken(string token) => Device.SetToken(token);

    /// <summary>Stores the account. If it is another one, what the old one has left unfinished goes first: it must not be offered to this one.</summary>
    public static void SetAccount(string userId, string token)
    {
        if (userId != GetUserId())
        {
            SetDeckEdit("");
            SetPrologueCallSign("");
        }

        Device.SetAccount(userId, token);
    }

    /// <summary>Whether the player has signed in on this device before.</summary>
    public static bool HasAccount => IsAccountPart(GetUserId()) && IsAccountPart(GetUserToken());

    /// <summary>Whether a text can be an id or a token. They travel in addresses, which must not get too long.</summary>
    public static bool IsAccountPart([NotNullWhen(true)] string? text) => !string.IsNullOrWhiteSpace(text) && text is { Length: <= 1024 } and not NULL_STRING;

    public static string GetDeviceHash() => Device.GetDeviceHash();
    public static string GetLegacyDeviceHash() => Device.GetLegacyDeviceHash();
    public static bool GetInfoDialog() => Device.GetInfoDialog();
    public static void SetInfoDialog(bool flag) => Device.SetInfoDialog(flag);
    public static string GetNativeLanguage() => Device.GetLanguage();
    public static string GetNativeLocale() => Device.GetLocale();
    public static string GetOsName() => Device.GetOsName();
    public static string GetOsVersion() => Device.GetOsVersion();
    public static float GetOsVersionNum() => Device.GetOsVersionNum();
    public static string GetVersionName() => Device.GetVersionName();
    public static string GetDeviceName() => Device.GetDeviceName();
    public static float GetDensity() => Device.GetDensity();
    public static int GetDensityDpi() => Device.GetDensityDpi();
    public static int GetWidthPixels() => Device.GetWidthPixels();
    public static int GetHeightPixels() => Device.GetHeightPixels();
    public static float GetScaledDensity() => Device.GetScaledDensity();
    public static float GetXdpi() => Device.GetXdpi();
    public static float GetYdpi() => Device.GetYdpi();
    public static int GetBuildVersion() => Device.GetBuildVersion();
    public static bool GetRootDevice() => Device.GetRootDevice();
    public static long GetSerial() => Device.GetSerial();
    public static string GetDeepParam() => Device.GetDeepParam();
    public static void SetDeepParam(string param) => Device.SetDeepParam(param);
    public static string GetScheme() => Device.GetScheme();
    public static void SetScheme(string scheme) => Device.SetScheme(scheme);
    public static string GetAdxId() => Device.GetAdxId();
    public static void SetAdxId(string adxId) => Device.SetAdxId(adxId);
    public static string GetInitializeUrl() => Device.GetInitializeUrl();
    public static void SetInitializeUrl(string url) => Device.SetInitializeUrl(url);

    public static string Clipboard
    {
        set => Device.CopyToClipboard(value);
    }
}
