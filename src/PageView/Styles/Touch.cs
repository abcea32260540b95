namespace Orvo.Pages;

using AngleSharp.Dom;

/// <summary>What the player touched last. As on a phone, it counts as hovered until something else is touched.</summary>
readonly record struct Touch(IElement? Element, bool IsHeld)
{
    public bool Hovers(IElement element) => Element != null && element.Contains(Element);

    public bool Presses(IElement element) => IsHeld && Hovers(element);
}
