namespace Orvo.Gallery;

/// <summary>
/// Marks a method that brings a screen or widget into one state: a page of the gallery, a test and a picture. The method is a
/// static routine that takes a <see cref="Stage"/>, or one without arguments that lists many pages below this name.
/// </summary>
/// <param name="name">The name of the page, such as "Dialog/Alert".</param>
[AttributeUsage(AttributeTargets.Method)]
public sealed class StateAttribute(string name) : Attribute
{
    public string Name => name;
}
