namespace Orvo.Battle;

using System.Collections.Frozen;
using static BattleDefine;
using static BattleDefine.WEAPON_TYPE;

/// <summary>Which attack belongs to which weapon.</summary>
public sealed partial class BattleWeaponEffectManager
{
    /// <summary>One for each member of <see cref="WEAPON_TYPE"/> but <see cref="NONE"/>.</summary>
    internal static readonly FrozenDictionary<WEAPON_TYPE, Attack> effectMethodDic = NewTable();

    /// <summary>For numbers that nobody knows.</summary>
    static readonly Attack PlainBlow = new(static (battle, strike) => battle.BLOW(strike), HealsSelf: false);

    /// <summary>Weapons of the table that comes with battles, by number.</summary>
    readonly Dictionary<WEAPON_TYPE, AdditionalWeapon> additionalWeaponDic = [];

    /// <summary>For a card whose weapon is not built in. What it then holds in its hand may come from another weapon.</summary>
    internal void FindWeapon(BattleCard card)
    {
        if (effectMethodDic.ContainsKey(card.weaponType))
            return;
        var type = card.weaponType;
        if (RowOf(type) is not { Exists: true } row)
        {
            World.Log.Note("battle", $"Not Found Weapon {(int)type}");
            return;
        }

        var weapon = additionalWeaponDic[type] = ReadWeapon(row);
        card.weaponCategory = (WEAPON_CATEGORY)weapon.weaponCategory;
        if (weapon.pattern == 4)
            card.weaponType = (WEAPON_TYPE)weapon.altType;
    }

    Attack FindAttack(BattleCard attacker)
    {
        if (effectMethodDic.TryGetValue(attacker.weaponType, out var attack))
            return attack;
        if (additionalWeaponDic.TryGetValue(attacker.weaponType, out var weapon) && AttackWith(weapon) is { } added)
            return added;
        World.Log.Note("battle", $"MISSING WEAPON {(int)attacker.weaponType}{attacker.obj.Name}");
        return PlainBlow;
    }

    /// <summary>Null when the row says nothing that can be shown.</summary>
    static Attack? AttackWith(AdditionalWeapon weapon) => weapon.pattern switch
    {
        0 => new((battle, strike) => battle.CommonNearAnimation(strike, weapon.attackAnim, weapon.position, weapon.attackSoundLabel,
            material: weapon.attackShader), HealsSelf: false),
        1 => new((battle, strike) => battle.CommonFarAnimation(strike, weapon), HealsSelf: false),
        2 => new((battle, strike) => battle.CommonFar(strike, weapon), HealsSelf: false),
        3 => effectMethodDic.GetValueOrDefault((WEAPON_TYPE)weapon.altType) is { } other ? other with { HealsSelf = false } : null,
        4 => new(static (battle, strike) => battle.VOSSEL_COMMON(strike), HealsSelf: false),
        _ => null,
    };

