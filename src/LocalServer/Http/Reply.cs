namespace Orvo.Server;

using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

/// <summary>An answer, whole, before it is sent.</summary>
sealed record Reply(byte[] Body, string ContentType, int Status = 200)
{
    // Replies are read by the game, never by a browser as HTML, so Japanese may stay readable.
    static readonly JsonSerializerOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public string? Location { get; init; }

    /// <summary>The session that clients keep as a cookie, so that the links inside pages need not carry it.</summary>
    public string? Session { get; init; }

    public static Reply Json(JsonNode node) => new(Encoding.UTF8.GetBytes(node.ToJsonString(Readable)), "application/json; charset=utf-8");

    public static Reply Page(string html) => new(Encoding.UTF8.GetBytes(html), "text/html; charset=utf-8");

    public static Reply Text(string text) => new(Encoding.UTF8.GetBytes(text), "text/plain; charset=utf-8");

    /// <summary><c>key=value&amp;…</c> in the given order, with the values escaped and blanks as %20.</summary>
    public static Reply Form(params IEnumerable<(string Key, string Value)> fields) =>
        Text(string.Join('&', fields.Select(field => $"{field.Key}={PageMessage.Escape(field.Value)}")));

    public static Reply File(byte[] bytes, string path) => new(bytes, ContentTypeOf(path) ?? "application/octet-stream");

    /// <summary>An answer of an unknown kind. The addresses of pages have no ending, so markup is known by its first sign.</summary>
    public static Reply Guess(byte[] bytes, string path) =>
        new(bytes,
            ContentTypeOf(path) ?? (Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF').TrimStart() is ['<', ..] ? "text/html" : "text/plain; charset=utf-8"));

    public static Reply NotFound(string what) => Text("There is no " + what) with { Status = 404 };

    public static Reply GoTo(string address) => new([], "text/plain", 302) { Location = address };

    static string? ContentTypeOf(string path) => Path.GetExtension(path).ToLowerInvariant() switch
    {
        ".png" => "image/png",
        ".jpg" => "image/jpeg",
        ".css" => "text/css; charset=utf-8",
        ".js" => "text/javascript; charset=utf-8",
        ".svg" => "image/svg+xml",
        _ => null,
    };
}
