namespace Orvo.Battle;

using static BattleDefine;

/// <summary>A card that takes part in a battle. Several units may be made of it.</summary>
public sealed class ScriptCard(ScriptReader card)
{
    public long Id { get; } = card.Int64("card_id", min: 0);

    public string Name { get; } = card.Text("name", "Card");

    /// <summary>Name of the picture.</summary>
    public string Thumb { get; } = card.Text("thumb");

    public CARD_TYPE Type { get; } = (CARD_TYPE)card.Int("type", 1, 1, 3);

    /// <summary>The cells that the card covers across.</summary>
    public int Width { get; } = card.Int("size_x", 1, 1, DECK_X);

    public int Depth { get; } = card.Int("size_y", 1, 1, DECK_Y);

    public int MaxHp { get; } = card.Int("max_hp", 1, min: 1);

    public WEAPON_TYPE Weapon { get; } = (WEAPON_TYPE)card.Int("weapon_type", (int)WEAPON_TYPE.BLOW);

    public MOTION_TYPE Motion { get; } = (MOTION_TYPE)card.Int("motion_type", 0, 0, 1);

    public ATTRIBUTE Attribute { get; } = (ATTRIBUTE)card.Int("attribute", 0, 0, 3);

    /// <summary>Whether several units of the card stand in one cell and are counted.</summary>
    public bool IsStackable { get; } = card.Int("stackable", 0, 0, 1) == 1;
}

/// <summary>A unit of the battle. Its number is its place in the script's list.</summary>
public sealed class ScriptUnit(ScriptReader unit, ScriptCard card)
{
    public ScriptCard Card { get; } = card;

    /// <summary>The unit's hit points at the beginning.</summary>
    public int Life { get; } = Math.Min(unit.Int("init_hp", int.MaxValue, min: 0), card.MaxHp);

    public int Stacks { get; } = unit.Int("stack", 1, min: 0);

    public ICON_DISP_MODE Marks { get; } = (ICON_DISP_MODE)unit.Int("disp_mode", 0, 0, 4);

    /// <summary>The player whose unit it is.</summary>
    public long UserId { get; } = unit.Int64("uid");
}