    static FrozenDictionary<WEAPON_TYPE, Attack> NewTable()
    {
        var table = new Dictionary<WEAPON_TYPE, Attack>();
        AddBlades();
        AddThrows();
        AddShots();
        AddOthers();
        return table.ToFrozenDictionary();

        void AddBlades()
        {
            Add(static (battle, strike) => battle.VOSSEL_COMMON(strike),
                VOSSEL_BLUE, VOSSEL_RED, VOSSEL_GREEN, VOSSEL_PURPLE, VOSSEL_DARK, VOSSEL_YELLOW, VOSSEL_WHITE,
                VOSSEL2_BLUE, VOSSEL2_RED, VOSSEL2_GREEN, VOSSEL2_PURPLE, VOSSEL2_BLUE2, VOSSEL2_RED2, VOSSEL2_GREEN2, VOSSEL2_PURPLE2,
                VOSSEL2_BLUEGREEN, VOSSEL2_YELLOW, VOSSEL2_WHITE, VOSSEL2_YELLOW2, VOSSEL2_WHITE2,
                VOSSEL_CROSS_BLUE, VOSSEL_CROSS_RED, VOSSEL_CROSS_GREEN, VOSSEL_CROSS_PURPLE,
                VOSSEL_DOUBLE_BLADE_BLUE_2, VOSSEL_DOUBLE_BLADE_RED_2, VOSSEL_DOUBLE_BLADE_GREEN_2, VOSSEL_DOUBLE_BLADE_PURPLE_2,
                RIOT_CONTROL_BATON, WOODEN_STAFF, TONFA);
            Add(static (battle, strike) => battle.VOSSEL_COMMON(strike, WEAPON_CATEGORY.VOSSEL_4), VOSSEL4_BLUE, VOSSEL4_RED, VOSSEL4_GREEN, VOSSEL4_PURPLE);
            Add(static (battle, strike) => battle.VOSSEL_COMMON(strike, WEAPON_CATEGORY.VOSSEL_DOUBLE_BLADE, swings: 4),
                VOSSEL_DOUBLE_BLADE_SPINNING_BLUE, VOSSEL_DOUBLE_BLADE_SPINNING_RED, VOSSEL_DOUBLE_BLADE_SPINNING_GREEN, VOSSEL_DOUBLE_BLADE_SPINNING_PURPLE);
            Add(static (battle, strike) => battle.VOSSEL_KOLTREN(strike), WEAPON_TYPE.VOSSEL_KOLTREN);
            Add(static (battle, strike) => battle.KOLTREN(strike), WEAPON_TYPE.KOLTREN);
        }

        void AddThrows()
        {
            AddColor("Blue", VOSSEL_THROW_BLUE, VOSSEL_THROW_AND_COMBAT_BLUE, VOSSEL_THROW_AND_COMBAT_BLUE2, VOSSEL_DOUBLE_BLADE_THROW_AND_COMBAT_BLUE);
            AddColor("Red", VOSSEL_THROW_RED, VOSSEL_THROW_AND_COMBAT_RED, VOSSEL_THROW_AND_COMBAT_RED2, VOSSEL_DOUBLE_BLADE_THROW_AND_COMBAT_RED);
            AddColor("Green", VOSSEL_THROW_GREEN, VOSSEL_THROW_AND_COMBAT_GREEN, VOSSEL_THROW_AND_COMBAT_GREEN2, VOSSEL_DOUBLE_BLADE_THROW_AND_COMBAT_GREEN);
            AddColor("Purple", VOSSEL_THROW_PURPLE, VOSSEL_THROW_AND_COMBAT_PURPLE, VOSSEL_THROW_AND_COMBAT_PURPLE2,
                VOSSEL_DOUBLE_BLADE_THROW_AND_COMBAT_PURPLE);
            Add(static (battle, strike) => battle.VosselAndBlusterCommonProcess(strike), VOSSEL_BLUE_AND_BLASTER, VOSSEL_RED_AND_BLASTER,
                VOSSEL_GREEN_AND_BLASTER, VOSSEL_PURPLE_AND_BLASTER);
            Add(static (battle, strike) => battle.TRESSIK_BLASTER(strike), WEAPON_TYPE.TRESSIK_BLASTER);
        }

        void AddColor(string color, WEAPON_TYPE thrown, params ReadOnlySpan<WEAPON_TYPE> mixed)
        {
            Add((battle, strike) => battle.VOSSEL_THROW_COMMON(strike, color), thrown);
            Add((battle, strike) => battle.VosselThrowAndCombatCommonProcess(strike, color), mixed);
        }

        void AddShots()
        {
            var lying = new Vector3(90, 0, 0);
            Add(static (battle, strike) => battle.CommonBlaster(strike), BLASTER_BLUE, BLASTER_RED, BLASTER_GREEN, SHIELD_BLASTER_RED, ION_CANNON);
            Add(static (battle, strike) => battle.CommonBigBlaster(strike), BIG_BLASTER_BLUE, BIG_BLASTER_RED, BIG_BLASTER_GREEN);
            Add(static (battle, strike) => battle.CommonAreaBlaster(strike), BIG_BLASTER4_BLUE, AREA_WIDE, AREA_PENETRATE);

            Shoot(ENERGYBALL, new("EnergyBall") { Speed = 0.1f, FacesCamera = true, Material = SHADER_TRANSPARENT });
            Shoot(THROW_STONE, new("Stone") { Speed = 0.1f, FacesCamera = true, Material = SHADER_TRANSPARENT });
            Shoot(SPARVEX, new("Sparvex") { Speed = 0.1f, FacesCamera = true, Material = SHADER_TRANSPARENT });
            Shoot(ROCKET_LAUNCHER, new("Rocket") { Rotation = lying, Material = SHADER_TRANSPARENT }, "se_ud_battle_attack3");
            Shoot(STUNSHOCK_GREEN, new("StunShock") { Rotation = lying }, SwingSound);
            Shoot(STUNBLASTER_RED, new("StunBlasterBlue"), GunSound);
            Shoot(HARPOON, new("Harpoon") { Rotation = lying, Material = SHADER_TRANSPARENT });
            Shoot(AREA_CONVEX_MISSILE, new("Missile1") { Rotation = lying, Material = SHADER_TRANSPARENT }, "se_ud_battle_attack3");
            Shoot(AREA_CROSS_PROTON_BOMB, new("Bomb") { FacesCamera = true });
            Shoot(AREA_CONVEX_ENERGY_BALL, new("EnergyBallVehicle") { FacesCamera = true });
            Shoot(AREA_CROSS_BROMMET, new("Brommet") { FacesCamera = true, Material = SHADER_TRANSPARENT });
        }

        void AddOthers()
        {
            var flames = new Vector3(4.081633f, 2, 1);
            Add(static (battle, strike) => battle.CommonNearAnimation(strike, "Lightning", new Vector3(0, 0.6f, 0.1f), ShockSound), LIGHTNING);
            Add(static (battle, strike) => battle.CommonNearAnimation(strike, "Chain", new Vector3(0, 0.4f, 0.1f), "se_battle_chain", new Vector3(3, 1.5f, 1),
                SHADER_TRANSPARENT), CHAIN);
            Add((battle, strike) => battle.CommonNearAnimation(strike, "FlameThrower1", new Vector3(0, 1.3f, 0.1f), "se_dravulk", flames), FLAME_THROWER);
            Add((battle, strike) => battle.CommonNearAnimation(strike, "FlameThrower2", new Vector3(0, 1.05f, 0.1f), "se_dravulk", flames),
                FLAME_THROWER_SWEEP, FLAME_THROWER2);
            Add(static (battle, strike) => battle.BLOW(strike), WEAPON_TYPE.BLOW);
            Add(static (battle, strike) => battle.SHOCK_PUSH(strike), WEAPON_TYPE.SHOCK_PUSH);
            Add(static (battle, strike) => battle.PALLISK_LASER(strike), WEAPON_TYPE.PALLISK_LASER);
            Pass(static (battle, strike) => battle.HUGE_CREATURE(strike), WEAPON_TYPE.HUGE_CREATURE);
            Pass(static (battle, strike) => battle.RIZIZOVO(strike), WEAPON_TYPE.RIZIZOVO);
            Pass(static (battle, strike) => battle.DRUMHALT(strike), WEAPON_TYPE.DRUMHALT);
            Pass(static (battle, strike) => battle.CommonCardEffect(strike, "RecoverLife"), RECOVER_LIFE, RECOVER_LIFE_VOSSEL_BLUE, RECOVER_LIFE_VOSSEL_GREEN);
            Pass(static (battle, strike) => battle.CommonCardEffect(strike, "RecoverMachine"), RECOVER_MACHINE, RECOVER_MACHINE_LIGHTNING);
        }

        void Add(Func<BattleWeaponEffectManager, Strike, IEnumerator<Wait>> show, params ReadOnlySpan<WEAPON_TYPE> types)
        {
            foreach (var type in types)
                table.Add(type, new Attack(show));
        }

        // The next turn doesn't wait for these.
        void Pass(Func<BattleWeaponEffectManager, Strike, IEnumerator<Wait>> show, params ReadOnlySpan<WEAPON_TYPE> types)
        {
            foreach (var type in types)
                table.Add(type, new Attack(show, HoldsTurn: false));
        }

        void Shoot(WEAPON_TYPE type, Missile missile, string? sound = null) => Add((battle, strike) => battle.CommonShoot(strike, missile, sound), type);
    }

