namespace Orvo.Battle;

using static BattleDefine;

/// <summary>
/// One unit of a battle as it stands on the board. The board builder fills it; the replay and all effects reach the unit's
/// objects and values through it.
/// </summary>
public sealed partial class BattleCard : Component
{
    /// <summary>The index in the script's list of units.</summary>
    public int unitID;

    public long cardID;

    /// <summary>Name of the picture.</summary>
    public string thumb = "";

    /// <summary>The card is on the viewer's side.</summary>
    public bool ally_enemy_flag;

    /// <summary>0 is the viewer's.</summary>
    public int Side => ally_enemy_flag ? 0 : 1;

    /// <summary>All that is known of its weapon.</summary>
    internal Weapon Weapon { get; set; } = Weapon.Of(WEAPON_TYPE.NONE);

    public WEAPON_TYPE weaponType
    {
        get => Weapon.Type;
        set => Weapon = Weapon.Of(value);
    }

    public WEAPON_CATEGORY weaponCategory
    {
        get => Weapon.Family;
        set => Weapon = Weapon with { Family = value };
    }

    public CARD_TYPE cardType;
    public MOTION_TYPE motionType;
    public ATTRIBUTE attribute;
    public ICON_DISP_MODE dispmode;

    /// <summary>Set when a reinforcement arrives.</summary>
    public ENTRY_DISP_MODE entry_dispmode = ENTRY_DISP_MODE.NONE;

    /// <summary>The cells that the card covers, across and in depth.</summary>
    public Vector2 size = Vector2.One;

    public int maxHp, initHp;

    public bool stackable;
    public int stackNum, initStackNum;

    /// <summary>Its defeat has begun.</summary>
    public bool death_flag;

    /// <summary>The root, a child of its side's group. Its place is the card's place on the board, hovering included.</summary>
    public SceneObject obj = null!;

    /// <summary>The face that shows the picture; weapon, marks and effects hang on it.</summary>
    public SceneObject obj_card = null!;

    public Animator obj_card_anim = null!;

    public Picture? texture;

    /// <summary>The card's own object for effects, and its animator.</summary>
    public SceneObject effect_obj = null!;

    public Animator effect_anim = null!;

    /// <summary>The crown of a fallen leader breaks on that object. Nothing else may take its place.</summary>
    internal bool ShowsItsFall => effect_obj.IsActive && effect_anim.Is("DieLeader");

    /// <summary>The green bar, whose width is the share of life, and the red one that follows it. The object above them is the whole gauge.</summary>
    public SceneObject hp_bar = null!, hp_bar_red = null!;

    /// <summary>The hit points that the green bar shows.</summary>
    public int Life
    {
        get;
        set => (field, hp_bar.LocalScale) = (value, hp_bar.LocalScale with { X = value / (float)maxHp });
    }

    public SceneObject weapon_obj = null!;
    public Animator effect_weapon_anim = null!;

    /// <summary>The second weapon of those who carry a blade and a staff.</summary>
    public Animator? effect_weapon_anim_add;

    /// <summary>The weapon's object for effects has been prepared.</summary>
    public bool isPlayEffect;

    /// <summary>The traces of the weapon, one for each blade.</summary>
    public Trail[] weapon_trail_obj = [];

    /// <summary>The trails' objects and, for energy blades, their pictures, in the same order.</summary>
    public SceneObject[] trail_obj = [];

    public Picture[] trail_texture = [];

    /// <summary>The card's shadow on the ground; only floating cards have one.</summary>
    public SceneObject? shadow_obj;

    public SceneObject? leader_effect_obj;

    /// <summary>Marks in the corner, and the state that shows each.</summary>
    public Animator[] icon_anim = [];

    public string[] icon_anim_name = [];

    public Animator? stack_icon_anim;

    /// <summary>Small explosions on a vehicle, one for each cell that it covers.</summary>
    public Animator[] vehicle_effect_anim = [];

    /// <summary>Marks that stay for a turn; made when they are first needed.</summary>
    public Animator? powerUpAnim, powerDownAnim;

    public ContinuousEffectParams powerUpParams, powerDownParams, shader_changed;

    public Status plus_status = new(), minus_status = new();

    /// <summary>Counts for the special attack of the siege platform; -1 is none.</summary>
    public int mervolk_rizizovo_count = -1;

    public Routine? stackCoroutine, shaderCoroutine;

    /// <summary>A movement of the root that a push must end, kept here by whoever starts it.</summary>
    public Routine? cardRootCoroutine;

    /// <summary>All shots that the card has fired, oldest first. Those that are over no longer exist.</summary>
    public readonly List<BattleCollisionBullet> bulletList = [];

    /// <summary>The states of a lasting effect, which goes with the second status update after it was last applied.</summary>
    public enum ContinuousEffectParams
    {
        None = 0,
        Invoke = 1,
        Delete = 2,
    }

    /// <summary>A mark on the card's face, such as a stun.</summary>
    public sealed class Status
    {
        public Animator anim = null!;

        /// <summary>The name of the mark that is shown; empty at first.</summary>
        public string name = "";

        /// <summary>The status updates since the mark was applied; -1 is never.</summary>
        public int count = -1;
    }
}
