namespace Orvo.Battle;

public static partial class BattleDefine
{
    /// <summary>A weapon that is newer than the game: a row of the table that comes with battles. What it leaves out stays empty.</summary>
    public sealed class AdditionalWeapon(Json row)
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

        public readonly bool isPlural = row["isPlural"].IsTrueText(), isBillBoard = row["isBillBoard"].IsTrueText();

        /// <summary>A <see cref="WEAPON_CATEGORY"/>.</summary>
        public readonly int weaponCategory = (int)(row["weapon_category"].Int ?? (int)WEAPON_CATEGORY.OTHER);

        public static AdditionalWeapon[] AllIn(Json table) => [.. table.Items.Select(static row => new AdditionalWeapon(row))];

        /// <summary>What a card then holds in its hand may come from another weapon.</summary>
        internal Weapon ToWeapon()
        {
            var other = Weapon.Of((WEAPON_TYPE)altType);
            var like = pattern == InPlaceOfAnother ? other : Weapon.Of(type ?? WEAPON_TYPE.NONE);
            var blades = pattern is StrikesLikeAnother or InPlaceOfAnother ? other.Blades : [];
            var weapon = like with { Family = (WEAPON_CATEGORY)weaponCategory, Blades = blades.Length > 0 ? blades : [Hue.Blue] };
            return pattern == InPlaceOfAnother ? weapon : weapon with
            {
                Bolt = row["alt_image"].Text ?? "",
                Hit = row["hit_anim"].Text ?? "",
                HitSound = row["hit_sound_label"].Text ?? "",
                HitMaterial = row["hit_shader"].Text ?? "",
            };
        }
    }
}
