/*
 * Plays card draws from the demo or from JSON and follows them through the animator's states to
 * the last card and its Next button. The constructor only begins the game; a test has to set _show
 * before it uses Animator, Helper or Buttons, which look things up in it each time. Tests wait for
 * a state or a button where they can, and run a fixed number of steps where something must have
 * happened by then, or must not happen at all.
 */
namespace Orvo.Game.Tests;

using Orvo.Gacha.Gacha;
using Orvo.Presentation;

public sealed class DrawTests : IClassFixture<SignedInGame>
{
    readonly SignedInGame _game;
    SceneObject _show = null!;

    public DrawTests(SignedInGame game)
    {
        _game = game;
        game.Begin();
    }

    Animator Animator => _show.Get<Animator>()!;

    GachaGachaHelper Helper => _show.Get<GachaGachaHelper>()!;

    /// <summary>
    /// The names come in a fixed order, and the text is empty while both buttons are hidden.
    /// </summary>
    string Buttons => string.Join(' ', new[] { "Skip", "Next" }.Where(name => _show.Find(name)!.IsOn));

    [Fact]
    public void FiveCardsComeInOrderAndTheRarerOnesLetThePlayerWaitLonger()
    {
        _show = _game.PlayDemo("five");
        var seen = new List<string>();
        var waits = new List<long>();
        var gates = new HashSet<string>();

        for (int card = 1; card <= 5; card++)
        {
            _game.RunUntil(() => Helper.ShownCard == card);
            // Taken as soon as the card comes up, to compare with the buttons once it is shown:
            // Skip is missing at first from the third card on.
            string before = Buttons;
            _game.RunUntil(() => Animator.Is("Gather"));
            _game.World.Run(1);
            // Notes which parts of the stage are running as the card gathers. Equal texts fall
            // together in the set, so a part left on by an earlier card would make a second entry.
            gates.Add(string.Join(' ', _show.Find("Stage")!.All<Component>().Where(static part => part.IsRunning).Select(static part => part.Object.Path).Distinct()));
            long start = _game.World.Clock.Step;
            _game.RunUntil(() => Helper.card.body.Object.IsOn);
            // The wait lasts from the gathering to the moment the card's body is switched on,
            // counted in steps of the world.
            waits.Add(_game.World.Clock.Step - start);
            _game.RunUntil(() => Animator.Is("Shown"));
            _game.World.Run(1);
            var marks = new[] { Helper.card.gameObjectHalo, Helper.card.gameObjectNew, Helper.card.gameObjectEventPower, Helper.card.gameObjectEvolutionGacha }
                .Where(static mark => mark.IsOn).Select(static mark => mark.Name);
            string moves = Helper.card.body.Object.Get<IAnimationCardPlayer>() == null ? "" : " moves";
            seen.Add($"{Helper.textCurrentCardIndex.text} [{before}] [{Buttons}] {Helper.bars.bars[0].sprite}{moves}: {string.Join(' ', marks)}");
        }

        Assert.Equal(
            [
                "1 [Skip] [Skip] draw/bar-light: New",
                "2 [Skip] [Skip] draw/bar-dark: Boost",
                "3 [] [Skip] draw/bar-dark moves: New Evolution",
                "4 [] [Skip] draw/bar-neutral: Halo Evolution",
                "5 [] [Next] draw/bar-light: Halo New Boost Evolution",
            ], seen);
        // Holds only if the waits strictly rise: Distinct would shorten the list if two were
        // equal, and Order would move one that is out of place.
        Assert.Equal(waits.Distinct().Order(), waits);
        Assert.Single(gates); // nothing is left of the card before
        // The last card must stay until the player acts, however long that takes.
        _game.World.Run(300);
        Assert.Equal(5, Helper.ShownCard);
        Leave();
    }

    [Theory]
    [InlineData(3, 0.15f)]
    [InlineData(4, 0.4f)]
    [InlineData(5, 1)]
    public void TheLastBeatShinesOnWhileTheCardTurns(int rarity, float light)
    {
        _show = _game.Play($$"""{"card_num":1,"card_rare_1":{{rarity}}}""");
        // Late in the turn, so that a light which fades too early is caught.
        _game.RunUntil(() => Animator.Is("Turn") && Animator.Progress > 0.8f);
        Assert.Equal(light, _show.Find<Quad>("Stage/Behind/Pillar")!.color.A, 0.01f);
    }

