namespace Orvo.Engine;

/// <summary>A picture, or one of the equal parts that lie side by side in a strip.</summary>
readonly record struct AnimationFrame(Picture Picture, SKRect Part)
{
    public static AnimationFrame[] Cut(Picture strip, int count) =>
        [.. Enumerable.Range(0, count).Select(i => new AnimationFrame(strip, SKRect.Create((float)i / count, 0, 1f / count, 1)))];
}
