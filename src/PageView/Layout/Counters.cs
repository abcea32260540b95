/*
 * Keeps the running values of named counters and writes numbers out in the list styles that pages
 * ask for. Change applies a reset or an increment to the stored values, the indexer reads them
 * back, and Write turns a number into text without touching them. A style that cannot express a
 * number, or is not known, falls back to plain decimal digits.
 */
namespace Orvo.Pages;

using System.Globalization;

/// <summary>Numbers that pages count with, and how they are written.</summary>
sealed class Counters
{
    readonly Dictionary<string, int> _values = [];

    /// <param name="changes">Names, each perhaps followed by a number.</param>
    public void Change(string? changes, bool isReset)
    {
        if (changes is null or "none")
            return;
        var words = CssText.Words(changes);
        // A word that parses as an integer belongs to the name before it; otherwise it is the next
        // name. Resetting "a 3 b" gives a = 3 and b = 0.
        for (int i = 0; i < words.Count; i++)
        {
            string name = words[i];
            int number = isReset ? 0 : 1;
            if (i + 1 < words.Count && int.TryParse(words[i + 1], NumberStyles.Integer, CultureInfo.InvariantCulture, out int given))
            {
                number = given;
                i++;
            }

            // A counter not seen before starts from 0, so a first increment without a number
            // leaves it at 1.
            _values[name] = isReset ? number : _values.GetValueOrDefault(name) + number;
        }
    }

    public int this[string name] => _values.GetValueOrDefault(name);

    /// <returns>Empty for marks that are drawn, such as <c>disc</c>.</returns>
    public static string Write(int number, string style) => style switch
    {
        "decimal" => Plain(number),
        "decimal-leading-zero" => number.ToString("00", CultureInfo.InvariantCulture),
        "lower-alpha" or "lower-latin" => Letters(number).ToLowerInvariant(),
        "upper-alpha" or "upper-latin" => Letters(number),
        "lower-roman" => Roman(number).ToLowerInvariant(),
        "upper-roman" => Roman(number),
        "cjk-decimal" or "japanese-informal" or "cjk-ideographic" when number >= 0 => string.Concat(Plain(number).Select(digit => "〇一二三四五六七八九"[digit - '0'])),
        "disc" or "circle" or "square" or "none" or "disclosure-open" or "disclosure-closed" => "",
        _ => Plain(number),
    };

    static string Plain(int number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// There is no digit for zero, hence the number - 1 at each step: 26 is Z, 27 is AA and 28 is
    /// AB.
    /// </summary>
    static string Letters(int number) => number < 1 ? Plain(number) : (number > 26 ? Letters((number - 1) / 26) : "") + (char)('A' + (number - 1) % 26);

    static string Roman(int number)
    {
        if (number is < 1 or > 3999)
            return Plain(number);
        string result = "";
        // The values must fall, with pairs such as CM among them, since each is taken as often as
        // it fits: 1994 becomes M, CM, XC, IV.
        foreach (var (value, letters) in ((int, string)[])[(1000, "M"), (900, "CM"), (500, "D"), (400, "CD"),
            (100, "C"), (90, "XC"), (50, "L"), (40, "XL"), (10, "X"), (9, "IX"), (5, "V"), (4, "IV"), (1, "I")])
        {
            for (; number >= value; number -= value)
                result += letters;
        }

        return result;
    }
}
