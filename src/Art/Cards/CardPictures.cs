namespace Orvo.Art;

using SkiaSharp;

/// <summary>Pictures of cards in all sizes.</summary>
static class CardPictures
{
    public static SKImage? Draw(string path, int width, int height) => null;
}
