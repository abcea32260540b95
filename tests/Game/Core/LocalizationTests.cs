/*
 * Checks that texts are found by key, that labels change with the language and that the game's
 * font can draw all the texts it ships with. Choose switches the language and refreshes the labels
 * at once, so no step of the world is needed between it and the assertions.
 */
namespace Orvo.Game.Tests;

using Orvo.Localizations;

/// <summary>Texts in the player's language.</summary>
public sealed class LocalizationTests : IDisposable
{
    readonly TestGame _game = new();

    /// <summary>
    /// A key may be written bare or with @ or @@ before it. An unknown one gives "Undefined" and no
    /// exception.
    /// </summary>
    [Theory]
    [InlineData("UNITY_CLIENT_CANCEL", false, "Cancel")]
    [InlineData("@@UNITY_CLIENT_CANCEL", true, "CANCEL")]
    [InlineData("@NOTHING", false, "Undefined")]
    public void TextsAreFoundByKey(string key, bool toUpper, string expected) =>
        Assert.Equal(expected, LocalizationManager.Instance.GetValue(key, toUpper));

    [Fact]
    public void LabelsFollowTheLanguage()
    {
        _game.World.Templates.Add("Label", "<object size='100,20'><Text text='@UNITY_CLIENT_YES'/></object>"u8.ToArray());
        _game.World.Templates.Add("Tuned", """
            <object size="100,20">
              <Text size="12"/>
              <Localization key="UNITY_CLIENT_CANCEL"><localizedFontDataList Language="de" FontSize="9" ToUpper="true"/></Localization>
            </object>
            """u8.ToArray());
        var label = _game.World.Templates.Copy("Label").Get<Text>()!;
        var written = _game.World.Templates.Copy("Label").Get<Text>()!;
        var tuned = _game.World.Templates.Copy("Tuned").Get<Text>()!;
        // A text set by code takes the place of the key, so later changes of language must leave
        // it alone.
        written.text = "by code";
        _game.World.Run(1);
        Assert.Equal(("Yes", "Cancel", 12f), (label.text, tuned.text, tuned.size));

        // The tuned label has font data for German only: size 9 and capitals. In French it must
        // return to size 12 and ordinary letters, so the first values have to be remembered.
        Choose("de");
        Assert.Equal(("Ja", "by code", "ABBRECHEN", 9f), (label.text, written.text, tuned.text, tuned.size));
        Choose("fr");
        Assert.Equal(("Oui", "Annuler", 12f), (label.text, tuned.text, tuned.size));
    }

    /// <summary>Else the system draws it, on each one differently or not at all. tools/cut-font chooses what is in it.</summary>
    [Fact]
    public void TheGamesFontHasEveryLetterOfItsTexts()
    {
        // The exclusion of Gallery holds for all four endings, because "or" belongs to the pattern
        // and binds tighter than &&. Runes are read instead of chars, so that a letter made of a
        // surrogate pair is looked up as one.
        var letters = from file in Directory.EnumerateFiles(Host.ProgramFolders.Assets, "*", SearchOption.AllDirectories)
                      where Path.GetExtension(file) is ".json" or ".tsv" or ".xml" or ".html" && !file.Contains("Gallery")
                      from letter in File.ReadAllText(file).EnumerateRunes()
                      where letter.Value > ' '
                      select letter;

        var font = GameFont.Get(isBold: false).ToFont();
        Assert.DoesNotContain(letters.Distinct(), letter => !font.ContainsGlyph(letter.Value));
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The language must be set before Refresh, which brings the labels into it.
    /// </summary>
    static void Choose(string language)
    {
        SystemData.SetDefaultLanguage(language);
        LocalizationManager.Instance.Refresh();
    }
}
