namespace Orvo.Server;

using System.Net;
using System.Text;

/// <summary>
/// Fills HTML files with values. The tags are those of Mustache, with three more for words, colons and icons; everything is escaped.
/// <code>
/// {{name}}              the value, from here or from outside a repetition
/// {{'Back'}}            the words in the player's language
/// {{'Wins'}}{{:}}{{n}}  a name and its value, with the colon of that language
/// {{#rows}}…{{/rows}}   once for each row, or once if the value is there and not false
/// {{^rows}}…{{/rows}}   if it is not
/// {{>head.html}}        another file
/// {{$gift}}             an icon; {{$icon}} is the one that this value names
/// </code>
/// Files are read each time: save, reload the page, see it.
/// </summary>
sealed class PageTemplates(string folder, Icons icons)
{
    public string Render(string file, JsonObject values, Func<string, string> say)
    {
        var page = new StringBuilder();
        Write(page, Read(file), new Scope(values, null), say);
        return page.Replace("。 ", "。").ToString(); // a Japanese full stop has room of its own
    }

    void Write(StringBuilder page, ReadOnlySpan<char> template, Scope scope, Func<string, string> say)
    {
        for (int start = template.IndexOf("{{"); start >= 0; start = template.IndexOf("{{"))
        {
            page.Append(template[..start]);
            int end = template.IndexOf("}}");
            var tag = template[(start + 2)..end];
            template = template[(end + 2)..];
            switch (tag[0])
            {
                case '#' or '^':
                    string close = $"{{{{/{tag[1..]}}}}}";
                    var inner = template[..template.IndexOf(close)];
                    template = template[(inner.Length + close.Length)..];
                    WriteSection(page, inner, scope, tag[1..].ToString(), tag[0] == '#', say);
                    break;
                case '>':
                    Write(page, Read(tag[1..].ToString()), scope, say);
                    break;
                case '$':
                    page.Append(icons.Draw(tag is "$icon" ? $"{scope.Find("icon")}" : tag[1..].ToString()));
                    break;
                case '\'':
                    page.Append(Encode(say(tag[1..^1].ToString())));
                    break;
                case ':':
                    page.Append(Encode(string.Format(say(Page.NameAndValue), "", "")));
                    break;
                default:
                    page.Append(Encode(scope.Find(tag.ToString())?.ToString()));
                    break;
            }
        }
        page.Append(template);
    }

    void WriteSection(StringBuilder page, ReadOnlySpan<char> inner, Scope scope, string name, bool wanted, Func<string, string> say)
    {
        var value = scope.Find(name);
        bool isThere = value switch
        {
            null => false,
            JsonArray rows => rows.Count > 0,
            JsonValue plain when plain.TryGetValue<bool>(out bool flag) => flag,
            JsonValue plain => plain.ToString() != "",
            _ => true,
        };
        if (isThere != wanted)
            return;
        if (value is not JsonArray list)
            Write(page, inner, value is JsonObject one ? new Scope(one, scope) : scope, say);
        else
        {
            foreach (var row in list)
                Write(page, inner, new Scope(row!.AsObject(), scope), say);
        }
    }

    string Read(string file) => File.ReadAllText(Path.Combine(folder, file));

    sealed record Scope(JsonObject Values, Scope? Outer)
    {
        public JsonNode? Find(string name) => Values.TryGetPropertyValue(name, out var value) ? value : Outer?.Find(name);
    }

    /// <summary>Escapes a text. A number and its percent sign stay on one line.</summary>
    static string? Encode(string? text) => WebUtility.HtmlEncode(text)?.Replace(" %", "&nbsp;%");
}
