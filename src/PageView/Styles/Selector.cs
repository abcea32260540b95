namespace Orvo.Pages;

using AngleSharp.Css.Dom;

/// <summary>A chain such as <c>ul.menu > li a:active</c>. It is followed from its end, and no way is tried twice.</summary>
sealed class Selector(Selector.Link[] links)
{
    enum Fit { Yes, No, NoSibling, Never }

    public IReadOnlyList<Link> Links => links;

    public bool Fits(IElement element, Touch touch) => Follow(element, links.Length - 1, touch) == Fit.Yes;

    Fit Follow(IElement element, int index, Touch touch)
    {
        var link = links[index];
        if (link.NeedsPress && !touch.Presses(element) || link.NeedsHover && !touch.Hovers(element) || !link.Simple.Match(element, null))
            return Fit.No;
        if (index == 0)
            return Fit.Yes;
        bool goesUp = link.Joint is ' ' or '>', goesOn = link.Joint is ' ' or '~';
        for (var other = Next(element); other != null; other = Next(other))
        {
            var fit = Follow(other, index - 1, touch);
            if (!goesOn || fit is Fit.Yes or Fit.Never || fit == Fit.NoSibling && !goesUp)
                return fit;
        }

        return goesUp ? Fit.Never : Fit.NoSibling;

        IElement? Next(IElement from) => goesUp ? from.ParentElement : from.PreviousElementSibling;
    }

    /// <summary>What one element has to be.</summary>
    /// <param name="Joint">The sign between it and the link before.</param>
    public sealed record Link(ISelector Simple, char Joint, bool NeedsPress, bool NeedsHover);
}
