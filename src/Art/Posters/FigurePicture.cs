namespace Orvo.Art;

using System.Globalization;

/// <summary>Draws a card's subject on a clear ground, as large as on its card or larger. The recipe names the card, or else the end of the path does.</summary>
static class FigurePicture
{
    public static SKImage Draw(Recipe recipe)
    {
        string id = recipe.Word(0, Path.GetFileName(recipe.Path));
        var card = CardLook.Find(id) ?? InventedCards.Make(id, "character");
        float larger = float.Parse(recipe.Word(1, "1"), CultureInfo.InvariantCulture);
        var size = new SKSizeI(recipe.Width, recipe.Height);
        var middle = new Vector2(size.Width / 2f, size.Height * (0.5f + (larger - 1) * 0.4f));
        return Layer.DrawCompact(size.Width, size.Height,
            canvas => new Cast(canvas, size, SideColours.Of(card.Side)).Draw(card, middle, size.Height * larger));
    }
}
