namespace Orvo.Core;

/// <summary>The page view of the game, to which pages can talk.</summary>
public sealed class OrvoWebView : WebView
{
    /// <param name="sendMessageToAppCallback">Gets the messages of pages, such as <c>vazidav://menu.show/</c>.</param>
    public void Init(Action<string> sendMessageToAppCallback, string userAgent) => Init(userAgent, sendMessageToAppCallback);
}
