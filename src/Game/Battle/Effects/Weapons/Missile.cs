namespace Orvo.Battle;

/// <summary>An animated projectile.</summary>
/// <param name="State">Of the animator of "Prefab/Battle/EffectFar".</param>
sealed record Missile(string State)
{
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
}
