namespace Orvo.Server;

/// <summary>Where the muzzles are on a ship's picture: from its middle, 100 pixels a unit, bow to the right.</summary>
sealed record ShipGuns((double X, double Y) Main, (double X, double Y)[] Sub)
{
    static readonly ShipGuns Lance = new((4.7, -0.25), [(0.17, 0.33), (-0.08, -0.52), (1.5, 0.36)]);
    static readonly ShipGuns Whale = new((4.7, 0), [(2.8, 0.86), (1.9, 0.95), (3.8, -0.95)]);

    /// <summary>The muzzles of a ship. Most have a blunt bow at half their height, as the whale has.</summary>
    public static ShipGuns Of(int shipNumber) => shipNumber == War.OwnShipClass ? Lance : Whale;
}
