namespace Orvo.Battle;

using Orvo.Engine;
using static BattleDefine;

/// <summary>From the start again: the board is set up anew, and the opening plays once more.</summary>
public partial class BattleManager
{
    /// <summary>The turn in which the player asked for it; -1 is none.</summary>
    int replayTurn = -1;

    /// <summary>Takes effect with the next turn.</summary>
    public void ReplayStart()
    {
        if (turnCurrent <= 0 || IsOver)
            return;
        replayTurn = turnCurrent;
        replayButton.Object.IsActive = false;
    }

    void Replay()
    {
        StopAll();
        coroutineList.Clear();
        (CutinEndFlag, battleStartEndFlag) = (false, false);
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
        for (int side = 0; side < 2; side++)
        {
            var group = World.Find($"3D/Card/{GROUP_NAME[side]}")!;
            foreach (var item in group.Children)
            {
                if (item.Get<BattleCard>() is { } card)
                    card.ResetForReplay();
                else if (item.Name == "LeaderDown")
                    item.Destroy();
            }

            for (int row = 0; row < DECK_Y; row++)
            {
                for (int column = 0; column < DECK_X; column++)
                    PutBack(group, new BattleCell(side, row, column));
            }
        }

        foreach (var card in entryCard.Values)
            card.obj.IsActive = false;
        bUiEffect.Reset();
        bCamera.CanControl = false;
        bCamera.Initialize(this, gridIntervalNum);
        ShowTurn(0);
        replayTurn = -1;
    }

    /// <summary>The unit that the script puts into this cell.</summary>
    void PutBack(SceneObject group, BattleCell cell)
    {
        int unit = bcGen.DeckArrayForReplay[ScriptSide(cell.Side), cell.Row, cell.Column];
        foreach (var item in group.Children)
        {
            if (unit < 0 || item.Get<BattleCard>() is not { } card || card.unitID != unit)
                continue;
            _board.Put(card, cell);
            card.obj.LocalPosition = card.StartPlace ?? CardPlace.Of(card, cell);
            card.shadow_obj.Live?.LocalPosition = card.obj.LocalPosition;
            if (card.motionType == MOTION_TYPE.FLOAT)
                StartRoutine(bCardAction.MotionFloat(card));
        }
    }
}
