namespace Orvo.Battle.Tests;

using Orvo.Gallery;
using SkiaSharp;
using static Orvo.Battle.BattleDefine;

/// <summary>Whether a battle can be followed by eye.</summary>
public sealed class StageTests
{
    [Theory]
    [InlineData(540, 960)]
    [InlineData(300, 1000)]
    [InlineData(1280, 720)]
    public void AFullBoardShowsEveryFaceAndAGapBetweenTheSides(int width, int height)
    {
        using var player = new BattlePlayer(BattlePlayer.Samples.Show("crowd"));
        player.Until(() => player.Battle.Turn == 4);
        var display = World.The<Display>();
        display.Desktop.Resize(width, height);
        player.Battle.speedSlider.value = ReplaySpeed.Paused;
        player.World.Run(200);

        var camera = player.World.Find("Main Camera")!.Get<Camera>()!;
        var faces = player.Battle.Deck.OfType<BattleCard>().Where(static card => card.obj_card.IsOn)
            .Select(card => (card.Side, Area: AreaOf(camera, card.obj_card))).ToArray();
        Assert.All(faces, face =>
        {
            Assert.True(((SKRect)display.Layout.Area).Contains(face.Area), $"{face.Area} is cut off");
            float hidden = faces.Where(other => other.Area.Bottom > face.Area.Bottom).Sum(other => SizeOf(SKRect.Intersect(other.Area, face.Area)));
            Assert.InRange(hidden / SizeOf(face.Area), 0, 1 / 3f);
        });
        var own = faces.Where(static face => face.Side == 0);
        var enemy = faces.Where(static face => face.Side == 1);
        Assert.True(own.Min(static face => face.Area.Top) > enemy.Max(static face => face.Area.Bottom) + 8);
        if (height < 2 * width)
            Assert.InRange((own.Max(static face => face.Area.Bottom) - enemy.Min(static face => face.Area.Top)) / height, 0.4f, 0.8f);
    }

    [Theory]
    [InlineData(0, 1.4f)]
    [InlineData(1, 2)]
    public void WhatStrikesAnEdgeOfTheGapStrikesThatSidesFrontRow(int side, float plainDepth)
    {
        using var player = new BattlePlayer(BattlePlayer.Samples.Show("crowd"));
        player.Until(() => player.Battle.Turn == 2);

        Assert.Equal(player.Battle.Deck[side, 0, 0]!.obj.Position.Z, CardPlace.InGap(new Vector3(0, 0, plainDepth)).Z, tolerance: 0.2f);
    }

    [Fact]
    public void ACardThatIsHitShakesAndFlashes()
    {
        using var player = new BattlePlayer(BattlePlayer.Samples.Show("fight"), speed: 0);
        BattleCard? hit = null;
        player.Until(() => (hit = player.Battle.Deck.OfType<BattleCard>().FirstOrDefault(static card => card.obj_card_anim.Is("Damage"))) != null);
        player.World.Step();
        Assert.True(hit!.obj_card.Find("Flash")!.IsOn);
        Assert.NotEqual(0, hit.obj_card.LocalPosition.X);
    }

    [Fact]
    public void ThePauseIconPausesAndGoesOnAtTheOldSpeed()
    {
        using var player = new BattlePlayer(BattlePlayer.Samples.Show("fight"), speed: -2);
        var battle = player.Battle;
        player.Until(() => battle.Turn == 3);
        var pause = player.World.Find("Content/Battle/Controls/Pause")!.Get<Button>()!;
        pause.Click();
        battle.replayButton.Click();
        player.World.Run(300);
        Assert.Equal((3, true), (battle.Turn, battle.Controls.replayWaits.IsOn));
        pause.Click();
        player.Until(() => battle.Turn < 0);
        Assert.Equal((-2, false), (battle.speedSlider.value, battle.Controls.replayWaits.IsOn));
    }

