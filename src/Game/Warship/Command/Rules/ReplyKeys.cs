namespace Orvo.WarshipCombat;

using Orvo.Core;
using Orvo.Engine;

/// <summary>Every key of a reply is optional: one that is missing, or holds something of the wrong kind, gives null and leaves a stored value alone.</summary>
static class ReplyKeys
{
    extension(Json reply)
    {
        public int? IntAt(string key) => reply.Has(key) ? reply[key].AsInt() : null;

        public bool? FlagAt(string key) => reply[key].Exists ? reply[key].AsFlag() : null;

        public string? TextAt(string key) => reply[key].Text;

        public void Read(string key, ref int value) => value = reply.IntAt(key) ?? value;

        public void Read(string key, ref bool value) => value = reply.FlagAt(key) ?? value;

        public void Read(string key, ref string value) => value = reply.TextAt(key) ?? value;

        public void Read(string key, ref ChargeType value) => value = (ChargeType?)reply.IntAt(key) ?? value;
    }
}
