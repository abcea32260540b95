namespace Orvo.Art;

using System.Text.RegularExpressions;
using SkiaSharp;

/// <summary>A picture as a file: its name and its bytes.</summary>
static partial class PictureFile
{
    /// <summary>Banners hold no text, so all languages share them.</summary>
    [GeneratedRegex("^unity/banner/(ja|en|de|fr)/")]
    private static partial Regex BannerLanguage();

    /// <summary>Where a picture lies below the folder of all pictures; null for paths that lead elsewhere.</summary>
    public static string? NameOf(string path) => IsSound(path) ? Plain(path) + ".webp" : null;

    /// <summary>Paths come from servers and become file names.</summary>
    static bool IsSound(string path) =>
        path.Length is > 0 and < 200 && path.All(letter => char.IsAsciiLetterOrDigit(letter) || "/_-.".Contains(letter)) && !path.Contains("..")
            && path[0] != '/' && !path.Contains("//");

    /// <summary>Servers put <c>img/</c> in front and an ending behind; the game's own paths have neither.</summary>
    public static string Plain(string path)
    {
        if (path.StartsWith("img/", StringComparison.Ordinal)) path = path[4..];
        if (Path.GetExtension(path) is ".png" or ".jpg" or ".webp") path = path[..path.LastIndexOf('.')];
        path = BannerLanguage().Replace(path, "unity/banner/");
        return Recipes.Find(path) is { Painter: "same" } other ? other.Words[0] : path;
    }

    /// <param name="path">plain</param>
    /// <returns>null if no picture belongs to the path</returns>
    public static byte[]? Draw(string path)
    {
        using var picture = DrawLarge(path);
        return picture == null ? null : Encode(picture, path);
    }

    /// <summary>Small cards are copies of the large one, so that all sizes of a card show the same picture.</summary>
    public static SKImage? DrawLarge(string path)
    {
        var large = PictureSize.LargeOf(path);
        return PictureSize.Of(large) is { } size ? Artist.Draw(large, size.Width, size.Height) : null;
    }

    public static byte[] Encode(SKImage large, string path)
    {
        var size = PictureSize.Of(path)!.Value;
        using var smaller = size.Width < large.Width ? Layer.Resize(large, size.Width, size.Height) : null;
        using var data = (smaller ?? large).Encode(SKEncodedImageFormat.Webp, 75);
        return data.ToArray();
    }

    /// <summary>Whole or not at all: another process may be reading.</summary>
    public static void Write(string file, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var unfinished = $"{file}.{Environment.ProcessId}.{Environment.CurrentManagedThreadId}";
        File.WriteAllBytes(unfinished, bytes);
        File.Move(unfinished, file, overwrite: true);
    }
}
