namespace Orvo.Server;

/// <summary>What power cells can be put into, with the numbers that calls and replies use.</summary>
enum ShipSystem
{
    None = 0,
    Hull = 1,
    MainCannon = 2,
    SubCannon = 3,
    Shield = 4,
    Fighters = 10,
}
