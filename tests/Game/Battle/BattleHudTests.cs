/*
 * Checks what is drawn over and around the board: strengths, life bars and the camera that a drag
 * turns. A BattlePlayer runs the battle step by step, and Until calls its condition again and
 * again, so some conditions also record or assert what is seen at each step before they say
 * whether to stop. Positions are read in pixels and divided by the scale of the canvas or layout
 * where a test needs the layout's own units.
 */
namespace Orvo.Battle.Tests;

using System.Text.Json.Nodes;
using Orvo.Gallery;

public sealed class BattleHudTests
{
    /// <summary>How often the strength of the own side is seen, and goes again.</summary>
    [Theory]
    [InlineData("fight", 1)]
    [InlineData("crowd", 0)]
    public void TheStrengthStaysWhileBonusesAreTold(string battle, int times)
    {
        using var player = new BattlePlayer(BattlePlayer.Samples.Show(battle), speed: 0);
        player.Until(() => player.Battle.Turn == (int)BattleManager.BattleState.Prepare_Start);
        var panel = player.World.Find(BattleDefine.IMAGE_BATTLE_STRENGTH)!;
        // Holds each change of visibility, beginning with unseen. Half its length, rounded down,
        // is the number of appearances: false, true, false has three entries and gives 1, a lone
        // false gives 0.
        var moments = new List<bool> { false };
        player.Until(() =>
        {
            bool isSeen = panel.IsOn && panel.Get<Group>()!.alpha > 0.5f;
            if (moments[^1] != isSeen)
                moments.Add(isSeen);
            return player.Battle.Turn == 3;
        });
        Assert.Equal(times, moments.Count / 2);
    }

    [Fact]
    public void TheBarsOfThoseWhoBeginHurtComeWithTheirCards()
    {
        var duel = new SampleDuel();
        int hurt = duel.AddCard(1, 2, more: ("init_hp", 40));
        duel.AddCard(0, 2);
        using var player = new BattlePlayer(duel.ToScript(), speed: 0);
        bool hasBar = false;
        player.Until(() =>
        {
            // The card isn't there at first, so nothing is checked until GetCard finds it.
            if (player.Battle.GetCard(hurt) is { } card)
            {
                hasBar = card.hp_bar.Parent!.IsOn;
                Assert.False(hasBar && card.obj_card_anim.Is("Invisible"), "There is a bar without a card");
            }

            return player.Battle.Turn == 1;
        });
        Assert.True(hasBar);
    }

    /// <summary>Places from the left and from the top or, below 0, from the bottom.</summary>
    [Theory]
    [InlineData(160, 300)]
    [InlineData(160, 75)]
    [InlineData(60, 30)]
    [InlineData(160, -80)]
    public void TheBoardIsTurnedFromAnywhere(float across, float down)
    {
        using var player = new BattlePlayer(BattlePlayer.Samples.Show("time"));
        player.Until(() => player.Battle.Turn == 4);
        var camera = player.World.Find("Main Camera")!;
        var before = camera.Rotation;

        var display = World.The<Display>();
        var area = display.Layout.Area;
        float scale = area.Width / ScreenLayout.Width;
        // A negative distance counts up from the bottom edge: at scale 2, -80 lies 160 pixels
        // above it.
        var place = new Vector2(area.Left + across * scale, (down < 0 ? area.Bottom : area.Top) + down * scale);
        display.Desktop.Input.Add(InputEvent.PointerMove(place));
        display.Desktop.Input.Add(InputEvent.PointerDown(place));
        // The press gets a step of its own, so that the move after it counts as a drag.
        player.World.Run(1);
        display.Desktop.Input.Add(InputEvent.PointerMove(place + new Vector2(90, 0)));
        player.World.Run(20);
        // The dot product of two unit rotations is the cosine of half the angle between them, so
        // below 0.999 means a turn of more than about 5 degrees.
        Assert.True(Quaternion.Dot(before, camera.Rotation) < 0.999f, "It has not turned");
    }

    [Fact]
    public void TheLargestStrengthsAreShownToTheLastDigit()
    {
        var script = JsonNode.Parse(BattlePlayer.Samples.Show("fight"))!;
        var strength = script["variable"]!["data"]!["base"]!["battle_strength"]!;
        strength["owner"]!["org"] = 1_999_999_999;
        // The largest int has ten digits, so the text must neither overflow nor be shortened.
        strength["enemy"]!["org"] = int.MaxValue;
        using var player = new BattlePlayer(script.ToJsonString(), speed: 0);
        player.Until(() => player.Battle.Turn == (int)BattleManager.BattleState.Prepare_Strength);
        Assert.Equal(("1,999,999,999", "2,147,483,647"), (player.Battle.Header.NameAlly.Strength.text, player.Battle.Header.NameEnemy.Strength.text));
    }

    [Fact]
    public void AStrengthKeepsOffItsWord()
    {
        using var player = new BattlePlayer(BattlePlayer.Samples.Show("fight"));
        var header = player.Battle.Header;
        var canvas = header.Object.Above<Canvas>()!;
        // The two sides mirror each other: the own strength stands left of its word, the enemy's
        // right of it. Each pair is therefore given from left to right, and the gap is measured in
        // layout units.
        Assert.All([(header.NameAlly.Strength, header.NameAlly.Title), (header.NameEnemy.Title, header.NameEnemy.Strength)], pair =>
            Assert.InRange((canvas.ToPixels(pair.Item2.Object).Left - canvas.ToPixels(pair.Item1.Object).Right) / canvas.Scale, 2, 10));
    }
}
