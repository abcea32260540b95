namespace Orvo.Pages;

/// <summary>Puts the page's own properties in place of <c>var(--name, otherwise)</c>.</summary>
static class Variables
{
    /// <summary>Variables may name each other, also in a circle or ten times over.</summary>
    const int MostLookups = 200;

    /// <returns>Null if a variable is missing: then the whole declaration does not count.</returns>
    public static string? Replace(string value, Dictionary<string, string>? variables)
    {
        int lookups = 0;
        return Replace(value, variables, ref lookups);
    }

    static string? Replace(string value, Dictionary<string, string>? variables, ref int lookups)
    {
        for (int start; (start = value.IndexOf("var(", StringComparison.Ordinal)) >= 0;)
        {
            int end = CssText.Find(value, start + 4, ')');
            if (end >= value.Length || ++lookups > MostLookups)
                return null;
            string inside = value[(start + 4)..end];
            int comma = CssText.Find(inside, 0, ',');
            string? found = variables?.GetValueOrDefault(inside[..comma].Trim());
            found = found is null or "initial" ? null : Replace(found, variables, ref lookups);
            if (found == null && comma < inside.Length)
                found = Replace(inside[(comma + 1)..], variables, ref lookups);
            if (found == null)
                return null;
            value = $"{value[..start]}{found}{value[(end + 1)..]}";
        }

        return value.Trim();
    }
}