    /// <summary>The picture that the table names for this weapon's bolts.</summary>
    string? GetAltImage(WEAPON_TYPE type) =>
        bMgr.AddWeaponList.Items.Where(row => IsOf(row, type)).Select(static row => row["alt_image"].Text).FirstOrDefault(static image => image != null);

    Json RowOf(WEAPON_TYPE type) => bMgr.AddWeaponList.Items.FirstOrDefault(row => IsOf(row, type));

    static bool IsOf(Json row, WEAPON_TYPE type) => row["weapon_type"].Int == (int)type;

    /// <summary>What a row leaves out stays empty: the attack then shows less, or is a plain blow.</summary>
    static AdditionalWeapon ReadWeapon(Json row) => new()
    {
        prefabPath = row["path"].Text ?? "",
        pattern = (int)(row["pattern"].Int ?? -1),
        attackAnim = row["attack_anim"].Text ?? "",
        speed = row["speed"].Number ?? 0,
        altType = row["alt_type"].Int ?? -1,
        attackShader = row["attack_shader"].Text ?? "",
        attackSoundLabel = row["attack_sound_label"].Text ?? "",
        isPlural = row["isPlural"].IsTrueText(),
        isBillBoard = row["isBillBoard"].IsTrueText(),
        weaponCategory = (int)(row["weapon_category"].Int ?? (int)WEAPON_CATEGORY.OTHER),
        position = ReadVector(row["position"]),
        rotation = ReadVector(row["rotation"]),
    };

    internal static Vector3 ReadVector(Json list) => new((float)(list[0].Number ?? 0), (float)(list[1].Number ?? 0), (float)(list[2].Number ?? 0));
}
