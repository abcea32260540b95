namespace Orvo.Battle;

using System.Globalization;
using Orvo.Engine;

/// <summary>The fixed numbers, names and codes of the card battle, and the one way to read numbers of a battle script.</summary>
public static partial class BattleDefine
{
    /// <summary>Numbers of a script may be written as texts; null counts as 0 and a half goes to the even neighbour.</summary>
    /// <exception cref="FormatException">It is no number, or too large.</exception>
    public static int ToInt(Json value)
    {
        long number = ToInt64(value);
        return number is >= int.MinValue and <= int.MaxValue ? (int)number : throw NoNumber(value);
    }

    /// <summary>The same for ids of players and cards.</summary>
    public static long ToInt64(Json value) => value.Value switch
    {
        null => 0,
        long number => number,
        int number => number,
        double number when Math.Abs(number) < 9.2e18 => (long)Math.Round(number, MidpointRounding.ToEven),
        string text when long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out long number) => number,
        bool flag => flag ? 1 : 0,
        _ => throw NoNumber(value),
    };

    /// <summary>A switch of a script: 1 or true, as a value or as the text that it makes.</summary>
    public static bool IsOn(Json value) => value.Text is "1" or "True";

    /// <summary>A switch in one of the additional tables: only this very text counts.</summary>
    public static bool IsTrue(Json value) => value.Text == "true";

    static FormatException NoNumber(Json value) => new($"'{value}' is no whole number for a battle.");
}
