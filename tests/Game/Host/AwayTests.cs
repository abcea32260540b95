namespace Orvo.Game.Tests;

using Orvo.Gallery;
using Orvo.Server;
using Orvo.WarshipCombat;

/// <summary>While the window is minimised or the computer sleeps, nothing moves. What the server counts has gone on all the same.</summary>
public sealed class AwayTests(SignedInGame game) : IClassFixture<SignedInGame>
{
    static readonly TimeSpan TenMinutes = TimeSpan.FromMinutes(10);

    bool ShowsEnergy(int amount) => game.World.All<Home.Home>().SingleOrDefault()?.TextEP.Value.text.Contains($">{amount}<") == true;

    [Fact]
    public void EnergyComesBack()
    {
        game.Begin();
        game.Ask("demo/map?ep=5");
        game.StayAway(TenMinutes);
        Assert.Equal(8, Json.Read(game.Ask("api/unity?act1=/home/home&act2=/unity/home"))["player"].IntAt("hp"));
    }

    [Fact]
    public void HomeIsUpToDate()
    {
        game.Begin();
        game.Ask("demo/map?ep=5");
        game.Show("Home");
        game.RunUntil(() => ShowsEnergy(5));
        game.StayAway(TenMinutes);
        game.RunUntil(() => ShowsEnergy(8));
    }

    [Fact]
    public void ABountyRunsOut()
    {
        game.Begin();
        game.Run(SampleWalk.Load("demo/map?map=karrow&seconds=900"));
        var board = SampleWalk.Board!;
        game.StayAway(TenMinutes);
        Assert.InRange((int)board.Facts["time"]!, 290, 300);
        game.StayAway(TenMinutes);
        game.RunUntil(static () => Controller.Url?.Contains("map/time_up") == true);
    }

    [Fact]
    public void ATurnOfTheWarEnds()
    {
        game.Begin();
        game.Run(WarshipCommandStates.SetUp("Third turn"));
        var bridge = game.World.All<WarshipCombat>().Single();
        Assert.InRange((int)bridge.Facts["secondsLeft"]!, 30, 60);
        game.StayAway(TenMinutes);
        game.World.Run(1);
        Assert.Equal(["DialogNextTurn"], bridge.Dialogs.OpenNames());
    }

    [Fact]
    public void RemindersComeAtOnce()
    {
        game.Begin();
        var reminders = NotificationsPlugin.GetInstance<OrvoNotificationsPlugin>();
        reminders.RegisterLocalNotification(0, 500, "Your EP are full again.");
        reminders.RegisterLocalNotification(1, 700, "Your BP are full again.");
        game.StayAway(TenMinutes);
        Assert.Equal([1], reminders.Planned.Keys);
    }
}
