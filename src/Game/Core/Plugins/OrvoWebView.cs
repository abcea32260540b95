namespace Orvo.Core;

/// <summary>The page view of the game: pages can talk to it.</summary>
public sealed class OrvoWebView : WebView
{
    Action<string> _sendMessageToApp = static _ => { };

    public void Init(Action<string> sendMessageToAppCallback, string userAgent)
    {
        _sendMessageToApp = sendMessageToAppCallback;
        Init(userAgent);
    }
}
