namespace Orvo.Engine;

/// <summary>A component that knows how much room it needs: a text or a layout.</summary>
public interface IContent
{
    float PreferredWidth { get; }

    /// <param name="width">The width that it gets. Texts wrap there.</param>
    float PreferredHeight(float width);
}
