namespace Orvo.Map;

using Orvo.MapBase;

/// <summary>Decides what happens at the end of each step: what is met, what it costs, and whether the server must hear of it now.</summary>
sealed class QuestMapPlayer : MapPlayer
{
    /// <summary>Whether the last step gained a level and met nothing. Its points are then shared out after its post.</summary>
    bool _offersUpgrade;

    QuestMapManager Quest => (QuestMapManager)mapManager;

    QuestMapUiManager Hud => Quest.QuestMapUiManager;

    /// <summary>Looks round, and meets what stands on the first cell: a map may be opened again in the middle of an encounter.</summary>
    public void GameStart() => Arrive(isStep: false, isMoveStop: true);

    protected override void CompleteMove(CompleteMoveParams param)
    {
        CountStep(param.point);
        Arrive(isStep: true, param.isMoveStop);
    }

    protected override void PostWalk() => Quest.QuestMapNetworkManager.CallbackStatus(_offersUpgrade ? Hud.ShowUpgradeInfo : null);

    protected override void OnLateUpdate() => UpdateEvent();

    /// <summary>
    /// Opens the goal's panel or the notice of spent EP. They wait until everything else is done with, so neither opens over a
    /// window or a post.
    /// </summary>
    void UpdateEvent()
    {
        if (mapManager is not { IsStarted: true } || Hud.IsLocked || Params.IsCommunication || moveSequence != MoveSequence.None)
            return;
        if (Piece.IsGoal)
            Hud.Goal();
        else if (Params.isEpExausted())
            Hud.ExaustEp();
    }

    void Arrive(bool isStep, bool isMoveStop)
    {
        var met = Piece.MapObject;
        bool isEvent = met is QuestMapUnit || Piece.IsGoal;
        Hud.MoveUpdate(isStep, isEvent);
        _offersUpgrade = Hud.IsLevelUp && !isEvent && Quest.QuestMapParams.IsValidUpgrade;
        met?.EncountPlayer();
        SearchUpdate();

        int buffered = nextButtonId;
        nextButtonId = NoButton;
        bool isGoalReached = isStep && Piece.IsGoal; // the time may run out while its panel is open
        bool isExhausted = isStep && Params.isEpExausted(); // the server knows whether EP have come back meanwhile
        bool isPostDue = met is QuestMapUnit { IsNeedCommunicationBefore: true } || isGoalReached || isExhausted || Hud.IsLevelUp || Params.IsPostDue;
        bool isStop = isMoveStop || isEvent || isPostDue;
        moveSequence = isStop || point == goalPoint ? MoveSequence.None : MoveSequence.MoveToNext;
        OnTheWayCommunication(isPostDue);
        if (!isStop && buffered != NoButton)
            MoveByButton(buffered);
    }
}
