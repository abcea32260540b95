namespace Orvo.Server;

/// <summary>The warship war.</summary>
sealed class WarshipArea : Area
{
    static readonly int[] Ships = [3, 4, 5, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16];

    public override void AddRoutes(Routes routes)
    {
    }

    public override IEnumerable<string> BundledPictures(GameWorld world) => Ships.Select(ship => $"img/ship/warship{ship:00}00_c01_l_m.png");
}
