namespace Orvo.Server;

/// <summary>What an attack did to a ship.</summary>
/// <param name="ShieldDamage">The points that the shield took.</param>
/// <param name="HullDamage">The points that the hull took.</param>
/// <param name="Shield">What is left of the shield, in per cent; see <see cref="WarScript.Percent"/>.</param>
/// <param name="Hull">What is left of the hull, in per cent; at 0 the ship breaks.</param>
readonly record struct ShipHit(int ShieldDamage, int HullDamage, int Shield, int Hull);
