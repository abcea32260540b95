namespace Orvo.Shared;

/// <summary>The traits that set a weapon apart from others that strike as it does. The rules of battle ask for them, and so does the stage.</summary>
enum WeaponTrait
{
    /// <summary>The weapon counts for the skills of shooters.</summary>
    Shot,

    /// <summary>The weapon explodes: in the lane game, vehicles with it throw bombs, not light.</summary>
    Explosive,

    /// <summary>The weapon must charge for some turns between two strikes.</summary>
    Charge,

    /// <summary>The weapon throws back whom it hurts, who then misses the next turn.</summary>
    Push,

    /// <summary>The bearer of the weapon is a giant: he fills his whole side of the stage.</summary>
    Giant,

    /// <summary>The bearer of the weapon has a shield, and takes cover in place of jumping aside.</summary>
    Shield,

    /// <summary>The weapon is a blade that doesn't knock bolts away, though others of its shape do.</summary>
    Unguarded,
}
