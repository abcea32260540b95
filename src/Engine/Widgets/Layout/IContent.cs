namespace Orvo.Engine;

/// <summary>Knows how much room it needs: texts and layouts.</summary>
public interface IContent
{
    float PreferredWidth { get; }

    /// <param name="width">What it has; texts wrap there.</param>
    float PreferredHeight(float width);
}
