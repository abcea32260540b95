namespace Orvo.Engine;

using System.Text;

public sealed record HttpReply(int Status, IReadOnlyDictionary<string, string> Headers, byte[] Bytes)
{
    public string Text => field ??= Encoding.UTF8.GetString(Bytes);
}
