namespace Orvo.Battle;

using static BattleDefine;

/// <summary>From the start again: the board is set up anew, and the opening plays once more.</summary>
public partial class BattleManager
{
    /// <summary>The turn in which the player asked for it; -1 is none.</summary>
    int replayTurn = -1;

    /// <summary>Takes effect in place of the next turn: once the last one has begun, it is too late.</summary>
    public void ReplayStart()
    {
        if (!IsFighting)
            return;
        replayTurn = turnCurrent;
        replayButton.Object.IsActive = false;
        replayWaits.IsActive = true;
    }

    void Replay()
    {
        StopAll();
        replayWaits.IsActive = false;
        _panels.Clear();
        (CutinEndFlag, BattleStartEndFlag) = (false, false);
        foreach (var banner in directionDic.Values)
            banner.IsActive = false;
        timeBarAlert.Object.IsActive = false;
        intervalCount = -FADE_FRAME_NUM; // the screen is dark before the opening begins
        StartRoutine(ReplaySetting());
        beMgr.StartRoutine(beMgr.AutoStop());
        turnCurrent = (int)BattleState.Replay;
    }

    IEnumerator<Wait> ReplaySetting()
    {
        for (int i = 0; i < FADE_FRAME_NUM; i++)
            yield return Wait.Step;

        _board.Clear();
        deathCardList.Clear();
        bcControl.Reset();
        foreach (var card in Object.All<BattleCard>())
            PutBack(card);
        bUiEffect.Reset();
        bCamera.CanControl = false;
        bCamera.Initialize(this, gridIntervalNum);
        ShowTurn(0);
        replayTurn = -1;
    }

    /// <summary>Into its first cell, or aside if it is a reinforcement.</summary>
    void PutBack(BattleCard card)
    {
        card.ResetForReplay();
        var cell = bcGen.CellOf(card.unitID);
        card.obj.IsActive = cell.IsOnBoard;
        if (!cell.IsOnBoard)
            return;
        _board.Put(card, cell);
        card.obj.LocalPosition = card.StartPlace;
        bcGen.StartHovering(card);
    }
}
