namespace Orvo.Art;

using System.Globalization;
using static Orvo.Battle.BattleDefine;

/// <summary>The look of a card: what the table of cards says about its picture.</summary>
/// <param name="Person">The name of the person, the same for all cards that show the same one.</param>
/// <param name="Art">The family of the subject, such as duellist or fighter.</param>
/// <param name="Variant">The outlines within the family, several parts divided by a slash.</param>
/// <param name="Colours">The number of the side's colour set, from 1.</param>
/// <param name="Weapon">The name of the weapon's effect, such as VOSSEL2_BLUE.</param>
/// <param name="Wide">The number of places that the card covers from left to right.</param>
/// <param name="Deep">The number of places that it covers from front to back.</param>
sealed record CardLook(string Id, string Name, string Person, string Kind, Side Side, int Rarity, string Art, string Variant, int Colours, string Seed,
    string Races, int Wide, int Deep, string Weapon)
{
    /// <summary>The table of cards. Most of it says how a card fights, which no picture shows.</summary>
    public const string Table = "assets/cards/cards.tsv";

    static readonly Lazy<Dictionary<string, CardLook>> table = new(Read);

    public static IEnumerable<CardLook> All => table.Value.Values;

    public static CardLook? Find(string id) => table.Value.GetValueOrDefault(id);

    /// <summary>What pictures depend on. Sisters differ from each other, so each picture depends on all cards, but none shows a name.</summary>
    public string Fingerprint() => (this with { Name = "" }).ToString();

    /// <summary>Finds the look of any id. One that is not in the table is invented.</summary>
    public static CardLook Of(string id) => Find(id) ?? InventedCards.Make(id);

    /// <summary>The first part of the variant, which names a helmet, a weapon or a trade.</summary>
    public string Type => Variant.Split('/')[0];

    /// <summary>Makes one of several choices, from 0. Sisters take them in turn, so that no two cards of the table look alike.</summary>
    /// <param name="what">The name of what is chosen, which keeps one choice from always coming with another.</param>
    public int Choose(string what, int count, Func<CardLook, bool> isSister)
    {
        if (Find(Id) == null)
            return new RandomStream(Id, what).Index(count);
        int turn = All.TakeWhile(card => card.Id != Id).Count(isSister);
        var shuffle = new RandomStream(what, "choices");
        return (turn + shuffle.Index(count) + turn / count * shuffle.Index(count)) % count;
    }

    public WEAPON_CATEGORY WeaponFamily => Shared.Weapon.Of(Enum.Parse<WEAPON_TYPE>(Weapon)).Family;

    /// <summary>The colours of the subject. Its weapon glows in the last of them.</summary>
    public SubjectColours Paint => SubjectColours.Of(Side, Colours);

    static Dictionary<string, CardLook> Read()
    {
        string[] lines = Assets.Lines("cards/cards.tsv");
        string[] columns = lines[0].Split('\t');
        return lines.Skip(1).Select(line => Read(columns, line.Split('\t'))).ToDictionary(card => card.Id);
    }

    static CardLook Read(string[] columns, string[] cells)
    {
        string Cell(string name) => cells[Array.IndexOf(columns, name)];
        int Number(string name) => int.Parse(Cell(name), CultureInfo.InvariantCulture);
        string size = Cell("size");
        return new(Cell("id"), Cell("name_en"), Cell("character"), Cell("type"), Enum.Parse<Side>(Cell("side")), Number("rarity"), Cell("art"),
            Cell("variant"), Number("colours"), Cell("seed"), Cell("races"), size[0] - '0', size[2] - '0', Cell("weapon"));
    }
}
