/*
 * Checks the exchange of status posts between the map and the server: what a post carries, how a
 * failed one is repeated, and where the map leads afterwards. Replies are forced before the press
 * or walk that sends the post; posts and pages are then read from the log that the base class
 * gathers once the map is open.
 */
namespace Orvo.Game.Tests;

using Orvo.Server;

public sealed class MapExchangeTests(SignedInGame game) : MapGame(game)
{
    const string Status = "map/status";

    [Fact]
    public void TheTenthStepIsPostedAndAFailedPostIsRepeatedAndPaidOnce()
    {
        Open("");
        Game.Server.Force(Status, new ForcedReply { Broken = true });
        // Seven right, two down and one left make ten steps from 1_1 to 7_3; the eleventh key no
        // longer moves the player.
        Walk("RRRRRRRDDLL");
        long shown = Board.MapParams.MoneyNow;
        Assert.Equal("7_3", Cell);
        Press("PositiveButton");
        Assert.Equal((30, shown), (Board.MapParams.EpNow, Board.MapParams.MoneyNow));
        Press("UiLeftButton");

        // The repeat starts from the same cell with retry_cnt 1; the post after it starts from 7_3
        // with no steps.
        Assert.Equal(
            [("1_1", "10", "0", "1"), ("1_1", "10", "1", "1"), ("7_3", "0", "0", "2")],
            Posts.Select(static post => (post["moved0"], post["exec_cnt"], post["retry_cnt"], post["d_move_clear_count"])));
        Assert.Equal("7_3", Posts[1]["moved10"]);
    }

    [Theory]
    [InlineData("")]
    [InlineData("nonsense")]
    [InlineData("<a href=\"x\">Bad gateway</a>")]
    public void AnExitLoadsOnceAfterItsOwnPostIsAccepted(string body)
    {
        Open("at=7_6");
        Walk("R");
        Game.Server.Force(Status, ForcedReply.Of(body));
        Press("PositiveButton");
        Assert.Contains("ErrorDialogAnim", Panels);
        Assert.Empty(Pages);

        Press("PositiveButton");
        AssertLeftFor("/demo/map/exit");
    }

    [Fact]
    public void HomeLeavesEvenWhenItsPostFailsToo()
    {
        Open("");
        Game.Server.Force(static path => path == Status ? new ForcedReply { Status = 500 } : null);
        Press("UiRightButton");
        Press("PositiveButton");
        Press("NegativeButton");
        AssertLeftFor("/demo/map/exit");
        Assert.Equal(3, Posts.Count);
    }

    [Fact]
    public void APostWaitsForTheOneBeforeAndForTheStepUnderWay()
    {
        Open("");
        Board.MapPlayer.MoveByButton(3);
        // The world does not run between these calls, yet the first post must hold the finished
        // step and the second must start at 2_1.
        Board.MapNetworkManager.CallbackStatus();
        Board.MapNetworkManager.CallbackUiRight();
        AssertLeftFor("/demo/map/exit");
        Assert.Equal([("1_1", "1"), ("2_1", "0")], Posts.Select(static post => (post["moved0"], post["exec_cnt"])));
    }

    [Theory]
    [InlineData("", "reload_flag=0", "Opening")]
    [InlineData("callback_event_end=-", "is_event_end=1", "Home")]
    public void SomeRepliesEndTheMap(string query, string reply, string scene)
    {
        Open(query);
        Game.Server.Force(Status, ForcedReply.Of(reply));
        Press("UiLeftButton");
        Assert.Null(Find("NegativeButton"));
        ((Engine.Button)Find("PositiveButton")!).Click();
        Game.RunUntil(() => Controller.SceneName == scene);
    }
}
