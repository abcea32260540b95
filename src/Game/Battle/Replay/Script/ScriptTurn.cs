namespace Orvo.Battle;

using static BattleDefine;

/// <summary>A turn. All that happens in it begins in the same frame.</summary>
public sealed class ScriptTurn(ScriptReader turn)
{
    public UnitMove[] Moves { get; } = turn.List("move", static move => new UnitMove(move));

    public Arrival[] Arrivals { get; } = turn.List("entry", static entry => new Arrival(entry));

    public Deed[] Deeds { get; } = turn.List("action", static action => new Deed(action));

    public SkillUse[] Skills { get; } = turn.List("skill", static skill => new SkillUse(skill));

    public SupportUse[] Supports { get; } = turn.List("support_skill", static support => new SupportUse(support));
}

/// <summary>A unit goes to another cell of its own side.</summary>
public sealed class UnitMove(ScriptReader move)
{
    public int Unit { get; } = move.Needed("unid");

    public int Row { get; } = move.Needed("ty", 0, DECK_Y - 1);

    public int Column { get; } = move.Needed("tx", 0, DECK_X - 1);
}

/// <summary>A reinforcement comes to the board.</summary>
public sealed class Arrival(ScriptReader entry)
{
    public int Unit { get; } = entry.Needed("unid");

    public int Row { get; } = entry.Needed("ty", 0, DECK_Y - 1);

    public int Column { get; } = entry.Needed("tx", 0, DECK_X - 1);

    public ENTRY_DISP_MODE Mode { get; } = (ENTRY_DISP_MODE)entry.Int("mode", -1, -1, 3);
}

/// <summary>A unit attacks or heals.</summary>
public sealed class Deed(ScriptReader action)
{
    public int Unit { get; } = action.Needed("unid");

    public Blow[] Blows { get; } = action.List("results", static result => new Blow(result));
}

/// <summary>The effect of a deed on one unit. Healing is a blow, too.</summary>
public sealed class Blow(ScriptReader result)
{
    public int Target { get; } = result.Needed("tunid");

    public ACTION_RESULT Result { get; } = (ACTION_RESULT)result.Needed("result");

    /// <summary>The damage, or the healing. Life bars don't need it: they show what the unit has left.</summary>
    public double Amount { get; } = result.Number("v");

    /// <summary>Hit points that the unit has left, or the foremost one of a stack.</summary>
    public int Life { get; } = result.Needed("rhp");

    /// <summary>How many of a stack are left. 0 means for every unit that it has fallen.</summary>
    public int Stacks { get; } = result.Needed("rstk", min: 0);

    /// <summary>The place of the blow among all blows of the battle. They don't always land in this order.</summary>
    public int Order { get; internal set; }
}

/// <summary>A unit uses a skill.</summary>
public sealed class SkillUse(ScriptReader skill)
{
    /// <summary>The skill's place in the script's list.</summary>
    public int Skill { get; } = skill.Needed("sklid", min: 0);

    public int Unit { get; } = skill.Needed("unid");

    public int[] Targets { get; } = skill.Ints("skltunidary");
}

/// <summary>A support card acts.</summary>
public sealed class SupportUse(ScriptReader support)
{
    public int Ability { get; } = support.Needed("ability_id");

    /// <summary>The card helps the owner of the script, not his enemy.</summary>
    public bool IsOwners { get; } = support.Text("is_occur_atk_deck") == "1";

    public string Card { get; } = support.Text("card_id");

    public int[] Targets { get; } = support.Ints("skltunidary");

    /// <summary>The number of its effect in the table that comes with the battle.</summary>
    public string Effect { get; } = support.Text("effect_no");
}
