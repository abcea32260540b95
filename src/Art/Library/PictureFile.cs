namespace Orvo.Art;

using System.Text.RegularExpressions;

/// <summary>Makes a picture a file: its name and its bytes.</summary>
static partial class PictureFile
{
    public const string Ending = ".webp";

    /// <summary>Finds the folder of a language, which is left out: banners hold no text, so all languages share them.</summary>
    [GeneratedRegex("^unity/banner/(ja|en|de|fr)/")]
    private static partial Regex BannerLanguage();

    /// <summary>Finds the place of a picture below the folder of all pictures. Null for paths that lead elsewhere.</summary>
    public static string? NameOf(string path) => IsSafe(path) ? Plain(path) + Ending : null;

    /// <summary>Whether a path may become the name of a file. Servers send them.</summary>
    static bool IsSafe(string path) =>
        path.Length is > 0 and < 200 && path.All(letter => char.IsAsciiLetterOrDigit(letter) || "/_-.".Contains(letter)) && !path.Contains("..")
            && path[0] != '/' && path[^1] != '/';

    /// <summary>Makes a path one that the game itself would use, without the <c>img/</c> in front and the ending behind that servers add.</summary>
    public static string Plain(string path)
    {
        // The folder of a card is its id without the last digit, which may be nothing.
        path = string.Join('/', path.Split('/', StringSplitOptions.RemoveEmptyEntries));
        if (path.StartsWith("img/", StringComparison.Ordinal))
            path = path[4..];
        if (Path.GetExtension(path) is ".png" or ".jpg" or ".webp")
            path = path[..path.LastIndexOf('.')];
        path = BannerLanguage().Replace(path, "unity/banner/");
        if (Recipes.Find(path) is { Painter: "same" } other)
            return other.Words[0];
        return Artist.CardAt(path)?.Plain ?? path;
    }

    /// <param name="path">The plain path.</param>
    /// <returns>Null if no picture belongs to the path.</returns>
    public static byte[]? Draw(string path)
    {
        using var picture = DrawLarge(path);
        return picture == null ? null : Encode(picture, path);
    }

    /// <summary>
    /// Draws the picture that this one is a copy of. Small cards are copies of the large one, so that all sizes of a card show the
    /// same picture.
    /// </summary>
    public static SKImage? DrawLarge(string path)
    {
        string large = Artist.OriginalOf(path);
        return Artist.SizeOf(large) is { } size ? Artist.Draw(large, size.Width, size.Height) : null;
    }

    public static byte[] Encode(SKImage large, string path)
    {
        var size = Artist.SizeOf(path)!.Value;
        using var smaller = size.Width < large.Width ? Layer.Resize(large, size.Width, size.Height) : null;
        using var data = (smaller ?? large).Encode(SKEncodedImageFormat.Webp, 75);
        return data.ToArray();
    }

    /// <summary>Writes a picture, which another process may be writing as well.</summary>
    public static void Write(string file, byte[] bytes) =>
        WholeFile.Write(file, $"{file}.{Environment.ProcessId}.{Environment.CurrentManagedThreadId}", bytes, flush: false, isPrivate: false);
}
