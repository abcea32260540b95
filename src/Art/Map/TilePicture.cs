namespace Orvo.Art;

using System.Globalization;
using SkiaSharp;

/// <summary>Draws the map picture that a recipe names.</summary>
static class TilePicture
{
    public static SKImage Draw(Recipe recipe)
    {
        var name = recipe.Word(0, "deck", "ruin", "crystal");
        return name is "start" or "goal" or "goal-lit" ? DrawMark(name, recipe)
            : TileSet.Of(name).Draw(recipe.Word(1, "floor"), Variant(recipe.Path), recipe.Width, recipe.Height);
    }

    static SKImage DrawMark(string name, Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        canvas.Scale(recipe.Width / 256f, recipe.Height / 256f);
        if (name == "start") MapMarks.Start(new(canvas));
        else MapMarks.Goal(new(canvas), lit: name == "goal-lit");
    });

    /// <summary>The number at the end of the path.</summary>
    static int Variant(string path)
    {
        var digits = path.Length;
        while (digits > 0 && char.IsAsciiDigit(path[digits - 1])) digits--;
        return int.TryParse(path.AsSpan(digits), NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number
            : new RandomStream(path, "tile").Index(7);
    }
}