    [Fact]
    public void APauseHoldsThePanelsBeforeTheFightToo()
    {
        using var player = new BattlePlayer(BattlePlayer.Samples.Show("fight"), speed: 0);
        var panel = player.World.Find(BattleDefine.IMAGE_PANEL)!;
        player.Until(() => player.Battle.Turn == 0 && panel.IsOn);
        player.Battle.speedSlider.value = ReplaySpeed.Paused;
        player.World.Run(30);
        string told = Words();

        player.World.Run(600);

        Assert.Equal(told, Words());
        player.Battle.speedSlider.value = 0;
        player.Until(() => Words() != told);

        string Words() => string.Join('|', panel.All<Text>().Select(static text => text.text));
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(768, 1024)]
    public void TheBoardTurnsWithTheHandAndTheWheelBringsItCloser(int width, int height)
    {
        using var player = new BattlePlayer(BattlePlayer.Samples.Show("fight"), speed: 0);
        World.The<Display>().Desktop.Resize(width, height);
        player.Until(() => player.Battle.Turn == 3);
        player.Battle.speedSlider.value = ReplaySpeed.Paused;
        player.World.Run(200);
        var camera = player.World.Find("Main Camera")!.Get<Camera>()!;
        var input = World.The<Display>().Desktop.Input;
        var card = player.Battle.Deck.OfType<BattleCard>().First(static card => card.Side == 0 && card.obj_card.IsOn);
        var before = AreaOf(camera, card.obj_card);

        var hand = new Vector2(270, 400);
        Drag(new Vector2(40, 0));
        var turned = AreaOf(camera, card.obj_card);
        float level = camera.Object.Position.Y;
        Drag(new Vector2(0, 40));
        float risen = camera.Object.Position.Y - level;
        Drag(new Vector2(0, -40));
        input.Add(InputEvent.Roll(hand, new Vector2(0, 2)));
        player.World.Run(60);
        var closer = AreaOf(camera, card.obj_card);

        Assert.True(turned.MidX > before.MidX + 5, "The near side of the board doesn't follow the hand.");
        Assert.True(closer.Width > turned.Width + 5, "The board doesn't come closer.");
        Assert.True(risen > 0.1f, $"The camera doesn't rise when the hand pulls the board down: {risen}.");

        void Drag(Vector2 way)
        {
            input.Add(InputEvent.PointerMove(hand));
            player.World.Run(2);
            input.Add(InputEvent.PointerDown(hand));
            player.World.Run(2);
            input.Add(InputEvent.PointerMove(hand + way));
            player.World.Run(2);
            input.Add(InputEvent.PointerUp(hand + way));
            player.World.Run(60);
        }
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(768, 1024)]
    public void AReplayBeginsWhereTheBattleDid(int width, int height)
    {
        using var player = new BattlePlayer(BattlePlayer.Samples.Show("fight"));
        World.The<Display>().Desktop.Resize(width, height);
        player.Until(() => player.Battle.Turn == 0);
        var first = player.Battle.bCamera.Object.Position;
        player.Until(() => player.Battle.Turn == 3);
        World.The<Display>().Desktop.Input.Add(InputEvent.Roll(new Vector2(270, 400), new Vector2(0, -5)));
        player.World.Run(2);
        player.Battle.replayButton.Click();
        player.Until(() => player.Battle.Turn == 0);
        Assert.Equal(0, Vector3.Distance(first, player.Battle.bCamera.Object.Position), 0.01f);
    }

    [Theory]
    [InlineData(ReplaySpeed.Fastest)]
    [InlineData(0)]
    public void TheBoardNeverJumps(int speed)
    {
        using var player = new BattlePlayer(BattlePlayer.Samples.Show("weapons0"), speed);
        player.Until(() => player.Battle.Turn == 0);
        var camera = player.World.Find("Main Camera")!.Get<Camera>()!;
        var before = camera.ToPixels(Vector3.Zero);
        player.Until(() =>
        {
            var now = camera.ToPixels(Vector3.Zero);
            Assert.InRange(Vector3.Distance(before, now), 0, 30);
            before = now;
            return player.Battle.Turn == 6;
        });
    }

