namespace Orvo.Pages;

/// <summary>What the mouse lies on, and whether it is pressed there.</summary>
readonly record struct Touch(IElement? Element, bool IsHeld)
{
    public bool Hovers(IElement element) => Element != null && element.Contains(Element);

    public bool Presses(IElement element) => IsHeld && Hovers(element);
}
