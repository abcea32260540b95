/*
 * Lays out and paints stored pages and snippets and compares the outcome with figures recorded
 * from a browser. Show serves the HTML from a test site, opens it and hands over a page that the
 * caller must dispose. Differences pairs the elements with the figures by their order in the
 * document and returns a line for each one that is off by more than the tolerance. The tests that
 * read figures gather their mismatches before they assert, so that one failure names them
 * together.
 */
namespace Orvo.Pages.Tests;

using System.Globalization;

/// <summary>Whole pages are laid out as in a common browser. The numbers beside each page were measured there, at two pixels a unit.</summary>
public class LayoutTests
{
    static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "Pages");

    /// <summary>
    /// A page takes part as soon as its .html lies in the folder, and it needs a .txt of the same
    /// name with its figures.
    /// </summary>
    public static TheoryData<string> Names => [.. Directory.GetFiles(Folder, "*.html").Select(file => Path.GetFileNameWithoutExtension(file)!)];

    [Theory]
    [MemberData(nameof(Names))]
    public void EveryElementIsWhereABrowserPutsIt(string name)
    {
        using var page = Show(File.ReadAllText(Path.Combine(Folder, name + ".html")), 640, 4000);
        // The query is lazy and Differences goes through it twice, to count and to compare, so the
        // file is read twice.
        var figures = File.ReadLines(Path.Combine(Folder, name + ".txt")).Select(line => line.Split('\t'));
        var wrong = Differences(page, figures, 1.5f);
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    /// <summary>Small documents, each for a rule that pages rely on. tools/measure-pages has written the figures below them.</summary>
    [Fact]
    public void EveryRuleOfLayoutWorksAsInABrowser()
    {
        var wrong = new List<string>();
        // Blank lines and remarks are dropped before the rest is cut into pairs of HTML and
        // figures. One missing line would therefore shift every pair after it.
        foreach (string[] lines in File.ReadLines(Path.Combine(Folder, "Cases.txt")).Where(line => line.Length > 0 && line[0] != '#').Chunk(2))
        {
            using var page = Show($"<!DOCTYPE html><meta charset=utf-8><style>body{{margin:0;font:16px Arial}}</style>{lines[0]}", 320, 600);
            var differences = Differences(page, lines[1].Trim().Split("; ").Select(figures => figures.Split(' ')), 1.05f);
            if (differences.Count > 0)
                wrong.Add($"{lines[0]}\n    {string.Join("\n    ", differences)}");
        }

        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    /// <summary>What a value paints, as the average colours of the quarters of a square. tools/measure-pages has written these, too.</summary>
    [Fact]
    public void EveryValueLooksAsInABrowser()
    {
        const string start = "<!DOCTYPE html><meta charset=utf-8><style>body{margin:0;font:20px/20px Arial}"
            + "i{display:block;box-sizing:border-box;height:40px;width:40px;font-style:normal}</style>";
        var wrong = new List<string>();
        foreach (string[] lines in File.ReadLines(Path.Combine(Folder, "Looks.txt")).Where(line => line.Length > 0 && line[0] != '#').Chunk(2))
        {
            using var page = Show(start + lines[0], 320, 60);
            // The quarters come as top left, top right, bottom left, bottom right, and the
            // recorded colours must keep that order.
            SKColor[] found = [.. new[] { (0, 0), (20, 0), (0, 20), (20, 20) }.Select(corner => Average(page.Browser.Picture!, corner.Item1, corner.Item2))];
            var wanted = lines[1].Trim().Split(' ').Select(SKColor.Parse);
            // The worst channel of the worst quarter decides: #f30000 for #ff0000 is off by 12 and
            // passes, #f20000 is off by 13 and fails.
            if (found.Zip(wanted, Distance).Max() > 12)
                wrong.Add($"{lines[0]}\n    {string.Join(' ', found)}\n    instead of\n    {lines[1].Trim()}");
        }

        Assert.True(wrong.Count == 0, string.Join('\n', wrong));

        static int Distance(SKColor a, SKColor b) => Math.Max(Math.Abs(a.Red - b.Red), Math.Max(Math.Abs(a.Green - b.Green), Math.Abs(a.Blue - b.Blue)));
    }

    /// <summary>Browsers balance lines, too, but don't look at what the words say.</summary>
    [Theory]
    [InlineData("Each does <b>400 damage</b>", 120)]
    [InlineData("One is free. <b>Come back tomorrow.</b>", 170)]
    [InlineData("The gate is open again. <b>All cards are rare or better.</b> Draw one now.", 235)]
    [InlineData("Formation strength 3,690 <b>vs. 3,249</b>: very hard", 230)]
    public void BalancedTextKeepsTogetherWhatBelongsTogether(string text, int width)
    {
        foreach (string wrap in new[] { "wrap", "balance" })
        {
            using var page = Show($"<div style='width: {width}px; font: 16px/20px Arial; text-wrap: {wrap}'>{text}</div>", 320, 600);
            // Lines are 20px high, so a bold part lower than that stands on a single line. The
            // widths are such that plain wrapping breaks the bold part, which proves that
            // balancing is what keeps it whole.
            Assert.Equal(wrap == "balance", page.AreaOf("b").Height < 20);
        }
    }

    static SKColor Average(SKBitmap picture, int left, int top)
    {
        // Goes through a square of 20 × 20 row by row: i = 45 is the pixel 5 to the right and 2
        // down.
        var colors = Enumerable.Range(0, 400).Select(i => picture.GetPixel(left + i % 20, top + i / 20)).ToList();
        return new SKColor((byte)colors.Average(color => color.Red), (byte)colors.Average(color => color.Green), (byte)colors.Average(color => color.Blue));
    }

    static TestPage Show(string html, int width, int height)
    {
        var site = new TestSite().Page("/", html).Page("/a.png", Picture(50, 50), "image/png")
            .Page("/pic1.png", Picture(300, 200), "image/png").Page("/pic2.png", Picture(240, 240), "image/png");
        var page = new TestPage(site, width, height);
        page.Open("/");
        return page;
    }

    /// <param name="figures">For each element its name, left, top, width and height.</param>
    static List<string> Differences(TestPage page, IEnumerable<string[]> figures, float tolerance)
    {
        var wrong = new List<string>();
        var elements = page.Document.QuerySelectorAll("body *");
        // Zip ends with the shorter side, so without this check a missing or extra element at the
        // end would go unnoticed.
        Assert.Equal(figures.Count(), elements.Length);
        foreach (var (element, parts) in elements.Zip(figures))
        {
            Assert.Equal(parts[0], element.LocalName);
            float[] wanted = [.. parts.Skip(1).Select(part => float.Parse(part, CultureInfo.InvariantCulture))];
            // An element without a box counts as four zeros, and is thus reported if the browser
            // gave it an area away from zero.
            var area = PageElements.BoundsOf(page.Browser.Screen.Root, element) ?? default;
            float[] found = [area.Left, area.Top, area.Width, area.Height];
            // Elements without an area in the browser, such as 10 20 100 0, are passed over like
            // br and option. For the others the largest of the four deviations counts.
            if (element.LocalName is not ("br" or "option") && wanted[2] * wanted[3] > 0 && found.Zip(wanted, (a, b) => Math.Abs(a - b)).Max() > tolerance)
                wrong.Add($"{element.LocalName}.{element.ClassName}: {string.Join(' ', found)} instead of {string.Join(' ', wanted)}");
        }

        return wrong;
    }

    static byte[] Picture(int width, int height)
    {
        using var bitmap = new SKBitmap(width, height);
        bitmap.Erase(SKColors.Black);
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }
}
