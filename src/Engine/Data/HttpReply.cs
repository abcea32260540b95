namespace Orvo.Engine;

using System.Text;

/// <summary>The answer of a server, whatever its status.</summary>
public sealed record HttpReply(int Status, IReadOnlyDictionary<string, string> Headers, byte[] Bytes)
{
    public string Text => field ??= Encoding.UTF8.GetString(Bytes);
}
