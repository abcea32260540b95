namespace Orvo.Game.Tests;

using Orvo.Apps;
using Orvo.Gallery.Tests;
using Orvo.Localizations;
using Orvo.Server;

public sealed class PrologueTests : IClassFixture<SignedInGame>, IClassFixture<Record>
{
    const string CommunicationError = "Could not reach the server.";

    readonly Record _record;
    readonly SignedInGame _game;
    readonly ProloguePlayer _player;

    public PrologueTests(SignedInGame game, Record record)
    {
        _record = record;
        _game = game;
        _player = new ProloguePlayer(game);
        game.Begin();
        game.Server.ForceNothing();
        Speak(Consts.Language.EN);
        Controller.IsErrorOccurred = false;
    }

    [Fact]
    public void ClicksLeadFromTheFilmsToTheClosingPageAndTheServerHearsOfIt()
    {
        var log = _game.Listen();
        var steps = new Dictionary<int, string[]>();
        var heard = new SortedSet<string>(StringComparer.Ordinal);
        _game.World.Log.Written += entry =>
        {
            if (entry.Kind == "sound" && _player.Scene != null)
                heard.Add(entry.Message);
        };
        _player.Resume("0");

        _player.PlayUntil(() =>
        {
            if (_player.Scene?.Step is { } step && !steps.ContainsKey(step))
            {
                _game.World.RunSeconds(10); // until its words stand there and all rests
                steps[step] = [.. ScreenText.Of(_game.World), $"Sounds: {string.Join(", ", heard)}"];
                heard.Clear();
            }

            return Controller.Url?.Contains("finish_gacha_list") == true;
        });

        // The proposed name is drawn at random.
        string callSign = SystemData.GetPrologueCallSign();
        Assert.All(steps, step =>
        {
            string[] shown = Array.ConvertAll(step.Value, line => line.Replace(callSign, "CALL SIGN"));
            _record.Check("en/Prologue, played", $"{step.Key:00}", shown);
        });
        Assert.Equal(Enumerable.Range(2, 41).Select(static count => $"Count {count}"), log.Of("tutorial"));
        Assert.Equal(
            [
                "GET gacha/tutorial/gacha", "GET tutorial/detour left=0", "GET tutorial/guide/gacha_result", "GET tutorial/guide/get_count count=10",
                "GET tutorial/guide/get_count count=12", "GET tutorial/guide/quest_clear", "GET tutorial/guide/get_count count=22",
                "POST battle/battle_do rival_id=-1 item_id=0 help_id= is_tutorial=1 boss_id=1000", "GET tutorial/battle_win",
                $"POST player/update_name nickname={SystemData.GetPrologueCallSign()} is_tutorial=1", "GET ally/invite/autoinvite is_tutorial=1",
            ], Calls(log));
        Assert.Empty(log.Of("error"));
        _game.RunUntil(static () => !Controller.IsContentAreaSpread);
    }

    [Theory]
    [InlineData(Consts.Language.DE)]
    [InlineData(Consts.Language.FR)]
    [InlineData(Consts.Language.JA)]
    public void TheStoryIsToldInEachLanguage(string language)
    {
        Speak(language);
        var steps = new Dictionary<string, string[]>();
        _player.Resume("0");

        _player.PlayUntil(() =>
        {
            if (_player.Scene is { } scene)
            {
                string step = scene.Step is { } number ? $"{number:00}" : $"film {((IFacts)scene).Facts["movie"]}";
                if (!steps.ContainsKey(step))
                    _game.World.Run(40); // what has just come takes no tap yet
                var words = scene.Object.All<Text>().Where(static text => text.IsRunning && text.text.Any(char.IsLetter));
                steps[step] = [.. words.Select(static text => text.text)];
            }

            return Controller.Url?.Contains("finish_gacha_list") == true;
        });

        string callSign = SystemData.GetPrologueCallSign();
        Assert.All(steps, step =>
        {
            string words = string.Join(" | ", step.Value).Replace('\n', ' ').Replace(callSign, "CALL SIGN");
            _record.Check($"{language}/Prologue, played", step.Key, [$"Words: {words}"]);
        });
    }

