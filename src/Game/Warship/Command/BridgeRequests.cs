namespace Orvo.WarshipCombat;

using Orvo.Apps;
using Orvo.Network;

/// <summary>Posts the command screen's requests, and tells the player when one fails. Requests may overlap; replies count as they arrive.</summary>
sealed class BridgeRequests
{
    /// <summary>The most bytes of a reply, which brings the whole log of the war.</summary>
    const int LongestReply = 1 << 20;

    readonly HashSet<int> _awaited = [];
    readonly RetryDialog systemErrorDialog = new(static () => Controller.LoadScene("Opening"), static () => WarshipCombat.LeaveTo("home/home"));

    /// <param name="onEnd">Takes the reply; null when the request has failed. The error dialog is up by then.</param>
    public void Send(string path, IReadOnlyDictionary<string, string> fields, Action<Json?> onEnd)
    {
        _awaited.Add(NetworkManagerSecured.Instance.Ask(NetworkManager.GetUri(path), fields, (id, answer, outcome) =>
        {
            if (!_awaited.Remove(id))
                return;
            var reply = answer?.ReadObject(LongestReply);
            bool isGood = reply is { } json && !json.HasErrorCode();
            if (!isGood)
                systemErrorDialog.Show(reply?["message"].Value as string ?? RetryDialog.KeyOf(outcome));
            onEnd(isGood ? reply : null);
        }));
    }

    /// <summary>Ignores the replies that are still to come.</summary>
    public void Forget() => _awaited.Clear();
}
