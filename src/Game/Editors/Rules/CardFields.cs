namespace Orvo.Editors;

/// <summary>The page variables of one card, such as <c>card12_serial</c>. What is missing or unreadable is empty, or 0.</summary>
readonly struct CardFields(Json page, string list, int index)
{
    /// <summary>The most cards that are read of a list. A count gone wrong must not hold the screen up.</summary>
    public const int LongestList = 20_000;

    readonly string _prefix = $"{list}{index}_";

    /// <summary>The card's number in its list, from 1.</summary>
    public int Index => index;

    public Json this[string key] => page[_prefix + key];

    public string Text(string key) => this[key].Text ?? "";

    public int Int(string key) => this[key].ParseInt() ?? 0;

    public long Long(string key) => this[key].Text.ParseInt64() ?? 0;

    public float Float(string key) => this[key].Text.ParseFloat() ?? 0;

    public double Double(string key) => this[key].Text.ParseDouble() ?? 0;
}
