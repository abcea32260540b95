namespace Orvo.Server;

using System.Text;

/// <summary>Replaces or disturbs one answer, to see how clients take it.</summary>
public sealed record ForcedReply
{
    /// <summary>How long the answer is held back, by the server's clock.</summary>
    public TimeSpan Delay { get; init; }

    /// <summary>What is sent in place of the true answer; null leaves that.</summary>
    public byte[]? Body { get; init; }

    /// <summary>Makes another answer of the true one.</summary>
    public Func<byte[], byte[]>? Change { get; init; }

    /// <summary>The HTTP status; 0 leaves that of the true answer.</summary>
    public int Status { get; init; }

    /// <summary>Sends <c>{"code": Code, "message": Message}</c>, with <see cref="JumpUrl"/> if there is one; 0 leaves the answer.</summary>
    public int Code { get; init; }

    public string Message { get; init; } = "";

    public string JumpUrl { get; init; } = "";

    /// <summary>Whether the connection breaks in the middle of the answer.</summary>
    public bool Broken { get; init; }

    /// <summary>Whether the answer never comes.</summary>
    public bool Silent { get; init; }

    /// <summary>Sends a text in place of the true answer.</summary>
    public static ForcedReply Of(string body) => new() { Body = Encoding.UTF8.GetBytes(body) };
}
