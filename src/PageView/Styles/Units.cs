namespace Orvo.Pages;

/// <summary>What the units of lengths stand for at one element.</summary>
/// <param name="FindFont">The font of the element, which only few units need.</param>
readonly record struct Units(float FontSize, float RootFontSize, Viewport View, float Zoom = 1, Func<FontFace>? FindFont = null)
{
    /// <summary>The size of a unit in pixels, null if there is no such unit.</summary>
    public float? PixelsPer(ReadOnlySpan<char> unit)
    {
        Span<char> name = stackalloc char[4];
        if (unit.Length > 4 || unit.ToLowerInvariant(name) < 0)
            return null;
        return name[..unit.Length] switch
        {
            "px" => Zoom,
            "em" => FontSize,
            "rem" => RootFontSize,
            "vw" or "svw" or "lvw" or "dvw" or "vi" => View.Width / 100,
            "vh" or "svh" or "lvh" or "dvh" or "vb" => View.Height / 100,
            "vmin" => Math.Min(View.Width, View.Height) / 100,
            "vmax" => Math.Max(View.Width, View.Height) / 100,
            "ch" => FindFont?.Invoke().Measure("0") ?? FontSize / 2,
            "ex" => FindFont?.Invoke().XHeight ?? FontSize / 2,
            "ic" => FontSize,
            "lh" => FontSize * 1.2f,
            "pt" => Zoom * 96 / 72,
            "pc" => Zoom * 16,
            "in" => Zoom * 96,
            "cm" => Zoom * 96 / 2.54f,
            "mm" => Zoom * 96 / 25.4f,
            "q" => Zoom * 96 / 101.6f,
            _ => null,
        };
    }
}
