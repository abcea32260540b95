namespace Orvo.Server;

using System.Text.Json;

/// <summary>
/// The query of <c>demo/map</c>, kept with its run so that a variant is one link. <c>ep</c>, <c>bp</c> and <c>exp</c> set the account's values,
/// <c>reply.KEY</c> is laid over each reply, <c>image.KEY</c> over the page's pictures and every other key over its variables; "-" removes one.
/// </summary>
sealed class MapDemo
{
    const string ReplyPrefix = "reply.", ImagePrefix = "image.", Absent = "-";

    public Dictionary<string, string> Query { get; set; } = [];

    /// <summary>A value of the link; null if it has no such key.</summary>
    public string? this[string key] => Query.GetValueOrDefault(key);

    /// <summary>Reads the link, and gives the account the values that it names.</summary>
    public static MapDemo Begin(Call call)
    {
        if (call.Int("ep", 0, 9999) is { } energy)
            call.Account.Energy = new Gauge(energy, call.Now);
        if (call.Int("bp", 0, 9999) is { } battle)
            call.Account.Battle = new Gauge(battle, call.Now);

        // Below 0 it counts back from the next level.
        int next = Growth.ExperienceFor(call.Account.Level);
        if (call.Int("exp", -next, next - 1) is { } experience)
            call.Account.Experience = experience < 0 ? next + experience : experience;
        return new MapDemo { Query = call.Keys.Except([Call.SessionKey, "opensocial_viewer_id"]).ToDictionary(key => key, key => call[key]) };
    }

    public string Link() => "/demo/map?" + string.Join('&', Query.Select(pair => $"{PageMessage.Escape(pair.Key)}={PageMessage.Escape(pair.Value)}"));

    public void LayOver(MapPage page, JsonObject variables)
    {
        foreach (var (key, value) in Query.Where(pair => !pair.Key.StartsWith(ReplyPrefix, StringComparison.Ordinal)))
        {
            if (key.StartsWith(ImagePrefix, StringComparison.Ordinal))
                page.SetImage(key[ImagePrefix.Length..], value);
            else if (value == Absent)
                variables.Remove(key);
            else
                variables[key] = ListOrText(value);
        }
    }

    public IEnumerable<(string Key, string Value)> LayOver(IEnumerable<(string Key, string Value)> reply) =>
        reply.Where(field => !Query.ContainsKey(ReplyPrefix + field.Key)).Concat(
            from pair in Query
            where pair.Key.StartsWith(ReplyPrefix, StringComparison.Ordinal) && pair.Value != Absent
            select (pair.Key[ReplyPrefix.Length..], pair.Value));

    static JsonNode? ListOrText(string value)
    {
        try
        {
            return value.StartsWith('[') ? JsonNode.Parse(value) : value;
        }
        catch (JsonException)
        {
            return value;
        }
    }
}
