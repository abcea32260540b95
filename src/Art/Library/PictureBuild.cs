namespace Orvo.Art;

using System.Collections.Concurrent;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

/// <summary>Draws pictures into a folder, but only those that are new or changed.</summary>
/// <param name="root">The folder of the repository, whose code and outlines decide what has changed.</param>
sealed class PictureBuild(string folder, string root, IEnumerable<string> paths)
{
    /// <summary>The file that tells what each picture was drawn from the last time.</summary>
    readonly string _listFile = Path.Combine(folder, "drawn.txt");
    readonly SourceState _sources = new(root);

    /// <summary>The paths of all pictures that the program is known to need.</summary>
    public static IEnumerable<string> Known => Recipes.Known.Select(PictureFile.Plain).Concat(CardLook.All.SelectMany(PathsOf)).Distinct();

    static IEnumerable<string> PathsOf(CardLook card)
    {
        var large = CardPath.Of(card.Id, "l");
        yield return large.Plain;
        yield return (large with { Size = "ms" }).Plain;
        if (card.Wide != card.Deep)
            yield return (large with { Cells = new(card.Wide, card.Deep) }).Plain;
    }

    /// <returns>The number of pictures that were drawn.</returns>
    public int Run()
    {
        var before = File.Exists(_listFile)
            ? File.ReadLines(_listFile).Select(line => line.Split('\t')).ToDictionary(cells => cells[0], cells => cells[1])
            : [];
        var now = paths.ToDictionary(path => path, Fingerprint);
        var changed = now.Where(picture => before.GetValueOrDefault(picture.Key) != picture.Value || !File.Exists(FileOf(picture.Key)))
            .Select(picture => picture.Key);
        // Sizes of one card share a drawing; the largest pictures begin, so that no core ends alone.
        var drawings = changed.GroupBy(Artist.OriginalOf).OrderByDescending(group => Artist.SizeOf(group.Key) is { } size ? size.Width * size.Height : 0)
            .ToArray();
        int count = 0;
        Parallel.ForEach(Partitioner.Create(drawings, EnumerablePartitionerOptions.NoBuffering), drawing =>
        {
            using var large = PictureFile.DrawLarge(drawing.Key) ?? throw new InvalidOperationException($"Nothing draws {drawing.Key}");
            foreach (string path in drawing)
                PictureFile.Write(FileOf(path), PictureFile.Encode(large, path));
            Interlocked.Add(ref count, drawing.Count());
        });
        foreach (string gone in before.Keys.Except(now.Keys))
            File.Delete(FileOf(gone));
        if (count > 0 || before.Count != now.Count)
            File.WriteAllLines(_listFile, now.Select(picture => $"{picture.Key}\t{picture.Value}"));
        return count;
    }

    /// <summary>Finds the file of a picture by its path as it stands: one that is no longer drawn may by now be another name of one that is.</summary>
    string FileOf(string path) => Path.Combine(folder, path + PictureFile.Ending);

    string Fingerprint(string path)
    {
        var size = Artist.SizeOf(path);
        var (text, names) = Recipes.Find(path) is { } recipe
            ? ($"{recipe.Painter} {string.Join(' ', recipe.Words)}", SceneryPictures.SourcesOf(recipe))
            : (CardPath.Read(path)!.Card.Fingerprint(), CardPictures.Sources);
        byte[] input = Encoding.UTF8.GetBytes(string.Create(CultureInfo.InvariantCulture, $"{path} {size} {text}"));
        return Convert.ToHexString(SHA256.HashData([.. input, .. _sources.Of(["src/Art/Library/PictureFile.cs", .. names])]))[..16];
    }
}
