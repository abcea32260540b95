namespace Orvo.Core;

using System.Globalization;
using Orvo.Engine;

/// <summary>
/// What the values of replies mean. Servers are free with their types, and each call has its own idea of a number or a flag, so
/// all readers stand here. <c>To…</c> throws a <see cref="FormatException"/> where <c>As…</c> gives null.
/// </summary>
/// <remarks><code>
///             missing  7  "7"  2.5   true  "x"               missing  true  "True"  "true"  1      "1"
/// Json.Int    null     7  7    null  null  null   Json.Flag  null     yes   null    null    null   null
/// AsInt(64)   0        7  7    2     1     null   AsFlag     no       yes   yes     yes     yes    null
/// GivenInt64  null     7  7    2     1     null   ParseFlag  null     yes   yes     yes     null   null
/// ParseInt    null     7  7    null  null  null   IsTrue     no       yes   yes     yes     no     no
///                                                 IsOn       no       yes   yes     no      yes    yes
///                                                 IsTrueText no       no    no      yes     no     no
/// </code></remarks>
static class ReplyValues
{
    /// <summary>Most replies have a few thousand bytes. A server gone mad must fill neither the settings nor the screen.</summary>
    const int LongestReply = 1 << 16;

    const int FirstErrorCode = 300;

    /// <returns>Null when the reply is no JSON object, or too long to be what was asked for.</returns>
    public static Json? ReadObject(this HttpReply reply, int longest = LongestReply) =>
        reply.Bytes.Length <= longest && Json.TryRead(reply.Text, out var json) && json.IsObject ? json : null;

    /// <summary>Only a code that is written as a number counts.</summary>
    public static bool HasErrorCode(this Json reply) => reply["code"].Value is long and >= FirstErrorCode;

    extension(Json value)
    {
        /// <summary>Halves are rounded to the even neighbour.</summary>
        public long? AsInt64() => value.Value switch
        {
            null => 0,
            bool flag => flag ? 1 : 0,
            int number => number,
            long number => number,
            double number when Math.Abs(number) < 9.2e18 => (long)Math.Round(number),
            string text when long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out long number) => number,
            _ => null,
        };

        public int? AsInt() => value.AsInt64() is >= int.MinValue and <= int.MaxValue and var number ? (int)number : null;

        public long ToInt64() => value.AsInt64() ?? throw value.Unfit("whole number");

        public int ToInt() => value.AsInt() ?? throw value.Unfit("whole number of a usual size");

        /// <summary>For values where missing is not the same as 0.</summary>
        public long? GivenInt64() => value.Exists ? value.AsInt64() : null;

        /// <summary>Only what is written as a whole number.</summary>
        public int? ParseInt() => int.TryParse(value.Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : null;

        public bool? AsFlag() => value.Value switch
        {
            null => false,
            long number => number != 0,
            double number => number != 0,
            _ => value.ParseFlag(),
        };

        public bool ToFlag() => value.AsFlag() ?? throw value.Unfit("yes or no");

        /// <summary>Only what is written as true or false, in any case.</summary>
        public bool? ParseFlag() => bool.TryParse(value.Text, out bool flag) ? flag : null;

        /// <summary>A switch of the check file.</summary>
        public bool IsTrue() => "true".Equals(value.Text, StringComparison.OrdinalIgnoreCase);

        /// <summary>A switch of a page or a battle's script: 1 or true, as a value or as the text that it makes.</summary>
        public bool IsOn() => value.Text is "1" or "True";

        /// <summary>A switch in the battle's additional tables: only this very text counts.</summary>
        public bool IsTrueText() => value.Text == "true";

        public string ToText() => value.Exists ? value.Text ?? throw value.Unfit("text") : "";

        public double ToReal() => value.Value switch
        {
            null => 0,
            bool flag => flag ? 1 : 0,
            _ => value.Number ?? throw value.Unfit("number"),
        };

        FormatException Unfit(string wanted) => new(string.Create(CultureInfo.InvariantCulture, $"{value} is no {wanted}"));
    }
}
