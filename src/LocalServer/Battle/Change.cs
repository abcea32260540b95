namespace Orvo.Server;

using System.Globalization;
using System.Text.RegularExpressions;

/// <summary>
/// One effect of a skill or ability, read from its table: <c>own:blades atk+12 eva+8, enemy def-8</c>.
/// ATK, DEF and HP change by percent, accuracy and evasion by points.
/// </summary>
sealed partial record Change(string Who, string Group, string Stat, int Amount, bool IsEach)
{
    /// <param name="amount">The number that takes the place of <c>{0}</c>.</param>
    public static Change[] Read(string text, int amount = 0) =>
    [
        .. text.Replace("{0}", $"{amount}").Split(", ").SelectMany(clause =>
        {
            string[] words = clause.Split(' ');
            string[] who = words[0].Split(':');
            return words.Skip(1).Select(word => Value().Match(word)).Where(value => value.Success).Select(value => new Change(
                who[0], who.ElementAtOrDefault(1) ?? "", value.Groups[1].Value,
                int.Parse(value.Groups[2].Value, CultureInfo.InvariantCulture), words[^1] == "each"));
        }),
    ];

    [GeneratedRegex(@"^([a-z]+)([+-]\d+)$")]
    private static partial Regex Value();
}
