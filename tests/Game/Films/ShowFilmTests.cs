/*
 * Each test films a show: the film steps the world until its end condition holds and closes a
 * scene whenever the scene's name changes, and Check then compares each scene with the record. The
 * game and the record are shared by the cases of the class, so each test calls Begin first, which
 * opens an empty page and sets the language before anything is filmed.
 */
namespace Orvo.Game.Tests;

using Orvo.Gallery.Tests;
using Orvo.Localizations;
using Orvo.Server;
using Orvo.Whirrell;

/// <summary>Plays wars, draws and races, and compares each of their scenes with the record "films".</summary>
public sealed class ShowFilmTests(SignedInGame game, Record record) : IClassFixture<SignedInGame>, IClassFixture<Record>
{
    [Theory]
    [InlineData("all")]
    [InlineData("encounter")]
    [InlineData("loss")]
    [InlineData("draw")]
    public void AWar(string name)
    {
        Begin(Consts.Language.EN);
        var run = new ReplayRun(game, ForcedReply.Of(game.Ask("api/demo/war_script?show=" + name))).Start();

        // Chance chooses the classes of the far ships.
        IEnumerable<Component> Seen() => run.Replay.Object.All<Component>().Where(static part => part.Object.Parent?.Name != "MobWarShips");
        var film = new Film(game.World, Seen, depth: 3, isTimed: true);

        Check("WarshipReplay", $"script {name}", film.Until(() => run.Turns.isEnd, () => $"{run.Turns.Turn:00}"));
    }

    [Theory]
    [InlineData("five")]
    [InlineData("ten")]
    [InlineData("reward")]
    [InlineData("redraw2")]
    public void ADraw(string name)
    {
        Begin(Consts.Language.EN);
        var show = game.PlayDemo(name);

        var film = new Film(game.World, show.All<Component>, depth: 3, isTimed: true);

        // A scene is a state of the show's own animator, and the film ends when the "Next" button
        // is on.
        Check("Draw", name, film.Until(() => show.Find("Next")!.IsOn, () => show.Get<Animator>()!.State));
    }

    [Theory]
    [MemberData(nameof(Races))]
    public void ARace(int number, string language)
    {
        Begin(language);
        Controller.LoadScene("Racing", new Dictionary<string, object?> { ["json"] = $$$"""{"variable":{"race":{{{number}}}}}""" });
        game.RunUntil(() => game.World.All<Race>().Any());
        var race = game.World.All<Race>().Single().Object;

        // Outside English only the texts are compared: onlyWords leaves out sounds, movements and
        // pictures.
        var film = new Film(game.World, race.All<Component>, depth: 3, onlyWords: language != Consts.Language.EN);

        // A scene is a tenth of the race: progress 0.37 belongs to scene "3". The film stops above
        // 0.95, within scene "9".
        Check("Race", $"{language} {number}", film.Until(() => Progress() > 0.95f, () => $"{(int)(Progress() * 10)}"));

        float Progress() => race.Get<Animator>()!.Progress;
    }

    /// <summary>
    /// Races 1 to 3 in each language of the list.
    /// </summary>
    public static TheoryData<int, string> Races => new(from language in Consts.Language.List from number in Enumerable.Range(1, 3) select (number, language));

    void Begin(string language)
    {
        game.Begin();
        game.Show("EmptyContent");
        SystemData.SetDefaultLanguage(language);
        LocalizationManager.Instance.Refresh();
    }

    void Check(string show, string name, OrderedDictionary<string, string[]> scenes) =>
        Assert.All(scenes, scene => record.Check($"films/{show}", $"{name}, {scene.Key}", scene.Value));
}
