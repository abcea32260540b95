/*
 * Plays the quest map as a user would and checks walking, meetings, panels, posts and the clock. A
 * test opens a map with a query that sets the page's values, then walks by letters for directions,
 * presses buttons by name and rests for a number of steps. It compares what the MapGame base
 * offers: the player's cell, the open panels, the posts sent to the server and the board's
 * parameters. The order matters, since a key or button pressed during a step or a pending reply
 * may be held back or dropped.
 */
namespace Orvo.Game.Tests;

using Orvo.Map;
using Orvo.MapBase;
using Orvo.Server;

public sealed class QuestMapTests(SignedInGame game) : MapGame(game)
{
    /// <summary>
    /// The cast holds only while a quest map is open, so Open must come first.
    /// </summary>
    static QuestMapManager Quest => (QuestMapManager)Board;

    /// <summary>
    /// The cell must exist on the map; null means that it holds no object.
    /// </summary>
    static MapCard? At(int x, int y) => Board.Map.GetMapPiece(new MapUtil.Point(x, y))!.MapObject;

    [Fact]
    public void AChoiceWaitsForTheEncountersPostAndAStayedAvoidGivesTheBoardBack()
    {
        Open("map=karrow&at=2_3");
        // Keeps the reply to the step onto 3_3 away for three seconds. The L and the first press
        // of ButtonJump fall into that time, so the step's own post remains the single one.
        Game.Server.Force("map/status", new ForcedReply { Delay = TimeSpan.FromSeconds(3) });
        Walk("RL");
        Press("ButtonJump");
        Assert.Single(Posts);

        Rest(90);
        long credits = Board.MapParams.MoneyNow;
        Press("ButtonJump");
        Walk("L");

        // The second press is posted for 3_3, and the following L leads back to 2_3, which shows
        // that the board accepts steps again.
        Assert.Equal(("3_3", "2", "2_3"), (Posts[1]["avoid_point"], Posts[1]["avoid_index"], Cell));
        // MoneyHistory[0] is taken off the new balance so that the price of 100 for avoiding shows
        // by itself.
        Assert.Equal(credits - 100, Board.MapParams.MoneyNow - Board.MapParams.MoneyHistory[0]);
    }

    [Fact]
    public void AnEncounterFindsItsInsigniaAndEveryPictureHasSettled()
    {
        // Points one enemy picture at a card that cannot be loaded; it must count as settled, or
        // the map would wait for it.
        Open("map=market&at=2_5&image.enemy_img_ms[0]=card/nothing");
        Assert.True(Quest.QuestMapEnemyManager.IsLoadImageComplete() && Quest.QuestMapImageManager.IsLoadImageComplete());
        Walk("R", pause: 30);
        Assert.True(Board.MapUiManager.battleUi.Insignia.Object.IsOn);
    }

    [Theory]
    [InlineData("map=karrow&at=4_3")]
    [InlineData("map=market&eff_type=rainnight")]
    public void AQuietStepAllocatesNothing(string query)
    {
        Open(query);
        // Lets the work of opening the map finish first, since its allocations would spoil the
        // count.
        Rest(200);
        Assert.Equal(0, Garbage.Of(() => Rest(30)));
    }

    [Fact]
    public void TheSkipSwitchChangesTheAttacksAndCancelLeavesThemUsable()
    {
        Open("map=market&at=2_5");
        Walk("R", pause: 30);
        Assert.Null(Find("ButtonMax"));
        Press("ToggleSkip");
        Press("ButtonJump");
        // Cancelling the confirmation must leave the meeting open: battleUi stays, and the board
        // stays locked against steps until an attack is chosen.
        Press("NegativeButton");
        Assert.Equal(["battleUi"], Panels);
        Assert.True(Board.MapUiManager is { IsLocked: true, UiSkipToggle.isOn: true });

        Press("ButtonMax");
        AssertLeftFor("/map/battle");
        Game.Run(Gallery.SampleWalk.Load("map/show?map=demo"));
        Assert.Equal(("3_5", 8, null), (Cell, Board.MapParams.BpNow, At(3, 5)));
    }

    [Fact]
    public void AnArrowPressedDuringAStepFollowsUnlessThatStepStops()
    {
        Open("map=karrow&at=1_3");
        // U comes two steps of the world after R, while the player is still moving: 1_3, 2_3, then
        // 2_2.
        Walk("RU", pause: 2);
        Rest();
        Assert.Equal("2_2", Cell);

        Walk("DLD");
        // The walk before leads by 2_3 and 1_3 to 1_4. D then reaches 1_5, where the step stops
        // and U is dropped, so R ends at 2_5; had U been kept, it would end at 2_4.
        Walk("DU", pause: 2);
        Rest();
        Walk("R");
        Assert.Equal("2_5", Cell);
    }

    [Fact]
    public void AClickCloseToAnArrowIsMeantForIt()
    {
        Open("map=karrow&at=1_3");
        var picture = Find("Right")!.Object.Find("Cursor")!;
        var area = picture.Above<Canvas>()!.ToPixels(picture);
        // Taps below the picture by 15 percent of its height, outside its area but near enough to
        // count.
        World.The<Display>().Desktop.Input.Tap(new Vector2(area.MidX, area.Bottom + area.Height * 0.15f));
        Rest();
        Assert.Equal("2_3", Cell);
    }

