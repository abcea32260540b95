namespace Orvo.Battle;

using static BattleDefine;

/// <summary>Shows the battle from the start again: sets up the board anew, and plays the opening once more.</summary>
public partial class BattleManager
{
    /// <summary>The player asks for a replay. It comes in place of the next turn: once the last one has begun, it is too late.</summary>
    public void ReplayStart()
    {
        if (!_clock.AskForReplay())
            return;
        replayButton.Object.IsActive = false;
        Controls.replayWaits.IsActive = true;
    }

    void Replay()
    {
        StopAll();
        Controls.replayWaits.IsActive = false;
        _panels.Clear();
        CutinEndFlag = BattleStartEndFlag = false;
        foreach (var banner in battleStartObj.Parent!.Children)
            banner.IsActive = false;
        Header.timeBarAlert.Object.IsActive = false;
        StartRoutine(ReplaySetting());
        beMgr.StartRoutine(beMgr.AutoStop());
        _clock.Restart(pause: FADE_FRAME_NUM); // the screen is dark before the opening begins
    }

    IEnumerator<Wait> ReplaySetting()
    {
        for (int i = 0; i < FADE_FRAME_NUM; i++)
            yield return Wait.Step;

        PutOutLights();
        _board.Clear();
        _damage.Reset();
        bcControl.Reset();
        foreach (var card in Object.All<BattleCard>())
            PutBack(card);
        bUiEffect.Reset();
        _cutin.Reset();
        bCamera.CanControl = false;
        bCamera.Initialize(this, _clock.Distance);
        Header.ShowTurn(0, timeLeft: 1);
    }

    /// <summary>Takes away what would burn on over the new board: lasers and blasts, which have no parent, and the lights of leaders.</summary>
    void PutOutLights()
    {
        foreach (var light in World.All<SurfaceRenderer>())
        {
            bool burnsOn = light.Object.Parent == null || light is Particles { atEnd: ParticlesEnd.destroy };
            if (burnsOn && !light.Object.Root.IsKept)
                light.Object.Destroy();
        }
    }

    /// <summary>Puts a card back into its first cell, or aside if it is a reinforcement.</summary>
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
