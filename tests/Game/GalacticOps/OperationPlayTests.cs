/*
 * Plays turns on demo boards by pointer and button, then checks the player, the enemies and the
 * posts. A test begins with Open, which loads a board and waits for the player's turn; Walk, Click
 * and Press act on it, and AwaitTurn has to follow whatever ends a turn before the new state is
 * read. Reopen loads the running game again, which shows whether the server holds the same state
 * as the screen. Each test case has a game of its own, and errors logged in its world fail the
 * case at the end.
 */
namespace Orvo.Game.Tests;

using Orvo.GalacticOperations;
using Orvo.Gallery;
using Orvo.MapBase;
using Orvo.Server;
using static Orvo.MapBase.MapUtil;

/// <summary>Turns played on the demo page's boards, against the built-in server.</summary>
public sealed class OperationPlayTests : IDisposable
{
    /// <summary>
    /// On this board the player starts at (2, 5) and enemy 4 stands right below him at (2, 6).
    /// </summary>
    const string Status = "operations/status", BesideEnemy = "sector=1&beside=enemy&battle_skip_flag=1";

    readonly SignedInGame _game = new();

    /// <summary>
    /// Looked up at each use, because loading a page can put another board in place of the last
    /// one. Don't keep the result across a Reopen.
    /// </summary>
    static GOManager Mode => (GOManager)SampleWalk.Board!;

    static GOParams State => Mode.GOParams;

    static GOPlayer Player => Mode.GOPlayer;

    /// <summary>
    /// The query runs over the log anew each time it is read, so later posts are included.
    /// </summary>
    IEnumerable<IReadOnlyDictionary<string, string>> Posts =>
        _game.World.Log.Entries.Where(entry => entry.Kind == "request" && entry.Message.Contains(Status)).Select(entry => entry.Fields!);

    public void Dispose()
    {
        _game.Dispose();
        // Comes after the game is disposed, so that errors logged while it closes count too.
        _game.World.AssertNoErrors();
    }

