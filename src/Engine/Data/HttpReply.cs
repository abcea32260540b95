namespace Orvo.Engine;

using System.Text;

/// <summary>What a server has answered, whatever its status.</summary>
public sealed record HttpReply(int Status, IReadOnlyDictionary<string, string> Headers, byte[] Bytes)
{
    public string Text => field ??= Encoding.UTF8.GetString(Bytes);
}
