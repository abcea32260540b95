namespace Orvo.Tests;

using System.Globalization;
using SkiaSharp;

/// <summary>
/// Files of what tests have measured, such as the colours of pictures. Each line has the figures of one thing, two blanks, and what it is.
/// "./test record Figures" writes them anew.
/// </summary>
static class FigureRecord
{
    /// <param name="file">The path of the record below the tests.</param>
    public static IEnumerable<string> ThingsIn(string file) => Read(file).Select(static line => line.Thing);

    /// <param name="tolerance">The difference that nobody notices: processors and graphics cards round in their own ways.</param>
    public static void Check(string file, IReadOnlyList<(string Figures, string Thing)> measured, int tolerance)
    {
        if (Environment.GetEnvironmentVariable("RENEWED_RECORD") is "all" or "Figures")
            File.WriteAllLines(PathOf(file), measured.Select(static line => $"{line.Figures}  {line.Thing}"));
        string difference = Difference([.. Read(file)], measured, tolerance);
        Assert.True(difference == "", $"This is not as {file} has it. If that is wanted: ./test record Figures\n{difference}");
    }

    /// <summary>Lists what is not as before, with its figures then and now.</summary>
    public static string Difference(
        IReadOnlyList<(string Figures, string Thing)> before, IReadOnlyList<(string Figures, string Thing)> now, int tolerance)
    {
        var known = before.ToDictionary(static line => line.Thing, static line => line.Figures);
        var changes = now.Where(line => !IsNear(line.Figures, known.GetValueOrDefault(line.Thing) ?? "", tolerance))
            .Select(line => $"{line.Thing}\n- {known.GetValueOrDefault(line.Thing)}\n+ {line.Figures}");
        var gone = known.Keys.Except(now.Select(static line => line.Thing)).Select(static thing => $"{thing}\n- is gone");
        return string.Join('\n', changes.Concat(gone));
    }

    /// <summary>Finds the average colours of the quarters of an area, from its upper left one on.</summary>
    public static string QuartersOf(SKPixmap pixels, SKRectI area)
    {
        int width = (area.Width + 1) / 2, height = (area.Height + 1) / 2;
        return string.Join(' ',
            from top in (int[])[area.Top, area.Bottom - height]
            from left in (int[])[area.Left, area.Right - width]
            select AverageOf(pixels, SKRectI.Create(left, top, width, height)));
    }

    static string AverageOf(SKPixmap pixels, SKRectI area)
    {
        int red = 0, green = 0, blue = 0, alpha = 0, count = area.Width * area.Height;
        for (int i = 0; i < count; i++)
        {
            var color = pixels.GetPixelColor(area.Left + i % area.Width, area.Top + i / area.Width);
            red += color.Red * color.Alpha / 255;
            green += color.Green * color.Alpha / 255;
            blue += color.Blue * color.Alpha / 255;
            alpha += color.Alpha;
        }

        return $"#{red / count:X2}{green / count:X2}{blue / count:X2}{alpha / count:X2}";
    }

    static bool IsNear(string one, string other, int tolerance)
    {
        int[] ones = [.. ValuesOf(one)], others = [.. ValuesOf(other)];
        return ones.Length == others.Length && ones.Zip(others).All(pair => Math.Abs(pair.First - pair.Second) <= tolerance);
    }

    /// <summary>Reads the parts of colours, and plain numbers.</summary>
    static IEnumerable<int> ValuesOf(string figures) => figures.Split(' ', StringSplitOptions.RemoveEmptyEntries)
        .SelectMany(static figure => figure[0] == '#' ? ColorParts(figure) : [int.Parse(figure, CultureInfo.InvariantCulture)]);

    static IEnumerable<int> ColorParts(string color) => Convert.FromHexString(color[1..]).Select(static part => (int)part);

    static IEnumerable<(string Figures, string Thing)> Read(string file) =>
        File.ReadLines(PathOf(file)).Select(static line => line.Split("  ", 2)).Select(static parts => (parts[0], parts[1]));

    static string PathOf(string file) => Path.Combine(Repository.Root, "tests", file);
}
