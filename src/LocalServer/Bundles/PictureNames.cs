namespace Orvo.Server;

/// <summary>The pictures that this server names to clients, as paths below the server.</summary>
static class PictureNames
{
    /// <summary>The sites of the world; their numbers name the sceneries.</summary>
    static readonly int[] Sites = [1, 2, 3, 4, 5, 6, 7, 11];

    static readonly int[] Warships = [3, 4, 5, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16];

    public static readonly string[] Title = ["img/title.png", "img/background/003.png", "img/background/007.png", "img/background/011.png"];

    /// <summary>Another site each day.</summary>
    public static string HomeBackground(int day) => Background(Sites[day % Sites.Length]);

    /// <summary>Every picture that comes as a bundle.</summary>
    public static IEnumerable<string> Bundled(CardCatalog cards) =>
    [
        .. Sites.Select(site => "img/" + Background(site)),
        .. Warships.Select(ship => $"img/ship/warship{ship:00}00_c01_l_m.png"),
        .. cards.All.SelectMany(OfCard),
    ];

    public static string Background(int site) => $"background/{site:000}.png";

    /// <summary>Large, medium, and for vehicles in battle one in the shape of their cells.</summary>
    static IEnumerable<string> OfCard(Card card)
    {
        yield return $"img/{card.Picture}_l.png";
        yield return $"img/{card.Picture}_m.png";
        if (card.Kind == CardKind.Vehicle)
            yield return $"img/{card.Picture}_b{card.Depth}{card.Width}_m.png";
    }
}
