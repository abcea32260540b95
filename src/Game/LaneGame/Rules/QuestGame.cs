namespace Orvo.Quest;

/// <summary>One lane game, without a window: the server's set-up is bound onto it, and <see cref="Step"/> plays it.</summary>
public sealed class QuestGame
{
    /// <summary>The fastest that time may run: beyond this a single step would be seconds long.</summary>
    const float HighestScale = 60;

    /// <param name="lines">Cells in a lane.</param>
    /// <param name="rows">Lanes.</param>
    public QuestGame(int lines, int rows, Random random)
    {
        Random = random;
        Stage = new QuestStage(this, lines, rows);
        Player = new QuestPlayer(this);
        Enemy = new QuestEnemy(this);
        PlayLog = new QuestPlayLog(Stage);
        Container = new QuestContainer(PlayLog);
        EnemyScenario = new QuestEnemyScenario(this);
        SendResult = new QuestSendResult(this);
        ResumePlay = new QuestResumePlay(this);
    }

    /// <summary>The battle has its outcome.</summary>
    public event Action? Finished;

    public Random Random { get; }

    public QuestSound Audio { get; } = new();

    [Bound] public QuestStage Stage { get; }
    [Bound] public QuestPlayer Player { get; }
    [Bound] public QuestEnemy Enemy { get; }
    [Bound] public QuestBackground Background { get; } = new();
    [Bound] public QuestHud UIManager { get; } = new();
    [Bound] public QuestContainer Container { get; private set; }
    [Bound] public QuestEnemyScenario EnemyScenario { get; private set; }
    [Bound] public QuestPlayLog PlayLog { get; private set; }
    [Bound] public QuestResumePlay ResumePlay { get; private set; }
    [Bound] public QuestSendResult SendResult { get; private set; }

    [Bound] public Dictionary<string, string> Messages { get; set; } = [];
    [Bound] public Dictionary<string, string> Urls { get; set; } = [];
    [Bound] public Dictionary<string, string> Security { get; set; } = [];
    [Bound] public Dictionary<string, string> Sound { get; set; } = [];

    /// <summary>Whether the session is renewed after every pause, which may have been long.</summary>
    [Bound] public bool KeepAlive { get; set; } = true;

    [Bound] public bool BlackOutOnPause { get; set; }
    [Bound] public bool Pause { get; set; }
    [Bound] public bool FastForwarding { get; set; }
    [Bound] public float ScaleFastForwarding { get; set; } = 6;
    [Bound] public float ScaleNormal { get; set; } = 1;

    [Bound]
    public bool UseToggleWhenFastForwarding
    {
        set => UIManager.UseToggleWhenFastForwarding = value;
    }

    public GameStateType GameState { get; private set; }

    /// <summary>The first outcome that is set ends the game.</summary>
    public BattleStateType BattleState
    {
        get;
        set
        {
            if (value == BattleStateType.None || HasFinishedBattle)
                return;
            field = value;
            GameState = GameStateType.Finished;
            Finished?.Invoke();
        }
    }

    public bool IsPlayingGame => GameState == GameStateType.Playing;

    public bool HasFinishedBattle => BattleState != BattleStateType.None;

    /// <summary>The name of this game in snapshot, report and log, and the key of the report's cipher.</summary>
    public string Hash => Security.GetValueOrDefault("Hash", "");

    public float TimeScale => Pause ? 0 : Math.Clamp(FastForwarding ? ScaleFastForwarding : ScaleNormal, 0, HighestScale);

    public IEnumerable<QuestCard> Cards => Player.Cards.Concat(Enemy.Cards);

    public string? GetMessage(string key) => Messages.GetValueOrDefault(key);

    /// <summary>Takes the server's set-up.</summary>
    /// <exception cref="FormatException">It has a value that can't be converted.</exception>
    public void Bind(Engine.Json setup)
    {
        QuestUtil.SetProperties(this, setup);
        foreach (var card in Cards)
        {
            card.KeepSkillAsDefault();
            card.CostVisible = false;
        }

        EnemyScenario.InitScenario();
    }

    /// <summary>Builds the decks, and brings back hand and board of an interrupted game.</summary>
    public void Start()
    {
        GameState = GameStateType.Playing;
        PlayLog.Pool(QuestPlayLog.LogLevel.System, QuestPlayLog.LogIdStart);
        Player.SetUp();
        ResumePlay.ReflectPlayerResumeData();
        Enemy.SetUp();
        ResumePlay.ReflectEnemyResumeData();
        Stage.ShowTime();
    }

    /// <param name="delta">Seconds of game time; with 0 nothing happens.</param>
    public void Step(float delta)
    {
        if (!IsPlayingGame || delta <= 0)
            return;
        Stage.Update(delta);
        if (!IsPlayingGame)
            return;
        Player.Update(delta);
        Enemy.Update(delta);
        PlayLog.Update(delta);
    }

    public void Retreat()
    {
        if (HasFinishedBattle)
            return;
        PlayLog.Pool(QuestPlayLog.LogLevel.System, QuestPlayLog.LogIdRetire);
        BattleState = BattleStateType.Lose;
    }

    public void PlaySound(string? label) => Audio.PlaySound(label);
}