    /// <summary>The siege platform fires, and two vehicles fall: one to it, one to a blade that takes a moment.</summary>
    [Theory]
    [InlineData(ReplaySpeed.Fastest)]
    [InlineData(0)]
    public void ThePictureShakesRoundItsPlaceAndComesBack(int speed)
    {
        var script = new ScriptMaker();
        var platform = script.Add(0, (0, 1), WEAPON_TYPE.RIZIZOVO);
        var blade = script.Add(0, (0, 4), WEAPON_TYPE.VOSSEL_BLUE);
        ScriptMaker.Unit[] vehicles = [script.Add(1, (0, 0), width: 2), script.Add(1, (0, 3), width: 2)];
        script.Add(1, (1, 2));
        script.NextTurn();
        script.NextTurn();
        script.Act(platform, (vehicles[0], ACTION_RESULT.DEFEAT, 100));
        script.Act(blade, (vehicles[1], ACTION_RESULT.DEFEAT, 100));
        for (int i = 0; i < 4; i++)
            script.NextTurn();

        using var player = new BattlePlayer(script.ToScript(), speed);
        player.Until(() => player.Battle.Turn == 3);
        var places = new List<float>();
        player.Until(() =>
        {
            places.Add(player.Battle.bCamera.TargetObj.LocalPosition.X);
            return player.Battle.IsOver;
        });
        player.World.Run(60);

        float end = player.Battle.bCamera.TargetObj.LocalPosition.X;
        Assert.Equal(0, end, 0.01f);
        Assert.InRange(places.Max(MathF.Abs), 0.3f, 0.7f);
    }

    [Theory]
    [InlineData(WEAPON_TYPE.VOSSEL_BLUE)]
    [InlineData(WEAPON_TYPE.BLASTER_BLUE)]
    [InlineData(WEAPON_TYPE.BLOW)]
    public void TheCrownOfAFallenLeaderBreaksWhateverHitsIt(WEAPON_TYPE weapon)
    {
        var duel = new SampleDuel();
        duel.Leader = duel.AddCard(0, 2);
        duel.AddAction(duel.AddCard(1, 2, weapon), duel.Leader, ACTION_RESULT.DEFEAT, life: 0);
        using var player = new BattlePlayer(duel.ToScript(), speed: 0);
        player.Until(() => player.Battle.GetCard(duel.Leader) is { death_flag: true });
        var leader = player.Battle.GetCard(duel.Leader)!;
        player.World.Run(6);
        Assert.Equal(("DieLeader", true), (leader.effect_anim.State, leader.effect_obj.IsOn));
    }

    [Fact]
    public void EachEffectOnACardHasItsPlaceWhateverHasPlayedBefore()
    {
        var places = new HashSet<(string Effect, Vector3 Place)>();
        foreach (string battle in (string[])["fight", "skills"])
        {
            using var player = new BattlePlayer(BattlePlayer.Samples.Show(battle));
            player.Until(() =>
            {
                foreach (var card in player.Battle.Deck.OfType<BattleCard>().Where(static card => card.effect_obj.IsOn))
                    places.Add((card.effect_anim.State, card.effect_obj.LocalPosition));
                return player.Battle.IsOver;
            });
        }

        Assert.All(places.GroupBy(static seen => seen.Effect), static effect => Assert.Single(effect));
    }

    [Fact]
    public void NoBladeIsLitAfterTheFight()
    {
        using var player = new BattlePlayer(BattlePlayer.Samples.Show("weapons2"));
        player.PlayToEnd();
        player.World.Run(60);
        var armed = player.Battle.Deck.OfType<BattleCard>().Where(static card => card.weapon_trail_obj.Length > 0).ToArray();
        Assert.Contains(armed, static card => !card.Weapon.IsDrawnForFight);
        Assert.All(armed, static card => Assert.Equal(("Invisible", false), (card.effect_weapon_anim.State, card.weapon_trail_obj[0].IsDrawing)));
    }

    static SKRect AreaOf(Camera camera, SceneObject face)
    {
        var topLeft = camera.ToPixels(Vector3.Transform(new Vector3(-0.5f, 0.5f, 0), face.Matrix));
        var bottomRight = camera.ToPixels(Vector3.Transform(new Vector3(0.5f, -0.5f, 0), face.Matrix));
        return new SKRect(topLeft.X, topLeft.Y, bottomRight.X, bottomRight.Y);
    }

    static float SizeOf(SKRect area) => area.Width * area.Height;
}
