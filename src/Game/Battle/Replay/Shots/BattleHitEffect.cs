namespace Orvo.Battle;

using System.Collections.Frozen;
using static BattleDefine;

/// <summary>How the hits of shots look and sound.</summary>
public static class BattleHitEffect
{
    static readonly FrozenDictionary<WEAPON_TYPE, HitEffectData> hitEffectDic = Initilize();

    /// <summary>The hits of the game's own weapons. They never change, so all battles share them.</summary>
    public static FrozenDictionary<WEAPON_TYPE, HitEffectData> Initilize() =>
        Weapon.All.Values.Where(HasHit).ToFrozenDictionary(static weapon => weapon.Type, HitOf);

    public static HitEffectData? GetHitEffectData(BattleCard attacker, BattleManager manager)
    {
        if (hitEffectDic.TryGetValue(attacker.weaponType, out var hit))
            return hit;
        if (HasHit(attacker.Weapon))
            return HitOf(attacker.Weapon);
        string why = manager.AddWeaponList != null ? $"MISSING WEAPON {attacker.weaponType}{attacker.obj.Name}" : "HitEffectData weaponList is NULL";
        manager.World.Log.Note("battle", why);
        return null;
    }

    static bool HasHit(Weapon weapon) => weapon.Hit != null || weapon.HitSound.Length > 0;

    static HitEffectData HitOf(Weapon weapon)
    {
        bool isBlast = weapon.Blast > 0;
        var scale = isBlast ? new Vector3(weapon.Blast, weapon.Blast, 1) : Vector3.One;
        return new HitEffectData(weapon.Hit ?? "", weapon.HitSound, isBlast, weapon.HitMaterial ?? SHADER_ADDITIVE).Initialize(Vector3.Zero, scale);
    }

    /// <param name="effect_name">The animation's state; empty shows nothing.</param>
    /// <param name="isInstantiate">A blast of its own at the first target, instead of a flash on each card that was hurt.</param>
    /// <param name="shader_name">The material of the card's object for effects; empty keeps what it has.</param>
    public sealed record HitEffectData(string effect_name, string sound_label = "", bool isInstantiate = false, string shader_name = SHADER_ADDITIVE)
    {
        /// <summary>The size of a blast of its own.</summary>
        public Vector3 scale { get; init; } = Vector3.One;

        /// <summary>The place of the blast, seen from its target.</summary>
        public Vector3 position { get; init; }

        public HitEffectData Initialize(Vector3 position, Vector3 scale) => this with { position = position, scale = scale };
    }
}