    [Fact]
    public void AClickThreeStepsAwayWalksThereAndEndsTheTurn()
    {
        Open("sector=1");
        Assert.Single(Posts);
        // From (1, 1) this is four steps away, one more than a turn has.
        Click(4, 2);
        Assert.Equal("You can only go to the lit squares.", Mode.GOUiManager.TipsText.text);
        // Only two steps away, but he stays where he is. The walk below leads round this square as
        // well.
        Click(2, 2);
        Assert.Equal(new Point(1, 1), Player.point);

        Click(3, 2);
        AwaitTurn();
        // Each step costs one HP: 100 - 3.
        Assert.Equal(97, State.HpNow);
        // The first of the "moved" fields holds no square; the squares follow in the order they
        // were walked.
        Assert.Equal(["undefined", "2_1", "3_1", "3_2"], Posts.Last().Where(field => field.Key.StartsWith("moved")).Select(field => field.Value));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoLeavesInTheMiddleOfATurnGoesOnWhereHeStood(bool closesWindow)
    {
        Open("sector=1&items=all&hp=95");
        // The step costs one HP before the find adds its 20, so 95 becomes 94 and then stops at
        // 100. The other way round it would end at 99.
        Walk("R");
        var standing = Standing();
        Assert.Equal((2, 100), (standing.Item2, standing.Item3)); // more than the maximum can't be found
        if (closesWindow)
        {
            World.The<Application>().Quit();
        }
        else
        {
            Press("UiLeftButton");
            _game.RunUntil(static () => Controller.Content == Controller.ContentType.Web && Controller.ProcessingState == Apps.Dialog.StateType.Idle);
        }

        // This address goes on with the running game, while "demo/map" lays out a board from its
        // query.
        _game.Run(SampleWalk.Load("operations/map?demo=1"));
        _game.RunUntil(static () => Player.IsTurnOpen);
        _game.World.Run(30);
        Assert.Equal(standing, Standing());

        Press("UiMapButton"); // ends the turn
        AwaitTurn();
        // A new turn gives all three steps back.
        Assert.Equal(3, Player.StepsLeft);

        static (Point, int, int, string) Standing() =>
            (Player.point, Player.StepsLeft, State.HpNow, string.Join(' ', Mode.GOUiManager.containers.Select(counter => counter.text)));
    }

    [Fact]
    public void TheTurnStaysOpenBesideAnEnemyWhoCanThenBeAttacked()
    {
        Open(BesideEnemy + "&pc_move_range=2");
        // Ends at (1, 6), beside the enemy, with both steps used. Without an enemy there the turn
        // would have ended by itself.
        Walk("LD");
        _game.World.Run(30);
        Assert.Equal((0, true), (Player.StepsLeft, Player.IsTurnOpen));
        Assert.Contains("wait a turn", Mode.GOUiManager.TipsText.text);

        Click(2, 6);
        Press("ButtonNormal");
        AwaitTurn();
        // Two HP went for the steps and five more before the turn came back.
        Assert.Equal(93, State.HpNow);
        Assert.StartsWith("Victory: 200 credits", Mode.GOUiManager.TipsText.text);
        // The beaten enemy leaves an item on his square.
        Assert.IsType<GOItem>(Mode.Map.GetMapPiece(new Point(2, 6))!.MapObject);
    }

    [Fact]
    public void AWalkLeadsRoundAnEnemy()
    {
        Open(BesideEnemy);
        Assert.Equal((new Point(2, 5), new Point(2, 6)), (Player.point, Mode.GOEnemyManager.GetCard(4)!.point));
        // The target lies diagonally below, and the way straight down is taken by the enemy.
        // Walking into him would open the encounter and lock the map, so the walk has to go left
        // first.
        Click(1, 6);
        _game.World.Run(60);
        Assert.Equal((new Point(1, 6), false), (Player.point, Mode.MapUiManager.IsLocked));
    }

    /// <summary>A face covers the floor of the cells behind it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AClickOnAnEnemysFaceMeansHim(bool isOnFace)
    {
        Open(BesideEnemy + "&pc_move_range=6");
        // Leads up to (2, 3), three squares from the enemy. The click must both walk to him and
        // open the encounter.
        Walk("UU");
        _game.World.Run(30);
        var enemy = Mode.GOEnemyManager.GetCard(4)!;
        // The face is hit 25 units above the enemy's foot, along his own up direction.
        Click(isOnFace ? enemy.obj.Position + enemy.obj.Up * 25 : Map.FloorOf(enemy.point));
        _game.World.Run(90);
        Assert.True(Mode.MapUiManager.IsLocked, "The encounter has not opened.");
    }

    /// <summary>The own face covers the middle of the next cell.</summary>
    [Theory]
    [InlineData(0, -1)]
    [InlineData(0, 0)]
    public void AClickOnTheOwnFaceMeansTheCellBehindIt(int x, int y)
    {
        Open("sector=1");
        Walk("D");
        _game.World.Run(30);
        var target = Player.point + new Point(x, y);
        Click(Map.FloorOf(target));
        _game.World.Run(60);
        // One step down leaves two. A click on the square behind, with y = -1, uses another and
        // leaves 1; a click on his own square leaves both.
        Assert.Equal((target, 2 + y), (Player.point, Player.StepsLeft));
    }

    [Fact]
    public void HpDropWithTheHitAndNotBefore()
    {
        Open(BesideEnemy);
        Assert.Equal([true, true, false, false], Player.Cursor.arrows.Select(arrow => arrow.IsActive));
        Walk("U");
        Press("UiMapButton");
        // Stops in the middle of the enemies' turn: enemy 4 has just followed to the square that
        // the player left.
        _game.RunUntil(static () => Mode.GOEnemyManager.GetCard(4)!.point == new Point(2, 5));
        Assert.Equal((99, 1), (State.HpNow, Mode.GOEnemyManager.GetCard(4)!.Facts["actions"]));
        AwaitTurn();
        // The enemy's second action is the hit, and only now do the HP fall, from 99 to 93.
        Assert.Equal((93, 2), (State.HpNow, Mode.GOEnemyManager.GetCard(4)!.Facts["actions"]));
    }

    [Theory]
    [InlineData(500)]
    [InlineData(0)]
    public void ARecoveryThatIsRetriedCountsOnce(int status)
    {
        Open("sector=1&hp=30&ep=20");
        Assert.Equal("Blink", Mode.GOUiManager.HpGaugeAnim.State);
        // Status 0 stands for a reply with an empty body, the other case for a server error. Both
        // must lead to the same retry.
        _game.Server.Force(Status, status == 0 ? new ForcedReply { Body = [] } : new ForcedReply { Status = status });
        // The first press opens the choice of a recovery, the second one confirms it, and
        // "PositiveButton" then retries after the error.
        Press("UiMapButton");
        Press("UiMapButton");
        Press("PositiveButton");
        AwaitTurn();
        // One recovery gives 30 HP for 5 EP. Counted twice, it would show 90 and 10.
        Assert.Equal((60, 15, "Calm"), (State.HpNow, State.EpNow, Mode.GOUiManager.HpGaugeAnim.State));
        Assert.NotEmpty(Player.movableArea.Lit);
    }

    [Fact]
    public void RecoveringFromThePanelKeepsStepsAndFinds()
    {
        Open("sector=1&beside=enemy&hp=3&ep=20");
        // Two steps leave one of the three HP, and the panel that offers a recovery comes up. An
        // item is picked up on the way, at (2, 4).
        Walk("UR");
        int finds = Player.ItemDic.Values.Sum();
        Press("PositiveButton");
        AwaitTurn();
        Assert.Equal((new Point(3, 4), 1), (Player.point, finds));
        // The server must know the walk too: the player still stands at (3, 4), and the item he
        // took does not come back.
        Reopen();
        Assert.Equal(new Point(3, 4), Player.point);
        Assert.Null(Mode.GOItemManager.At(new Point(2, 4)));
    }

    [Fact]
    public void FindsCountOnBothSidesAlike()
    {
        Open("sector=1&items=all&hp=60");
        // A copy, because the player's own dictionary changes with the finds that follow.
        var before = Player.ItemDic.ToDictionary();
        Walk("R");
        Assert.Equal("+20 HP", Mode.GOUiManager.TipsText.text);
        Walk("LD");
        AwaitTurn();
        Walk("DRD");
        AwaitTurn();
        string shown = Standing();
        // Six steps alone would leave 54 HP, so more than that proves that the found HP were
        // counted.
        Assert.True(State.HpNow > 60 - 6 && State.HpMax > 100 && Player.ItemDic[ItemType.Bronze_Container] > before[ItemType.Bronze_Container], shown);
        Reopen();
        Assert.Equal(shown, Standing());

        static string Standing() => $"{Mode.GOUiManager.Hp.Value.text} {string.Join(' ', Mode.GOUiManager.containers.Select(counter => counter.text))}";
    }

    /// <summary>The button that ends a turn offers a recovery in the next one, which can begin before the second half of a double click.</summary>
    [Fact]
    public void ADoubleClickOnWaitAsksForNoRecovery()
    {
        Open("sector=1&hp=50");
        Walk("D");
        _game.World.Run(30);
        var hud = Mode.GOUiManager;
        // The place is worked out once, before the first tap, since both halves of a double click
        // hit the same pixel whatever the button has become.
        var button = Stage.MiddleOf(hud.UtilityButton.Object);
        World.The<Display>().Desktop.Input.Tap(button);
        // Waits for the worst moment: the same button now offers a recovery and can be pressed,
        // yet the second tap must not open it.
        _game.RunUntil(() => hud.UtilityButtonLabel.text == "Recover" && hud.UtilityButton.interactable);
        World.The<Display>().Desktop.Input.Tap(button);
        _game.World.Run(30);
        Assert.False(hud.RecoverUi.IsActive);
    }

    [Fact]
    public void ARecoveryThatIsCancelledGivesTheBoardBack()
    {
        Open("sector=1&hp=40&ep=20");
        Press("UiMapButton");
        Walk("R");
        // No square is lit while the choice of a recovery is open.
        Assert.Empty(Player.movableArea.Lit);
        Press("UtilityCancelButton");
        _game.World.Run(30);
        Click(3, 2);
        AwaitTurn();
        // Three steps cost three HP, and the cancelled recovery has taken no EP.
        Assert.Equal((37, 20), (State.HpNow, State.EpNow));
    }

    [Theory]
    [InlineData("ButtonReturn", "operations/return", "Take your containers home? This run ends here.")]
    [InlineData("ButtonNext", "operations/next", "Go on to the next sector? If you fall, your containers are lost.")]
    public void ACheckPointAsksBeforeEitherWay(string button, string exit, string question)
    {
        Open("sector=2&beside=goal");
        Walk("D");
        Press(button);
        _game.World.Run(30);
        Assert.Equal(question, Assert.IsType<Apps.AlertDialog>(Controller.GetTopDialog()).Detail);
        // The button alone must not leave the board; the page is loaded only after the question is
        // answered.
        Assert.False(HasLoaded(exit));
        // In this dialog it is "ButtonNegative" that goes ahead. Single also fails the test if
        // another running button has that name.
        _game.Tap(_game.World.All<Button>().Single(static answer => answer is { IsRunning: true, Object.Name: "ButtonNegative" }).Object);
        _game.RunUntil(() => HasLoaded(exit));
    }

    [Fact]
    public void CancellingTheBpPanelLeavesTheEncounterOpenAndTheBoardLocked()
    {
        Open(BesideEnemy + "&bp=1");
        Walk("D");
        Press("ButtonMax");
        Press("NegativeButton");
        // Closing the inner panel leads back to the encounter, not to the map, so he can't walk
        // until the fight is chosen.
        Assert.False(Player.CanWalk);
        Press("ButtonNormal");
        AwaitTurn();
        Assert.Null(Mode.GOEnemyManager.GetCard(4));
    }

    [Fact]
    public void ATradeThatWasCutShortIsOfferedAgain()
    {
        Open("sector=1&beside=trader&hp=60");
        Walk("D");
        // The trade is answered with a page that is no board, so the player never sees its result.
        _game.Server.Force("operations/trade", new ForcedReply { Body = "<p>Gone</p>"u8.ToArray() });
        Press("ButtonPositive");
        _game.RunUntil(() => HasLoaded("operations/trade") && Controller.ProcessingState == Apps.Dialog.StateType.Idle);

        _game.Run(SampleWalk.Load("operations/map?demo=1"));
        // Nobody walks here: the trader's panel has to open by itself when the game is loaded
        // again.
        _game.RunUntil(static () => Mode.GOUiManager.Panels.traderInfo.IsOpen);
        Press("ButtonPositive");
        // The pattern also copes with the time in which there is no board or it has not started,
        // where Mode would fail.
        _game.RunUntil(static () => SampleWalk.Board is GOManager { IsStarted: true, GOParams.HpNow: 100 });
        AwaitTurn();
        Assert.Null(Mode.GOTraderManager.At(Player.point));
    }

    [Fact]
    public void NoGameBeginsUnderTheErrorOfTheOpeningPost()
    {
        _game.Server.Force(Status, new ForcedReply { Status = 500 });
        _game.Server.Force(Status, new ForcedReply { Body = "hp_now=77"u8.ToArray() });
        // Loaded directly, not with Open, which would wait for a turn that can't begin under the
        // error.
        Controller.LoadUrl(Core.NetworkManager.GetUri("demo/map?sector=1"));
        _game.RunUntil(static () => SampleWalk.Board?.MapUiManager.ErrorDialogAnim.IsOpen == true);
        _game.World.Run(60);
        Assert.False(Player.IsTurnOpen);
        Press("PositiveButton");
        AwaitTurn();
        // It took the opening post and two more before the turn could begin.
        Assert.Equal((3, new Point(1, 1)), (Posts.Count(), Player.point));
    }

    [Fact]
    public void EachEventOfATurnIsPlayed()
    {
        var played = new SortedSet<string>(StringComparer.Ordinal);
        _game.Run(SampleWalk.Load("demo/map?sector=1&script=all&search_allopen=1"));
        _game.RunUntil(() =>
        {
            // Collected at each step, since a state may be over long before the turn opens. The
            // set sorts the names, so the order of play does not matter.
            played.UnionWith(Mode.Object.All<MapCard>().Where(static card => card.IsRunning).Select(static card => card.animator.State));
            return Player.IsTurnOpen;
        });
        Assert.Equal("Appear Damage Hide Left Recover Show", string.Join(' ', played));
    }

    [Theory]
    [InlineData("all", 0, 6)]
    [InlineData("damaged", 4, 4)]
    public void TheTurnComesBackAfterAnyScript(string script, int warnings, int enemies)
    {
        Open("sector=1&script=" + script);
        Assert.Equal(warnings, _game.World.Log.Entries.Count(entry => entry.Kind == "warning"));
        Assert.Equal((100, enemies, 3), (State.HpNow, Mode.GOEnemyManager.Enemies.Count, Player.StepsLeft));
    }

    [Fact]
    public void EnemiesThatCrossOrStandOnItemsLoseNothing()
    {
        // Enemies 6 and 7 appear, and an item is laid on the square of 6. Then 7 crosses over to
        // (2, 1), 6 moves to the square that 7 left, and enemy 4 goes up to (2, 4).
        Open("sector=1");
        (string Action, int Card, int X, int Y, int FromX, int FromY)[] steps =
        [
            ("appear", 6, 3, 1, 0, 0), ("appear", 7, 3, 2, 0, 0), ("item_appear", 2, 3, 1, 0, 0),
            ("move", 7, 2, 1, 3, 2), ("move", 6, 3, 2, 3, 1), ("move", 4, 2, 4, 2, 6),
        ];
        // The empty first piece puts the separator before each field as well as between them, so
        // the first step becomes "&turn1_action=appear&turn1_card=6" and so on.
        string script = string.Concat(steps.Select((step, i) => string.Join($"&turn{i + 1}_", "", $"action={step.Action}", $"card={step.Card}",
            $"position_x={step.X}", $"position_y={step.Y}", $"position_x_before={step.FromX}", $"position_y_before={step.FromY}")));
        _game.Server.Force(Status, ForcedReply.Of("p6_life=1&p7_life=1&map_enemy1_3=2" + script));
        Walk("D");
        Press("UiMapButton");
        AwaitTurn();

        Assert.Equal(6, Mode.GOEnemyManager.Enemies.Count);
        // Each square must show the one who came last, not be emptied by the one who left it. The
        // item at (3, 1) comes to light again once 6 has gone.
        Assert.Equal((7, 6), (Top(2, 1).Index, Top(3, 2).Index));
        Assert.IsType<GOItem>(Top(3, 1));
        Assert.True(Assert.IsType<GOEnemy>(Top(2, 4)).IsShown);

        static MapCard Top(int x, int y) => Mode.Map.GetMapPiece(new Point(x, y))!.MapObject!;
    }

    void Open(string query)
    {
        _game.Run(SampleWalk.Load("demo/map?" + query));
        AwaitTurn();
    }

    void Reopen()
    {
        _game.Run(SampleWalk.Load("operations/map?demo=1"));
        AwaitTurn();
    }

    /// <summary>Waits for the player's turn, and until the last ring is lit and the camera rests.</summary>
    void AwaitTurn()
    {
        // An open turn alone is not enough: the count of moves must be back at zero too.
        _game.RunUntil(static () => Player.IsTurnOpen && Player.TurnMoveCount == 0);
        _game.World.Run(30);
    }

    /// <summary>
    /// Searches the whole log, so a page loaded earlier in the test counts as well. Use it for
    /// pages that the test has not loaded before.
    /// </summary>
    bool HasLoaded(string page) => _game.World.Log.Entries.Any(entry => entry.Kind == "page" && entry.Message.Contains(page));

    void Walk(string steps) => _game.Run(SampleWalk.Walk(steps));

    void Press(string button) => _game.Run(SampleWalk.Press(_game.World.All<Stage>().Single(), button));

    void Click(int x, int y) => Click(Map.FloorOf(new Point(x, y)));

    void Click(Vector3 place)
    {
        // The place on the map is turned into a pixel with the camera as it stands now, so the
        // camera should be at rest, as it is after AwaitTurn.
        var pixel = Mode.MapCamera.Camera.ToPixels(place);
        var input = World.The<Display>().Desktop.Input;
        input.Add(InputEvent.PointerDown(new Vector2(pixel.X, pixel.Y)));
        input.Add(InputEvent.PointerUp(new Vector2(pixel.X, pixel.Y)));
        _game.World.Run(10);
    }
}