    [Theory]
    [InlineData("map_text_other", "MapDetailOtherPositionText")]
    [InlineData("map_text_item", "MapDetailItemPositionText")]
    public void TheLegendHasNoSignForWhichTheServerHasNoWord(string key, string sign)
    {
        Open($"map=karrow&{key}=-");
        Press("UiMapButton");
        var legend = Quest.QuestMapUiManager.MapDetailAnim.Object.FindBelow(sign)!.Parent!;
        Assert.Equal(sign, Assert.Single(legend.Children, static child => !child.IsOn).Name);
    }

    [Fact]
    public void AskingShowsIconsAndTheMapAndTheEnergyNoticeWaitsForIt()
    {
        Open("map=karrow&at=4_4&ep=1");
        // This step uses up the last energy, yet ExaustAnim appears only after the map opened next
        // has been closed.
        Walk("R", pause: 30);
        Assert.Equal(false, At(3, 3)!.Facts["icon"]);
        Press("ButtonMapDetail");
        Assert.Equal(["MapDetailAnim"], Panels);
        Assert.Equal(true, At(3, 3)!.Facts["icon"]);
        Assert.Equal(Map.MINIMAP_ENEMY_COLOR, At(8, 5)!.Piece.MiniMapColor);

        Press("MapDetailButton");
        Assert.Equal(["ExaustAnim"], Panels);
    }

    [Fact]
    public void EnergyThatHasComeBackSinceTheMapWasOpenedIsThereForTheNextStep()
    {
        Open("map=karrow");
        Board.MapParams.EpNow = 1; // as an hour ago
        Walk("RL", pause: 30);
        // An energy of 1 covers one step, but both were taken: R and back by L. The 38 can only
        // come from the server's replies.
        Assert.Equal((38, "1_1"), (Board.MapParams.EpNow, Cell));
        Assert.Empty(Panels);
    }

    [Fact]
    public void TheGoalFollowsTheAllyWhoStandsOnIt()
    {
        Open("map=gallery&at=9_2");
        Walk("D", pause: 30);
        // The ally's panel comes first; the goal's opens once the ally has been dealt with.
        Assert.Equal(["allyInfo"], Panels);
        Press("ButtonAssist");
        Assert.Equal(["GoalAnim"], Panels);
        Assert.True(Quest.QuestMapUiManager.AssistAllyInfo.IsOn);
    }

    [Fact]
    public void TheServerHearsOfTheGoalBeforeThePlayerLeavesIt()
    {
        Open("map=sample&at=7_6");
        Walk("R", pause: 30);
        Assert.Equal(["GoalAnim"], Panels);
        // The arrival is already posted while the goal's panel is still open.
        Assert.Equal("8_6", Assert.Single(Posts)["moved1"]);
        Assert.Contains("Containers not picked up: 2", Quest.QuestMapUiManager.GoalAnim.SentenceText.text);
    }

    [Fact]
    public void ALevelOpensTheUpgradeWhoseChoiceIsPosted()
    {
        Open("map=karrow&exp=-5");
        Walk("R", pause: 30);
        int energy = Board.MapParams.EpMax;
        int points = Quest.QuestMapParams.AddStatusParams;
        Press("AutoButton");
        Press("Dec");
        Press("Add"); // gives the last one back
        Press("OkButton");

        // Auto gives half of the points, rounded down, to dp and the rest to hp: 5 points would
        // become 3 and 2. Dec and Add cancel out, and the hp share is what raises EpMax.
        Assert.Equal(($"{points - points / 2}", $"{points / 2}", 3), (Posts[1]["hp"], Posts[1]["dp"], Posts.Count));
        Assert.Equal(energy + points - points / 2, Board.MapParams.EpMax);
        Assert.Empty(Panels);
    }

    /// <param name="steps">The first completes a level.</param>
    [Theory]
    [InlineData("exp=-5", "R", "upgradeInfo", true)]
    [InlineData("exp=-5&upgrade_flag=0", "RR", "battleUi", false)]
    public void TheBannerOfALevelCoversNoMeeting(string query, string steps, string panel, bool staysUp)
    {
        // With the bonus switched off, the second R runs on from 2_3 into the meeting on 3_3, and
        // the banner must have gone by then.
        Open("map=karrow&at=1_3&" + query);
        Walk(steps, pause: 30);
        Assert.Equal([panel], Panels);
        Assert.Equal(staysUp, Board.MapUiManager.LevelUpAnim.Object.IsOn);
    }

