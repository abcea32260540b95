namespace Orvo.Battle;

using static BattleDefine;

/// <summary>Plays one turn: moves, arrivals, attacks and skills all begin in the same frame.</summary>
public partial class BattleManager
{
    /// <summary>The turn that is playing. Null before the first.</summary>
    ScriptTurn? currentTurnScenarioDic;

    void Execute(int turn)
    {
        var record = scenarioList[turn];
        currentTurnScenarioDic = record;
        BattleUtil.ClearSound();
        _damage.BeginTurn(record);
        Move(record.Moves);
        Entry(record);
        Action(record.Deeds);
        Skill(record.Skills);
    }

    /// <summary>A unit that moves several times goes straight to its last cell.</summary>
    void Move(UnitMove[] moves)
    {
        if (moves.Length == 0)
            return;
        var last = new OrderedDictionary<int, (BattleCard Card, BattleCell To)>();
        foreach (var move in moves)
        {
            if (GetCard(move.Unit) is { } card)
                last[card.unitID] = (card, new BattleCell(card.Side, move.Row, move.Column));
        }

        foreach (var card in _board.Move(last.Values))
            World.Log.Warning($"Battle: another card has moved onto {card.obj.Name}");
        foreach (var (card, to) in last.Values)
            StartRoutine(bcControl.MoveCard(card, to));
    }

    void Entry(ScriptTurn turn)
    {
        foreach (var arrival in turn.Arrivals)
        {
            if (GetEntryCard(arrival.Unit) is not { } card || _board.Find(arrival.Unit).IsOnBoard)
                continue;

            // Whoever arrives and moves in the same turn comes straight to the last cell.
            var move = Array.FindLast(turn.Moves, move => move.Unit == arrival.Unit);
            var cell = new BattleCell(card.Side, move?.Row ?? arrival.Row, move?.Column ?? arrival.Column);
            if (_board.Put(card, cell) is { } other)
                World.Log.Warning($"Battle: {card.obj.Name} arrives where {other.obj.Name} stands");
            Arrive(card, cell, arrival.Mode);
        }
    }

    void Arrive(BattleCard card, BattleCell cell, ENTRY_DISP_MODE mode)
    {
        World.Find("3D/Card")?.Get<BattleBillboard>()?.Add(card.obj);
        bcGen.StartHovering(card);
        bcGen.SetWeapon(cell.Side, cell.Row, cell.Column);
        card.entry_dispmode = mode;
        bcGen.SetIcon(card);
        StartRoutine(bcControl.EntryCard(card, cell));
    }

    void Action(Deed[] deeds) => Array.ForEach(deeds, bceMgr.EffectUpdate);

    void Skill(SkillUse[] skills)
    {
        foreach (var skill in skills)
        {
            if (_script.InfoOf(skill) is { } info)
                beMgr.PlayEffectList(skill, info, isBeforeBattle: false);
        }
    }
}
