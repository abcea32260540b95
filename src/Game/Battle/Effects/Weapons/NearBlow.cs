namespace Orvo.Battle;

using static BattleDefine;

/// <summary>An attack that reaches out from the attacker's own card.</summary>
/// <param name="State">The state of the animator of "Prefab/Battle/EffectWeapon" that shows it.</param>
/// <param name="Place">Where the picture is before a card of the viewer's side; mirrored for the opponent.</param>
sealed record NearBlow(string State, Vector3 Place, string Sound)
{
    static readonly Vector3 FlameSize = new(4.081633f, 2, 1);

    /// <summary>The blows that the table of weapons names.</summary>
    public static readonly NearBlow[] All =
    [
        new("Lightning", new Vector3(0, 0.6f, 0.1f), "se_battle_boss_dengeki"),
        new("Chain", new Vector3(0, 0.4f, 0.1f), "se_battle_chain") { Scale = new Vector3(3, 1.5f, 1), Material = SHADER_TRANSPARENT },
        new("FlameThrower1", new Vector3(0, 1.3f, 0.1f), "se_dravulk") { Scale = FlameSize },
        new("FlameThrower2", new Vector3(0, 1.05f, 0.1f), "se_dravulk") { Scale = FlameSize },
    ];

    /// <summary>The size of the picture; null is that of the template.</summary>
    public Vector3? Scale { get; init; }

    /// <summary>The material of the picture; empty is that of the template.</summary>
    public string Material { get; init; } = "";
}
