namespace Orvo.Battle;

using static BattleDefine;

/// <summary>What happens in a turn: moves, arrivals, attacks and skills, all begun in the same frame.</summary>
public partial class BattleManager
{
    /// <summary>Defeated in this turn. They leave the board with the next one.</summary>
    readonly List<BattleCard> deathCardList = [];

    /// <summary>The record of the turn that is playing.</summary>
    ScriptTurn? currentTurnScenarioDic;

    /// <summary>Whether this unit uses a skill in this turn.</summary>
    public bool isInvokeSkill(int unit) => SkillsOf(unit).Any();

    /// <summary>Writes down who stands in each cell of a side, for those who look for a fault.</summary>
    public void DeckLog(int side)
    {
        for (int row = 0; row < DECK_Y; row++)
        {
            for (int column = 0; column < DECK_X; column++)
                World.Log.Note("battle", $"[{row}, {column}] {Deck[side, row, column]?.unitID ?? -1}");
        }
    }

    IEnumerable<SkillUse> SkillsOf(int unit) => currentTurnScenarioDic?.Skills.Where(skill => skill.Unit == unit) ?? [];

    /// <summary>Null for a skill that the script doesn't describe.</summary>
    SkillInfo? InfoOf(SkillUse skill) => SkillInfoList.ElementAtOrDefault(skill.Skill);

    void Execute(int turn)
    {
        seNum = 0;
        BattleUtil.ClearSound();
        var record = scenarioList[turn];
        currentTurnScenarioDic = record;
        RefreshCard(false);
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
            if (InfoOf(skill) is { } info)
                beMgr.PlayEffectList(skill, info, isBeforeBattle: false);
        }
    }

    /// <summary>Takes the defeated cards off the board.</summary>
    /// <param name="hidesCards">At the end of the battle nobody waits until they have faded.</param>
    void RefreshCard(bool hidesCards)
    {
        foreach (var card in deathCardList)
        {
            card.obj_card.IsActive &= !hidesCards;
            card.hp_bar.Parent!.IsActive = false;
            _board.Remove(card);
        }

        deathCardList.Clear();
    }

    /// <summary>For a card whose defeat has begun; a second blow in the same turn changes nothing.</summary>
    internal void AddDeathCard(BattleCard card)
    {
        if (_board.Find(card.unitID).IsOnBoard && !deathCardList.Contains(card))
            deathCardList.Add(card);
    }
}
