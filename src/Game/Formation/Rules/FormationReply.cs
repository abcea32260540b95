namespace Orvo.Formation;

using Orvo.Editors;

/// <summary>The replies to the formation editor's saves and loads.</summary>
static class FormationReply
{
    public static bool IsSessionLost(string reply) => reply.Contains("\"code\":503") || !ReplyCode.checkSession(reply);

    /// <summary>Whether the server has accepted a save. It says so in whatever words, so all but an error counts.</summary>
    public static bool IsAccepted(string reply) => !IsSessionLost(reply) && !ReplyCode.IsFailure(reply);

    /// <returns>The pairs of a field; null when the reply is none. One without any card must have its end mark.</returns>
    public static Dictionary<string, string>? ReadField(string reply)
    {
        var (pairs, isSound) = PendingSave.Read(reply);
        bool isField = reply.Contains("reload") || pairs.Keys.Any(static key => key.StartsWith("deck", StringComparison.Ordinal));
        return isSound && isField && IsAccepted(reply) && ReplyCode.Of(reply) == null ? pairs : null;
    }
}
