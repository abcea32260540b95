namespace Orvo.Shared;

using System.Collections.Frozen;
using static Orvo.Battle.BattleDefine;

/// <summary>
/// A weapon: a row of <c>assets/cards/weapons.tsv</c>. Battle, lane game and server ask it, and nobody else, what the weapon
/// is like. The guide to the columns is <c>assets/README.md</c>.
/// </summary>
sealed record Weapon
{
    const string PictureFolder = "2DImage/Battle/Effect/";

    static readonly Lazy<FrozenDictionary<WEAPON_TYPE, Weapon>> Found = new(static () => Read(Table.ReadOwn("assets/cards/weapons.tsv")));

    /// <summary>The weapons, one for each member of <see cref="WEAPON_TYPE"/>.</summary>
    public static FrozenDictionary<WEAPON_TYPE, Weapon> All => Found.Value;

    /// <summary>The row of the table, to tell what is wrong with it.</summary>
    public Table.Row Row { get; init; }

    public required WEAPON_TYPE Type { get; init; }

    /// <summary>The family, which decides the model in the hand, and how shots are parried.</summary>
    public required WEAPON_CATEGORY Family { get; init; }

    /// <summary>A thing in the hand, beside a blade or in place of it. Most weapons have none.</summary>
    public HeldWeapon? Holds { get; init; }

    /// <summary>The colours of the blades: one for all, or two. Only blades have any.</summary>
    public Hue[] Blades { get; init; } = [];

    /// <summary>The way to strike, in the words of the table. Empty: the server has sent the weapon, and its way to strike with it.</summary>
    public string Attack { get; init; } = "";

    /// <summary>The path of the picture that a gun fires. Empty for the usual one.</summary>
    public string Bolt { get; init; } = "";

    /// <summary>The effect on those whom a shot hits. Null is a plain flash; an empty one shows nothing.</summary>
    public string? Hit { get; init; }

    /// <summary>The sound where a shot arrives. Empty: only the one that all blows share is heard, from <c>BattleDamage.PlaySe</c>.</summary>
    public string HitSound { get; init; } = "";

    /// <summary>The material of the hit. Null is that of all light.</summary>
    public string? HitMaterial { get; init; }

    /// <summary>The size of the explosion before the first target. 0: there is none, and the hit lies on each card that is hurt.</summary>
    public float Blast { get; init; }

    /// <summary>The form of light on those whom a blow touches. Empty for the usual one.</summary>
    public string Blow { get; init; } = "";

    /// <summary>The colours of that light and of the streak. Empty for those of the blades.</summary>
    public Hue[] Hues { get; init; } = [];

    /// <summary>The number of the weapon that stands for it in the lane game. 0 are bare hands.</summary>
    public int Lane { get; init; }

    public WeaponTrait[] Traits { get; init; } = [];

    /// <summary>The result that it may have for a target instead of plain damage.</summary>
    public ACTION_RESULT? Stun { get; init; }

    /// <summary>Whether it is an energy blade of any shape. Swords and staffs are not.</summary>
    public bool IsBlade => Family is >= WEAPON_CATEGORY.VOSSEL and <= WEAPON_CATEGORY.VOSSEL_THROW_DOUBLE_BRADE and not WEAPON_CATEGORY.VOSSEL_OTHER;

    /// <summary>Whether it is a blade or sword that is drawn for the whole fight. Blades that can be thrown are drawn only to strike.</summary>
    public bool IsDrawnForFight => Family is >= WEAPON_CATEGORY.VOSSEL and <= WEAPON_CATEGORY.VOSSEL_OTHER;

    /// <summary>Whether it is a blade that knocks bolts away. Whoever has none jumps aside.</summary>
    public bool Parries => Family is >= WEAPON_CATEGORY.VOSSEL and <= WEAPON_CATEGORY.VOSSEL_DOUBLE_BLADE_2 && !Has(WeaponTrait.Unguarded);

    public bool HealsLife => Attack == "heal";

    public bool HealsMachines => Attack == "repair";

    public bool Heals => HealsLife || HealsMachines;

    /// <summary>Finds a weapon by its number. One that nobody knows is like no weapon at all.</summary>
    public static Weapon Of(WEAPON_TYPE type) => All.GetValueOrDefault(type) ?? All[WEAPON_TYPE.NONE] with { Type = type };

    public bool Has(WeaponTrait trait) => Array.IndexOf(Traits, trait) >= 0;

    /// <exception cref="InvalidDataException">Something is wrong in the table: the message tells the line.</exception>
    public static FrozenDictionary<WEAPON_TYPE, Weapon> Read(Table table) => table.ReadAll<WEAPON_TYPE, Weapon>(Read);

    static Weapon Read(Table.Row row, WEAPON_TYPE type)
    {
        var weapon = new Weapon
        {
            Row = row,
            Type = type,
            Family = row.Member<WEAPON_CATEGORY>("family"),
            Holds = row["holds"] == "" ? null : row.Member<HeldWeapon>("holds"),
            Blades = row.Members<Hue>("blades"),
            Attack = row["attack"],
            Bolt = row["bolt"] is { Length: > 0 } picture ? PictureFolder + picture : "",
            Hit = row["hit"] == "" ? null : row["hit"],
            HitSound = row["hit_sound"],
            Blast = (float)row.Number("blast"),
            Blow = row["blow"],
            Hues = row.Members<Hue>("hue"),
            Lane = row.Int("lane"),
            Traits = row.Members<WeaponTrait>("does"),
            Stun = row["stuns"] == "" ? null : row.Member<ACTION_RESULT>("stuns"),
        };
        if (weapon.Blades.Length == 0 && (weapon.Hues.Length == 0 || weapon is { IsBlade: true, Holds: null }))
            throw row.Error("it has no colour");
        return weapon;
    }
}
