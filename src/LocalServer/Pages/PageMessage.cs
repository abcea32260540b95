namespace Orvo.Server;

using System.Text;

/// <summary>Addresses by which a page steers the game.</summary>
static class PageMessage
{
    public static string To(string command, params (string Key, string Value)[] values) =>
        $"vazidav://{command}/" + (values.Length == 0 ? "" : "?" + string.Join('&', values.Select(v => $"{v.Key}={Escape(v.Value)}")));

    public static string Open(string scene, JsonNode? parameters = null) =>
        parameters == null ? To("unity.open", ("scene", scene)) : To("unity.open", ("scene", scene), ("params", parameters.ToJsonString()));

    /// <summary>Escapes a value, but keeps <c>! * ' ( )</c> as they are, which is what the game expects.</summary>
    public static string Escape(string text)
    {
        var escaped = new StringBuilder(text.Length * 2);
        foreach (byte b in Encoding.UTF8.GetBytes(text))
        {
            if (char.IsAsciiLetterOrDigit((char)b) || "-_.~!*'()".Contains((char)b))
                escaped.Append((char)b);
            else
                escaped.Append('%').Append(b.ToString("X2"));
        }
        return escaped.ToString();
    }
}
