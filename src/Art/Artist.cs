namespace Orvo.Art;

/// <summary>
/// Draws every picture of the game from its path alone. The same path and size give the same bytes, and any thread may ask. Paths
/// have neither <c>img/</c> nor an ending: <c>card/chara/12/123_l</c>.
/// </summary>
static class Artist
{
    /// <returns>Null if no picture belongs to the path.</returns>
    public static SKImage? Draw(string path, int width, int height) =>
        CardAt(path) is { } card ? CardPictures.Draw(card.Card, width, height) : SceneryPictures.Draw(path, width, height);

    /// <summary>Finds the size that a picture has when nobody asks for another. Null if no picture belongs to the path.</summary>
    public static SKSizeI? SizeOf(string path) => Recipes.Find(path) is { } recipe ? new(recipe.Width, recipe.Height) : CardPath.Read(path)?.Pixels;

    /// <summary>Finds the picture that this one is a smaller copy of, or itself.</summary>
    public static string OriginalOf(string path) => CardAt(path)?.Original ?? path;

    /// <summary>Finds the card that a path shows. Recipes come first: their paths may end like those of cards.</summary>
    public static CardPath? CardAt(string path) => Recipes.Find(path) == null ? CardPath.Read(path) : null;
}
