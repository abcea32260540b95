/*
 * Checks three rules of the settings by calling them directly, without a running game: the locale
 * for a language, the percentage for a volume, and which push settings are accepted.
 */
namespace Orvo.Game.Tests;

using Orvo.Settings;

public class SettingRulesTests
{
    /// <summary>
    /// Only a country is taken over: US is, the script Latn is not.
    /// </summary>
    [Theory]
    [InlineData("de", "en_US", "de_US")]
    [InlineData("de", "ja", "de")]
    [InlineData("de", "", "de")]
    [InlineData("de", "en_Latn", "de")]
    public void TheCountryStays(string language, string locale, string expected) =>
        Assert.Equal(expected, SettingManager.Language.LocaleFor(language, locale));

    /// <summary>
    /// Parts of a percent round up, so 0.801 gives 81. Yet 0.8f, which is slightly more than 0.8 in
    /// binary, must stay 80.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.001f, 1)]
    [InlineData(0.07f, 7)]
    [InlineData(0.8f, 80)]
    [InlineData(0.801f, 81)]
    [InlineData(1, 100)]
    public void WhatCanBeHeardIsOnePercentAtLeast(float volume, int percent) => Assert.Equal(percent, SettingManager.Sound.Value.ToPercent(volume));

    /// <summary>
    /// Flags and whole numbers may come as strings, but 1 is no flag and 5.5 no minute.
    /// </summary>
    [Theory]
    [InlineData("""{"enablable":"true","enable":true,"is_DST":false,"timestamp_h":9,"timestamp_m":"5","time_start":22,"time_end":6}""", true)]
    [InlineData("""{"enablable":true,"enable":1,"is_DST":false,"timestamp_h":9,"timestamp_m":5,"time_start":22,"time_end":6}""", false)]
    [InlineData("""{"enablable":true,"enable":true,"is_DST":false,"timestamp_h":9,"timestamp_m":5,"time_start":22}""", false)]
    [InlineData("""{"enablable":true,"enable":true,"is_DST":false,"timestamp_h":9,"timestamp_m":5.5,"time_start":22,"time_end":6}""", false)]
    [InlineData("[]", false)]
    public void AllSevenValuesMustBeThere(string reply, bool isGood)
    {
        Json.TryRead(reply, out var json);
        Assert.Equal(isGood, PushSettings.isAppropriateLoadData(json, out var settings));
        if (isGood)
            Assert.Equal("1,1,22,6,0", string.Join(',', settings.ToQuery().Values));
    }
}
