namespace Orvo.Art;

using System.Globalization;
using System.Numerics;
using SkiaSharp;

/// <summary>A card's subject on a clear ground, as large as on its card or larger.</summary>
static class FigurePicture
{
    public static SKImage Draw(Recipe recipe)
    {
        var card = CardPath.Read("card/chara/0/" + IdOf(recipe)) ?? throw new KeyNotFoundException($"No card for {recipe.Path}");
        var larger = float.Parse(recipe.Word(1, "1"), CultureInfo.InvariantCulture);
        var size = new SKSizeI(recipe.Width, recipe.Height);
        var middle = new Vector2(size.Width / 2f, size.Height * (0.5f + (larger - 1) * 0.4f));
        return Layer.Draw(size.Width, size.Height, canvas => new Cast(canvas, size, SideColours.Of(card.Side)).Draw(card.Id, middle, size.Height * larger));
    }

    /// <summary>The card that the recipe names, else the one at the end of the path.</summary>
    static string IdOf(Recipe recipe)
    {
        if (recipe.Words.Length > 0) return recipe.Words[0];
        var digits = new string([.. recipe.Path.Where(char.IsAsciiDigit)]);
        return digits.Length > 0 ? digits : RandomStream.Hash(recipe.Path).ToString(CultureInfo.InvariantCulture);
    }
}