    [Fact]
    public void SkipTurnsAHiddenCardOverAndSendsAShownOneAway()
    {
        _show = _game.Play("""{"card_num":3,"card_now":2,"txt_skip":"Hurry","is_side2":4}""");
        _game.RunUntil(() => Helper.ShownCard == 2);
        Assert.Equal("Hurry", _show.Find<Text>("Skip/Text")!.text);
        Assert.DoesNotContain(Helper.bars.bars, static bar => bar.enabled);

        // The body is still hidden, so the first tap only turns the card over; the second sends it
        // away. Card 3 of 3 then offers Next instead of Skip.
        _game.Tap(_show.Find("Skip")!);
        _game.World.Run(15);
        Assert.True(Helper.card.body.Object.IsOn);

        _game.Tap(_show.Find("Skip")!);
        _game.World.Run(20);
        Assert.Equal((3, "Next"), (Helper.ShownCard, Buttons));
    }

    [Fact]
    public void ALateSkipNeverLeadsPastTheLastCard()
    {
        _show = _game.Play("""{"card_num":1,"card_rare_1":3}""");

        // Raised on the animator itself, so the rule is tested without the button in between.
        Animator.Trigger("skip");
        _game.World.Run(600);

        Assert.Equal((1, "Next"), (Helper.ShownCard, Buttons));
    }

    [Fact]
    public void ASkipThatComesAsTheCardLeavesDoesNotSendTheNextOneAway()
    {
        _show = _game.Play("""{"card_num":2,"card_rare_2":5}""");
        _game.RunUntil(() => Helper.ShownCard == 1 && Animator.Is("Forward"));

        // Clicked directly so that it falls within the Forward state; the second card must still
        // come to rest as Shown.
        _show.Find<Button>("Skip")!.Click();
        _game.RunUntil(() => Buttons == "Next");

        Assert.Equal((2, "Shown"), (Helper.ShownCard, Animator.State));
    }

    /// <summary>
    /// With event_num 1, hit_num or legion_num picks the ending, and a hit_num of 9, which has
    /// none, leads to Onward. Without event_num, legion_num wins over tile_num.
    /// </summary>
    [Theory]
    [InlineData("\"event_num\":1,\"hit_num\":1", "Redraw3End01")]
    [InlineData("\"event_num\":1,\"hit_num\":2", "Redraw3End02")]
    [InlineData("\"event_num\":1,\"legion_num\":1", "Redraw3End03")]
    [InlineData("\"event_num\":1,\"hit_num\":9", "Onward")]
    [InlineData("\"legion_num\":1,\"card_now\":7", "LegionWar0")]
    [InlineData("\"legion_num\":1,\"tile_num\":1", "LegionWar0")]
    [InlineData("\"event_num\":2,\"tile_num\":1", "9TileStart")]
    public void AClosingSequenceFollowsTheLastCardAndEndsInTheCallback(string flags, string last)
    {
        // The callback is the demo page, which is how Leave knows that it has been reached.
        _show = _game.Play($$"""{"card_num":1,"callback":"{{Core.NetworkManager.GetUri("demo")}}",{{flags}}}""");

        _game.RunUntil(() => Buttons == "Next");

        Assert.Equal(last, Animator.State);
        Leave();
    }

    [Theory]
    [InlineData("ten")]
    [InlineData("reward")]
    public void TheOtherPresentationsEndInTheirCallback(string name)
    {
        _show = _game.PlayDemo(name);

        _game.RunUntil(() => _show.Find("Next")!.IsOn);

        // Each card must be turned over and carry a picture other than the one named white.
        Assert.All(_show.All<GachaGachaCard>(), static card => Assert.True(card.body is { Object.IsOn: true, texture.Name: not "white" }));
        Leave();
    }

    /// <summary>
    /// Needs a visible Next button. It waits for the address and also for the content area to be no
    /// longer spread, so the presentation is over when the test ends.
    /// </summary>
    void Leave()
    {
        _game.Tap(_show.Find("Next")!);
        _game.RunUntil(static () => Controller.Url?.Contains("/demo") == true && !Controller.IsContentAreaSpread);
    }
}
