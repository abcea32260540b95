namespace Orvo.Pages;

/// <summary>Puts the page's own properties in place of <c>var(--name, otherwise)</c>.</summary>
static class Variables
{
    const int Deepest = 16;

    /// <returns>Null if a variable is missing: then the whole declaration does not count.</returns>
    public static string? Replace(string value, Dictionary<string, string>? variables, int depth = 0)
    {
        for (int start; (start = value.IndexOf("var(", StringComparison.Ordinal)) >= 0;)
        {
            int end = CssText.Find(value, start + 4, ')');
            if (end >= value.Length || depth > Deepest)
                return null;
            string inside = value[(start + 4)..end];
            int comma = CssText.Find(inside, 0, ',');
            string? found = variables?.GetValueOrDefault(inside[..comma].Trim());
            found = found != null ? Replace(found, variables, depth + 1) : null;
            if (found == null && comma < inside.Length)
                found = Replace(inside[(comma + 1)..].Trim(), variables, depth + 1);
            if (found == null)
                return null;
            value = $"{value[..start]}{found}{value[(end + 1)..]}";
        }

        return value.Trim();
    }
}