    /// <param name="top">Where the banner stays, in units from the window's upper edge.</param>
    [Theory]
    [InlineData(768, 1024, 21)]
    [InlineData(540, 960, 90)]
    [InlineData(540, 1200, 90)]
    public void TheBannerOfALevelStaysAboveTheLevelBonus(int width, int height, int top)
    {
        var window = World.The<Display>().Desktop;
        var usual = window.Size;
        window.Resize(width, height);
        Open("map=karrow&exp=-5");
        Walk("R", pause: 60);
        var hud = Quest.QuestMapUiManager;
        var canvas = hud.Object.Above<Canvas>()!;
        var banner = canvas.ToPixels(hud.LevelUpAnim.Object.Find("Frame")!);
        // Pixels divided by the canvas scale give units, so that one expected value fits windows
        // of different sizes.
        float place = banner.Top / canvas.Scale;
        float free = canvas.ToPixels(hud.upgradeInfo.Frame).Top - banner.Bottom;
        // The size is restored before the checks, because a failed check would leave the shared
        // window resized for later tests.
        window.Resize(usual.Width, usual.Height);
        Assert.Equal(top, place, 0.5f);
        Assert.InRange(free, -0.5f, height);
    }

    /// <summary>The next level may come without a bonus, and then nothing is in the banner's way.</summary>
    [Fact]
    public void TheBannerOfTheNextLevelIsBackInItsPlace()
    {
        var window = World.The<Display>().Desktop;
        var usual = window.Size;
        window.Resize(768, 1024);
        Open("map=karrow&exp=-5");
        var hud = Quest.QuestMapUiManager;
        var banner = hud.LevelUpAnim.Object;
        float place = banner.LocalPosition.Y;
        Walk("R", pause: 30);
        float raised = banner.LocalPosition.Y;
        Press("OkButton");
        // Called directly, to raise a level without opening the upgrade panel for which the banner
        // had moved up.
        hud.LevelUp();
        Rest(1);
        window.Resize(usual.Width, usual.Height);
        Assert.True(raised > place);
        Assert.Equal(place, banner.LocalPosition.Y);
    }

    /// <summary>
    /// Type 0 sends one more post on closing; a missing type or the unknown 9 just closes the
    /// popup. In each case the player can walk again.
    /// </summary>
    [Theory]
    [InlineData("popup_dialog_negative_button_type2=0", 2)]
    [InlineData("popup_dialog_negative_button_type2=-", 1)]
    [InlineData("popup_dialog_negative_button_type2=9", 1)]
    public void APopupOrdersItsRowsAndAlwaysCloses(string query, int posts)
    {
        Open("map=gallery&at=4_2&" + query);
        Walk("D", pause: 30);
        Press("NegativeButton");
        Walk("R", pause: 30);
        var rows = Quest.QuestMapUiManager.dialogInfo.Rows.Object.Find("Content")!.Children;
        Assert.Equal(["UiText", "UiImage", "UiText", "UiText", "UiImage"], rows.Select(static row => row.Name));

        Press("NegativeButton");
        Assert.Equal((posts, true), (Posts.Count, Board.MapPlayer.CanWalk));
    }

    [Theory]
    [InlineData("1e9")]
    [InlineData("-5")]
    public void ACutinNeverHoldsThePlayerForLong(string seconds)
    {
        Open("map=karrow&at=4_6&cutin_wait_time=" + seconds);
        Walk("R");
        Assert.Equal(["bountyBossInfo"], Panels);
        // Eleven seconds at 60 steps a second: after that the button must work, even for a wait of
        // 1e9 seconds or a negative one.
        Rest(11 * 60);
        Press("Button");
        Assert.Empty(Panels);
    }

    [Fact]
    public void OddObjectsNeverHoldTheGameUp()
    {
        Open("map=market&map_boss2_1=-1&map_popup1_2=5&map_item1_2=2&map_item2_2=9&map_ally2_3=x&map_enemy1_4=1&ene_ui_type1=6&map_enemy2_4=1&at=2_3");
        // An odd number still gives a boss or an item where the kind allows it, while the item 9
        // and the ally x leave their cells empty.
        Assert.Equal((MapObjectParams.Boss, MapObjectParams.Item), (At(2, 1)!.MapObjectParamsData, At(1, 2)!.MapObjectParamsData));
        Assert.Equal((null, null), (At(2, 2), At(2, 3)));
        // Had the enemy on 2_4 with its odd panel type held the player there, U could not lead
        // back to 2_3.
        Walk("DU");
        Assert.Equal("2_3", Cell);
    }

    /// <summary>Each fight leads to another map scene.</summary>
    [Fact]
    public void TheNextMapCanBeLookedAroundIfTheLastOneCould()
    {
        Assert.All([false, true], isOn =>
        {
            Open("map=karrow");
            // The second Open builds a new scene, so the setting must be kept outside the toggle
            // itself, and it must reach the camera too.
            Find("CameraControlToggle")!.Object.Get<Toggle>()!.isOn = isOn;
            Open("map=karrow");
            Assert.Equal((isOn, isOn), (Board.MapUiManager.CameraControlToggle.isOn, Board.MapCamera.CanControl));
        });
    }

    [Fact]
    public void TimeIsUpOnceAndNoSoonerAtHighSpeed()
    {
        Open("map=bounty&seconds=8&ui_highspeed_flag=1");
        // 150 steps are 2.5 seconds at 60 a second, well within the eight, so the high speed must
        // not shorten the clock.
        Rest(150);
        Assert.Empty(Pages);
        AssertLeftFor("/map/time_up");
    }
}
