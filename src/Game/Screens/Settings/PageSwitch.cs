namespace Orvo.Settings;

/// <summary>Shows one of the objects in its own object at a time.</summary>
public sealed class PageSwitch : Component
{
    /// <param name="page">The name of the object to show.</param>
    [Callable]
    public void Show(string page)
    {
        foreach (var child in Object.Children)
            child.IsActive = child.Name == page;
    }
}
