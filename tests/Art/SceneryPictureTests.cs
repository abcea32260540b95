/*
 * Draws pictures by their path and checks that known ones match a record, unknown ids still give
 * something, and neither order nor threads alter a pixel. All drawing goes through DrawSmall,
 * which shrinks the picture first; Draw adds a copy of its raw bytes for exact comparison.
 */
namespace Orvo.Art.Tests;

public class SceneryPictureTests
{
    static byte[] Draw(string path)
    {
        // ToArray copies the pixels before the image that owns them is disposed.
        using var picture = DrawSmall(path);
        return picture.PeekPixels().GetPixelSpan().ToArray();
    }

    /// <summary>Draws a picture small, or the tests would take as long as a build.</summary>
    static SKImage DrawSmall(string path)
    {
        var size = Artist.SizeOf(path) ?? throw new KeyNotFoundException(path);
        // The shorter side comes down to about 90 pixels: 360 by 180 gives 0.5, so 180 by 90.
        // Smaller pictures keep their size.
        float part = Math.Min(1, 90f / Math.Min(size.Width, size.Height));
        return Artist.Draw(path, Math.Max(1, (int)(size.Width * part)), Math.Max(1, (int)(size.Height * part)))
            ?? throw new InvalidOperationException($"Nothing draws {path}");
    }

    [Fact]
    public void EveryKnownPictureIsDrawnInItsColours()
    {
        // Both sources may name the same path, hence Distinct. Sorting and AsOrdered keep the
        // lines in one order whatever the threads do.
        var pictures = Recipes.Known.Select(PictureFile.Plain).Concat(VectorShape.Names.Where(name => name != "ui/nothing")).Distinct()
            .Order(StringComparer.Ordinal).AsParallel().AsOrdered().Select(path =>
            {
                using var picture = DrawSmall(path);
                return (FigureRecord.QuartersOf(picture.PeekPixels(), picture.Info.Rect), path);
            }).ToArray();
        // Checked apart from the record, so that an empty picture fails even if it was recorded as
        // such.
        Assert.DoesNotContain("#00000000 #00000000 #00000000 #00000000", pictures.Select(picture => picture.Item1));
        FigureRecord.Check("Art/Pictures.txt", pictures, tolerance: 3);
    }

    [Fact]
    public void AnyIdOfAServerIsDrawn()
    {
        string[] paths = ["background/99", "map/lava/floor2", "ship/warship9900_c01_l_m", "league/insignia/insignia_12_ms", "unity/banner/something_new",
            "shop/bg_list_odd", "crystal/x_s", "logo/event7", "title/3", "map/lava/background_wide", "ship/fighter77_m", "figure/anybody"];
        Assert.All(paths, path => Assert.Contains(Draw(path), value => value != 0));
    }

    [Fact]
    public void TheMapOfAnUnknownThemeHasOneThemeAndAllItsSurfaces()
    {
        string[] themes = ["deck", "ruin", "crystal"], tiles = ["floor1", "wall2", "roof3", "scroll0", "roof-scroll1"];
        // A theme counts only when all five tiles are equal byte for byte, so a mixture of themes
        // gives no match and fails.
        Assert.Single(themes, theme => tiles.All(tile => Draw($"map/{theme}/{tile}").SequenceEqual(Draw($"map/lava/{tile}"))));
    }

    [Fact]
    public void OrderAndThreadsChangeNothing()
    {
        string[] paths = Recipes.Known.Select(PictureFile.Plain).Distinct().Where((_, i) => i % 9 == 0).ToArray();
        byte[][] alone = paths.Select(Draw).ToArray();
        // Drawn backwards and in parallel; AsOrdered and the second Reverse bring each result back
        // beside its partner in alone.
        byte[][] together = paths.Reverse().AsParallel().AsOrdered().Select(Draw).Reverse().ToArray();
        Assert.Equal(alone, together);
    }
}
