namespace Orvo.Shop.Api;

using Orvo.Network;

/// <summary>
/// What all calls of the shop share. They outlive the screen that made them, so that a purchase is finished wherever the player is.
/// Neither fields nor replies are written to the log: they hold nonces and records.
/// </summary>
static class ShopRequest
{
    /// <summary>Calls <paramref name="onAccepted"/> for the code 200, and reports everything else.</summary>
    /// <param name="fields">The fields of a POST; without any it is a GET.</param>
    public static void Ask(string path, OrderedDictionary<string, string>? fields, Action<Json> onAccepted) => Send(path, fields, reply =>
    {
        if (IsAccepted(reply))
            onAccepted(reply);
        else
            Refuse(reply);
    });

    /// <param name="onReply">Takes the reply, which is empty when the server has sent no JSON object.</param>
    /// <param name="onFailure">Takes the code of a lost connection or a time-out; without it the player is told.</param>
    public static void Send(string path, OrderedDictionary<string, string>? fields, Action<Json> onReply, Action<long>? onFailure = null)
    {
        var queue = NetworkManagerSecured.Instance;
        onFailure ??= PurchaseManager.ErrorDialog;
        queue.Ask(NetworkManager.GetUri(path), fields, autoRelease: false, onEnd: (id, reply, outcome) =>
        {
            queue.Release(id);
            if (reply != null)
                onReply(reply.ReadObject() ?? default);
            else
                onFailure(outcome == RequestOutcome.TimeOut ? PurchaseCode.TimeOut : PurchaseCode.NetworkError);
        });
    }

    public static bool IsAccepted(Json reply) => reply["code"].Value is 200L;

    public static void Refuse(Json reply)
    {
        Warn(reply, 8, "code", "message");
        PurchaseManager.ErrorDialog(PurchaseCode.NetworkError);
    }

    /// <summary>Writes members of a reply to the log, their names padded to a width.</summary>
    public static void Warn(Json reply, int width, params ReadOnlySpan<string> members)
    {
        foreach (string member in members)
            World.Current.Log.Warning($"{member.PadRight(width)}: {reply[member].Text}");
    }
}
