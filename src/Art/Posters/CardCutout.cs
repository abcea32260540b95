namespace Orvo.Art;

using System.Globalization;
using System.Numerics;
using SkiaSharp;

/// <summary>Cards under names of their own, whole or without what stands behind the subject.</summary>
static class CardCutout
{
    public static SKImage Card(Recipe recipe) => CardPictures.Draw(Find(recipe), recipe.Width, recipe.Height);

    /// <summary>The subject on a clear ground, as large as on its card or larger.</summary>
    public static SKImage Figure(Recipe recipe)
    {
        var larger = float.Parse(recipe.Word(1, "1"), CultureInfo.InvariantCulture);
        var size = new SKSizeI(recipe.Width, recipe.Height);
        var look = SideColours.Of(Find(recipe).Side);
        var middle = new Vector2(size.Width / 2f, size.Height * (0.5f + (larger - 1) * 0.4f));
        return Layer.Draw(size.Width, size.Height, canvas => new Cast(canvas, size, look).Draw(Id(recipe), middle, size.Height * larger));
    }

    static CardLook Find(Recipe recipe) => CardPath.Read("card/chara/0/" + Id(recipe)) ?? throw new KeyNotFoundException($"No card for {recipe.Path}");

    /// <summary>The card that the recipe names, else the one at the end of the path.</summary>
    static string Id(Recipe recipe)
    {
        if (recipe.Words.Length > 0) return recipe.Words[0];
        var digits = new string([.. recipe.Path.Where(char.IsAsciiDigit)]);
        return digits.Length > 0 ? digits : RandomStream.Hash(recipe.Path).ToString(CultureInfo.InvariantCulture);
    }
}
