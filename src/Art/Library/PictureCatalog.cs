namespace Orvo.Art;

/// <summary>Lists all pictures in the groups in which people look them over.</summary>
public static class PictureCatalog
{
    static readonly string[] rarities = ["Plain", "Proven", "Rare", "Radiant", "Legend"];

    public static IEnumerable<Group> CardsByFamily => Cards(CardLook.All, card => card.Kind == "stack" ? "squad" : card.Art);

    public static IEnumerable<Group> CardsBySide => Cards(CardLook.All.OrderBy(card => card.Side), card => card.Side.ToString());

    public static IEnumerable<Group> CardsByRarity => Cards(CardLook.All.OrderByDescending(card => card.Rarity), card => rarities[card.Rarity - 1]);

    /// <summary>All pictures but cards: sites, warships, map tiles and banners by their painters, then the vector shapes by their folders.</summary>
    public static IEnumerable<Group> Others =>
    [
        .. Groups(Recipes.Known.Where(path => PictureFile.Plain(path) == path), path => Recipes.Find(path)!.Painter)
            .OrderByDescending(group => group.Heading is "Site" or "Warship" or "Banner" or "Title"),
        .. Groups(VectorShape.Names, name => "vector " + name.Split('/')[0]),
    ];

    /// <summary>The battle sites, on which every card must be readable.</summary>
    public static IEnumerable<string> Sites => Recipes.Known.Where(path => path.Contains("/BattleBg") && PictureFile.Plain(path) == path);

    /// <param name="text">The id of a card, also one that no card has, or the path of any picture.</param>
    /// <returns>Null if the text can name no picture.</returns>
    public static Entry? Find(string text)
    {
        if (text.Length == 0)
            return null;
        string path = text.Contains('/') || Recipes.Find(text) != null ? text : CardPath.Of(text, "l").Plain;
        return PictureStore.SizeOf(path) == null ? null : Entry.Of(PictureFile.Plain(path));
    }

    static IEnumerable<Group> Cards(IEnumerable<CardLook> cards, Func<CardLook, string> heading) =>
        Groups(cards.Select(card => CardPath.Of(card.Id, "l").Plain), path => heading(CardPath.Read(path)!.Card));

    static IEnumerable<Group> Groups(IEnumerable<string> paths, Func<string, string> name) =>
        paths.GroupBy(name, Entry.Of).Select(group => new Group(Heading(group.Key), [.. group]));

    static string Heading(string name) => char.ToUpperInvariant(name[0]) + name[1..].Replace('-', ' ');

    public sealed record Group(string Heading, IReadOnlyList<Entry> Entries);

    /// <param name="Rarity">The rarity of a card, from 1. 0 for all other pictures.</param>
    public sealed record Entry(string Path, string Name, string Details, int Rarity)
    {
        internal static Entry Of(string path) => Artist.CardAt(path)?.Card is { } card
            ? new(path, card.Name, $"{card.Id} · {card.Side} · {card.Art} {card.Variant}", card.Rarity)
            : new(path, path[(path.LastIndexOf('/') + 1)..], path, 0);
    }
}
