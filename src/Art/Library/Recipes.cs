/*
 * Reads the recipe lines once, on first use, and looks paths up in them. Lines are sorted by how
 * many letters other than * they have, so Find can take the first match as the most exact one.
 * Paths that no line matches may still name a vector shape, for which a recipe is made up on the
 * spot.
 */
namespace Orvo.Art;

using System.Globalization;
using System.IO.Enumeration;

/// <summary>Finds the recipe of a picture by its path.</summary>
static class Recipes
{
    /// <summary>The recipes of all files, the most exact first.</summary>
    static readonly Lazy<(Recipe Recipe, string[] Ids)[]> lines = new(() => [.. Assets.TextFiles("Art/pictures/").SelectMany(Assets.Lines)
        .Where(line => line.Trim().Length > 0 && line[0] != '#').Select(Read)
        .OrderByDescending(line => line.Recipe.Path.Count(letter => letter != '*')).ThenBy(line => line.Recipe.Path.Contains('*'))]);

    /// <summary>The pictures that are drawn beforehand.</summary>
    public static IEnumerable<string> Known =>
        lines.Value.SelectMany(line => line.Recipe.Path.Contains('*') ? line.Ids.Select(id => line.Recipe.Path.Replace("*", id)) : [line.Recipe.Path]);

    public static Recipe? Find(string path)
    {
        var (recipe, _) = lines.Value.FirstOrDefault(line => FileSystemName.MatchesSimpleExpression(line.Recipe.Path, path, ignoreCase: false));
        // The asked path replaces the pattern, since Recipe.Word picks by path and would otherwise
        // choose alike for all matches.
        if (recipe != null)
            return recipe with { Path = path };
        // Four pixels a unit, with fractions of a unit dropped first: 24.5 gives 96.
        return VectorShape.Find(path) is { } shape ? new(path, (int)shape.Size.Width * 4, (int)shape.Size.Height * 4, "shape", [path]) : null;
    }

    /// <summary>
    /// Splits "path | 64x32 | painter words | ids". The ids are optional and only fill the * for
    /// Known. Find matches such a line without them as well.
    /// </summary>
    static (Recipe Recipe, string[] Ids) Read(string line)
    {
        string[] parts = line.Split('|', StringSplitOptions.TrimEntries);
        string[] words = parts[2].Split(' ');
        string[] size = parts[1].Split('x');
        var recipe = new Recipe(parts[0], int.Parse(size[0], CultureInfo.InvariantCulture), int.Parse(size[1], CultureInfo.InvariantCulture), words[0],
            words[1..]);
        return (recipe, parts.Length > 3 ? parts[3].Split(' ') : []);
    }
}
