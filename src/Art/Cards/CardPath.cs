namespace Orvo.Art;

using System.Text.RegularExpressions;

/// <summary>Finds the card that a picture path means. Ids that are in no table get a look of their own.</summary>
static partial class CardPath
{
    [GeneratedRegex(@"^(?:img/)?card/(?:chara|vehicle|stack|support)/\d*/?(?<id>\d+)(?:_(?:b\d\d_)?(?:l|ll|m|ms|s|thumb))?$")]
    private static partial Regex Pattern();

    public static CardLook? Read(string path)
    {
        var match = Pattern().Match(path);
        if (!match.Success) return null;
        var id = match.Groups["id"].Value;
        return CardLook.Find(id) ?? Invent(id);
    }

    /// <summary>Dresses an unknown id like a card of the table, but in its own side, colours and details.</summary>
    static CardLook Invent(string id)
    {
        var random = new RandomStream(id, "look");
        var people = CardLook.All.Where(card => card.Kind == "character").ToArray();
        var model = random.Pick<CardLook>(people);
        return model with { Id = id, Person = id, Seed = id, Side = random.Pick(Side.Light, Side.Dark, Side.Neutral), Rarity = 1 + random.Index(5), Colours = 1 + random.Index(5) };
    }
}
