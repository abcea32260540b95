namespace Orvo.Art;

using SkiaSharp;

/// <summary>Draws every picture of the game from its path alone. Same path and size, same bytes; any thread may ask.</summary>
static class Artist
{
    /// <param name="path">as the game asks for it, without ending: <c>card/chara/12/123</c></param>
    /// <returns>null if no picture belongs to the path</returns>
    public static SKImage? Draw(string path, int width, int height) =>
        CardPictures.Draw(path, width, height) ?? SceneryPictures.Draw(path, width, height);
}
