namespace Orvo.WarshipCombat;

using Orvo.Apps;
using Orvo.Network;

/// <summary>Posts the command screen's requests, and tells the player when one fails. Requests may overlap; replies count as they arrive.</summary>
sealed class BridgeRequests
{
    /// <summary>A reply brings the whole log of the war.</summary>
    const int LongestReply = 1 << 20;

    readonly HashSet<int> _awaited = [];
    readonly RetryDialog systemErrorDialog = new(static () => Controller.LoadScene("Opening"), static () => WarshipCombat.LeaveTo("home/home"));

    /// <param name="onEnd">Gets null when the request has failed; the error dialog is up by then.</param>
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

    /// <summary>The replies that are still to come will be ignored.</summary>
    public void Forget() => _awaited.Clear();
}
