/*
 * Plays the lane game through its real scene: input events go into the window's queue, World.Run
 * lets steps pass, and the tests then look at the game, the dialogs, the clock or the server's
 * pages. Open starts a prepared state by its query, and Reopen loads the scene again as if the
 * player had come back. Grab, MoveTo and Release form a drag and must come in that order, each
 * running a few steps so that its event is handled before the next. Manager and Game are looked up
 * anew at each use, so after a reopening they mean the new game.
 */
namespace Orvo.Game.Tests;

using System.Runtime.CompilerServices;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Orvo.Apps;
using Orvo.Gallery;
using Orvo.Quest;
using Orvo.Quest.Weapon;
using Orvo.Server;

/// <summary>The whole lane game, with its server and a mouse.</summary>
public sealed class LaneScreenTests : IDisposable
{
    /// <summary>
    /// The request that brings the game's settings; tests force its reply to feed the game bad
    /// data.
    /// </summary>
    const string LoadDeck = "api/quest/line/load_deck";

    readonly SignedInGame _player = new();

    World World => _player.World;

    /// <summary>
    /// Single throws when the scene holds no manager, so code that may run after the scene was left
    /// has to ask with Any first.
    /// </summary>
    QuestGameManager Manager => World.All<QuestGameManager>().Single();

    QuestGame Game => Manager.Game;

    static NoWindow Window => (NoWindow)World.The<Display>().Desktop;

    public void Dispose() => _player.Dispose();

    /// <summary>
    /// A tall, a wide and a very narrow window, since the way from a lane to its pixel depends on
    /// the window's size.
    /// </summary>
    [Theory]
    [InlineData(540, 960)]
    [InlineData(1280, 720)]
    [InlineData(400, 1000)]
    public void ACardLandsOnTheLaneThatItIsDraggedTo(int width, int height)
    {
        Window.Resize(width, height);
        Open("show=loss");
        // The long intervals keep the enemy from putting cards and the cards from moving on, so a
        // card is still in its first cell when it is checked. CostMax 99 lets four cards in a row
        // be paid.
        Game.Enemy.IntervalTime = 99;
        Game.Stage.TurnIntervalTime = 99;
        Game.Player.CostMax = 99;
        for (int lane = 0; lane < 4; lane++)
        {
            var card = Grab(lane);
            MoveTo(Manager.board.GetAnchorPosition(lane % 2, lane));
            // Exactly one light may burn, over the lane under the pointer. Lanes are 100 wide and
            // start at -200, so a light at x = 150 gives (150 + 200) / 100 = 3.
            Assert.Equal([lane], Manager.hand.Object.All<Quad>().Where(quad => quad is { IsRunning: true, Object.Name: "Light" })
                .Select(light => (int)(light.Object.Position.X + 200) / 100));
            Release();
            // A vehicle card need not stay in a cell, so its cell is not compared; that it left
            // the hand is checked for every card.
            Assert.Equal(new Cell(0, lane), card.IsVehicleCard ? new Cell(0, lane) : card.Cell);
            Assert.Equal(-1, Game.Player.SlotOf(card));
        }

        // A card let go over another slot of the hand returns to the slot it came from, 4 and not
        // 2.
        var kept = Grab(4);
        MoveTo(Manager.hand.SlotPosition(2));
        Release();
        Assert.Same(kept, Game.Player.Hands[4]);
    }

    [Fact]
    public void AQuickHandTakesTheCardThatItPressedAndPutsItWhereItLetGo()
    {
        Open("show=weapons");
        Game.Player.UseAutoMode = false;
        _player.RunUntil(() => Game.Player.HandsLeft == 5);
        var card = Game.Player.Hands[1]!;
        Vector2 slot = PixelOf(Manager.hand.SlotPosition(1)), lane = PixelOf(Manager.board.GetAnchorPosition(0, 3));
        MoveTo(Manager.hand.SlotPosition(1));
        Assert.Equal((card, Cursor.Hand), (Manager.hand.Hovered, Window.Cursor));

        // The whole flick is queued before a single step runs, and its last move leads back to the
        // slot. The card must follow the places of the press and the release; going by the final
        // pointer position would leave it in the hand.
        InputEvent[] flick = [InputEvent.PointerDown(slot), InputEvent.PointerMove(lane), InputEvent.PointerUp(lane), InputEvent.PointerMove(slot)];
        foreach (var input in flick)
            Window.Input.Add(input);
        World.Run(3);
        Assert.Equal(new Cell(0, 3), card.Cell);
    }

