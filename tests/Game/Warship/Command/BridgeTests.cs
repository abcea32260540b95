namespace Orvo.Game.Tests;

using System.Runtime.CompilerServices;
using Orvo.Apps;
using Orvo.Chats;
using Orvo.Gallery;
using Orvo.Server;
using Orvo.WarshipCombat;

/// <summary>The command screen, played with taps against the built-in server.</summary>
public sealed class BridgeTests : IDisposable
{
    const string MainCannon = "MyShipChargeInfo/MainCannonChargeInfo", Shield = "MyShipChargeInfo/ShieldChargeInfo";
    const string Fighters = "MyShipChargeInfo/VehicleChargeInfo", Gain = "PowerInfo/ButtonElement", Fire = "MainCannonFireInfo";

    readonly SignedInGame _game = new();
    readonly List<(string Name, string Fields)> _sent = [];

    public BridgeTests() => _game.World.Log.Written += entry =>
    {
        if (entry.Kind == "request" && entry.Message.Split(WarshipCombat.Api) is [_, var name])
            _sent.Add((name, string.Join('&', entry.Fields!.SkipWhile(field => field.Key != "turn").Skip(1).Select(field => $"{field.Key}={field.Value}"))));
    };

    WarshipCombat Bridge => _game.World.All<WarshipCombat>().Single();

    string OpenDialogs => string.Join(' ', Bridge.Dialogs.OpenNames());

    int SecondsLeft => (int)Bridge.Facts["secondsLeft"]!;

    public void Dispose()
    {
        _game.Dispose();
        _game.World.AssertNoErrors();
    }

