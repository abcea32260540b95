namespace Orvo.Battle;

public static partial class BattleDefine
{
    /// <summary>A weapon that is newer than the game: a row of the table that comes with battles. What it leaves out stays empty.</summary>
    /// <param name="image">The picture of what a gun fires. Null is the usual one.</param>
    public sealed class AdditionalWeapon(Json row, string? image)
    {
        const int StrikesLikeAnother = 3, InPlaceOfAnother = 4;

        public readonly WEAPON_TYPE? type = (WEAPON_TYPE?)row["weapon_type"].Int;

        /// <summary>The template of what it fires.</summary>
        public readonly string prefabPath = row["path"].Text ?? "";

        public readonly string attackShader = row["attack_shader"].Text ?? "",
            attackAnim = row["attack_anim"].Text ?? "",
            attackSoundLabel = row["attack_sound_label"].Text ?? "";

        public readonly Vector3 position = BattleWeaponEffectManager.ReadVector(row["position"]),
            rotation = BattleWeaponEffectManager.ReadVector(row["rotation"]);

        /// <summary>The number of the weapon whose attack is used instead; -1 is none.</summary>
        public readonly long altType = row["alt_type"].Int ?? -1;

        public readonly double speed = row["speed"].Number ?? 0;

        /// <summary>0 to 4 choose how the attack is shown.</summary>
        public readonly int pattern = (int)(row["pattern"].Int ?? -1);

        public readonly bool isPlural = row["isPlural"].IsExactlyTrue(), isBillBoard = row["isBillBoard"].IsExactlyTrue();

        /// <summary>A <see cref="WEAPON_CATEGORY"/>.</summary>
        public readonly int weaponCategory = (int)(row["weapon_category"].Int ?? (int)WEAPON_CATEGORY.OTHER);

        readonly string _bolt = image ?? "", _hit = row["hit_anim"].Text ?? "", _hitSound = row["hit_sound_label"].Text ?? "",
            _hitMaterial = row["hit_shader"].Text ?? "";

        /// <summary>Reads the table. Of several rows for one weapon the first counts, but its picture may stand in a later one.</summary>
        public static AdditionalWeapon[] AllIn(Json table) =>
        [
            .. table.Items.GroupBy(static row => row["weapon_type"].Int).Select(static rows =>
                new AdditionalWeapon(rows.First(), rows.Select(static row => row["alt_image"].Text).FirstOrDefault(static image => image != null))),
        ];

        /// <summary>Makes a weapon of the row. What a card then holds in its hand may come from another weapon.</summary>
        internal Weapon ToWeapon()
        {
            var other = pattern is StrikesLikeAnother or InPlaceOfAnother ? Weapon.All.GetValueOrDefault((WEAPON_TYPE)altType) : null;
            var family = (WEAPON_CATEGORY)weaponCategory;
            Hue[] blades = other is { Blades.Length: > 0 } ? other.Blades : [Hue.Blue];
            if (pattern == InPlaceOfAnother && other != null)
                return other with { Family = family, Blades = blades };
            return new Weapon
            {
                Type = type ?? WEAPON_TYPE.NONE,
                Family = family,
                Blades = blades,
                Attack = pattern == InPlaceOfAnother ? "swing" : other?.Attack ?? "",
                Bolt = _bolt,
                Hit = _hit,
                HitSound = _hitSound,
                HitMaterial = _hitMaterial,
            };
        }
    }
}