    [Fact]
    public void APauseReturnsTheHeldCardStopsTheGameAndRenewsTheSession()
    {
        Open("number=0");
        var card = Grab(0);
        MoveTo(Manager.board.GetAnchorPosition(0, 1));
        Window.Input.Add(InputEvent.KeyDown(Key.Escape));
        World.Run(3);
        float time = Game.Stage.Time;
        // The finger lets go over a lane while the game is paused. The card must already be back
        // in slot 0, so this release puts nothing.
        Release();
        World.Run(60);
        Assert.Equal((null, card, time), (Game.Player.SelectedCard, Game.Player.Hands[0], Game.Stage.Time));

        string session = NetworkManager.SessionID;
        Controller.GetTopDialog()!.Cancel();
        // Stage.Time counts down, so a smaller value shows that the game runs again. By then the
        // session is new, and the address for the result has to carry it, not the one from the
        // start of the game.
        _player.RunUntil(() => Game.Stage.Time < time);
        Assert.NotEqual(session, NetworkManager.SessionID);
        Assert.Contains(NetworkManager.SessionID, Game.Urls["Result"]);
    }

    [Fact]
    public void TheGameWaitsForAPlayerWhoHasTurnedToAnotherWindow()
    {
        var application = World.The<Application>();
        Open("number=0");
        // In auto mode nobody needs to watch, so losing the focus does not pause the game.
        Game.Player.UseAutoMode = true;
        application.HasFocus = false;
        Assert.False(Game.Pause);

        application.HasFocus = true;
        Game.Player.UseAutoMode = false;
        application.HasFocus = false;
        Assert.True(Game.Pause);
        // The focus alone doesn't end the pause; the player has to do that.
        application.HasFocus = true;
        World.Run(60);
        Assert.True(Game.Pause);

        // A game that opens while the window has no focus must begin paused as well.
        application.HasFocus = false;
        Open("number=0");
        Assert.True(Game.Pause);
    }

    [Fact]
    public void ARetreatIsALossAndLeavesTheClockAsItWas()
    {
        Open("show=toggle");
        _player.Tap(Manager.uiManager.toggleFast.Object);
        float time = Game.Stage.Time;
        World.Run(30);
        // In fast mode 30 steps take three seconds off the time, a tenth of a second per step.
        Assert.Equal(time - 3, Game.Stage.Time, tolerance: 0.01);

        World.The<Application>().Pause();
        World.The<Application>().Resume();
        // The first round presses the button in the pause dialog, the second the one in the
        // question that follows. Both have the same name, and the 15 steps let the dialog change,
        // since Single fails if two of them run at once.
        for (int i = 0; i < 2; i++)
        {
            World.Run(15);
            _player.Tap(World.All<Button>().Single(static button => button is { IsRunning: true, Object.Name: "ButtonNegative" }).Object);
        }

        World.Run(30);
        // A finished game leaves an empty snapshot, so it can't be resumed.
        Assert.Equal((BattleStateType.Lose, "{}"), (Game.BattleState, SystemData.GetQuestResume()));
        Assert.True(Manager.uiManager.gameObjectStates[2].Get<Animator>()!.Progress > 1);
        Assert.Contains("Defeat", ResultPage());
        World.Run(60);
        // Speed, step rate and content area belong to the whole application, so the game has to
        // give them back when its scene is left.
        Assert.Equal((1, 60, false), (World.Clock.Scale, World.Clock.Rate, Controller.IsContentAreaSpread));
        Assert.Contains("&quot;rt&quot;", _player.Ask("demo/lane/log"));
    }

