namespace Orvo.Server;

using System.Globalization;
using Microsoft.AspNetCore.Http;

/// <summary>One request: what was asked, and by whom.</summary>
sealed class Call(GameWorld world, HttpRequest request, IFormCollection? form, string area)
{
    public const string SessionKey = "PHPSESSID";

    Account? _account;

    public GameWorld World => world;

    public string Path { get; } = request.Path.Value!.TrimStart('/');

    /// <summary>This server as the caller reaches it, with a slash at the end.</summary>
    public string Base { get; } = $"http://{request.Host.Value}/";

    public string Session { get; } = SessionOf(request);

    public DateTimeOffset Now => world.Clock.GetUtcNow();

    /// <summary>The account that the session belongs to. Ids that a caller names count for nothing.</summary>
    public Account Account
    {
        get => _account ?? throw new InvalidOperationException($"{Path} answers strangers, but asks who is calling");
        set => _account = value;
    }

    public bool IsSignedIn => _account != null;

    /// <summary>What is done once the accounts are stored, since it must not outlive a failure to store them.</summary>
    public Action? AfterSaving { get; set; }

    public Purse Purse => new(this);

    public Points Energy => new(Account, Now, isEnergy: true);

    public Points BattlePoints => new(Account, Now, isEnergy: false);

    /// <summary>The names of all fields that were sent.</summary>
    public IEnumerable<string> Keys => request.Query.Keys.Union(form?.Keys ?? []);

    public string Language => Languages.Of(this["sub_ln"] is { Length: > 0 } asked ? asked : _account?.Language ?? this["ln"]);

    /// <summary>A field of the form or of the address; empty if it was not sent.</summary>
    public string this[string key] =>
        form != null && form.TryGetValue(key, out var field) ? field.ToString() : request.Query[key].ToString();

    public bool Has(string key) => form?.ContainsKey(key) == true || request.Query.ContainsKey(key);

    /// <summary>A field that is an integer; null when it is missing, no number or out of bounds.</summary>
    public int? Int(string key, int min, int max) =>
        int.TryParse(this[key], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) && number >= min && number <= max
            ? number
            : null;

    /// <summary>An address of this server that keeps the caller signed in.</summary>
    /// <param name="page">The page's path, which may end with a place on the page: <c>battle/top#opponent3</c>.</param>
    public string Link(string page) => Base + WithField(page, $"{SessionKey}={Session}");

    /// <summary>Adds a field to an address, before the place on the page that it may name.</summary>
    public static string WithField(string address, string field)
    {
        int anchor = address.IndexOf('#');
        int end = anchor < 0 ? address.Length : anchor;
        return $"{address[..end]}{(address.Contains('?') ? '&' : '?')}{field}{address[end..]}";
    }

    /// <summary>Words in the caller's language, as the area of this route has them if several do.</summary>
    public string Say(string english) => world.Words.Say(english, Language, area);

    /// <summary>The table <c>assets/Server/texts/NAME.tsv</c> in the caller's language.</summary>
    public IEnumerable<(string Key, string Text)> Texts(string name) =>
        world.Read("texts/" + name).Rows.Select(row => (row["key"], world.Words.Say(row["en"], Language, name)));

    /// <summary>Decides this player's next answer to a path.</summary>
    public void Force(string path, ForcedReply reply) => world.Forced.Add(Account.Id, path, reply);

    static string SessionOf(HttpRequest request) =>
        request.Query[SessionKey].ToString() is { Length: > 0 } key ? key : request.Cookies[SessionKey] ?? "";
}
