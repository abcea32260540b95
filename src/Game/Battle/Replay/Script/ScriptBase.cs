namespace Orvo.Battle;

using static BattleDefine;

/// <summary>The part of the script that holds for the whole battle.</summary>
/// <param name="lastRecord">The last turn that the script has; used when it doesn't say how many are fought.</param>
public sealed class ScriptBase(ScriptReader given, int lastRecord)
{
    const int MostSteps = 30;

    /// <summary>The script's owner, then his enemy, whoever watches.</summary>
    public ScriptSide[] Sides { get; } = [.. SIDE.Select(side => new ScriptSide(given, side))];

    /// <summary>The last turn that is fought.</summary>
    public int LastTurn { get; } = (int)Math.Clamp(given["turn_num"].GivenInt64() ?? lastRecord, 0, BattleScript.MostTurns);

    /// <summary>The turn in which the time is up.</summary>
    public int TurnLimit { get; } = given.Int("turn_limit", 30, min: 1);

    /// <summary>Steps between the front rows at the beginning.</summary>
    public int Distance { get; } = given.Int("intervening_grid_num", max: MostSteps);

    public REASON Reason { get; } = (REASON)given.Int("reason", (int)REASON.DESTRUCTION, 1, 5);

    /// <summary>The sides fight. In other battles a trap or a penalty decides.</summary>
    public bool IsFought => Reason is not (REASON.TRAP or REASON.PUNISH_LV or REASON.PUNISH_STICK);

    /// <summary>The outcome for the owner.</summary>
    public WIN_LOSE WinLose { get; } = (WIN_LOSE)given.Int("win_lose", (int)WIN_LOSE.DRAW);

    public SkillInfo[] Skills { get; } = given.NumberedList("skill_info", static skill => new SkillInfo(skill.Text("skill_name"), skill.Text("skill_comment"))
    {
        Effect = (EFFECT_TYPE)skill.Int("skill_effect_type"),
        Chance = skill.Int("skill_prob"),
        Level = skill.Int("skill_level"),
    });

    public CutinInfo Cutin { get; } = new(given.Part("cutin_info"));

    /// <summary>A panel shows the strength of the viewer's side.</summary>
    public bool HasStrengthPanel { get; } = given["view_battle_strength"].Int != 0;

    /// <summary>The number of one of the game's own sites.</summary>
    public int Site { get; } = given.Int("bg_img_no", 1);

    /// <summary>The address of a picture that the server has for the site; empty if it has none.</summary>
    public string SitePicture { get; } = given["additional_info"]["bg_img"].Text ?? "";

    /// <summary>Vehicles are no larger than cards, however many cells they cover.</summary>
    public bool IsVehicleScaleOff { get; } = given["is_disable_vehicle_scale"].IsOneOrTrue();

    /// <summary>The size of vehicles. Null is the usual one.</summary>
    public double? VehicleScale { get; } = given["vehicle_scale"].Number;
}

/// <summary>One of the two players and his side.</summary>
/// <param name="side">The first word of his keys.</param>
public sealed class ScriptSide(ScriptReader given, string side)
{
    public long UserId { get; } = given.Int64($"{side}_user_id");

    public string UserName { get; } = given.Text($"{side}_user_name");

    /// <summary>The player's side in the story: "1" is light, "2" dark.</summary>
    public string Attribute { get; } = given.Text($"{side}_user_attribute", "3");

    /// <summary>The unit that leads.</summary>
    public int Leader { get; } = given.Int($"{side}_leader_unit_id", -1);

    public SideStrength Strength { get; } = new(given.Part("battle_strength").Part(side));

    public SupportAbility[] Abilities { get; } = given.Part("support_ability").List(side, static ability => new SupportAbility(ability));
}

/// <summary>How strong a side is, and what makes it stronger before the fight.</summary>
public sealed class SideStrength(ScriptReader strength)
{
    /// <summary>The strength before all bonuses. Servers may send any number of 32 bits, so sums need more.</summary>
    public long Start { get; } = strength.Int("org");

    /// <summary>The bonus from a running event.</summary>
    public StrengthChange MaxAttack { get; } = new(strength.Part("max_attack"));

    /// <summary>The bonus for cards that belong to their side by nature.</summary>
    public StrengthChange Attribute { get; } = new(strength.Part("attribute"));

    /// <summary>The bonus from the leader.</summary>
    public StrengthChange Leader { get; } = new(strength.Part("leader"));

    /// <summary>The changes by skills that are used before the fight.</summary>
    public StrengthChange[] Skills { get; } = strength.List("skill", static skill => new StrengthChange(skill));
}

/// <summary>A bonus, or what a skill does to a side's strength.</summary>
public sealed class StrengthChange(ScriptReader change)
{
    const int None = -1;

    /// <summary>A skill of type 1 makes its side stronger, one of type 2 weaker. A bonus of type -1 is none.</summary>
    public int Type { get; } = change.Int("type", None);

    public long Value { get; } = change.Int("value");

    public bool Applies => Type != None;
}

/// <summary>An ability of a player's support deck.</summary>
public sealed class SupportAbility(ScriptReader ability)
{
    public int Id { get; } = ability.Int("ability_id", -1);

    /// <summary>The ability acts in single turns and shows its card. All others hold for the whole battle.</summary>
    public bool IsSupportCard { get; } = ability["is_support_card"].Text == "1";

    public string Card { get; } = ability.Text("card_id");

    public string Title { get; } = ability.Text("description");

    public string Text { get; } = ability.Text("comment");
}

/// <summary>A cut-in: two cards speak before the fight.</summary>
public sealed class CutinInfo(ScriptReader cutin)
{
    /// <summary>The number of the cut-in; 0 is none.</summary>
    public int Id { get; } = cutin.Int("cutin_id");

    /// <summary>The owner's card speaks with that of a partner instead of the enemy's.</summary>
    public bool HasPartner { get; } = cutin.Text("owner_member_id_1", "0") != "0";

    public CutinBgm Music { get; } = (CutinBgm)cutin.Int("bgm_no", 1);

    /// <summary>The owner speaks first in 1 and 3, the other one in 2. With any other number the owner speaks alone.</summary>
    public int Order { get; } = cutin.Int("serif_order", 1);

    public int[] OwnUnits { get; } = cutin.Ints("owner_unit_id_array");

    public int[] EnemyUnits { get; } = cutin.Ints("enemy_unit_id_array");

    public string OwnQuote { get; } = cutin.Text("owner_serif_en");

    public string OtherQuote { get; } = cutin.Text("enemy_serif_en");
}
