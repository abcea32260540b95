/*
 * Plays the race scene in a signed-in game and checks its effects, its exits, its result texts and
 * the scrolling background. xUnit hands one SignedInGame to the whole class but runs the
 * constructor before each test, so Begin and Show("Racing") give each a new start on the same
 * game. The tests then step the world, by a fixed number of steps or until a condition holds, and
 * look at scene objects and at Controller.
 */
namespace Orvo.Game.Tests;

using Orvo.Whirrell;

public sealed class RaceTests : IClassFixture<SignedInGame>
{
    readonly SignedInGame _game;

    public RaceTests(SignedInGame game)
    {
        _game = game;
        game.Begin();
        game.Show("Racing");
    }

    /// <summary>
    /// Looked up afresh on each use, because loading another race replaces the scene; Single fails
    /// if two races exist at once.
    /// </summary>
    SceneObject Scene => _game.World.All<Race>().Single().Object;

    [Fact]
    public void EveryEffectIsSeenAndThenTheRaceLeadsHome()
    {
        var effects = Scene.All<Particles>().Where(static effect => effect.Object.Name.StartsWith("Craft", StringComparison.Ordinal)).ToList();
        var unseen = effects.Select(static effect => effect.Object.Name).ToHashSet();
        var log = _game.Listen();

        _game.RunUntil(() =>
        {
            // Particles may live for a few steps only, so the names are struck off while the race
            // runs and not counted at its end.
            unseen.ExceptWith(effects.Where(static effect => effect.Count > 0).Select(static effect => effect.Object.Name));
            return Controller.SceneName == "Home";
        });

        Assert.Empty(unseen);
        Assert.Contains("AUTO STOP", log.Of("race"));
        Assert.Empty(log.Of("error"));
    }

    [Fact]
    public void SkipLeadsHome()
    {
        _game.Tap(Scene.Find("Hud/Skip")!);
        _game.World.Run(60);

        Assert.Equal("Home", Controller.SceneName);
    }

    [Fact]
    public void TheRacesHaveDifferentWinnersAndLeadBack()
    {
        var winners = new HashSet<string>();
        for (int i = 0; i < 3; i++)
        {
            Controller.LoadUrl(NetworkManager.GetUri("race/top?favourite=2002&from=battle/top")); // Kingfisher
            // The order is read just before the animation ends, while the craft are still in the
            // scene and near their final places.
            _game.RunUntil(() => _game.World.All<Race>().Any(race => race.Object.Get<Animator>()!.Progress is > 0.9f and < 1));
            var craft = _game.World.All<Race>().Single().craft;
            string winner = craft.MaxBy(static racer => racer.Position.X)!.Name;
            winners.Add(winner);
            Assert.Equal(winner, craft.Select(racer => Scene.Find($"Hud/Places/{racer.Name}")!).MaxBy(static place => place.Position.Y)!.Name);
            string name = Scene.Find<Text>($"Hud/Places/{winner}")!.text;
            Assert.StartsWith(name, Scene.Find<Text>("Hud/Winner/Text")!.text);
            string[] told = ["has won", "came second", "didn't make it"];
            // Place counts from 0 by distance covered, so a favourite with one craft ahead of it
            // has place 1 and must read "came second".
            int place = craft.OrderByDescending(static racer => racer.Position.X).Index().First(static racer => racer.Item.Name == "Kingfisher").Index;
            Assert.EndsWith($"Your favourite Kingfisher {told[place]}", Scene.Find<Text>("Hud/Report/Line7")!.text[..^1]);
            _game.RunUntil(static () => Controller.WebViewVisible);
            Assert.Contains("battle/top", Controller.Url);
            Assert.Contains(Controller.PageElements, item => item.Text.Contains(name + " won the last race"));
            Assert.False(Controller.IsContentAreaSpread);
        }

        Assert.Equal(3, winners.Count);
    }

    [Fact]
    public void AStripJumpsBackToTheOriginAndItsVeilBeginsAgain()
    {
        var ground = Scene.Find("Ground")!;
        var rising = Scene.Find<Quad>("Wall2")!;
        var falling = Scene.Find<Quad>("Wall3")!;
        ground.Position = new Vector3(-37.9f, 2, 3);
        _game.World.Run(1);
        Assert.Equal(Vector3.Zero, ground.Position);

        float highest = 0, lowest = 255;
        for (int i = 0; i < 100; i++)
        {
            _game.World.Run(1);
            highest = Math.Max(highest, rising.color.A);
            lowest = Math.Min(lowest, falling.color.A);
        }

        // 254.88 is 255 - 0.12: in the same 100 steps one veil gains as much alpha as the other
        // loses.
        Assert.Equal(0.12f, highest, tolerance: 0.011f);
        Assert.Equal(254.88f, lowest, tolerance: 0.011f);
        Assert.Equal(273, rising.color.G);
    }
}
