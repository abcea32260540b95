namespace Orvo.Core;

/// <summary>The page view of the game, to which pages can talk.</summary>
public sealed class OrvoWebView : WebView
{
    Action<string>? _sendMessageToApp;

    /// <param name="sendMessageToAppCallback">Gets the messages of pages, such as <c>vazidav://menu.show/</c>.</param>
    /// <param name="useHardwareAccelerated">Whether pages are accelerated: the player's choice in the graphics settings.</param>
    /// <param name="tryUseWKWebView">Makes no difference here; see <see cref="WebView.UseWKWebView"/>.</param>
    public void Init(Action<string> sendMessageToAppCallback, string userAgent, bool useHardwareAccelerated = true, bool tryUseWKWebView = false)
    {
        _sendMessageToApp = sendMessageToAppCallback;
        Init(userAgent, useHardwareAccelerated, OrvoSendMessageToApp);
    }

    public void OrvoSendMessageToApp(string message) => _sendMessageToApp?.Invoke(message);

    /// <summary>Another spelling of <see cref="OrvoSendMessageToApp"/>.</summary>
    public void ORVOSendMessageToApp(string message) => OrvoSendMessageToApp(message);
}