    [Fact]
    public void AFastButtonWithoutASwitchWorksWhileItIsHeld()
    {
        Open("show=hold");
        Window.Input.Add(InputEvent.PointerDown(Stage.MiddleOf(Manager.uiManager.holdFast)));
        World.Run(2);
        Assert.Equal((true, Game.ScaleFastForwarding), (Manager.uiManager.holdFastOn.IsOn, World.Clock.Scale));
        // The pointer leaves the button before the release, which must end fast forwarding even
        // there.
        MoveTo(Vector3.Zero);
        Release();
        Assert.Equal((false, 1), (Manager.uiManager.holdFastOn.IsOn, World.Clock.Scale));
    }

    /// <summary>
    /// The second press falls on the place of the first, where the next dialog may already show its
    /// own button. Neither a very quick click nor a slower, longer one may answer the question; the
    /// game stays paused with that one dialog open.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(4, 5)]
    public void ADoubleClickOnRetreatIsNoYes(int stepsBetween, int stepsHeld)
    {
        Open("number=0");
        Manager.uiManager.Pause();
        World.Run(15);
        _player.Tap(World.All<Button>().Single(static button => button is { IsRunning: true, Object.Name: "ButtonNegative" }).Object);
        World.Run(stepsBetween);
        Window.Input.Add(InputEvent.PointerDown(World.The<Input>().Pointer.Pixel));
        World.Run(stepsHeld);
        Release();
        World.Run(15);
        Assert.True(Game is { IsPlayingGame: true, Pause: true });
        Assert.Contains("Retreat?", Assert.IsType<AlertDialog>(Assert.Single(Controller.Dialogs)).Detail);
    }

    /// <summary>The elapsed time stands in the place of the rest, or beside it, and turns red in its place.</summary>
    [Fact]
    public void TheTimeThatIsShownTurnsRedAndBothHaveRoom()
    {
        Open("show=elapsed");
        // With about seven seconds left the warning colour is due. It belongs to the elapsed time
        // while that is shown in place of the rest.
        Game.Stage.Time = 7.02f;
        World.Run(1);
        Assert.InRange(Manager.uiManager.textElapsedTime.color.G, 0, 0.2f);
        Assert.Equal(Color.White, Manager.uiManager.textTime.color);

        Game.UIManager.ShowTime = true;
        World.Run(2);
        SkiaSharp.SKRect[] areas = [.. new Component[] { Manager.uiManager.textTime, Manager.uiManager.textElapsedTime, Manager.uiManager.lifeEnemy, Manager.uiManager.toggleAuto }
            .Select(static part => part.Object.Above<Canvas>()!.ToPixels(part.Object))];
        // Compares each area with those after it, so the four areas give six pairs, none of them
        // checked twice.
        Assert.All(areas.Index(), area => Assert.DoesNotContain(areas.Skip(area.Index + 1), other => other.IntersectsWith(area.Item)));
    }

    [Fact]
    public void AGameThatIsLeftGoesOnAndOneThatHasEndedIsReportedOnce()
    {
        Open("number=0");
        Game.Player.UseAutoMode = true;
        // At 20 seconds, a multiple of five, a snapshot is stored, so the reopened game should
        // stand at the same second with the same board.
        _player.RunUntil(() => Game.Stage.StageElapsedTime >= 20);
        string board = BoardOf(Game);
        Reopen();
        _player.RunUntil(() => Game.IsPlayingGame);
        Assert.Equal((board, 20, true), (BoardOf(Game), (int)Game.Stage.StageElapsedTime, Manager.uiManager.toggleAuto.isOn));

        Game.Enemy.Life = 0;
        // The steps let the game notice the enemy's end and store its report before the scene is
        // left; reopening then sends that report, and it is counted once.
        World.Run(5);
        int posts = 0;
        World.Log.Written += entry => posts += entry.Kind == "page" && entry.Message.Contains("quest/line/result") ? 1 : 0;
        Reopen();
        Assert.Contains("Victory", ResultPage());
        Assert.Equal(1, posts);
    }

