namespace Orvo.Pages;

/// <summary>Pictures by address. Asking for one starts its download; the page is laid out again when it is there.</summary>
interface IPagePictures
{
    /// <param name="address">As it stands in the page.</param>
    PagePicture Find(string address);
}

/// <param name="Size">In CSS pixels, null until it is known.</param>
sealed record PagePicture(SKImage? Image, SKSize? Size, bool IsBroken)
{
    /// <summary>Noted at once: other threads may ask when the image has been freed.</summary>
    public long Bytes { get; } = Image?.Info.BytesSize64 ?? 0;

    public SKSize? SizeAt(float zoom) => Size is { } size ? new SKSize(size.Width * zoom, size.Height * zoom) : null;
}
