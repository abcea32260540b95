namespace Orvo.Battle;

using static BattleDefine;

/// <summary>What happens in a turn: moves, arrivals, attacks and skills, all begun in the same frame.</summary>
public partial class BattleManager
{
    /// <summary>Defeated in this turn. They leave the board with the next one.</summary>
    readonly List<BattleCard> deathCardList = [];

    /// <summary>The record of the turn that is playing.</summary>
    Json currentTurnScenarioDic;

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

    IEnumerable<Json> SkillsOf(int unit) => currentTurnScenarioDic["skill"].Items.Where(skill => skill["unid"].ToInt() == unit);

    void Execute(int turn)
    {
        seNum = 0;
        BattleUtil.ClearSound();
        currentTurnScenarioDic = scenarioList[turn];
        RefreshCard(false);
        Move(currentTurnScenarioDic["move"]);
        Entry(currentTurnScenarioDic["entry"], currentTurnScenarioDic["move"]);
        Action(currentTurnScenarioDic["action"]);
        Skill(currentTurnScenarioDic["skill"]);
    }

    /// <summary>A unit that moves several times goes straight to its last cell.</summary>
    void Move(Json moves)
    {
        if (moves.Count == 0)
            return;
        var last = new OrderedDictionary<int, (BattleCard Card, BattleCell To)>();
        foreach (var move in moves.Items)
        {
            if (GetCard(move["unid"].ToInt()) is { } card)
                last[card.unitID] = (card, new BattleCell(card.Side, move["ty"].ToInt(), move["tx"].ToInt()));
        }

        foreach (var card in _board.Move(last.Values))
            World.Log.Warning($"Battle: another card has moved onto {card.obj.Name}");
        foreach (var (card, to) in last.Values)
            StartRoutine(bcControl.MoveCard(card, to));
    }

    void Entry(Json entries, Json moves)
    {
        foreach (var entry in entries.Items)
        {
            int unit = entry["unid"].ToInt();
            if (GetEntryCard(unit) is not { } card || _board.Find(unit).IsOnBoard)
                continue;

            // Whoever arrives and moves in the same turn comes straight to the last cell.
            var place = entry;
            foreach (var move in moves.Items)
            {
                if (move["unid"].ToInt() == unit)
                    place = move;
            }

            var cell = new BattleCell(card.Side, place["ty"].ToInt(), place["tx"].ToInt());
            if (_board.Put(card, cell) is { } other)
                World.Log.Warning($"Battle: {card.obj.Name} arrives where {other.obj.Name} stands");
            Arrive(card, cell, (ENTRY_DISP_MODE)entry["mode"].ToInt());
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

    void Action(Json actions)
    {
        foreach (var action in actions.Items)
            bceMgr.EffectUpdate([action, .. action["results"].Items]);
    }

    void Skill(Json skills)
    {
        foreach (var skill in skills.Items)
        {
            if (SkillInfoList[skill["sklid"].ToInt()] is { Exists: true } info)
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
