namespace Orvo.Pages.Tests;

using System.Globalization;

/// <summary>Whole pages are laid out as in a common browser. The numbers beside each page were measured there, at two pixels a unit.</summary>
public class LayoutTests
{
    const float Tolerance = 1.5f;

    static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "Pages");

    public static TheoryData<string> Names => [.. Directory.GetFiles(Folder, "*.html").Select(file => Path.GetFileNameWithoutExtension(file)!)];

    [Theory]
    [MemberData(nameof(Names))]
    public void EveryElementIsWhereABrowserPutsIt(string name)
    {
        const string reason = "The numbers hold for Liberation and DejaVu, which tools/setup installs";
        bool hasFonts = HasFont("Liberation Sans") && HasFont("Liberation Serif") && HasFont("DejaVu Sans");
        Assert.True(hasFonts || Environment.GetEnvironmentVariable("CI") == null, reason);
        Assert.SkipUnless(hasFonts, reason);
        var site = new TestSite().Page("/", File.ReadAllText(Path.Combine(Folder, name + ".html")))
            .Page("/pic1.png", Picture(300, 200), "image/png").Page("/pic2.png", Picture(240, 240), "image/png");
        using var page = new TestPage(site, 640, 4000);
        page.Open("/");

        var wrong = new List<string>();
        var elements = page.Document.QuerySelectorAll("body *");
        string[] lines = File.ReadAllLines(Path.Combine(Folder, name + ".txt"));
        Assert.Equal(lines.Length, elements.Length);
        foreach (var (element, line) in elements.Zip(lines))
        {
            string[] parts = line.Split('\t');
            Assert.Equal(parts[0], element.LocalName);
            float[] wanted = [.. parts.Skip(1).Select(part => float.Parse(part, CultureInfo.InvariantCulture))];
            var area = PageElements.AreaOf(page.Browser.Screen.Root, element) ?? default;
            float[] found = [area.Left, area.Top, area.Width, area.Height];
            if (element.LocalName != "br" && wanted[2] * wanted[3] > 0 && found.Zip(wanted, (a, b) => Math.Abs(a - b)).Max() > Tolerance)
                wrong.Add($"{element.LocalName}.{element.ClassName}: {string.Join(' ', found)} instead of {string.Join(' ', wanted)}");
        }

        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    static bool HasFont(string name) => SKFontManager.Default.MatchFamily(name)?.FamilyName == name;

    static byte[] Picture(int width, int height)
    {
        using var bitmap = new SKBitmap(width, height);
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }
}
