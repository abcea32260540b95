namespace Orvo.Core;

using Orvo.Engine;

/// <summary>A request under a name, for routines: wait until it is over, then take its reply.</summary>
sealed class JsonRequest : IEnding
{
    readonly string _mode;

    /// <summary>Whatever still runs under the name is given up: its reply belongs to another question.</summary>
    public JsonRequest(string mode, string url, IReadOnlyDictionary<string, string>? query = null)
    {
        _mode = mode;
        NetworkManager.ResetRequest(mode);
        NetworkManager.RequestHttp(mode, url, query);
    }

    public bool IsCompleted => NetworkManager.CheckWwwAccessMode(_mode) != NetworkManager.Status.Access;

    /// <summary>Known once the reply is taken.</summary>
    public bool IsTimeOut { get; private set; }

    /// <summary>Frees the name.</summary>
    /// <returns>Nothing when the server is away, too slow, or speaks nonsense.</returns>
    public Json Take()
    {
        var status = NetworkManager.CheckWwwAccessMode(_mode);
        IsTimeOut = status == NetworkManager.Status.TimeOut;
        string text = status == NetworkManager.Status.Finished ? NetworkManager.GetWwwData(_mode)!.Reply!.Text : "";
        NetworkManager.ResetRequest(_mode);
        return Json.TryRead(text, out var reply) ? reply : default;
    }
}
