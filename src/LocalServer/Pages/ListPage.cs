namespace Orvo.Server;

using System.Text.Json.Nodes;

/// <summary>A page of rows, each with a name, a line and perhaps a button; the first button is the golden one.</summary>
static class ListPage
{
    public static Reply Show(Call call, string title, IEnumerable<JsonObject> rows, string empty = "", string text = "")
    {
        var list = rows.ToList();
        if (list.Find(row => row["action"] != null) is { } first)
            first["look"] = "primary";
        return BasicPages.Show(call, "list.html", new JsonObject
        {
            ["title"] = call.Say(title),
            ["text"] = call.Say(text),
            ["empty"] = call.Say(empty),
            ["rows"] = new JsonArray([.. list]),
        });
    }

    /// <param name="action">path that the button posts to</param>
    public static JsonObject Row(string name, string line, string? label = null, string? action = null) =>
        new() { ["name"] = name, ["line"] = line, ["label"] = label, ["action"] = action };
}
