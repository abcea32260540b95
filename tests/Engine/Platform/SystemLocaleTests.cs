namespace Orvo.Engine.Tests;

public class SystemLocaleTests
{
    /// <param name="preferred">The player's languages, as the system lists them.</param>
    [Theory]
    [InlineData("de_AT,en_US", "de_AT")]
    [InlineData("it_IT,it,de_AT,fr", "de_AT")]
    [InlineData("zh-Hant_TW,POSIX,fr", "fr")]
    [InlineData("frr_DE,de", "de")]
    [InlineData("it_IT,nl", "it_IT")]
    [InlineData("POSIX,it", "en")]
    [InlineData("", "en")]
    public void TheFirstLanguageThatTheProgramSpeaksCounts(string preferred, string expected) =>
        Assert.Equal(expected, SystemLocale.Choose(preferred.Split(',', StringSplitOptions.RemoveEmptyEntries), ["ja", "en", "de", "fr"]));
}
