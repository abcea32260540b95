namespace Orvo.Server;

using System.Text.Json.Serialization;
using System.Text.RegularExpressions;

/// <summary>
/// The forms that a player has sent from pages. Each counts once: when it comes again, by a double click or because its answer was lost,
/// it gets the same answer. Every form bears the number of those before it, so the same button counts again on a new page.
/// </summary>
sealed partial class SentForms
{
    const string Field = "after";

    const int MostKept = 10;

    public int Count { get; set; }

    /// <summary>The latest forms, the newest last.</summary>
    public List<SentForm> Latest { get; set; } = [];

    /// <summary>Writes the number into all forms of a page that change something.</summary>
    public string Number(string html) => PostForm().Replace(html, $"$0<input type=\"hidden\" name=\"{Field}\" value=\"{Count}\">");

    /// <summary>Lets a handler answer, unless the call is a form that has been answered before.</summary>
    public Reply Answer(Call call, Handler handler)
    {
        if (!call.Has(Field))
            return handler(call);
        // The session is secret. Without it, a password in the form could be guessed from the hash.
        string hash = Secret.Hash($"{call.Session} {call.Path} {string.Join('&', call.Keys.Select(key => $"{key}={call[key]}"))}");
        if (Latest.Find(form => form.Hash == hash) is { } sent)
            return sent.Answer ?? Reply.GoTo(sent.Next);
        var answer = handler(call);
        Count++;
        Latest = [.. Latest.TakeLast(MostKept - 1), new SentForm(hash, answer.Location ?? "/home/home") { Answer = answer }];
        return answer;
    }

    [GeneratedRegex("<form[^>]* method=\"post\"[^>]*>")]
    private static partial Regex PostForm();
}

/// <param name="Next">Where the player is sent when the server has been started anew, and knows the answer no longer.</param>
sealed record SentForm(string Hash, string Next)
{
    [JsonIgnore]
    public Reply? Answer { get; init; }
}
