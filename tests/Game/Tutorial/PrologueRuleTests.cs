/*
 * Checks single rules of the prologue without playing it through: where it resumes, which files
 * and texts are chosen, how battles end, what the first draw sends, and how films and the title
 * behave. Each case has a TestGame of its own, whose time moves only when the test steps it. Texts
 * gives the tests the real text data, while the first draw uses a small text of its own.
 */
namespace Orvo.Game.Tests;

using Orvo.Battle;
using Orvo.Network;
using Orvo.Tutorial;

public sealed class PrologueRuleTests : IDisposable
{
    /// <summary>
    /// Ends in a slash because image paths are appended to it as they are.
    /// </summary>
    const string Server = "http://s/";

    readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The answer is the value plus one, but at most 41. Null, zero, negative numbers and words
    /// give no step, while a number too large for any integer type still counts as large and gives
    /// 41.
    /// </summary>
    [Theory]
    [InlineData(null, null)]
    [InlineData("0", null)]
    [InlineData("six", null)]
    [InlineData("-7", null)]
    [InlineData("6", 7)]
    [InlineData("40", 41)]
    [InlineData("101", 41)]
    [InlineData("99999999999999999999", 41)]
    public void TheStoryGoesOnAfterItsResumeValue(string? value, int? step) => Assert.Equal(step, StepCounter.StepAfter(value));

    [Theory]
    [InlineData("fr", "1235", "Json/Tutorial/Battle01Yfr", "1060010120")]
    [InlineData("es", "1234", "Json/Tutorial/Battle01Len", "1081730210")]
    [InlineData("ja", "", "Json/Tutorial/Battle01Lja", "1081730210")]
    public void LanguageAndIdChooseTheFiles(string language, string id, string variant, string card)
    {
        var texts = Texts(language, id);

        Assert.Equal((variant, card), (texts.BattleFiles(1)[1], texts.CardImage));
    }

    [Theory]
    [InlineData("_ja")]
    [InlineData("_de")]
    [InlineData("_fr")]
    public void EveryTableHasAllTexts(string ending)
    {
        // The table without an ending is the measure. Keys leaves out empty texts, so one that was
        // not filled in counts as missing, and the sequences must agree in order too.
        Assert.Equal(Keys(""), Keys(ending));

        static IEnumerable<string> Keys(string ending) =>
            from table in Json.Read(Tutorial.ReadTextData("Json/Tutorial/tutorial_string" + ending)).Members
            from text in table.Value.Members
            where text.Value.Text is { Length: > 0 }
            select $"{table.Key} {text.Key}";
    }

    [Theory]
    [InlineData(1, "11")]
    [InlineData(2, "27")]
    public void EveryVariantOfABattleIsWonByItsOwnCardAndLeadsToTheVictory(int index, string resumeValue)
    {
        Assert.All(Consts.Language.List.SelectMany(language => new[] { Texts(language, "2"), Texts(language, "3") }), texts =>
        {
            // The files of a battle make one script only when joined in their order. Complaints go
            // to the log, which is why the log is searched at the end.
            var script = new BattleScript(string.Concat(texts.BattleFiles(index).Select(Tutorial.ReadTextData)), _game.World.Log);

            Assert.EndsWith(texts.CardImage, script.Unit[0].Card.Thumb);
            Assert.Equal((BattleDefine.WIN_LOSE.WIN, resumeValue), (script.Base.WinLose, script.Variable.TutorialStep));
        });
        Assert.DoesNotContain(_game.World.Log.Entries, static entry => entry.Kind is "warning" or "error");
    }

    [Fact]
    public void TheFirstDrawKeepsItsMembersAndEscapesItsTexts()
    {
        // The reader gives the same JSON for any path. Its text holds quotes and a backslash,
        // which must survive being put into JSON again and then into a query.
        var texts = new TutorialTexts("en", "2", static _ => """{"keyValue":{"txt_next":"\"a\",\\b"},"typeB":{"card_image":"1081730210"}}""");

        string message = new TutorialShows(texts, Server).FirstDraw;

        string json = NetworkUtility.GetQuery(message)["params"];
        var draw = Json.Read(json);
        Assert.StartsWith("vazidav://tweenc.open/?params=", message);
        // Splitting into three parts means that the member occurs exactly twice.
        Assert.Equal(3, json.Split("\"is_tutorial\":\"1\"").Length);
        Assert.Equal("\"a\",\\b", draw["variable"]["txt_next"].Text);
        // The callback has a "&params=" of its own. Unescaped, it would cut the outer query short.
        Assert.Equal("vazidav://unity.open/?scene=Tutorial&params=6", draw["variable"]["callback"].Text);
        // The folder is the card number without its last digit.
        Assert.Equal(Server + "img/card/chara/108173021/1081730210_l.png", draw["image"]["card_img_id[0]"].Text);
    }

    [Theory]
    [InlineData("en", "Red Fox", "Your call sign will be Red_Fox. Choose well: it stays yours.")]
    [InlineData("en", "<b><size=99>", "Your call sign will be <b><size=99>. Choose well: it stays yours.")]
    [InlineData("ja", "灯</color>", "灯</color>で登録します。後から変更はできません。")]
    public void TheQuestionShowsTheNameAsItWasTyped(string language, string name, string shown)
    {
        // The label needs a canvas above it to be among the screen's items, where the text is read
        // as it is shown. Markup in a name must appear there as plain characters, not take effect.
        var label = new SceneObject("Label", new SceneObject("Screen").Add<Canvas>().Object).Add<Text>();
        label.Object.Box!.Fill(0, 0, 0, 0);

        label.text = CallSignTexts.Question(Texts(language, "2"), name);

        Assert.Equal(shown, ScreenItem.In(_game.World).Single(item => item.Object == label.Object).Text);
    }

    [Theory]
    [InlineData("Movie/OP1.mp4", 10, 15)]
    [InlineData("Movie/OP2.mp4", 10, 15)]
    [InlineData("Movie/Missing.mp4", 0, 0)]
    public void AFilmEndsByItself(string file, int leastSeconds, int mostSeconds)
    {
        var film = MoviePlayer.Play(file, new SceneObject("Screen").Add<Canvas>().Object);

        int steps = 0;
        // At 60 steps a second, 10 to 15 seconds are 600 to 900 steps. The limit of 1000 lies
        // above that, so a film that never ends fails the range check instead of hanging. A
        // missing film must be complete before the first step.
        for (; steps < 1000 && !film.IsCompleted; steps++)
            _game.World.Step();

        Assert.InRange(steps, leastSeconds * 60, mostSeconds * 60);
    }

    [Fact]
    public void TheTitleEndsThePrologue()
    {
        Shell.Controller.Create();
        // The flag is static, so it is set first: only then does false at the end show that the
        // opening scene cleared it.
        Tutorial.IsPrologue = true;

        Shell.Controller.LoadScene("Opening");
        _game.World.Run(2);

        Assert.False(Tutorial.IsPrologue);
    }

    static TutorialTexts Texts(string language, string id) => new(language, id, Tutorial.ReadTextData);
}
