namespace Orvo.Battle;

using static BattleDefine;

/// <summary>An animated projectile.</summary>
/// <param name="State">The state of the animator of "Prefab/Battle/EffectFar" that shows it.</param>
sealed record Missile(string State)
{
    static readonly Vector3 Lying = new(90, 0, 0);

    /// <summary>How those fly that the table of weapons names.</summary>
    public static readonly Missile[] All =
    [
        new("EnergyBall") { Speed = 0.1f, FacesCamera = true, Material = SHADER_TRANSPARENT },
        new("Stone") { Speed = 0.1f, FacesCamera = true, Material = SHADER_TRANSPARENT },
        new("Sparvex") { Speed = 0.1f, FacesCamera = true, Material = SHADER_TRANSPARENT },
        new("Rocket") { Rotation = Lying, Material = SHADER_TRANSPARENT, Sound = "se_ud_battle_attack3" },
        new("StunShock") { Rotation = Lying, Sound = "se_battle_vossel_swing" },
        new("StunBlasterBlue") { Sound = "se_battle_gun_fire" },
        new("Harpoon") { Rotation = Lying, Material = SHADER_TRANSPARENT },
        new("Missile1") { Rotation = Lying, Material = SHADER_TRANSPARENT, Sound = "se_ud_battle_attack3" },
        new("Bomb") { FacesCamera = true },
        new("EnergyBallVehicle") { FacesCamera = true },
        new("Brommet") { FacesCamera = true, Material = SHADER_TRANSPARENT },
    ];

    /// <summary>Units a frame; null is that of blasters, which depends on the speed of the replay.</summary>
    public float? Speed { get; init; }

    /// <summary>Degrees, added to the direction of flight.</summary>
    public Vector3 Rotation { get; init; }

    /// <summary>Null: as the template has it.</summary>
    public string? Material { get; init; }

    /// <summary>Instead of looking where it flies.</summary>
    public bool FacesCamera { get; init; }

    /// <summary>How fast its animation plays.</summary>
    public float Pace { get; init; } = 1;

    /// <summary>It starts at any moment within a second.</summary>
    public bool Waits { get; init; } = true;

    /// <summary>Null: as the template has it.</summary>
    public int? Order { get; init; }

    /// <summary>Is heard at once, before it starts.</summary>
    public string Sound { get; init; } = "";
}
