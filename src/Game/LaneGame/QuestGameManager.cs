namespace Orvo.Quest;

using Ixtrel;
using Orvo.Apps;
using Orvo.Login;
using Orvo.Network;

/// <summary>The frame round a <see cref="QuestGame"/>: fetches its set-up, gives it time, and takes its report to the result page.</summary>
public sealed class QuestGameManager : Component, IFacts
{
    /// <summary>Real seconds for which the banner of the outcome stays at least.</summary>
    const float ShortestResultWait = 1.5f;

    /// <summary>Real seconds after which it goes, unless the player taps before.</summary>
    const float LongestResultWait = 5;

    public QuestGameData gameData = new();
    public QuestBoard board = null!;
    public QuestHand hand = null!;
    public QuestGameUIManager uiManager = null!;
    public Image background = null!;

    /// <summary>Keeps the player from the game while the session is being renewed.</summary>
    SpinnerDialog? _loginSpinner;

    /// <summary>The lane game that is played. Null on other screens.</summary>
    public static QuestGameManager? Instance => World.Current.All<QuestGameManager>().FirstOrDefault();

    public QuestGame Game { get; private set; } = null!;

    /// <summary>Whether the player may take up and hold a card.</summary>
    public bool TakesPointer => Game is { IsPlayingGame: true, Pause: false, Player.UseAutoMode: false } && !IsLoginAuthorizing;

    IReadOnlyDictionary<string, object?> IFacts.Facts => QuestFacts.Of(Game);

    bool IsLoginAuthorizing => _loginSpinner != null;

    /// <summary>The page that shows the result. The server names it; without a sound address it is home.</summary>
    public string ResultUrl
    {
        get
        {
            string url = Game.Urls.GetValueOrDefault("Result", "");
            return NetworkUtility.IsWebAddress(url) ? url : NetworkManager.GetUri("home/home");
        }
    }

    public void SetPause(bool isPaused)
    {
        Game.Pause = isPaused;
        ApplyTimeScale();
    }

    public void SetFastForwarding(bool isFast)
    {
        Game.FastForwarding = isFast;
        ApplyTimeScale();
    }

    /// <summary>Renews the session, so that log and report are still taken after a long pause. The game stands still meanwhile.</summary>
    public void LoginAuthorize()
    {
        if (!Game.KeepAlive || Game.GameState == GameStateType.Initializing || IsLoginAuthorizing)
            return;
        _loginSpinner = SpinnerDialog.Create();
        _loginSpinner.EndsWithScreen = true;
        _loginSpinner.Show();
        ApplyTimeScale();
        LoginBase.GetInstance<LoginAuthorize>().Execute("ql", OnSessionRenewed, spinner: false);
    }

    protected override void OnCreated()
    {
        CardMaterials.AddTo(World.The<Materials>());
        Game = new QuestGame(board.Lines, board.Rows, World.Random);
        Game.Audio.Sounded += static label => AudioManager.Play(label, -1);
        Game.Finished += OnFinished;
        Game.PlayLog.Send = SendLog;
        Game.SendResult.Post = report => Controller.LoadUrl(ResultUrl, report);
    }

    protected override void OnStart() => StartRoutine(StartUp());

    protected override void OnUpdate()
    {
        if (!Game.IsPlayingGame || World.Scenes.IsChanging)
            return;
        hand.FollowPointer();
        Game.Step(Clock.Delta);
        if (Game.IsPlayingGame)
            Game.ResumePlay.SaveWhenDue();
    }

    protected override void OnDestroyed()
    {
        NetworkManager.ResetRequest(gameData.Api);
        Clock.Scale = 1;
    }

