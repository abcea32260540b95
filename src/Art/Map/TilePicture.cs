namespace Orvo.Art;

using System.Globalization;

/// <summary>Draws the map picture that a recipe names.</summary>
static class TilePicture
{
    static readonly string[] surfaces = ["wall", "roof-scroll", "roof", "scroll"];

    public static SKImage Draw(Recipe recipe)
    {
        string name = ThemeOf(recipe);
        return name is "start" or "goal" or "goal-lit" ? DrawMark(name, recipe)
            : TileSet.Of(name).Draw(recipe.Word(1, SurfaceOf(recipe.Path)), Variant(recipe.Path), recipe.Width, recipe.Height);
    }

    /// <summary>Finds the theme of a picture. Where the recipe names none, the folder decides, so that the pictures of one map belong together.</summary>
    public static string ThemeOf(Recipe recipe) => (recipe with { Path = recipe.Path[..recipe.Path.LastIndexOf('/')] }).Word(0, "deck", "ruin", "crystal");

    static string SurfaceOf(string path) => surfaces.FirstOrDefault(name => Path.GetFileName(path).StartsWith(name, StringComparison.Ordinal), "floor");

    static SKImage DrawMark(string name, Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        canvas.Scale(recipe.Width / 256f, recipe.Height / 256f);
        if (name == "start")
            MapMarks.Start(new(canvas));
        else
            MapMarks.Goal(new(canvas), lit: name == "goal-lit");
    });

    /// <summary>Reads the number at the end of the path.</summary>
    static int Variant(string path)
    {
        int digits = path.Length;
        while (digits > 0 && char.IsAsciiDigit(path[digits - 1]))
            digits--;
        return int.TryParse(path.AsSpan(digits), NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number
            : new RandomStream(path, "tile").Index(7);
    }
}
