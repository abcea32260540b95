namespace Orvo.Art;

using SkiaSharp;

/// <summary>The paths of all pictures, in the orders in which people look them over.</summary>
public static class PictureCatalog
{
    public static IReadOnlyList<string> CardsByFamily => Cards(card => card.Art);

    public static IReadOnlyList<string> CardsBySide => Cards(card => card.Side);

    public static IReadOnlyList<string> CardsByRarity => Cards(card => -card.Rarity);

    /// <summary>Sites, warships, map tiles, banners, icons.</summary>
    public static IReadOnlyList<string> Others { get; } = [.. PictureBuild.Known.Where(path => CardPath.Read(path) == null)];

    /// <summary>Also for ids that no card has.</summary>
    public static string PathOf(string id) => $"card/chara/{id[..^1]}/{id}_m";

    /// <summary>In pixels.</summary>
    public static SKSizeI SizeOf(string path) => PictureSize.Of(path) ?? throw new ArgumentException($"No picture {path}");

    static string[] Cards<T>(Func<CardLook, T> group) => [.. CardLook.All.OrderBy(group).Select(card => PathOf(card.Id))];
}
