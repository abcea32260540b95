namespace Orvo.Battle.Tests;

public sealed class CutinTests
{
    /// <summary>A slide takes 25 frames at normal speed, and 10 at the fastest; a flash takes 10.</summary>
    [Theory]
    [InlineData("fight", 0, 39, 39 + 25 + 10 + 122)]
    [InlineData("fight", -3, 39, 39 + 10 + 10 + 122)]
    [InlineData("partner", 0, 40, 40 + 25 + 10 + 127)]
    public void ItKeepsToItsFrames(string battle, int speed, int slide, int end)
    {
        using var player = Begin(battle, speed);
        Assert.Equal((30, slide, end), Watch(player));
    }

    [Theory]
    [InlineData("fight")]
    [InlineData("partner")]
    public void AReplayShowsItLikeTheFirstTime(string battle)
    {
        using var player = Begin(battle, -3);
        string[] first = WhenBothHaveSpoken(player);
        player.Until(() => player.Battle.Turn > 1);
        player.World.Find("Content/Battle/Controls/ReplayButton")!.Get<Button>()!.Click();
        player.Until(() => !player.Battle.CutinEndFlag);
        Assert.Equal(first, WhenBothHaveSpoken(player));
    }

    [Theory]
    [InlineData(0.5f, 0.5f, true)]
    [InlineData(0.4f, 0.94f, false)]
    [InlineData(0.641f, 0.94f, false)] // the edge of the pause button
    public void AFingerHurriesItUnlessItIsOnTheSlider(float across, float down, bool isHurried)
    {
        using var player = Begin("fight", 0);
        var display = World.The<Display>();
        var area = display.Layout.Area;
        var place = new Vector2(area.Left + area.Width * across, area.Top + area.Height * down);
        display.Desktop.Input.Add(InputEvent.PointerMove(place));
        display.Desktop.Input.Add(InputEvent.PointerDown(place));
        Assert.Equal(isHurried, Watch(player).End < 39 + 25 + 10 + 10);
    }

    [Fact]
    public void WhoSkipsItSeesNoMoreOfTheBoard()
    {
        using var player = Begin("fight", 0);
        player.World.Run(100);
        var darkness = player.World.Find("Content/Battle/HUD/Black")!.Get<Image>()!;
        float before = darkness.color.A;
        player.Battle.Skip();
        player.World.Run(1);
        Assert.InRange(before, 0.5f, darkness.color.A);
    }

    [Theory]
    [InlineData("fight")]
    [InlineData("defend")]
    public void TheViewersCardStandsInHisOwnHalf(string battle)
    {
        using var player = Begin(battle, 0);
        var cutin = player.Battle.BaseDic.Cutin;
        Assert.Equal((0, 1), (player.Battle.GetCard(cutin.OwnUnits[0])!.Side, player.Battle.GetCard(cutin.EnemyUnits[0])!.Side));
    }

    /// <summary>Plays a battle until the step in which its cut-in has begun.</summary>
    static BattlePlayer Begin(string battle, int speed)
    {
        var player = new BattlePlayer(BattlePlayer.Samples.Show(battle), speed);
        player.Until(() => player.Battle.Deck?.OfType<BattleCard>().Any(card => card.effect_anim.Is("Destiny")) == true);
        return player;
    }

    static (int Banner, int Slide, int End) Watch(BattlePlayer player)
    {
        var panel = player.World.Find(BattleDefine.IMAGE_CUTIN)!;
        int banner = 0, slide = 0, frame = 0;
        for (; !player.Battle.CutinEndFlag && frame < 1000; frame++)
        {
            banner += panel.IsActive ? 0 : 1;
            slide += panel.Find("Owner/Card/Card1")!.IsActive ? 0 : 1;
            player.World.Step();
        }

        return (banner, slide, frame);
    }

    static string[] WhenBothHaveSpoken(BattlePlayer player)
    {
        SceneObject Panel() => player.World.Find(BattleDefine.IMAGE_CUTIN)!;
        player.Until(() => Panel().IsActive && Panel().All<Text>().Count(text => text.text.Length > 0) == 2);
        return [$"{Panel().Get<Group>()!.alpha}",
            .. Panel().All<Image>().Select(image => $"{image.Object.Path} {image.Object.IsOn} {image.color} {image.Object.Box!.AnchoredPosition}")];
    }
}
