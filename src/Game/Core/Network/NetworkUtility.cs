namespace Orvo.Network;

using System.Text;

/// <summary>Reads and writes queries of addresses, and forms, which look the same.</summary>
public static class NetworkUtility
{
    const string KeptMarks = "-_.~!*'()";

    /// <summary>The fields that let others into an account, or cash its purchases.</summary>
    static readonly string[] Secrets = ["token", "new_token", "key", "password", "u", "PHPSESSID", "result_json", "signature"];

    public static string AddQuery(string url, IReadOnlyDictionary<string, string>? query) => query is not { Count: > 0 }
        ? url
        : url + (url.Contains('?') ? '&' : '?') + ToForm(query);

    /// <summary>Reads the pairs of the query in their order. Of equal keys the last value counts, at the first one's place.</summary>
    public static OrderedDictionary<string, string> GetQuery(string url)
    {
        var query = new OrderedDictionary<string, string>();
        int start = url.IndexOf('?') + 1;
        if (start == 0 || start == url.Length)
            return query;
        foreach (string item in url[start..].Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            int equals = item.IndexOf('=');
            string key = equals < 0 ? item : item[..equals], value = equals < 0 ? "" : item[(equals + 1)..];
            query[Uri.UnescapeDataString(key)] = Uri.UnescapeDataString(value);
        }

        return query;
    }

    public static string RemoveQuery(string url)
    {
        int start = url.IndexOf('?');
        return start < 0 ? url : url[..start];
    }

    public static bool IsWebAddress(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var address) && (address.Scheme == Uri.UriSchemeHttp || address.Scheme == Uri.UriSchemeHttps);

    /// <param name="add">Whether keys that the address lacks are added.</param>
    public static string UpdateQuery(string url, IReadOnlyDictionary<string, string>? query, bool add)
    {
        var merged = GetQuery(url);
        if (query == null)
            return url;
        foreach (var (key, value) in query)
        {
            if (add || merged.ContainsKey(key))
                merged[key] = value;
        }

        return AddQuery(RemoveQuery(url), merged);
    }

    public static string AddOrUpdateSessionIDAndUserID(string url) => UpdateQuery(
        url, new OrderedDictionary<string, string> { ["PHPSESSID"] = NetworkManager.SessionID, ["opensocial_viewer_id"] = NetworkManager.UserID }, add: true);

    /// <summary>Collects what a request says in its address and its form. Secrets are only named.</summary>
    internal static OrderedDictionary<string, string> FieldsForLog(string url, string? form)
    {
        var fields = GetQuery($"{url}{(url.Contains('?') ? '&' : '?')}{form}");
        foreach (string secret in Secrets)
        {
            if (fields.ContainsKey(secret))
                fields[secret] = "…";
        }

        return fields;
    }

    /// <summary>Writes pairs as an escaped form: "a=1&amp;b=2".</summary>
    internal static string ToForm(IReadOnlyDictionary<string, string> pairs) =>
        string.Join('&', pairs.Select(static pair => $"{Escape(pair.Key)}={Escape(pair.Value)}"));

    /// <summary>Escapes a text. Servers expect some marks as they are which the platform's own escaping changes.</summary>
    internal static string Escape(string? text)
    {
        var escaped = new StringBuilder();
        foreach (byte part in Encoding.UTF8.GetBytes(text ?? ""))
        {
            if (char.IsAsciiLetterOrDigit((char)part) || KeptMarks.Contains((char)part))
                escaped.Append((char)part);
            else
                escaped.Append('%').Append(part.ToString("X2"));
        }

        return escaped.ToString();
    }
}
