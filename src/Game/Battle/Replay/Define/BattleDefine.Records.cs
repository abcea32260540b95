namespace Orvo.Battle;

public static partial class BattleDefine
{
    /// <summary>Something to be done later.</summary>
    public delegate void BattleMethod();

    /// <summary>A picture and what shows it.</summary>
    public readonly record struct RendererBlock(Picture? tex, SurfaceRenderer? render);

    /// <summary>A skill that is used in the battle: what its panel says, and what it does.</summary>
    public sealed record SkillInfo(string name, string comment)
    {
        public EFFECT_TYPE Effect { get; init; }

        /// <summary>Percent.</summary>
        public int Chance { get; init; }

        public int Level { get; init; }
    }

    /// <summary>A weapon that is not built in: one row of the table that comes with the battle.</summary>
    public sealed class AdditionalWeapon
    {
        public string prefabPath = "", attackShader = "", attackAnim = "", attackSoundLabel = "";

        public Vector3 position, rotation;

        /// <summary>The weapon number whose attack is used instead; -1 is none.</summary>
        public long altType = -1;

        public double speed;

        /// <summary>0 to 4 choose how the attack is shown.</summary>
        public int pattern = -1;

        public bool isPlural, isBillBoard;

        /// <summary>A <see cref="WEAPON_CATEGORY"/>, or -1.</summary>
        public int weaponCategory = -1;
    }
}
