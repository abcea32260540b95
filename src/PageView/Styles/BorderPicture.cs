namespace Orvo.Pages;

/// <summary>A picture that is cut into nine parts to frame a box of any size.</summary>
/// <param name="Cuts">One to four, clockwise from the top, in pixels of the picture.</param>
/// <param name="Widths">The same in the page; without any, those of the border count.</param>
/// <param name="Fills">Whether its middle is drawn too.</param>
sealed record BorderPicture(BackgroundImage? Source, Length[] Cuts, Length[] Widths, bool Fills)
{
    public static readonly BorderPicture None = new(null, [new Length(0, 1)], [], false);
}
