namespace Orvo.Editors;

/// <summary>The editors' replies are forms, but a server that has something against a request answers with a JSON code.</summary>
static class ReplyCode
{
    const int LoginSession = 503;

    /// <returns>The reply's code: null when it is no JSON object, and 0 when it has none.</returns>
    public static long? Of(string reply) => Json.TryRead(Uri.UnescapeDataString(reply), out var json) && json.IsObject ? json["code"].Int ?? 0 : null;

    /// <summary>False when the reply says that the login session is lost.</summary>
    public static bool checkSession(string reply) => Of(reply) != LoginSession;

    /// <summary>Whether a reply is an error code, or no answer of the game server at all: a proxy's error page, or JSON that was cut off.</summary>
    public static bool IsFailure(string reply) => Of(reply) is { } code
        ? code >= ReplyValues.FirstErrorCode
        : reply.AsSpan().TrimStart() is [] or ['<' or '{' or '[', ..];
}
