namespace Orvo.Core;

using System.Numerics;
using Orvo.Engine;

/// <summary>Shows pages on a part of the screen. Places and sizes are in pixels from the upper left corner.</summary>
public abstract class WebView : Component
{
    /// <summary>Told of every address that is opened.</summary>
    public Action<string>? OnUrlChanged { get; set; }

    /// <summary>From 0 to 100; 100 is finished.</summary>
    public Action<int>? OnProgressChanged { get; set; }

    public Action? OnReceivedError { get; set; }

    public string UserAgent { get; private set; } = "";

    public bool Visible { get; set; }

    public Vector2 Position { get; set; }

    public Vector2 Size { get; set; }

    public void LoadUrl(string url, IReadOnlyDictionary<string, string>? post = null)
    {
    }

    public void StopLoading()
    {
    }

    public void ClearCache()
    {
    }

    protected void Init(string userAgent) => UserAgent = userAgent;
}