    [Fact]
    public void ATapEndsTheBannerOnlyAfterAWhileAndASilentLogOnlyDelays()
    {
        Open("show=draw");
        Assert.Equal(BattleStateType.Draw, Game.BattleState);
        // This tap comes too soon after the end and is ignored, so the scene is still there 30
        // steps later. The second tap leaves it.
        Tap();
        World.Run(30);
        Assert.Equal("Quest", Controller.SceneName);
        Tap();
        Assert.Equal(Controller.ContentType.Web, Controller.Content);

        // Waits until the result page is done, so that the next game does not begin in the middle
        // of loading it.
        ResultPage();
        // The server now gives no answer to the log. The game still waits in its scene after 1500
        // steps, but has to reach the result page by itself, without a tap.
        _player.Server.Force(QuestPlayLog.API, new ForcedReply { Silent = true });
        Open("show=draw");
        World.Run(30 * 50);
        Assert.Equal("Quest", Controller.SceneName);
        Assert.Contains("Draw", ResultPage());

        void Tap()
        {
            Window.Input.Add(InputEvent.PointerDown(new Vector2(100)));
            Release();
        }
    }

    /// <summary>
    /// Nothing at all, a list, an object without settings, a message of null and a word where a
    /// number belongs: each has to end in a dialog rather than in a broken scene.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("[]")]
    [InlineData("""{"code":200}""")]
    [InlineData("""{"message":null}""")]
    [InlineData("""{"Stage":{"MaxTime":"two"}}""")]
    public void ABadSetUpEndsInTheErrorDialog(string reply)
    {
        _player.Server.Force(LoadDeck, ForcedReply.Of(reply));
        _player.Show("Quest");
        Assert.True(Controller.IsErrorOccurred);
        Assert.IsType<AlertDialog>(Controller.GetTopDialog());
    }

    [Theory]
    [InlineData("0", "\"\"")]
    [InlineData("-1", "\"x\"")]
    [InlineData("0.001", "\"../{0}<b>\"")]
    [InlineData("2147483647", "7")]
    [InlineData("null", "null")]
    public void OddValuesBreakNothing(string number, string text)
    {
        // The fixed seed makes a failure repeatable. The dice are shared by the twelve rounds, so
        // each round spoils other values.
        var dice = new Random(1);
        var failures = new List<string>();
        World.Log.Written += entry => failures.AddRange(entry.Kind == "error" && entry.Message.Contains(" failed") ? [entry.Message] : []);
        for (int round = 0; round < 12; round++)
        {
            SystemData.SetQuestResult(""); // spoilt hashes repeat
            _player.Server.Force(LoadDeck, new ForcedReply { Change = body => Encoding.UTF8.GetBytes(Spoil(JsonNode.Parse(body))!.ToJsonString()) });
            Open("show=patterns");
            Manager.SetFastForwarding(true);
            World.Run(60);
            // The spoilt game may have ended and left its scene during the 60 steps.
            if (World.All<QuestGameManager>().Any())
                Manager.LoginAuthorize();
            World.Run(20);
        }

        Assert.Empty(failures);

        // Objects and lists keep their shape; about one value in six is replaced, strings by text
        // and numbers, booleans and nulls by number. The rest is cloned, because a JsonNode can't
        // be put into a new tree while it has a parent.
        JsonNode? Spoil(JsonNode? node) => node switch
        {
            JsonObject members => new JsonObject(members.Select(member => KeyValuePair.Create(member.Key, Spoil(member.Value)))),
            JsonArray items => new JsonArray([.. items.Select(Spoil)]),
            _ when dice.Next(6) == 0 => JsonNode.Parse(node?.GetValueKind() == JsonValueKind.String ? text : number),
            _ => node?.DeepClone(),
        };
    }

