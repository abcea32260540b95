namespace Orvo.Editors;

using Orvo.Engine;

/// <summary>The editors' replies are forms, but a server that has something against a request answers with a JSON code.</summary>
static class ReplyCode
{
    public const int FirstError = 400, LoginSession = 503;

    /// <returns>Null when the reply is no JSON object; 0 when it has no code.</returns>
    public static long? Of(string reply) => Json.TryRead(Uri.UnescapeDataString(reply), out var json) && json.IsObject ? json["code"].Int ?? 0 : null;
}
