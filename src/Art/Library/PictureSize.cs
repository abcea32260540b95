namespace Orvo.Art;

using System.Text.RegularExpressions;
using SkiaSharp;

/// <summary>How large a picture is when nobody says.</summary>
static partial class PictureSize
{
    /// <summary>A battle picture of a vehicle names the cells it covers, depth first: <c>_b12_m</c>.</summary>
    [GeneratedRegex(@"_b([1-6])([1-6])_m$")]
    private static partial Regex Cells();

    [GeneratedRegex("_(m|ms|s|thumb)$")]
    private static partial Regex Small();

    public static SKSizeI? Of(string path)
    {
        if (Recipes.Find(path) is { } recipe) return new(recipe.Width, recipe.Height);
        if (CardPath.Read(path) == null) return null;
        if (Cells().Match(path) is { Success: true } cells) return new((cells.Groups[2].Value[0] - '0') * 147, (cells.Groups[1].Value[0] - '0') * 210);
        return path[(path.LastIndexOf('_') + 1)..] switch { "ll" => new(700, 1000), "l" => new(448, 640), "m" => new(210, 300), _ => new(154, 220) };
    }

    /// <summary>The picture that this one is a smaller copy of, or itself.</summary>
    public static string LargeOf(string path) => Cells().IsMatch(path) || CardPath.Read(path) == null ? path : Small().Replace(path, "_l");
}