    [Theory]
    [InlineData("6", 7, false)]
    [InlineData("11", 12, false)]
    [InlineData("15", 16, true)]
    [InlineData("21", 22, true)]
    [InlineData("26", 27, false)]
    [InlineData("27", 28, false)]
    [InlineData("28", 29, true)]
    [InlineData("30", 31, true)]
    [InlineData("37", 38, true)]
    public void AResumedSceneShowsAWholePicture(string value, int step, bool isSpoken)
    {
        _player.Resume(value);
        _game.World.Run(400);

        var stage = _player.Stage;
        Assert.Equal(step, _player.Scene!.Step);
        Assert.False(stage.PrologueStartObj.IsOn);
        Assert.Equal(isSpoken, _player.Scene.AwaitsTap && _player.Text.Length > 0);
        Assert.True(stage.story.Sorvinne.IsRunning || stage.CardDetailObj.IsOn || stage.WinBattleObj.IsOn || stage.PrepareBattlePanelObj.IsOn);
        Assert.Null(Controller.GetTopDialog());
    }

    [Theory]
    [InlineData("29", false)]
    [InlineData("30", true)]
    public void TheDuskComesAndGoesWithTheDialogue(string value, bool isShown)
    {
        _player.Resume(value);
        _game.World.Run(60);

        Assert.Equal((isShown, isShown), (_player.Stage.story.DialogObj.IsOn, _player.Stage.story.Dusk.IsOn));
    }

    [Fact]
    public void TheSoldierInTheMiddleFadesIn()
    {
        _player.Resume("1");
        var image = _player.Stage.SoldiersCenter.Get<Image>()!;
        Assert.InRange(image.color.A, 0.01f, 0.5f);
        _game.World.Run(30);
        Assert.Equal(1, image.color.A);
    }

    [Fact]
    public void ATapCompletesTheTextAndTheNextOneAdvances()
    {
        _player.Resume("15");

        _player.Tap();
        Assert.Equal((16, true), (_player.Scene!.Step, _player.Text.EndsWith("louder.", StringComparison.Ordinal)));

        _player.Tap();
        Assert.Equal((17, false), (_player.Scene.Step, _player.Stage.story.DialogTextWriter.ViewAllFlag));
    }

    [Fact]
    public void TapsDoNothingOnTheTitleCardNorUnderTheQuestionToQuit()
    {
        _player.Resume("-1");
        _player.Tap();
        Assert.Equal(0, _player.Scene!.Step);

        _game.RunUntil(() => _player.Scene.AwaitsTap);
        Controller.ConfirmToQuit();
        _player.Tap();
        Assert.Equal(0, _player.Scene.Step);
    }

    [Fact]
    public void TheStoryBeginsWhenTheQuestionToQuitHasOutlastedTheFilms()
    {
        _player.Resume("0");
        Controller.ConfirmToQuit();
        _game.World.Run(35 * 60);

        Controller.GetTopDialog()!.Cancel();

        _game.RunUntil(() => _player.Scene!.AwaitsTap);
    }

    /// <summary>The scene's last step goes on without the dialogs that it has hidden.</summary>
    [Fact]
    public void TheStoryCanBeLeftWhileACardStillComes()
    {
        var log = _game.Listen();
        for (int steps = 0; steps < 10; steps++)
        {
            Controller.LoadScene("Tutorial", new Dictionary<string, object?> { ["json"] = "6" });
            _game.Run(LeaveAfter(steps));
        }

        Assert.Empty(log.Of("error"));

        static IEnumerator<Wait> LeaveAfter(int steps)
        {
            for (; steps > 0; steps--)
                yield return Wait.Step;
            Controller.LoadScene("Home");
        }
    }

    [Fact]
    public void AReportThatTimesOutShowsNothingAndLeavesTheButtonAwaited()
    {
        _game.Server.Force("tutorial/guide/get_count", new ForcedReply { Silent = true });
        _player.Resume("11");

        _game.World.Run(62 * 60);
        _player.Tap();

        Assert.Equal(12, _player.Scene!.Step);
        Assert.Null(Controller.GetTopDialog());
    }

    [Fact]
    public void ACallThatFinishesLeavesOtherReportsOnTheirWay()
    {
        _game.Server.Force("tutorial/guide/get_count", new ForcedReply { Silent = true });
        _player.Resume("11");

        _player.PlayTo(16);

        Assert.Equal(NetworkManager.Status.Access, NetworkManager.CheckWwwAccessMode("Tutorialtutorial/guide/get_count"));
    }

