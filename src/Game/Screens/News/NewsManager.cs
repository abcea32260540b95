namespace Orvo.News;

using Orvo.Engine;

/// <summary>A list of news and the text of the chosen one.</summary>
public sealed class NewsManager : Component
{
    /// <summary>One item can't be loaded; the list goes on.</summary>
    public readonly Event onErrorWithLoadingElement = new();

    /// <summary>The list itself can't be loaded.</summary>
    public readonly Event onErrorWithLoadingAll = new();

    /// <summary>Fetches the list, for the first time or again.</summary>
    public void Process()
    {
    }
}
