namespace Orvo.Shared;

/// <summary>What sets a weapon apart from others that strike as it does. The rules of battle ask for it, and so does the stage.</summary>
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

    /// <summary>Its bearer is a giant: he fills his whole side of the stage.</summary>
    Giant,

    /// <summary>Its bearer has a shield, and takes cover in place of jumping aside.</summary>
    Shield,

    /// <summary>A blade that doesn't knock bolts away, though others of its shape do.</summary>
    Unguarded,
}