    [Fact]
    public void EveryWeaponFightsAndDropsReachTheirCounters()
    {
        Open("show=weapons");
        Assert.DoesNotContain(Game.Cards, card => card.Weapon == null);
        Manager.SetFastForwarding(true);
        var guarded = World.All<WeaponVossel>().ToList();
        _player.RunUntil(() => guarded.Exists(blade => blade.animator.State == "Guard"));
        _player.RunUntil(() => Game.Stage.Time < 10);
        Assert.Contains(Game.Player.Cards, card => card is { Weapon: WeaponBlaster, LogAttackCount: > 0 });
        Assert.Contains(Game.Player.Cards, card => card is { Weapon: WeaponVehicleBomb, LogAttackCount: > 0 });
        // Some bullets must be in flight, but no more than 20, so those that are spent can't be
        // piling up in the world.
        Assert.InRange(World.All<WeaponBlasterBullet>().Count(), 1, 20);
        guarded.ForEach(static blade => blade.Idle());
        Assert.All(guarded, static blade => Assert.Equal("Idle", blade.animator.State));
        Assert.Equal(["5", "3"], Manager.uiManager.textContainers[..2].Select(counter => counter.text));
        Assert.DoesNotContain(World.Log.Entries, entry => entry.Kind is "error" or "warning");
    }

    [Fact]
    public void NothingHoldsOnToAGameThatHasBeenLeft()
    {
        // The game is played in a method of its own that is not inlined, so no local variable here
        // still refers to it at the collection. It is left with its pause dialog open, which must
        // not hold on to it either.
        var game = PlayAWhile();
        _player.Show("Home");
        World.Run(60);
        GC.Collect();
        Assert.False(game.IsAlive);

        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference PlayAWhile()
        {
            Open("show=drops");
            World.Run(600);
            Manager.uiManager.Pause();
            return new WeakReference(Game);
        }
    }

    /// <summary>
    /// Cards that are marked IsAfterDamagedCharacter are left out, so two boards compare equal
    /// whether or not such cards are still there.
    /// </summary>
    static string BoardOf(QuestGame game) =>
        string.Join(' ', game.Stage.GetCardsList().Where(card => !card.IsAfterDamagedCharacter).Select(card => $"{card.CardSerial}{card.Cell}"));

    void Open(string query)
    {
        _player.Run(LaneGameStates.Open(query));
        World.Run(20);
    }

    void Reopen()
    {
        Controller.LoadScene("Quest");
        World.Run(2);
    }

    /// <summary>
    /// Waits for the address and for the end of loading, then asks the server for the page to get
    /// its text.
    /// </summary>
    string ResultPage()
    {
        _player.RunUntil(static () => Controller.Url?.Contains("quest/line/result") == true && Controller.ProcessingState == Dialog.StateType.Idle);
        return _player.Ask("quest/line/result");
    }

    /// <summary>
    /// Fills up the cost, so that a card is not refused for its price, and waits until the slot has
    /// been dealt a card. The slot must be one whose card fits under CostMax.
    /// </summary>
    QuestCard Grab(int slot)
    {
        Game.Player.CurrentCost = Game.Player.CostMax;
        _player.RunUntil(() => Game.Player.Hands[slot] != null);
        Window.Input.Add(InputEvent.PointerDown(PixelOf(Manager.hand.SlotPosition(slot))));
        World.Run(2);
        Assert.Same(Game.Player.Hands[slot], Game.Player.SelectedCard);
        return Game.Player.SelectedCard!;
    }

    void MoveTo(Vector3 point)
    {
        Window.Input.Add(InputEvent.PointerMove(PixelOf(point)));
        World.Run(2);
    }

    /// <summary>
    /// The first step takes in queued moves, so that the release happens where the pointer really
    /// is and not at its earlier place.
    /// </summary>
    void Release()
    {
        World.Run(1);
        Window.Input.Add(InputEvent.PointerUp(World.The<Input>().Pointer.Pixel));
        World.Run(2);
    }

    Vector2 PixelOf(Vector3 point) => Manager.board.camera.camera.ToPixels(point).AsVector2();
}
