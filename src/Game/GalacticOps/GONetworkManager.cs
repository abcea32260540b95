namespace Orvo.GalacticOperations;

using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;

/// <summary>Posts the player's turn and hands the answer to the turn player; leaves for battles and the other pages.</summary>
sealed class GONetworkManager : MapNetworkManager
{
    /// <summary>The attack that the next post reports. It is forgotten only when the server has accepted it, so a retry tells the same.</summary>
    AttackPattern attackPattern = AttackPattern.None;

    Point attackPoint;

    /// <summary>
    /// The address for the last steps. A status post would end the turn, so they go to an address of their own. A server without
    /// one never hears of them.
    /// </summary>
    protected override string KeepKey => "callback_leave";

    GOManager Mode => (GOManager)mapManager;

    /// <summary>Fetches the first turn. The page's variables are as the server has them, but only a reply can open a turn.</summary>
    public void GameStart() => Exchange(first =>
    {
        if (Mode.GOParams.isGameStart)
        {
            Begin(first);
            return;
        }

        Mode.Create(first);
        Exchange(Begin);
    });

    public override void CallbackStatus() => Exchange(Mode.GOTurnManager.Execute);

    /// <summary>Attacks an enemy. With battles skipped the reply shows the outcome; otherwise the battle's page does.</summary>
    public void CallbackBattle(Point point, bool isMaxAttack)
    {
        attackPattern = isMaxAttack ? AttackPattern.Max : AttackPattern.Normal;
        attackPoint = point;
        if (Mode.GOParams.IsBattleSkip)
            CallbackStatus();
        else
            CallbackCommunication("callback_battle");
    }

    public void CallbackNext() => CallbackCommunication("callback_next");

    public void CallbackEscape() => CallbackCommunication("callback_escape");

    public void CallbackEvent() => CallbackCommunication("callback_event");

    public void CallbackEventCancel() => CallbackCommunication("callback_event_cancel");

    public void CallbackHpEnd() => CallbackCommunication("callback_hp_end");

    public override void CallbackUiRight() => LeaveTurnOpen("callback_ui_right");

    public void CallbackUiLeft() => LeaveTurnOpen("callback_ui_left");

    /// <summary>Loads a page after a last post. Its reply is not looked at, since that page tells where things stand.</summary>
    public override void CallbackCommunication(string key) => Post(new MapPost { IsReplyChecked = false, Then = _ => CallbackNoCommunication(key) });

    protected override void LeaveAfterError() => CallbackNoCommunication("callback_ui_left");

    protected override OrderedDictionary<string, string> GetCallbackStatusPostParam() =>
        new TurnReport(Mode.GOPlayer.Index, Mode.GOPlayer.MovePoint, attackPattern, attackPoint).ToBody(Mode.GOParams, isRetry: retryCommunicationCount > 0);

    void LeaveTurnOpen(string exit)
    {
        if ((Mode.GOPlayer.MovePoint.Count > 1 || HasFoundGoal) && GetUrl(KeepKey).Length > 0)
            Post(new MapPost { UrlKey = KeepKey, IsReplyChecked = false, Then = _ => CallbackNoCommunication(exit) });
        else
            CallbackNoCommunication(exit);
    }

    void Exchange(Action<MapValues> then) => Post(new MapPost { Apply = Apply, Then = then });

    void Apply(MapValues reply)
    {
        attackPattern = AttackPattern.None;
        if (Mode.GOParams.Update(reply))
            Mode.GOUiManager.LevelUp();
        Mode.GOPlayer.UpdateCommunicate(reply);
        Mode.GOUiManager.UpdateCommunicate(reply);
        Mode.GOEnemyManager.UpdateCommunicate(reply);
    }

    void Begin(MapValues reply)
    {
        if (Mode.GOPlayer.GameStart())
            Mode.GOTurnManager.Execute(reply);
    }
}
