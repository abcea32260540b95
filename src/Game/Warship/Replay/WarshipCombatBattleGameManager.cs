namespace Orvo.WarshipCombat;

/// <summary>Plays the turns of a script one after another, and leaves when they are over or skipped.</summary>
public sealed class WarshipCombatBattleGameManager : Component
{
    const float SecondsBetweenTurns = 0.3f;

    /// <summary>Seconds that a last turn with a result lasts at least, so that the banner is seen.</summary>
    const float SecondsOfResult = 6;

    public WarshipCombatBattleManager manager = null!;
    public WarshipCombatPlayer player = null!, enemy = null!;
    public Button SkipButton = null!;

    List<ReplayEffect> _effects = [];

    /// <summary>The two sides, with the numbers that scripts give them.</summary>
    public enum PlayerController
    {
        Player = 1,
        Enemy = 2,
    }

    /// <summary>The turn that was started last, counting from 1.</summary>
    public int Turn { get; private set; }

    public int TurnAll { get; private set; }

    /// <summary>Whether the next turn may start; each action says so when it is over.</summary>
    public bool IsTurnEnd { get; set; }

    public bool isGameStart { get; private set; }

    /// <summary>Whether the end has begun, and no turn starts any more.</summary>
    public bool isEnd { get; private set; }

    public void Initialize()
    {
        TurnAll = GetTurnAll();
        player.Initialize((int)PlayerController.Player, enemy, manager);
        enemy.Initialize((int)PlayerController.Enemy, player, manager);
        _effects = [.. manager.Object.All<ReplayEffect>()];
        IsTurnEnd = true;
    }

    public int GetTurnAll() => manager.Script.Steps.Count;

    public void GameStart()
    {
        WarshipCombatBattleSound.Play("se_event_join_me_univ");
        manager.wcUiManager.GameStart();
        player.GameStart();
        enemy.GameStart();
        StartRoutine(PlayTurns());
        isGameStart = true;
    }

    /// <summary>Starts the next turn, or the end. Does nothing while a turn plays.</summary>
    [Callable]
    public void Execute()
    {
        if (!IsTurnEnd || isEnd)
            return;
        IsTurnEnd = false;
        Turn++;
        WarshipCombatBattleSound.Play("se_sys_menu_opn");
        if (Turn > TurnAll)
            StartRoutine(Jump());
        else
            (manager.Script[Turn].Side == player.index ? player : enemy).ExecuteTurn(Turn);
    }

    [Callable]
    public void Skip()
    {
        SkipButton.interactable = false;
        if (!isEnd)
            StartRoutine(Jump());
    }

    IEnumerator<Wait> PlayTurns()
    {
        while (!isEnd)
        {
            Execute();
            double began = Clock.Time;
            while (!IsTurnEnd)
                yield return Wait.Step;
            yield return Wait.Seconds(SecondsBetweenTurns);
            while (Turn == TurnAll && manager.Script.Result != GameResult.None && Clock.Time < began + SecondsOfResult)
                yield return Wait.Step;

            // Other turns may follow at once: their shots show the same ship, or go on with the attack.
            while (player.IsBreaking || enemy.IsBreaking || (Turn == TurnAll && IsSomethingGoingOn()))
                yield return Wait.Step;
        }
    }

    /// <summary>Tells whether something burns or flies that will be over soon.</summary>
    bool IsSomethingGoingOn() =>
        _effects.Exists(static effect => effect.IsPassing) || player.VehicleList.Concat(enemy.VehicleList).Any(static fighter => fighter.animator.IsOnTheMove);

    IEnumerator<Wait> Jump()
    {
        isEnd = true;
        manager.wcUiManager.Load();
        yield return Wait.All(manager.wcUiManager.GameEnd());
        if (manager.wcUi is not { } host)
        {
            Controller.LoadUrlOrHome(manager.wcParams.JumpUrl);
            yield break;
        }

        host.Object.Parent?.IsActive = true;
        host.startUi();
        Object.Destroy();
    }
}
