namespace Orvo.GalacticOperations;

using Orvo.MapBase;

/// <summary>Plays the server's turn script. Each step waits for its own presentation, and unless the player is beaten the turn comes back.</summary>
sealed class GOTurnManager : MapBase<GOManager>
{
    public bool IsPlaying { get; private set; }

    TurnPauses Pauses => mapManager.GOParams.Pauses;

    GOUiManager Hud => mapManager.GOUiManager;

    public void Execute(MapValues reply) => StartRoutine(Play(reply));

    IEnumerator<Wait> Play(MapValues reply)
    {
        IsPlaying = true;
        mapManager.Create(reply);
        var steps = TurnScript.Read(reply, World.Log.Warning);
        foreach (var step in steps)
        {
            if (Presentation(step, reply) is { } presentation)
                yield return Wait.All(presentation);
            else if (step is not TurnStep.Ending)
                World.Log.Warning($"The turn script's {step} doesn't fit the board, and is skipped.");
        }

        // A piece that has fallen can take no turn, whatever the script goes on to say.
        yield return Wait.All(steps is [.., TurnStep.Ending] || mapManager.GOPlayer.HasFallen ? Ending() : PcAction());
        IsPlaying = false;
    }

    IEnumerator<Wait> PcAction()
    {
        yield return Wait.Seconds(Pauses.TurnWait);
        mapManager.GOPlayer.TurnStart();
    }

    IEnumerator<Wait> Ending()
    {
        yield return Wait.Seconds(Pauses.ResultWait);
        mapManager.GOPlayer.Lose();
    }

    /// <returns>The routine that shows a step. Null when the step names a card that isn't there, or a cell that is taken.</returns>
    IEnumerator<Wait>? Presentation(TurnStep step, MapValues reply) => step switch
    {
        TurnStep.Move move when Card(move.Card) is { } card && mapManager.Map.IsWalkable(move.From) => Move(card, move),
        TurnStep.Attack attack when Card(attack.Card) is { } card && Card(attack.Enemy) is { } target => Attack(card, target),
        TurnStep.Damage damage when Card(damage.Card) is { } card => Damage(card, damage.Life),
        TurnStep.Recover recover when Card(recover.Card) is { } card => Recover(card, recover.Life),
        TurnStep.Appear appear when mapManager.GOEnemyManager.Appear(reply, appear.Card, appear.Cell) is { } enemy => Appear(enemy, appear.IsBoss),
        TurnStep.ItemAppear appear when mapManager.GOItemManager.Appear(appear.Cell, appear.Type) is { } item => ItemAppear(item),
        TurnStep.Disappear gone when Card(gone.Card) is { } card => card.Disappear(),
        _ => null,
    };

    IActor? Card(int index) => mapManager.GOCardManager.GetCard(index);

    IEnumerator<Wait> Move(IActor card, TurnStep.Move move)
    {
        enemyTurn(card);
        bool isSeen = IsRevealed(move.From) || IsRevealed(move.To);
        if (isSeen)
            mapManager.MapCamera.SetTarget(card.CameraTarget);
        yield return Wait.All(card.Move(move.From, move.To));
        float pause = move.IsRunning ? Pauses.MoveRunningWait : Pauses.MoveWait;
        if (isSeen && pause > 0)
            yield return Wait.Seconds(pause);
    }

    IEnumerator<Wait> Attack(IActor card, IActor target)
    {
        MapSoundManager.Play("se_mc_letter_a");
        enemyTurn(card);
        Watch(target);
        return AtLeast(Pauses.AttackWait, Hud.Markers.Attack(card.CameraTarget, target.CameraTarget));
    }

    IEnumerator<Wait> Damage(IActor card, int life)
    {
        bool isSeen = Watch(card);
        if (isSeen)
            MapSoundManager.Play(card is GOPlayer ? "se_battle_boss_vossel_swing_b" : "se_factionbattle_title");
        return AtLeast(isSeen ? Pauses.DamageWait : 0, card.Damage(life));
    }

    IEnumerator<Wait> Recover(IActor card, int life)
    {
        bool isSeen = Watch(card);
        if (isSeen)
            MapSoundManager.Play("se_battle_heal_01");
        return AtLeast(isSeen ? Pauses.RecoverWait : 0, card.Recover(life));
    }

    IEnumerator<Wait> Appear(GOEnemy enemy, bool isBoss)
    {
        if (isBoss)
            mapManager.Music.PlayBoss();
        MapSoundManager.Play("se_evolve_eff1");
        enemyTurn(enemy);
        if (Watch(enemy))
            yield return Wait.All(AtLeast(Pauses.AppearWait, enemy.Appear()));
    }

    IEnumerator<Wait> ItemAppear(GOItem item)
    {
        MapSoundManager.Play("se_evolve_eff1");
        mapManager.MapCamera.SetTarget(item.CameraTarget);
        return AtLeast(Pauses.ItemAppearWait, item.Arrive());
    }

    IEnumerator<Wait> AtLeast(float seconds, IEnumerator<Wait> presentation)
    {
        double end = Clock.Time + seconds;
        yield return Wait.All(presentation);
        while (Clock.Time < end)
            yield return Wait.Step;
    }

    void enemyTurn(IActor card)
    {
        if (card is not GOPlayer)
            Hud.EnemyTurn();
    }

    /// <summary>Points the camera at a card, unless that would give away where it stands in the dark.</summary>
    bool Watch(IActor card)
    {
        bool isSeen = card is GOPlayer || IsRevealed(card.point);
        if (isSeen)
            mapManager.MapCamera.SetTarget(card.CameraTarget);
        return isSeen;
    }

    bool IsRevealed(MapUtil.Point cell) => mapManager.Map.GetMapPiece(cell) is { IsVisible: true };
}
