namespace Orvo.Server;

/// <summary>The pictures of ships and fighters, as paths below the server.</summary>
static class WarPictures
{
    static readonly int[] Ships = [3, 4, 5, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16];

    public static string Ship(int number) => $"img/ship/warship{number:00}00_c01_l_m.png";

    public static string Fighter(long card) => $"img/ship/fighter{card}_m.png";

    public static IEnumerable<string> All(CardCatalog cards) =>
        [.. Ships.Select(Ship), .. cards.All.Where(card => card.Row["art"] == "fighter").Select(card => Fighter(card.Id))];
}
