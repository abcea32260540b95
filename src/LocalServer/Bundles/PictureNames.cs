namespace Orvo.Server;

/// <summary>The pictures that this server names to clients, as paths below the server.</summary>
static class PictureNames
{
    /// <summary>The sites of the world; their numbers name the sceneries.</summary>
    static readonly int[] Sites = [1, 2, 3, 4, 5, 6, 7, 11];

    public static readonly string[] Title = ["img/title.png", "img/title/1.png", "img/title/2.png"];

    /// <summary>The picture behind the home screen: another site each day.</summary>
    public static string HomeBackground(int day) => Background(Sites[day % Sites.Length]);

    public static IEnumerable<string> Backgrounds => Sites.Select(site => "img/" + Background(site));

    public static string Background(int site) => $"background/{site:000}.png";

    /// <summary>The pictures of a card: large, medium, and for a vehicle in battle one in the shape of its cells.</summary>
    public static IEnumerable<string> OfCard(Card card)
    {
        yield return $"img/{card.Picture}_l.png";
        yield return $"img/{card.Picture}_m.png";
        if (card.Kind == CardKind.Vehicle)
            yield return $"img/{card.Picture}_b{card.Depth}{card.Width}_m.png";
    }
}
