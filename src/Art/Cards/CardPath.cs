namespace Orvo.Art;

using System.Text.RegularExpressions;

/// <summary>Reads the path of a card's picture: <c>card/chara/203/2031_b23_m</c> is card 2031, two cells deep and three wide, for battles.</summary>
/// <param name="Name">The path without cells and size.</param>
/// <param name="Cells">The number of cells across and down, if the path names them.</param>
/// <param name="Size">The size: ll, l, m, ms, s, thumb or nothing.</param>
sealed partial record CardPath(string Name, SKSizeI? Cells, string Size)
{
    [GeneratedRegex("^(?<name>.*?[^/])(?:_b(?<deep>[1-6])(?<wide>[1-6]))?(?:_(?<size>ll|l|m|ms|s|thumb))?$")]
    private static partial Regex Pattern();

    public string Id => Name[(Name.LastIndexOf('/') + 1)..];

    /// <summary>The look of the card. An id that is in no table gets one of its own.</summary>
    public CardLook Card => CardLook.Find(Id) ?? InventedCards.Make(Id, Kind, Cells);

    /// <summary>Whether it is a card of the table, under the name and in a shape that the game's own servers use.</summary>
    public bool IsInTable => CardLook.Find(Id) is { } look && Name == Of(Id, "").Name && (Cells == null || Cells == new SKSizeI(look.Wide, look.Deep));

    bool IsSmall => Size is "ms" or "s" or "thumb";

    /// <summary>The kind of card that the path tells of. Only vehicles come in the shape of their cells.</summary>
    string? Kind => Cells != null || Name.Contains("vehicle/") ? "vehicle" : Name.Contains("stack/") ? "stack" : null;

    public SKSizeI Pixels
    {
        get
        {
            var (wide, deep) = Cells is { } cells ? (cells.Width, cells.Height) : (1, 1);
            int seventh = IsSmall ? 20 : Size == "ll" ? 100 : 64;
            seventh /= Math.Min(2, Math.Max(wide, deep));
            return new(7 * seventh * wide, 10 * seventh * deep);
        }
    }

    /// <summary>The path that stands for all that show the same picture. Battles blow a card up to half the screen, so theirs is the large one.</summary>
    public string Plain => WithSize(Size == "ll" ? "ll" : IsSmall ? "ms" : "l");

    /// <summary>The path of the picture that this one is a copy of. Thumbnails are copies of the large picture.</summary>
    public string Original => IsSmall ? WithSize("l") : Plain;

    /// <summary>Reads a path. Servers keep cards wherever they like, so any path that ends in a card's size is one.</summary>
    /// <param name="path">The path without <c>img/</c> and ending.</param>
    public static CardPath? Read(string path)
    {
        var parts = Pattern().Match(path).Groups;
        if (!parts["size"].Success && !(parts["name"].Success && path.StartsWith("card/", StringComparison.Ordinal)))
            return null;
        SKSizeI? cells = parts["wide"].Success ? new(parts["wide"].Value[0] - '0', parts["deep"].Value[0] - '0') : null;
        var read = new CardPath(parts["name"].Value, cells, parts["size"].Value);
        // As many cells across as deep have the shape of any card.
        return cells?.Width == cells?.Height && CardLook.Find(read.Id) != null ? read with { Cells = null } : read;
    }

    public static CardPath Of(string id, string size) => new($"card/chara/{(id.Length > 1 ? id[..^1] : "0")}/{id}", null, size);

    string WithSize(string size) => Cells is { } cells ? $"{Name}_b{cells.Height}{cells.Width}_{size}" : $"{Name}_{size}";
}
