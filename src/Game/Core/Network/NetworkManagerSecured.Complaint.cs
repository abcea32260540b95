namespace Orvo.Network;

using Orvo.Localizations;

/// <summary>A server that can't do what it was asked for may say why. Whoever then tells the player of the failure uses its words.</summary>
public sealed partial class NetworkManagerSecured
{
    /// <summary>The seconds for which a complaint counts. Later failures are others.</summary>
    const double Freshness = 1;

    /// <summary>The most letters of the server's words that fit into a dialog.</summary>
    const int LongestComplaint = 400;

    string? _complaint;
    double _complaintAt;

    /// <summary>The reason for which the request that has just failed was refused. Null when no server has told.</summary>
    public static string? Complaint => Instance is { _complaint: { } words } queue && queue.Clock.RealTime - queue._complaintAt <= Freshness ? words : null;

    /// <returns>The message of a reply, or the text whose key it is; null when there is none.</returns>
    public static string? ComplaintOf(HttpReply? reply) => reply is { Status: >= 400 } && reply.ReadObject()?["message"].Value is string { Length: > 0 } message
        ? LocalizationManager.Instance.GetValue(message, defaultValue: message.Shortened(LongestComplaint))
        : null;

    void NoteFailure(Task task)
    {
        _complaint = ComplaintOf(task.Www?.Reply);
        _complaintAt = Clock.RealTime;
    }
}
