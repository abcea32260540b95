namespace Orvo.Art;

using SkiaSharp;

/// <summary>Sites, warships, map tiles, banners, icons: everything that is not a card.</summary>
static class SceneryPictures
{
    public static SKImage? Draw(string path, int width, int height) => null;
}
