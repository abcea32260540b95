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
}
