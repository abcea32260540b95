namespace Orvo.Battle;

using static BattleDefine;
using static ScriptField;

/// <summary>The records of a script. A member is given with what stands in for it, and with its least and greatest value.</summary>
public partial class BattleScript
{
    const int MostSteps = 30, MostStrength = 500_000_000;

    static readonly ScriptField Column = Needed("tx", 0, DECK_X - 1), Row = Needed("ty", 0, DECK_Y - 1);

    static readonly ScriptRecord BaseRecord = new(
        Id("owner_user_id"), Text("owner_user_name"), Text("owner_user_attribute", "3"), Whole("owner_leader_unit_id", -1),
        Id("enemy_user_id"), Text("enemy_user_name"), Text("enemy_user_attribute", "3"), Whole("enemy_leader_unit_id", -1),
        Whole("turn_limit", 30, min: 1), Whole("intervening_grid_num", 0, max: MostSteps),
        Whole("reason", 1, 1, 5), Whole("win_lose", 3), Whole("bg_img_no", 1));

    static readonly ScriptRecord CardRecord = new(
        Whole("card_id", 0, 0, long.MaxValue), Text("name", "Card"), Text("thumb"),
        Whole("type", 1, 1, 3), Whole("size_x", 1, 1, DECK_X), Whole("size_y", 1, 1, DECK_Y), Whole("max_hp", 1, min: 1),
        Whole("weapon_type", (int)WEAPON_TYPE.BLOW), Whole("motion_type", 0, 0, 1), Whole("attribute", 0, 0, 3), Whole("stackable", 0, 0, 1));

    static readonly ScriptRecord UnitRecord = new(
        Whole("card_id", 0, min: 0), Whole("init_hp", int.MaxValue, min: 0), Whole("stack", 1, min: 0), Whole("disp_mode", 0, 0, 4), Id("uid"));

    static readonly ScriptRecord MoveRecord = new(Needed("unid"), Column, Row);

    static readonly ScriptRecord EntryRecord = new(Needed("unid"), Column, Row, Whole("mode", -1, -1, 3));

    static readonly ScriptRecord ActionRecord = new(Needed("unid"));

    static readonly ScriptRecord ResultRecord = new(Needed("tunid"), Needed("result"), Number("v"), Needed("rhp"), Needed("rstk", min: 0));

    static readonly ScriptRecord SkillRecord = new(Needed("sklid", min: 0), Needed("unid"), Wholes("skltunidary"));

    static readonly ScriptRecord SupportRecord = new(
        Needed("ability_id"), Text("is_occur_atk_deck"), Text("card_id"), Wholes("skltunidary"), Text("effect_no"));

    static readonly ScriptRecord SkillInfoRecord = new(
        Text("skill_name"), Text("skill_comment"), Whole("skill_effect_type"), Whole("skill_prob"), Whole("skill_level"));

    static readonly ScriptRecord AbilityRecord = new(Whole("ability_id", -1), Text("card_id"), Text("comment"), Text("description"));

    static readonly ScriptRecord StrengthRecord = new(Whole("org", 0, -MostStrength, MostStrength));

    static readonly ScriptRecord BonusRecord = new(Whole("type", -1), Whole("value", 0, -MostStrength, MostStrength));

    static readonly ScriptRecord CutinRecord = new(
        Whole("cutin_id"), Text("owner_member_id_1", "0"), Whole("bgm_no", 1), Whole("serif_order", 1),
        Wholes("owner_unit_id_array"), Text("owner_serif_en"), Wholes("enemy_unit_id_array"), Text("enemy_serif_en"));
}
