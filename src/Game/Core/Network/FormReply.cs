namespace Orvo.Core;

/// <summary>Reads replies of the form <c>key=value&amp;key=value</c>.</summary>
static class FormReply
{
    /// <summary>Reads the fields. Pieces without a key and "=" are passed over. Of equal keys the first counts.</summary>
    public static OrderedDictionary<string, string> Parse(string text)
    {
        var fields = new OrderedDictionary<string, string>();
        foreach (string piece in text.Split('&'))
        {
            int equals = piece.IndexOf('=');
            if (equals > 0)
                fields.TryAdd(Uri.UnescapeDataString(piece[..equals]), Uri.UnescapeDataString(piece[(equals + 1)..]));
        }

        return fields;
    }
}
