namespace Orvo.Battle;

using System.Collections.Frozen;
using static BattleDefine;
using static BattleDefine.WEAPON_TYPE;

/// <summary>How the hits of shots look and sound.</summary>
public static class BattleHitEffect
{
    static readonly FrozenDictionary<WEAPON_TYPE, HitEffectData> hitEffectDic = Initilize();

    /// <summary>The hits of the built-in weapons. They never change, so all battles share one table.</summary>
    public static FrozenDictionary<WEAPON_TYPE, HitEffectData> Initilize() => new (HitEffectData Hit, WEAPON_TYPE[] Weapons)[]
    {
        (new("Blaster1Hit"), [BLASTER_BLUE, BLASTER_RED, BLASTER_GREEN, SHIELD_BLASTER_RED, TRESSIK_BLASTER]),
        (new("Blaster2Hit"), [BIG_BLASTER_BLUE, BIG_BLASTER_RED, BIG_BLASTER_GREEN, AREA_WIDE, AREA_PENETRATE, BIG_BLASTER4_BLUE]),
        (new("EnergyBallHit"), [ENERGYBALL]),
        (new("EnergyBallVehicleHit"), [AREA_CONVEX_ENERGY_BALL]),
        (new HitEffectData("BombHit", "se_battle_explosion", true).Initialize(Vector3.Zero, new(1.7f, 1.7f, 1)), [AREA_CROSS_PROTON_BOMB]),
        (new("BombHit", "se_battle_explosion", true), [SPARVEX]),
        (new HitEffectData("BrommetHit", "se_battle_brommet", true).Initialize(Vector3.Zero, new(2.88f, 2.88f, 1)), [AREA_CROSS_BROMMET]),
        (new("StoneHit", "se_battle_boss_punch_b"), [THROW_STONE]),
        (new("IonCannonHit"), [ION_CANNON]),
        (new("StunBlasterHit"), [STUNBLASTER_RED]),
        (new("Blaster2Hit", "se_battle_explosion"), [AREA_CONVEX_MISSILE]),
        (new("HarpoonHit"), [HARPOON]),
        (new("Explosion"), [ROCKET_LAUNCHER]),
        (new("VosselHit"), [
            VOSSEL_THROW_BLUE, VOSSEL_THROW_RED, VOSSEL_THROW_GREEN, VOSSEL_THROW_PURPLE,
            VOSSEL_THROW_AND_COMBAT_BLUE, VOSSEL_THROW_AND_COMBAT_RED, VOSSEL_THROW_AND_COMBAT_GREEN, VOSSEL_THROW_AND_COMBAT_PURPLE,
            VOSSEL_DOUBLE_BLADE_THROW_AND_COMBAT_BLUE, VOSSEL_DOUBLE_BLADE_THROW_AND_COMBAT_RED,
            VOSSEL_DOUBLE_BLADE_THROW_AND_COMBAT_GREEN, VOSSEL_DOUBLE_BLADE_THROW_AND_COMBAT_PURPLE,
            VOSSEL_THROW_AND_COMBAT_BLUE2, VOSSEL_THROW_AND_COMBAT_RED2, VOSSEL_THROW_AND_COMBAT_GREEN2, VOSSEL_THROW_AND_COMBAT_PURPLE2,
        ]),
    }.SelectMany(static row => row.Weapons.Select(weapon => KeyValuePair.Create(weapon, row.Hit))).ToFrozenDictionary();

    /// <summary>The hit of a card's weapon; weapons that are not built in bring it in their table.</summary>
    public static HitEffectData? GetHitEffectData(BattleCard attacker, BattleManager manager)
    {
        if (hitEffectDic.TryGetValue(attacker.weaponType, out var hit))
            return hit;
        foreach (var row in manager.AddWeaponList.Items)
        {
            if (row["weapon_type"].Int == (long)attacker.weaponType)
                return new(row["hit_anim"].Text ?? "", row["hit_sound_label"].Text ?? "", shader_name: row["hit_shader"].Text ?? "");
        }

        string why = manager.AddWeaponList.Exists ? $"MISSING WEAPON {attacker.weaponType}{attacker.obj.Name}" : "HitEffectData weaponList is NULL";
        manager.World.Log.Note("battle", why);
        return null;
    }

    /// <param name="effect_name">The animation's state; empty shows nothing.</param>
    /// <param name="isInstantiate">A blast of its own at the first target, instead of a flash on each card that was hurt.</param>
    /// <param name="shader_name">Of the card's object for effects; empty keeps what it has.</param>
    public sealed record HitEffectData(string effect_name, string sound_label = "", bool isInstantiate = false, string shader_name = SHADER_ADDITIVE)
    {
        /// <summary>Of a blast of its own.</summary>
        public Vector3 scale { get; init; } = Vector3.One;

        /// <summary>Of that blast, from its target.</summary>
        public Vector3 position { get; init; }

        public HitEffectData Initialize(Vector3 position, Vector3 scale) => this with { position = position, scale = scale };
    }
}