    [Theory]
    [InlineData("4", "gacha/tutorial/gacha")]
    [InlineData("4", "tutorial/detour")]
    [InlineData("6", "tutorial/guide/gacha_result")]
    [InlineData("11", "tutorial/guide/get_count")]
    [InlineData("14", "tutorial/guide/quest_clear")]
    [InlineData("28", "battle/battle_do")]
    [InlineData("28", "tutorial/battle_win")]
    [InlineData("29", "player/update_name")]
    [InlineData("35", "ally/invite/autoinvite")]
    public void AnErrorStatusEndsInTheErrorDialog(string value, string path)
    {
        _game.Server.Force(path, new ForcedReply { Status = 500 });
        _player.Resume(value);

        _player.PlayUntil(static () => Controller.IsErrorOccurred);
        _game.World.Run(60);

        Assert.Equal(CommunicationError, Assert.IsType<AlertDialog>(Assert.Single(Controller.Dialogs)).Detail);
    }

    [Fact]
    public void ALostSessionIsNoSuccess()
    {
        string session = NetworkManager.SessionID;
        NetworkManager.SessionID = "gone";

        _player.Resume("28");
        _game.World.Run(60);
        NetworkManager.SessionID = session;

        Assert.Equal(CommunicationError, ((AlertDialog)Controller.GetTopDialog()!).Detail);
    }

    [Fact]
    public void OfSixRedirectsFiveAreFollowedAndTheStoryGoesOn()
    {
        _game.Ask("demo/detours");
        var log = _game.Listen();

        _player.Resume("14");
        _game.RunUntil(() => _player.Scene!.AwaitsTap);

        Assert.Equal(["GET tutorial/guide/quest_clear", .. Enumerable.Range(1, 5).Reverse().Select(static left => $"GET tutorial/detour left={left}")],
            Calls(log));
    }

    [Theory]
    [InlineData("ng_lng", null, "'ng_lng'\nThis name cannot be used.")]
    [InlineData("Bo", """{"error":1,"ng_lng":1}""", "Registration failed. Please try again.")]
    [InlineData("Bo", "<html>", "Registration failed. Please try again.")]
    [InlineData("Bo", "never", "UNITY_CLIENT_ERROR_NETWORK_TIMEOUT")]
    public void ANameThatFailsLeavesThePanelAndTheNextOneIsGreeted(string name, string? reply, string message)
    {
        if (reply != null)
            _game.Server.Force("player/update_name", reply == "never" ? new() { Silent = true } : ForcedReply.Of(reply));
        _player.Resume("29");

        var dialog = _player.Register(name);
        _game.World.Run(reply == "never" ? 62 * 60 : 60);

        Assert.Same(dialog, Controller.GetTopDialog());
        Assert.Equal((Localizations.LocalizationManager.Instance.GetValue(message, false, message), false),
            (dialog.Detail, dialog.NegativeButtonSettings.Enabled));
        _game.Tap(_player.DialogButton("ButtonPositive")!);
        _player.Register("Red Fox");
        _game.RunUntil(() => _player.Scene!.AwaitsTap);
        Assert.StartsWith("Red Fox. Yes", _player.Text);
        Assert.Contains("\"name\":\"Red Fox\"", _game.Ask("api/unity?act1=/home/home"));
    }

    static void Speak(string language)
    {
        SystemData.SetDefaultLanguage(language);
        LocalizationManager.Instance.Refresh();
    }

    /// <summary>The prologue's requests, without the session.</summary>
    static string[] Calls(List<Log.Entry> log) =>
    [
        .. from entry in log
           where entry.Kind == "request" && !entry.Message.Contains("app_assets") && !entry.Message.Contains("/img/") && !entry.Message.Contains("chat")
           let fields = entry.Fields!.Where(static field => field.Key is not ("PHPSESSID" or "opensocial_viewer_id"))
           select entry.Message.Replace(NetworkManager.GetBaseServer(isSecure: false), "") + string.Concat(fields.Select(static field => $" {field.Key}={field.Value}")),
    ];
}
