namespace Orvo.Apps;

/// <summary>Builds messages that the game writes itself.</summary>
public partial class CustomScheme
{
    static readonly char[] Quotations = ['\'', '"'];

    /// <param name="parameters">The arguments, like an object in a script: <c>{file: 'se_sys_menu_entr'}</c>. Values must be escaped already.</param>
    public static string CreateCustomScheme(string e, string parameters)
    {
        var pairs = parameters.Trim().TrimStart('{').TrimEnd('}').Split(',', StringSplitOptions.RemoveEmptyEntries).Select(static part =>
        {
            int colon = part.IndexOf(':');
            return $"{Bare(part[..colon])}={Bare(part[(colon + 1)..])}";
        });
        string query = string.Join('&', pairs);
        return $"vazidav://{e}/{(query.Length > 0 ? "?" : "")}{query}";
    }

    /// <param name="message">The message, like a call in a script: <c>send(se.play, {file: 'se_sys_menu_entr'})</c>.</param>
    public static string CreateCustomScheme(string message)
    {
        int start = message.IndexOf('(') + 1;
        string inside = start == 0 ? "" : message[start..].Split(')', 2)[0];
        string[] parts = inside.Split(',', 2);
        return CreateCustomScheme(Bare(parts[0]), parts.Length > 1 ? parts[1] : "");
    }

    static string Bare(string text) => text.Trim().Trim(Quotations);
}
