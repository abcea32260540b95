/*
 * Checks the slider and the pause button while a battle plays: which speed comes back, and what
 * stands still. Drag sends real pointer input, one step for each place, and PlaceOf turns a slider
 * value into a pixel position, so the slider sees the values in between as it would from a hand.
 * Place 3 is the pause; the lower the value, the faster the replay.
 */
namespace Orvo.Battle.Tests;

public sealed class BattlePauseTests
{
    /// <param name="places">The places of the slider over which the hand goes before it lets go.</param>
    /// <param name="chosen">The speed that a pause gives back.</param>
    [Theory]
    [InlineData(-2, new[] { -2, -1, 0, 1, 2, 3 }, -2)]
    [InlineData(-1, new[] { -1, 3 }, -1)]
    [InlineData(-3, new[] { 3 }, -3)] // a click on the track
    [InlineData(2, new[] { 2, 3 }, 2)]
    [InlineData(-2, new[] { -2, 1, 3, 2, 1 }, 1)]
    [InlineData(0, new[] { 2 }, 2)]
    public void APauseGivesBackTheSpeedThatThePlayerHasChosen(int speed, int[] places, int chosen)
    {
        using var player = new BattlePlayer(BattlePlayer.Samples.Show("weapons0"), speed);
        var battle = player.Battle;
        player.Until(() => battle.Turn == 3);
        Drag(player, [.. places.Select(place => PlaceOf(battle.speedSlider, place))]);
        Assert.Equal(places[^1], battle.speedSlider.value);

        var pause = player.World.Find("Content/Battle/Controls/Pause")!.Get<Button>()!;
        // A drag that ended on 3 has paused already, so one click resumes; otherwise the first
        // click pauses and the second resumes.
        if (!battle.PauseFlag)
            pause.Click();
        pause.Click();
        Assert.Equal(chosen, battle.speedSlider.value);
        battle.skipButton.Click();
        Assert.Equal(chosen, Core.SystemData.GetBattleSpeed());
    }

    [Fact]
    public void WhoWantsItFasterAfterAPauseDoesNotGetTheSlowestSpeed()
    {
        using var player = new BattlePlayer(BattlePlayer.Samples.Show("weapons0"), speed: -1);
        player.Until(() => player.Battle.Turn == 3);
        player.Battle.Controls.TogglePause();
        player.World.Find("Content/Battle/Controls/Fast")!.Get<Button>()!.Click();
        // One place faster than the -1 before the pause, not one place away from the pause itself.
        Assert.Equal(-2, player.Battle.speedSlider.value);
    }

    [Theory]
    [InlineData(BattleDefine.IMAGE_CUTIN)]
    [InlineData(BattleDefine.SUPPORT_CARD_OBJ_PATH)]
    public void APauseHoldsWhatOneReadsUntilATapOrTheEndOfThePause(string path)
    {
        using var player = new BattlePlayer(BattlePlayer.Samples.Show("fight"), speed: 0);
        player.Until(() => Told().Length > 0);
        player.World.Run(20);
        string first = Told();
        var slider = player.Battle.speedSlider;
        var beside = new Vector2(500, 700); // a quick hand goes beyond the controls
        // Lets go outside the slider, which must neither end the pause nor count as a tap that
        // leads on.
        Drag(player, PlaceOf(slider, 0), PlaceOf(slider, 3), beside, beside);
        player.World.Run(600);
        Assert.Equal(first, Told());

        Drag(player, new Vector2(270, 480));
        player.World.Run(60);
        string second = Told();
        Assert.NotEqual(first, second);
        // Without a tap, the end of the pause alone must take the text away.
        slider.value = 0;
        player.Until(() => Told() != second);

        string Told() => string.Join('|', player.World.Find(path)!.All<Text>().Where(IsSeen).Select(static text => text.text));

        // One-letter texts are left out. A text without a group above it counts as seen, since
        // null doesn't match the pattern.
        static bool IsSeen(Text text) => text is { Object.IsOn: true, color.A: > 0, text.Length: > 1 } && text.Object.Above<Group>() is not { alpha: 0 };
    }

    /// <param name="isReplay">Otherwise the player pauses while the battle is still being loaded.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APauseInTheDarkWaitsForTheBoard(bool isReplay)
    {
        using var player = new BattlePlayer(BattlePlayer.Samples.Show("weapons0"));
        var battle = player.Battle;
        player.World.Run(1);
        if (isReplay)
        {
            // A turn below 0 shows that the replay has gone back to its preparations.
            player.Until(() => battle.Turn == 2);
            battle.ReplayStart();
            player.Until(() => battle.Turn < 0);
        }

        battle.speedSlider.value = ReplaySpeed.Paused;
        player.World.Run(200);
        Assert.False(player.World.Find(BattleDefine.BG_BLACK)!.IsOn, "The screen is black");
        Assert.Equal((int)BattleManager.BattleState.Prepare_Cutin, battle.Turn);
        battle.speedSlider.value = 0;
        player.Until(() => battle.Turn == 1);
    }

    static Vector2 PlaceOf(Slider slider, int value)
    {
        var area = slider.Object.Above<Canvas>()!.ToPixels(slider.Object);
        // Runs evenly from the left edge at min to the right edge at max: with -3 to 3, the value
        // 0 lies in the middle.
        return new Vector2(area.Left + area.Width * (value - slider.min) / (slider.max - slider.min), area.MidY);
    }

    /// <summary>Presses at the first place, goes on to the others, a step for each, and lets go.</summary>
    static void Drag(BattlePlayer player, params Vector2[] places)
    {
        var input = World.The<Display>().Desktop.Input;
        input.Add(InputEvent.PointerMove(places[0]));
        input.Add(InputEvent.PointerDown(places[0]));
        // The first place is sent again here, so a drag with a single place is a tap held for one
        // step. The list must not be empty.
        foreach (var place in places)
        {
            input.Add(InputEvent.PointerMove(place));
            player.World.Run(1);
        }

        input.Add(InputEvent.PointerUp(places[^1]));
        player.World.Run(1);
    }
}
