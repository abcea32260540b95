namespace Orvo.Battle;

using static BattleDefine;
using static ScriptField;

/// <summary>The records of a script. A member is given with what stands in for it, and with its least and greatest value.</summary>
public partial class BattleScript
{
    /// <summary>
    /// These bounds reject and don't clamp: 31 steps become 0, not 30.
    /// </summary>
    const int MostSteps = 30, MostStrength = 500_000_000;

    /// <summary>
    /// Must stay above MoveRecord and EntryRecord: static initializers run in textual order, and
    /// those would otherwise take in null.
    /// </summary>
    static readonly ScriptField Column = Needed("tx", 0, DECK_X - 1), Row = Needed("ty", 0, DECK_Y - 1);

    /// <summary>
    /// A missing win_lose becomes 3, but one written as null is read as 0 and kept. A null
    /// turn_limit is also read as 0, fails its minimum and becomes 30.
    /// </summary>
    static readonly ScriptRecord BaseRecord = new(
        Id("owner_user_id"), Text("owner_user_name"), Text("owner_user_attribute", "3"), Int("owner_leader_unit_id", -1),
        Id("enemy_user_id"), Text("enemy_user_name"), Text("enemy_user_attribute", "3"), Int("enemy_leader_unit_id", -1),
        Int("turn_limit", 30, min: 1), Int("intervening_grid_num", 0, max: MostSteps),
        Int("reason", 1, 1, 5), Int("win_lose", 3), Int("bg_img_no", 1));

    /// <summary>
    /// Nothing is Needed here, since units find their card by its place in the list: dropping one
    /// would shift all later cards.
    /// </summary>
    static readonly ScriptRecord CardRecord = new(
        Int("card_id", 0, 0, long.MaxValue), Text("name", "Card"), Text("thumb"),
        Int("type", 1, 1, 3), Int("size_x", 1, 1, DECK_X), Int("size_y", 1, 1, DECK_Y), Int("max_hp", 1, min: 1),
        Int("weapon_type", (int)WEAPON_TYPE.BLOW), Int("motion_type", 0, 0, 1), Int("attribute", 0, 0, 3), Int("stackable", 0, 0, 1));

    static readonly ScriptRecord UnitRecord = new(
        Int("card_id", 0, min: 0), Int("init_hp", int.MaxValue, min: 0), Int("stack", 1, min: 0), Int("disp_mode", 0, 0, 4), Id("uid"));

    static readonly ScriptRecord MoveRecord = new(Needed("unid"), Column, Row);

    static readonly ScriptRecord EntryRecord = new(Needed("unid"), Column, Row, Int("mode", -1, -1, 3));

    /// <summary>
    /// Only unid is checked; the nested results pass through unchanged.
    /// </summary>
    static readonly ScriptRecord ActionRecord = new(Needed("unid"));

    /// <summary>
    /// An rstk of -1 costs the whole result, while a bad v just becomes 0.
    /// </summary>
    static readonly ScriptRecord ResultRecord = new(Needed("tunid"), Needed("result"), Number("v"), Needed("rhp"), Needed("rstk", min: 0));

    static readonly ScriptRecord SkillRecord = new(Needed("sklid", min: 0), Needed("unid"), Ints("skltunidary"));

    static readonly ScriptRecord SupportRecord = new(
        Needed("ability_id"), Text("is_occur_atk_deck"), Text("card_id"), Ints("skltunidary"), Text("effect_no"));

    static readonly ScriptRecord SkillInfoRecord = new(
        Text("skill_name"), Text("skill_comment"), Int("skill_effect_type"), Int("skill_prob"), Int("skill_level"));

    static readonly ScriptRecord AbilityRecord = new(Int("ability_id", -1), Text("card_id"), Text("comment"), Text("description"));

    static readonly ScriptRecord StrengthRecord = new(Int("org", 0, -MostStrength, MostStrength));

    static readonly ScriptRecord BonusRecord = new(Int("type", -1), Int("value", 0, -MostStrength, MostStrength));

    static readonly ScriptRecord CutinRecord = new(
        Int("cutin_id"), Text("owner_member_id_1", "0"), Int("bgm_no", 1), Int("serif_order", 1),
        Ints("owner_unit_id_array"), Text("owner_serif_en"), Ints("enemy_unit_id_array"), Text("enemy_serif_en"));
}