    [Theory]
    [InlineData("First turn", MainCannon, "You need more power cells.")]
    [InlineData("First turn", "MyShipChargeInfo/HpChargeInfo", "The hull is undamaged.")]
    [InlineData("Cooling down", MainCannon, "After a shot the cannon cools down for a turn.\nTurns until it is ready: 1")]
    [InlineData("Heavy damage", Shield, "The shield is down.")]
    [InlineData("Main cannon down", Fire, "The cannon is down.")]
    [InlineData("Cells full", Gain, "You cannot hold more power cells.")]
    [InlineData("No gains left", Gain, "No more power this turn.")]
    [InlineData("Empty hangar", "VehicleInfo", "Your hangar is empty.")]
    [InlineData("Fighter out", Fighters, "Your fighter is out. Fuel comes before the launch.")]
    [InlineData("No boarding left", "AbordageInfo", "No boarding attacks left this turn.")]
    public void AGreyCommandSaysWhyAndTheScreenGoesOn(string setUp, string command, string reason)
    {
        Open(setUp);
        Assert.True(Find(command).All<Button>().First(button => button.IsRunning).looksDisabled);

        Tap(command);

        Assert.Equal(reason, TextOf("DialogCommon/TextDescription"));
        Tap("DialogCommon/ButtonCloseInfo", "ButtonLog");
        Assert.Equal("DialogLog", OpenDialogs);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void InEverySetUpACommandIsGreyExactlyWhenItGivesAReason(bool isOfficer)
    {
        string[] setUps =
        [
            "First turn", "Ready to fire", "Shot ordered", "Cooling down", "Main cannon down", "Sub cannon down", "Shield down", "Repair down", "Heavy damage",
            "Cells full", "No gains left", "Empty hangar", "Fighter out", "No boarding left",
        ];
        if (!isOfficer)
            _game.Ask("demo/switch?officer=no");
        HashSet<string> reasons = [];
        Assert.All(setUps, setUp =>
        {
            Open(setUp);
            var commands = ((string[])["MyShipChargeInfo", "PowerInfo", "Commands"]).SelectMany(panel => Find(panel).All<Button>());
            foreach (var command in commands.Where(button => button.IsRunning).ToList())
            {
                Tap(command.Object);
                Assert.True(command.looksDisabled == (OpenDialogs == "DialogCommon"), $"{setUp}: {command.Object.Path} opens '{OpenDialogs}'");
                if (command.looksDisabled)
                    reasons.Add(TextOf("DialogCommon/TextDescription"));
                Tap(OpenDialogs + "/ButtonCloseInfo");
                Assert.Equal("", OpenDialogs);
            }
        });

        Assert.DoesNotContain("", reasons);
        Assert.Equal(!isOfficer, reasons.Contains("The shot will be fired at the end of this turn."));
    }

    [Fact]
    public void NothingHoldsOnToABridgeOrAReplayThatHasBeenLeft()
    {
        var left = PlayATurn();
        _game.Show("Home");
        _game.World.Run(60);
        GC.Collect();
        Assert.DoesNotContain(left, reference => reference.IsAlive);

        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference[] PlayATurn()
        {
            Open("5 s left");
            var bridge = Bridge;
            _game.World.Run(300);
            Tap("DialogNextTurn");
            var replay = new WeakReference(WarshipCombatBattleManager.Instance!.Object);
            SkipReplay(bridge);
            Force("reload", "");
            Tap("ButtonReload");
            return [new WeakReference(bridge), replay];
        }
    }

    [Fact]
    public void AnOverChargeIsSentOnlyAfterOk()
    {
        Open("Shield over-charge");
        Tap(Shield, "ButtonChargeMinusInfo", "ButtonChargeInfo");
        Answer("Cancel");
        Tap(Shield, "ButtonChargeInfo");
        Answer("OK");

        Assert.Equal(
            [
                "action_type=4&charge_power_resource=20",
                "action_type=4&charge_power_resource=30",
                "action_type=4&charge_power_resource=30&over_charge_flag=1&vehicle_flag=0",
            ],
            _sent.Select(request => request.Fields));
        Assert.Equal(("", "100"), (OpenDialogs, TextOf(Shield + "/TextNow")));
    }

    /// <summary>If they were gone at once, the bridge would flash up. It is free at once all the same.</summary>
    [Fact]
    public void OrdersAndAnswersLetTheirDialogFade()
    {
        Open("Third turn");
        Tap("ButtonLog");
        _game.Tap(Find("ChargeCommandShipChargeInfo/ShieldChargeInfo"));
        Assert.True(Bridge.Dialogs.DialogLog.IsClosing);

        Open("Shield over-charge");
        Tap(Shield, "ButtonChargeInfo");
        Bridge.Dialogs.DialogCommon.GoBack();
        Assert.Equal("DialogCommon", OpenDialogs);
        Assert.Empty(Controller.Overlays);
        Assert.True(World.The<Input>().At(Stage.MiddleOf(Find(Fire)))!.IsWithin(Find(Fire)));
    }

    [Fact]
    public void ADialogThatIsClosedWhileItStillComesDoesNotFlashUp()
    {
        Open("Third turn");
        _game.Tap(Find("ButtonLog"));
        _game.World.Run(3);
        var log = Bridge.Dialogs.DialogLog;
        float before = log.Object.Get<Group>()!.alpha;
        log.GoBack();
        _game.World.Run(1);
        Assert.InRange(log.Object.Get<Group>()!.alpha, 0, before + 0.1f);
    }

    [Fact]
    public void AQuestionThatComesWhileTheLastOneFadesHasItsOwnAnswers()
    {
        Open("Shield over-charge");
        Tap(Shield, "ButtonChargeInfo");
        Force("charge", """{"is_success":false}""");
        Answer("OK");
        Assert.Equal(["Error", "OK"], new[] { "Bar", "Buttons" }.SelectMany(part => Find("DialogCommon/" + part).All<Text>()).Where(text => text.IsRunning).Select(text => text.text));
    }

    [Fact]
    public void AFighterIsLaunchedAndCalledBack()
    {
        Open("Third turn");
        Tap("VehicleInfo", "SallyButtonInfo");
        Assert.Empty(_sent);

        Tap("DialogVehicle/Row", "SallyButtonInfo");
        Assert.True(Find("VehicleInfo/TextState").IsOn);
        Tap("VehicleInfo", "SallyButtonInfo");

        Assert.Equal([("sally", "hanger_id=1"), ("sally_cancel", "hanger_id=1")], _sent);
        Assert.False(Find("VehicleInfo/TextState").IsOn);
    }

    [Fact]
    public void ALevelUpShowsTheNewMaximaAndNothingBelowZero()
    {
        Open("Level-up at the next gain");

        Tap(Gain, "ButtonOnceInfo");

        Assert.True(Find("TextLevelUp").IsOn);
        Assert.Equal(["0", "3", "/100"], ((string[])["TextBefore", "TextAfter", "TextMax"]).Select(name => TextOf("DialogPowerResult/ExpNumInfo/" + name)));
    }

    [Fact]
    public void ADoubleTapResolvesOneTurnAndTheNextHasItsFullMinute()
    {
        Open("Ready to fire");
        Tap(Fire, "DialogMainCannonFire/Fire");
        var bridge = Bridge;
        _game.RunUntil(() => OpenDialogs == "DialogNextTurn");
        _game.World.Run(30);
        _game.Tap(Find("DialogNextTurn"));
        _game.Tap(bridge.Dialogs.DialogNextTurn.Object);

        SkipReplay(bridge);

        Assert.Single(_sent, request => request.Name == "turn_end");
        Assert.Equal((4, "", true), (bridge.State.nowTurn, OpenDialogs, bridge.State.isMainCannonFireCoolDown));
        Assert.InRange(SecondsLeft, 58, 59);
    }

    [Fact]
    public void ASecondPressOnTheEndOfTheTurnDoesNotSkipTheFilm()
    {
        Open("5 s left");
        _game.RunUntil(() => OpenDialogs == "DialogNextTurn");
        _game.World.Run(30);
        _game.Tap(Find("DialogNextTurn"));
        _game.RunUntil(() => WarshipCombatBattleManager.Instance?.wcGameManager.isGameStart == true);
        _game.World.Run(10);

        var film = WarshipCombatBattleManager.Instance!.wcGameManager;
        World.The<Display>().Desktop.Input.Tap(Stage.MiddleOf(film.SkipButton.Object));
        _game.World.Run(10);

        Assert.False(film.isEnd);
    }

    [Fact]
    public void APressOnTheBridgeThatComesTooLateDoesNotEndTheTurnUnread()
    {
        Open("5 s left");
        Tap("ButtonLog");
        _game.RunUntil(() => OpenDialogs.EndsWith("DialogNextTurn", StringComparison.Ordinal));
        _game.World.Run(40);

        World.The<Display>().Desktop.Input.Tap(Stage.MiddleOf(Find("ButtonLog")));
        _game.World.Run(10);

        Assert.Equal("End of turn", TextOf("DialogNextTurn/TextTitle"));
    }

    [Theory]
    [InlineData("5 s left", Fire)]
    [InlineData("Shield over-charge", Shield, "ButtonChargeInfo")]
    public void TheEndOfTheTurnReplacesAnOpenMessageOrQuestion(string page, params string[] taps)
    {
        Open(page);
        Tap(taps);
        Assert.Equal("DialogCommon", OpenDialogs);

        _game.World.Run((SecondsLeft + 1) * 60);

        Assert.Equal("DialogNextTurn", OpenDialogs);
    }

    [Fact]
    public void TheOldCountdownDoesNotEndTheTurnThatACommandBegan()
    {
        Open("5 s left");
        var bridge = Bridge;
        Force("reload", """{"is_turn_begin":true}""");
        Force("init", """{"event_conf_list":{}}""");
        _game.Tap(Find("ButtonReload"));

        SkipReplay(bridge, afterSteps: 400);

        Assert.Equal("", OpenDialogs);
        Assert.True(bridge.Panels.ButtonReload.interactable);
    }

    [Theory]
    [InlineData("{}", "DialogNextTurn")]
    [InlineData("""{"is_change_base_info":true}""", "DialogNextTurn")]
    [InlineData("""{"base_info":{"turn_resttime":3}}""", "")]
    [InlineData("""{"base_info":{"turn_resttime":1.05}}""", "DialogNextTurn")]
    public void AfterAPlainTurnEndThePlayerCanAskAgain(string reply, string open)
    {
        Open("5 s left");
        Force("turn_end", reply);
        _game.World.Run(300);

        Tap("DialogNextTurn");

        Assert.Equal(open, OpenDialogs);
        _game.World.Run(180);
        Assert.Equal("End of turn", TextOf("DialogNextTurn/TextTitle"));
        _game.Tap(Find("DialogNextTurn"));
        _game.World.Run(3);
        Assert.Equal(2, _sent.Count(request => request.Name == "turn_end"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("[]")]
    [InlineData("""{"code":300,"message":"nothing of ours","power_resource":1}""")]
    public void ABadReplyEndsInTheErrorDialogWhoseRetryLeadsHome(string reply)
    {
        Open("Third turn");
        Force("reload", reply);

        Tap("ButtonReload");

        var dialog = Assert.IsType<AlertDialog>(Controller.GetTopDialog());
        Assert.Equal((80, false), (Bridge.State.nowPower, Find("GameObjectLoading").IsOn));
        dialog.PositiveButtonSettings.OnClick!();
        _game.RunUntil(static () => Controller.SceneName == "Home");
    }

    [Fact]
    public void AServersWaitNeverHoldsThePlayerForLong()
    {
        Open("5 s left");
        Bridge.State.jumpWaitMsec = int.MaxValue;
        _game.RunUntil(() => OpenDialogs == "DialogNextTurn");
        _game.World.Run(30);
        Tap("DialogNextTurn");
        _game.World.Run(11 * 60);
        Assert.Contains(_sent, static request => request.Name == "turn_end");
    }

    [Fact]
    public void AFailureReplacesAnOpenMessageAndLeadsToTheTopPage()
    {
        Open("Third turn");
        Tap(Fire);
        Force("reload", """{"is_success":false,"code":"500"}""");

        Bridge.Panels.ButtonReload.Click();
        _game.World.Run(30);

        Assert.Equal(["OK"], Find("DialogCommon/Buttons").All<Text>().Where(text => text.IsRunning).Select(text => text.text));
        Answer("OK");
        Assert.Equal(Controller.ContentType.Web, Controller.Content);
    }

    [Fact]
    public void AReplyWithALongLogIsNoFailure()
    {
        Open("First turn");
        Force("reload", $$"""{"log":"{{new string('x', 100_000)}}","power_resource":7}""");
        Tap("ButtonReload");
        Assert.Equal((null, 7), (Controller.GetTopDialog(), Bridge.State.nowPower));
    }

    [Fact]
    public void TheAgesOfReportsAndNewDeedsGrowWhileTheyAreSeen()
    {
        Open("Third turn");
        Tap("ButtonLog");
        _game.RunUntil(static () => TextOf("ScoutDatetime") == "20 s ago");
        Assert.Equal(["20 s ago", "1 min ago"], Ages().Distinct());

        Force("reload", """{"history":[{"action":"Fired","date":"Monday"},{"action":"Charged"}],"scout_info":{"scout_turn_sec":20}}""");
        Bridge.Panels.ButtonReload.Click();
        _game.World.Run(10);
        Tap("ButtonLog");
        _game.World.Run(2 * 60);
        Assert.Equal(["Monday", ""], Ages());
        Assert.Equal("20 s ago", TextOf("ScoutDatetime"));

        List<string> Ages() => [.. Find("DialogLog").All<ActionLogRow>().Where(row => row.IsRunning).Select(row => row.Object.Find<Text>("TextTime")!.text)];
    }

    [Fact]
    public void PagingKeepsTheCombatLogOpenAndAnyOtherReplyClosesIt()
    {
        Open("Long logs");
        Tap("ButtonLog", "DialogLog/DialogButton");
        Assert.False(Find("ButtonNext").IsOn);

        Tap("ButtonPrev");

        Assert.Equal(("DialogLog DialogCombatLog", "5 / 8"), (OpenDialogs, TextOf("DialogCombatLog/TextTurn")));
        Bridge.Panels.ButtonReload.Click();
        _game.World.Run(10);
        Assert.Equal("", OpenDialogs);
    }

    [Fact]
    public void TheTickerShowsTheChatPlainlyAndLeavesItAsItWas()
    {
        float interval = ChatManager.IntervalTime;
        Open("Third turn");
        _game.Ask("demo/say?message=%3Cb%3EFire");

        _game.RunUntil(() => TextOf("TextChat") == "<b>Fire");

        Assert.Equal(("Rin Tal… :", true), (TextOf("TextSender"), Find("TextChat").Get<Text>()!.plain));
        _game.Show("EmptyContent");
        Assert.Equal(interval, ChatManager.IntervalTime);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void WhoLeavesTheBridgeHasTheChatReadAsItsWindowNeeds(bool wasOpen, bool isOpen)
    {
        const float open = 4, closed = 50;
        SystemData.ChatIntervalTimeWhenOpen = open;
        SystemData.ChatIntervalTimeWhenClose = closed;
        SetChat(wasOpen);
        Open("Third turn");
        SetChat(isOpen);

        _game.Show("EmptyContent");
        _game.World.Run(60);

        Assert.Equal((isOpen, isOpen ? open : closed), (Controller.IsChatWindowVisible, ChatManager.IntervalTime));

        void SetChat(bool opens)
        {
            if (Controller.IsChatWindowVisible != opens)
                Controller.ToggleChatWindow(toggledByUser: true);
            _game.World.Run(60);
        }
    }

    static SceneObject Find(string path) => WarshipCommandStates.Find(path);

    static string TextOf(string path) => Find(path).Get<Text>()!.text;

    void Open(string setUp)
    {
        _game.Run(WarshipCommandStates.SetUp(setUp));
        _sent.Clear();
    }

    void Force(string call, string reply) => _game.Server.Force(WarshipCombat.Api + call, ForcedReply.Of(reply));

    void Tap(params string[] paths)
    {
        foreach (string path in paths)
            Tap(Find(path));
    }

    void Tap(SceneObject item)
    {
        _game.Tap(item);
        _game.World.Run(30);
    }

    void Answer(string text) => Tap(Find("DialogCommon/Buttons").All<Text>().Single(label => label.IsRunning && label.text == text).Object);

    void SkipReplay(WarshipCombat bridge, int afterSteps = 30)
    {
        _game.RunUntil(() => !bridge.IsRunning);
        _game.World.Run(afterSteps);
        WarshipCombatBattleManager.Instance?.wcGameManager.Skip();
        _game.RunUntil(() => bridge.IsRunning);
        _game.World.Run(45);
    }
}
