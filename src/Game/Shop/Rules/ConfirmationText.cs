namespace Orvo.Shop;

/// <summary>The question before a purchase. The server words it for its web shop, and the pack's name is set into that wording.</summary>
static class ConfirmationText
{
    public static string Of(string language, string label, string name) => language switch
    {
        "en" => English(label, name),
        "ja" => Japanese(label, name),
        _ => null,
    } ?? $"{name}\n{label}";

    /// <summary>Sets the name in place of what stands between "to " and the question mark.</summary>
    static string? English(string label, string name)
    {
        int to = label.IndexOf("to", StringComparison.Ordinal);
        int start = to + "to ".Length;
        return to >= 0 && start <= label.IndexOf('?') ? $"{label[..start]}{name}?" : null;
    }

    /// <summary>Removes the marked-up part, and lets the name lead.</summary>
    static string? Japanese(string label, string name)
    {
        const string close = "</span>";
        int start = label.IndexOf("<div>", StringComparison.Ordinal);
        int end = label.IndexOf(close, StringComparison.Ordinal);
        if (start < 0 || end < start)
            return null;
        string rest = label[..start] + label[(end + close.Length)..];
        int mark = rest.IndexOf('？');
        return mark < 0 ? null : name + rest[..(mark + 1)];
    }
}
