namespace Orvo.Game.Tests;

using Orvo.Consts;
using Orvo.Host;
using Orvo.Localizations;
using static SDL.SDL3;

public sealed class SystemDataTests : IDisposable
{
    readonly TestGame _game = new();

    [Theory]
    [InlineData("ja_JP", "ja_JP")]
    [InlineData("zh_CN", "en_CN")]
    [InlineData("fr", "fr")]
    [InlineData("jaJP", "ja")]
    [InlineData("j", "en")]
    public void LocalesTurnIntoOnesThatTheGameSpeaks(string chosen, string expected)
    {
        SystemData.SetDefaultLocale(chosen);
        Assert.Equal(expected, SystemData.GetLocale());
    }

    /// <summary>Somebody's first language may be one that the game doesn't speak.</summary>
    [Fact]
    public void OfTheSystemsLanguagesTheFirstCountsThatTheGameSpeaks()
    {
        using var folder = new TempFolder();
        using var world = Launcher.Configure(new World(), folder.Path, new NoWindow());
        SDL_SetHint(SDL_HINT_PREFERRED_LOCALES, "it_IT,de_AT"u8);
        var found = (SystemData.GetLanguage(), SystemData.GetLocale());
        SDL_ResetHint(SDL_HINT_PREFERRED_LOCALES);
        Assert.Equal(("de", "de_AT"), found);
    }

    [Fact]
    public void ValuesNeverWrittenHaveTheirDefaults()
    {
        Assert.Equal((0, 0.5f, 21f, 1f, 0UL, "", new Version(0, 0, 0)), (SystemData.GetBattleSpeed(), SystemData.GetChatWindowHeight(),
            SystemData.EnterpriseVersionNum, SystemData.ChatIntervalTimeWhenOpen,
                SystemData.LastLegionChatID, SystemData.GetDeckEdit(), SystemData.LastVersion));
        Assert.Equal(Faction.FactionType.Light, SystemData.Faction);
    }

    [Fact]
    public void VolumesAreCutAndKeptWhileSoundIsOff()
    {
        SystemData.SetSoundOff(true);
        SystemData.SetBgmVolume(1.5f);
        SystemData.SetSeVolume(-0.2f);
        Assert.Equal((1f, 0f, true), (SystemData.GetBgmVolume(), SystemData.GetSeVolume(), SystemData.GetSoundOff()));
    }

    /// <summary>No two of them share a name in the files, and each is there after a new start.</summary>
    [Fact]
    public void WhatIsWrittenIsKept()
    {
        string[] onlyForNow = ["AccountKey", "DontUseWKWebView", "MinAppVersion", "NeedUpdate", "UseCache"];
        var settings = typeof(SystemData).GetMethods().Where(static setter => setter.Name.StartsWith("set", StringComparison.OrdinalIgnoreCase)).Select(setter =>
            (Setter: setter, Getter: typeof(SystemData).GetMethod(setter.Name.Replace("set_", "get_").Replace("Set", "Get"), [])))
            .Where(setting => setting.Getter != null && setting.Getter.ReturnType != typeof(Json) && !onlyForNow.Contains(setting.Getter.Name[4..])).ToList();
        using var folder = new TempFolder();
        var written = new Dictionary<string, object?>();
        using (var world = Launcher.Configure(new World(), folder.Path, new NoWindow()))
        {
            foreach (var (number, (setter, getter)) in settings.Index())
            {
                object value = getter!.Invoke(null, null) switch
                {
                    int => number + 2,
                    float => 1f / (number + 2),
                    bool isOn => !isOn,
                    ulong => (ulong)number,
                    DateTime => new DateTime(2026, 12, 26),
                    Faction.FactionType => Faction.FactionType.Dark,
                    _ => $"value {number}",
                };
                written[getter.Name] = value;
                setter.Invoke(null, [value]);
            }

            world.Run(2);
        }

        using (Launcher.Configure(new World(), folder.Path, new NoWindow()))
            Assert.Equal(written, settings.ToDictionary(static setting => setting.Getter!.Name, static setting => setting.Getter!.Invoke(null, null)));
        Assert.True(written.Count > 25);
    }

    [Fact]
    public void DatesAndLargeNumbersComeBack()
    {
        var date = new DateTime(2026, 12, 26, 8, 0, 0, DateTimeKind.Utc);
        SystemData.SetHomeButtonBannerNoticeDate(date);
        SystemData.SetHomeButtonBannerNoticeDate(DateTime.MinValue);
        SystemData.LastLegionChatID = ulong.MaxValue;
        Assert.Equal((date, ulong.MaxValue), (SystemData.GetHomeButtonBannerNoticeDate(), SystemData.LastLegionChatID));
    }

    [Fact]
    public void WhatTheLastAccountLeftGoesWithIt()
    {
        SystemData.SetAccount("1", "a");
        SystemData.SetDeckEdit("deck1_card=70001");
        SystemData.SetPrologueCallSign("Livia");
        SystemData.SetAccount("1", "b");
        Assert.Equal(("deck1_card=70001", "Livia"), (SystemData.GetDeckEdit(), SystemData.GetPrologueCallSign()));

        SystemData.SetAccount("2", "c");
        Assert.Equal(("", ""), (SystemData.GetDeckEdit(), SystemData.GetPrologueCallSign()));
    }

    [Fact]
    public void TextsFollowTheLanguageAndUnknownKeysTheirDefault()
    {
        SystemData.SetDefaultLanguage("es");
        var texts = LocalizationManager.Instance;
        Assert.Equal("Cancel", texts.GetValue("@@UNITY_CLIENT_CANCEL"));
        int calls = 0;
        texts.Register(() => calls++);
        SystemData.SetDefaultLanguage("de");
        texts.Refresh();
        Assert.Equal(("Abbrechen", "Undefined", 1), (texts.GetValue("UNITY_CLIENT_CANCEL"), texts.GetValue("NO_SUCH_TEXT"), calls));
    }

    public void Dispose() => _game.Dispose();
}
