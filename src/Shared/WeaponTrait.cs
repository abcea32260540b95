namespace Orvo.Shared;

/// <summary>What the rules of battle ask of a weapon.</summary>
enum WeaponTrait
{
    /// <summary>Skills for shooters count it.</summary>
    Shot,

    /// <summary>Vehicles throw bombs in the lane game, not light.</summary>
    Explosive,

    /// <summary>Some turns must pass between two strikes.</summary>
    Charge,

    /// <summary>Whom it hurts is thrown back, and misses the next turn.</summary>
    Push,
}
