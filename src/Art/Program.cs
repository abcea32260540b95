/*
 * Matches the arguments against a few fixed patterns and passes the work on to the sound writer,
 * the picture build, the icon or a sheet. Relative paths count from the current directory, which
 * is also handed to the build. The exit code is 0 when the work is done, 1 when a sheet has
 * nothing to show, and 2 with the help on the error stream when no pattern fits.
 */
namespace Orvo.Art;

using System.Diagnostics;
using System.Globalization;

/// <summary>Draws the pictures of the game before it starts.</summary>
static class Program
{
    const string Help = """
        Orvo.Art                             pictures and sounds that are missing or changed, into build/art and build/sound
        Orvo.Art FOLDER                      only the pictures, into this folder
        Orvo.Art --sheet FILE TEXT [WIDTH]   all known pictures whose path contains TEXT, or that of any path
        Orvo.Art --cards FILE WIDTH WORD...  cards by id, kind or art
        Orvo.Art --sounds FOLDER             all clips and tables of sound
        Orvo.Art --icon FILE                 the program's icon, which is kept as assets/orvo.ico: the compiler needs it first of all
        """;

    static int Main(string[] arguments)
    {
        switch (arguments)
        {
            case []:
                SoundFiles.Write(Path.Combine("build", "sound"));
                return Build(Path.Combine("build", "art"));
            case ["--sounds", var folder]: SoundFiles.Write(folder); return 0;
            case ["--icon", var file]: IconFile.Save(file); return 0;
            case ["--cards", var file, var width, .. var words]: CardSheet.Save(file, Number(width), words); return 0;
            case ["--sheet", var file, var text]: return Sheet(file, text, 240);
            case ["--sheet", var file, var text, var width]: return Sheet(file, text, Number(width));
            // The test for a dash keeps a mistyped option such as --sheets from becoming a
            // folder's name; it falls to the help instead.
            case [var folder] when folder[0] != '-': return Build(folder);
            default: Console.Error.WriteLine(Help); return 2;
        }
    }

    static int Build(string folder)
    {
        var watch = Stopwatch.StartNew();
        Directory.CreateDirectory(folder);
        int count = new PictureBuild(folder, Directory.GetCurrentDirectory(), PictureBuild.Known).Run();
        if (count > 0)
            Console.Error.WriteLine(string.Create(CultureInfo.InvariantCulture, $"Drew {count} pictures in {watch.Elapsed.TotalSeconds:0.0} s"));
        return 0;
    }

    static int Sheet(string file, string text, int width)
    {
        // Paths that share one original are drawn once. If no known path matches, the text itself
        // is tried as a path.
        var paths = PictureBuild.Known.Concat(VectorShape.Names).Where(path => path.Contains(text, StringComparison.Ordinal)).Select(Artist.OriginalOf)
            .Distinct().DefaultIfEmpty(text);
        // AsOrdered keeps the pictures in the order of the paths although they are drawn in
        // parallel, and OfType drops the paths that gave null.
        var pictures = paths.AsParallel().AsOrdered().Select(PictureFile.DrawLarge).OfType<SkiaSharp.SKImage>().ToArray();
        if (pictures.Length == 0)
            return 1;
        ContactSheet.Save(ContactSheet.Draw(pictures, width), file);
        return 0;
    }

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
