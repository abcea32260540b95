namespace Orvo.Battle;

using System.Collections.Frozen;
using static BattleDefine;

/// <summary>Which attack belongs to which weapon.</summary>
public sealed partial class BattleWeaponEffectManager
{
    /// <summary>The ways to strike, by the word for them in the table of weapons.</summary>
    static readonly FrozenDictionary<string, Attack> Attacks = new Dictionary<string, Attack>
    {
        ["swing"] = new(static (battle, strike) => battle.VOSSEL_COMMON(strike)),
        ["swing-four"] = new(static (battle, strike) => battle.VOSSEL_COMMON(strike, WEAPON_CATEGORY.VOSSEL_4)),
        ["spin"] = new(static (battle, strike) => battle.VOSSEL_COMMON(strike, WEAPON_CATEGORY.VOSSEL_DOUBLE_BLADE, swings: 4)),
        ["staff"] = new(static (battle, strike) => battle.KOLTREN(strike)),
        ["staff+swing"] = new(static (battle, strike) => battle.VOSSEL_KOLTREN(strike)),
        ["throw"] = new(static (battle, strike) => battle.VOSSEL_THROW_COMMON(strike)),
        ["swing/throw"] = new(static (battle, strike) => battle.VosselThrowAndCombatCommonProcess(strike)),
        ["swing/bolt"] = new(static (battle, strike) => battle.VosselAndBlusterCommonProcess(strike)),
        ["swing/skill-bolt"] = new(static (battle, strike) => battle.TRESSIK_BLASTER(strike)),
        ["bolt"] = new(static (battle, strike) => battle.CommonBlaster(strike)),
        ["salvo"] = new(static (battle, strike) => battle.CommonBigBlaster(strike)),
        ["sweep"] = new(static (battle, strike) => battle.CommonAreaBlaster(strike, penetrates: false)),
        ["pierce"] = new(static (battle, strike) => battle.CommonAreaBlaster(strike, penetrates: true)),
        ["blow"] = new(static (battle, strike) => battle.BLOW(strike)),
        ["push"] = new(static (battle, strike) => battle.SHOCK_PUSH(strike)),
        ["strafe"] = new(static (battle, strike) => battle.PALLISK_LASER(strike)),

        // The next turn doesn't wait for these.
        ["creature"] = new(static (battle, strike) => battle.HUGE_CREATURE(strike), HoldsTurn: false),
        ["siege"] = new(static (battle, strike) => battle.RIZIZOVO(strike), HoldsTurn: false),
        ["drumhalt"] = new(static (battle, strike) => battle.DRUMHALT(strike), HoldsTurn: false),
        ["heal"] = new(static (battle, strike) => battle.CommonCardEffect(strike, "RecoverLife"), HoldsTurn: false),
        ["repair"] = new(static (battle, strike) => battle.CommonCardEffect(strike, "RecoverMachine"), HoldsTurn: false),
    }
    .Concat(Missile.All.Select(static missile => Named($"missile:{missile.State}", (battle, strike) => battle.CommonShoot(strike, missile))))
    .Concat(NearBlow.All.Select(static blow => Named($"near:{blow.State}", (battle, strike) => battle.CommonNearAnimation(strike, blow))))
    .ToFrozenDictionary();

    /// <summary>The attack of weapons whose number nobody knows.</summary>
    static readonly Attack PlainBlow = new(static (battle, strike) => battle.BLOW(strike), HealsSelf: false);

    /// <summary>The attacks of all weapons that take part: those of the game's own table, and those that the server has sent.</summary>
    internal readonly Dictionary<WEAPON_TYPE, Attack> effectMethodDic = [];

    /// <summary>Weapons of the cards on the board that the server has sent, by number.</summary>
    readonly Dictionary<WEAPON_TYPE, AdditionalWeapon> additionalWeaponDic = [];

    static KeyValuePair<string, Attack> Named(string word, Func<BattleWeaponEffectManager, Strike, IEnumerator<Wait>> show) => new(word, new Attack(show));

    /// <exception cref="InvalidDataException">The table of weapons names an attack that there is not.</exception>
    void FillTable()
    {
        foreach (var weapon in Weapon.All.Values)
            effectMethodDic[weapon.Type] = Attacks.GetValueOrDefault(weapon.Attack) ?? throw weapon.Row.Wrong("attack");
    }

    /// <summary>Arms a card whose weapon is not in the game's own table, if the server has sent that weapon.</summary>
    internal void FindWeapon(BattleCard card)
    {
        var type = card.weaponType;
        if (Weapon.All.ContainsKey(type))
            return;
        if (!additionalWeaponDic.TryGetValue(type, out var sent))
        {
            sent = bMgr.AddWeaponList?.FirstOrDefault(weapon => weapon.type == type);
            if (sent == null)
            {
                World.Log.Note("battle", $"Not Found Weapon {(int)type}");
                return;
            }

            additionalWeaponDic.Add(type, sent);
            if (AttackWith(sent) is { } attack)
                effectMethodDic.Add(type, attack with { HealsSelf = false });
        }

        card.Weapon = sent.ToWeapon();
    }

    Attack FindAttack(BattleCard attacker)
    {
        if (effectMethodDic.TryGetValue(attacker.weaponType, out var attack))
            return attack;
        World.Log.Note("battle", $"MISSING WEAPON {(int)attacker.weaponType}{attacker.obj.Name}");
        return PlainBlow;
    }

    /// <summary>Null when the server says nothing that can be shown.</summary>
    Attack? AttackWith(AdditionalWeapon weapon) => weapon.pattern switch
    {
        0 => new((battle, strike) => battle.CommonNearAnimation(strike,
            new NearBlow(weapon.attackAnim, weapon.position, weapon.attackSoundLabel) { Material = weapon.attackShader })),
        1 => new((battle, strike) => battle.CommonFarAnimation(strike, weapon)),
        2 => new((battle, strike) => battle.CommonFar(strike, weapon)),
        _ => Attacks.GetValueOrDefault(weapon.ToWeapon().Attack),
    };

    internal static Vector3 ReadVector(Json list) => new((float)(list[0].Number ?? 0), (float)(list[1].Number ?? 0), (float)(list[2].Number ?? 0));
}