    IEnumerator<Wait> StartUp()
    {
        Controller.TakeWholeScreen(withAnimation: true);
        Controller.StartProcessing();
        var request = ServerRequest.Get(gameData.Api, NetworkManager.GetUri(gameData.Api));
        yield return Wait.Until(request);
        if (Bind(request) is { } fault)
        {
            Controller.OnError(Controller.ErrorType.NetworkCommunication, fault);
            Controller.EndProcessing();
            yield break;
        }

        if (Game.SendResult.ResendResultParamater())
            yield break;

        Game.ResumePlay.LoadResumeData();
        Game.ResumePlay.ReflectResumeData();
        hand.Build(Game.Player.HandsMax);
        var cards = Game.Cards.Select(board.CreateView).ToList();
        Clock.Rate = Clock.LoadingRate;
        yield return Wait.All(QuestPictures.ApplyTextures(cards, Game.Background, background));

        Clock.Rate = gameData.TargetFps;
        ApplyTimeScale();
        Game.Start();
        Game.PlaySound(Game.Sound.GetValueOrDefault("BGM"));
        uiManager.Begin(this);
        Controller.EndProcessing();
    }

    /// <returns>What is wrong with the reply; null when the game has its set-up.</returns>
    string? Bind(ServerRequest request)
    {
        if (!request.TryReadJson(out var reply))
            return "Game Dictionary is null.";
        if (reply.Has("code") || reply.Has("message"))
            return $"Code: {reply["code"].Text ?? "null"}, Message: {reply["message"].Text ?? "null"}";
        try
        {
            Game.Bind(reply);
            return null;
        }
        catch (FormatException e)
        {
            return e.Message;
        }
    }

    void ApplyTimeScale() => Clock.Scale = IsLoginAuthorizing ? 0 : Game.TimeScale;

    void OnSessionRenewed()
    {
        if (!this.Exists)
            return;
        Game.Urls = Game.Urls.ToDictionary(static url => url.Key, static url => NetworkUtility.AddOrUpdateSessionIDAndUserID(url.Value));
        _loginSpinner.Live?.Dismiss();
        _loginSpinner = null;
        ApplyTimeScale();
    }

    void SendLog(string records, Action ended)
    {
        string header = QuestUtil.ConvertDictionary2Json(new() { ["o"] = SystemData.GetUserId(), ["h"] = Game.Hash });
        NetworkManagerSecured.Instance.Ask(
            NetworkManager.GetUri(QuestPlayLog.API, null, isSecure: true),
            new Dictionary<string, string> { ["l"] = header + records },
            (_, _, _) => ended());
    }

    /// <summary>Shows the outcome. The report is stored before anything else happens: from now on a restart leads to the result page.</summary>
    void OnFinished()
    {
        Game.SendResult.SetResultParamater();
        QuestResumePlay.DeleteData();
        hand.FollowPointer();
        uiManager.PlayDirection(Game.BattleState);
        foreach (var (label, delay) in QuestSound.Of(Game.BattleState))
            StartRoutine(Game.Audio.PlaySoundAsync(label, delay));
        StartRoutine(Finish());
    }

    IEnumerator<Wait> Finish()
    {
        while (IsLoginAuthorizing)
            yield return Wait.Step;
        Game.PlayLog.FinishSendPoolingLog();
        yield return Wait.RealSeconds(ShortestResultWait);
        float waited = ShortestResultWait;
        while (waited <= LongestResultWait && Controller.ScreenPointer is not { Phase: PointerPhase.Began })
        {
            yield return Wait.Step;
            waited += Clock.RealDelta;
        }

        while (!Game.PlayLog.EndFinishSend)
            yield return Wait.Step;
        Game.SendResult.JumpResultPage(Game.SendResult.GetResultParamater());
    }

    /// <summary>How the running game stands, for those who are not handed it. Outside the lane game all is false.</summary>
    public static class Util
    {
        public static bool IsInitializingGame => Instance?.Game.GameState == GameStateType.Initializing;
        public static bool IsPlayingGame => Instance?.Game.GameState == GameStateType.Playing;
        public static bool IsErrorGame => Instance?.Game.GameState == GameStateType.Error;
        public static bool HasFinishedGame => Instance?.Game.GameState == GameStateType.Finished;
        public static bool IsWin => Instance?.Game.BattleState == BattleStateType.Win;
        public static bool IsDraw => Instance?.Game.BattleState == BattleStateType.Draw;
        public static bool IsLose => Instance?.Game.BattleState == BattleStateType.Lose;
        public static bool HasFinishedBattle => IsWin || IsDraw || IsLose;
    }
}
