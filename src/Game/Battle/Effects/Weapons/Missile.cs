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

    /// <summary>How far it flies in a frame, in units; null is as far as bolts, which depends on the speed of the replay.</summary>
    public float? Speed { get; init; }

    /// <summary>How the picture is turned, in degrees, added to the direction of flight.</summary>
    public Vector3 Rotation { get; init; }

    /// <summary>The material of the picture; null is that of the template.</summary>
    public string? Material { get; init; }

    /// <summary>The picture faces the camera instead of looking where it flies.</summary>
    public bool FacesCamera { get; init; }

    /// <summary>How fast its animation plays.</summary>
    public float Pace { get; init; } = 1;

    /// <summary>The shot starts at any moment within a second, so that those of a turn don't fly as one.</summary>
    public bool Waits { get; init; } = true;

    /// <summary>The picture's place in the order of drawing; null is that of the template.</summary>
    public int? Order { get; init; }

    /// <summary>The sound that is heard at once, before the shot starts.</summary>
    public string Sound { get; init; } = "";
}
