/*
 * Compares the lines seen on a page with those stored for its area, or gathers them to store anew.
 * When `Renewed` is null, `Check` reads the area's file and fails the test on a difference.
 * Otherwise it only collects, and `Dispose` writes the files once the tests that share this
 * instance are done. `Write` and `Read` must agree on the headings that tell which pages a group
 * of lines belongs to.
 */
namespace Orvo.Gallery.Tests;

using Orvo.Host;

/// <summary>
/// What is seen on each page, in a file for each area, where a line that several pages share stands once. "./test record"
/// writes the files anew.
/// </summary>
public sealed class Record : IDisposable
{
    /// <summary>The area that is written anew instead of being compared, or "all".</summary>
    public static readonly string? Renewed = Environment.GetEnvironmentVariable("RENEWED_RECORD");

    static readonly string Folder = Path.Combine(ProgramFolders.Assets, "..", "tests", "Gallery", "Record");

    /// <summary>
    /// Area, then page, then lines. Sorted, so that the files don't depend on the order in which
    /// tests finish.
    /// </summary>
    readonly SortedDictionary<string, SortedDictionary<string, string[]>> _seen = new(StringComparer.Ordinal);

    /// <param name="area">The path of its file, without ending.</param>
    public void Check(string area, string page, string[] lines)
    {
        if (Renewed != null)
        {
            // Tests of one class share this instance and may run at the same time.
            lock (_seen)
            {
                _seen.TryAdd(area, new(StringComparer.Ordinal));
                _seen[area][page] = lines;
            }

            return;
        }

        string[] stored = [.. Read(area, page)];
        // Compared as sets, since grouping loses the order of lines. Sorting by what precedes ": "
        // puts the old and new line of an object together; a changed line without it would throw.
        var changes = stored.Except(lines).Select(static line => $"- {line}").Concat(lines.Except(stored).Select(static line => $"+ {line}"))
            .OrderBy(static change => change[2..change.IndexOf(": ", StringComparison.Ordinal)], StringComparer.Ordinal);
        string difference = string.Join('\n', changes);
        Assert.True(difference == "", $"{area}/{page} shows something else than its record. If that is wanted: ./test record\n{difference}");
    }

    public void Dispose()
    {
        foreach (var (area, pages) in _seen.Where(static area => area.Value.Values.Any(static lines => lines.Length > 0)))
        {
            string file = FileOf(area);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, Write(pages));
        }
    }

    static string FileOf(string area) => Path.Combine(Folder, area + ".txt");

    static IEnumerable<string> Read(string area, string page)
    {
        bool isShown = false;
        foreach (string line in File.Exists(FileOf(area)) ? File.ReadLines(FileOf(area)) : [])
        {
            // Under "# all but A; B" a page is shown unless listed, under "# A; B" only if listed;
            // plain "# all" lists none.
            if (line.StartsWith("# ", StringComparison.Ordinal))
                isShown = line.StartsWith("# all", StringComparison.Ordinal) != line.Replace("all but ", "")[2..].Split("; ").Contains(page);
            else if (isShown && line.Length > 0)
                yield return line;
        }
    }

    static string Write(SortedDictionary<string, string[]> pages)
    {
        var groups = pages.SelectMany(static page => page.Value.Select(line => (Line: line, Page: page.Key)))
            .GroupBy(static shown => shown.Line, static shown => shown.Page)
            .GroupBy(line => Heading([.. line]), static line => line.Key)
            .OrderBy(static group => !group.Key.StartsWith("all", StringComparison.Ordinal)).ThenBy(static group => group.Key, StringComparer.Ordinal);
        return string.Join('\n', groups.Select(static group => $"# {group.Key}\n{string.Join('\n', group)}\n"));

        // Of four pages, a line on three gets "all but D", on two "A; B". Pages without lines
        // count too.
        string Heading(string[] shownOn) =>
            shownOn.Length == pages.Count ? "all"
            : shownOn.Length * 2 > pages.Count ? $"all but {string.Join("; ", pages.Keys.Except(shownOn))}"
            : string.Join("; ", shownOn);
    }
}
