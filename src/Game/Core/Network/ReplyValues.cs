namespace Orvo.Core;

using System.Globalization;

/// <summary>
/// Reads the values of replies. Servers are free with their types, and each call has its own idea of a number or a flag, so
/// all readers stand here. <c>To…</c> throws a <see cref="FormatException"/> where <c>As…</c> gives null.
/// </summary>
/// <remarks><code>
///             missing  7  "7"  2.5   true  "x"                    missing  true  "True"  "true"  1      "1"
/// Json.Int    null     7  7    null  null  null   Json.Flag       null     yes   null    null    null   null
/// AsInt(64)   0        7  7    2     1     null   AsFlag          no       yes   yes     yes     yes    null
/// GivenInt64  null     7  7    2     1     null   ParseFlag       null     yes   yes     yes     null   null
/// ParseInt    null     7  7    null  null  null   IsTrueInAnyCase no       yes   yes     yes     no     no
///                                                 IsOneOrTrue     no       yes   yes     no      yes    yes
///                                                 IsExactlyTrue   no       no    no      yes     no     no
/// </code></remarks>
static class ReplyValues
{
    /// <summary>The most bytes of a reply. Most have a few thousand: a server gone mad must fill neither the settings nor the screen.</summary>
    const int LongestReply = 1 << 16;

    /// <summary>The lowest code of a reply that tells of an error.</summary>
    public const int FirstErrorCode = 300;

    /// <returns>Null when the reply is no JSON object, or too long to be what was asked for.</returns>
    public static Json? ReadObject(this HttpReply reply, int longest = LongestReply) =>
        reply.Bytes.Length <= longest && Json.TryRead(reply.Text, out var json) && json.IsObject ? json : null;

    /// <summary>Whether a reply tells of an error. Only a code that is written as a number counts.</summary>
    public static bool HasErrorCode(this Json reply) => reply["code"].Value is long and >= FirstErrorCode;

    extension(Json value)
    {
        /// <summary>Reads a whole number. Halves are rounded to the even neighbour.</summary>
        public long? AsInt64() => value.Value switch
        {
            null => 0,
            bool flag => flag ? 1 : 0,
            int number => number,
            long number => number,
            double number when Math.Abs(number) < 9.2e18 => (long)Math.Round(number),
            string text => text.ParseInt64(),
            _ => null,
        };

        public int? AsInt()
        {
            long? number = value.AsInt64();
            return number is >= int.MinValue and <= int.MaxValue ? (int)number : null;
        }

        public long ToInt64() => value.AsInt64() ?? throw value.Unfit("whole number");

        public int ToInt() => value.AsInt() ?? throw value.Unfit("whole number of a usual size");

        /// <summary>Reads a whole number where missing is not the same as 0.</summary>
        public long? GivenInt64() => value.Exists ? value.AsInt64() : null;

        /// <summary>Reads a whole number that is written as one.</summary>
        public int? ParseInt() => value.Text.ParseInt();

        public bool? AsFlag() => value.Value switch
        {
            null => false,
            long number => number != 0,
            double number => number != 0,
            _ => value.ParseFlag(),
        };

        public bool ToFlag() => value.AsFlag() ?? throw value.Unfit("yes or no");

        /// <summary>Reads a flag that is written as true or false, in any case.</summary>
        public bool? ParseFlag() => value.Text.ParseFlag();

        /// <summary>Reads a switch of the check file: true in any case, also as a text.</summary>
        public bool IsTrueInAnyCase() => "true".Equals(value.Text, StringComparison.OrdinalIgnoreCase);

        /// <summary>Reads a switch of a page or a battle's script: 1 or true, as a value or as the text that it makes.</summary>
        public bool IsOneOrTrue() => value.Text is "1" or "True";

        /// <summary>Reads a switch of the battle's additional tables: only the text "true" counts.</summary>
        public bool IsExactlyTrue() => value.Text == "true";

        public string ToText() => value.Exists ? value.Text ?? throw value.Unfit("text") : "";

        public double ToReal() => value.Value switch
        {
            null => 0,
            bool flag => flag ? 1 : 0,
            _ => value.Number ?? throw value.Unfit("number"),
        };

        FormatException Unfit(string wanted) => new(string.Create(CultureInfo.InvariantCulture, $"{value} is no {wanted}"));
    }

    // For replies in which every key is optional: one that is missing, or holds something of the wrong kind, leaves a stored value alone.
    extension(Json reply)
    {
        public int? IntAt(string key) => reply.Has(key) ? reply[key].AsInt() : null;

        public bool? FlagAt(string key) => reply[key].Exists ? reply[key].AsFlag() : null;

        public string? TextAt(string key) => reply[key].Text;

        public void Read(string key, ref int value) => value = reply.IntAt(key) ?? value;

        public void Read(string key, ref bool value) => value = reply.FlagAt(key) ?? value;

        public void Read(string key, ref string value) => value = reply.TextAt(key) ?? value;

        public void Read<T>(string key, ref T value) where T : struct, Enum =>
            value = reply.IntAt(key) is { } number ? (T)Enum.ToObject(typeof(T), number) : value;
    }

    // For what comes as text: the fields of forms, and the arguments of a page's messages.
    extension(string? text)
    {
        public int? ParseInt() => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : null;

        public long? ParseInt64() => long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out long number) ? number : null;

        /// <summary>Reads a number that is finite.</summary>
        public float? ParseFloat() =>
            float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number) ? number : null;

        public double? ParseDouble() =>
            double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) && double.IsFinite(number) ? number : null;

        public bool? ParseFlag() => bool.TryParse(text, out bool flag) ? flag : null;
    }

    /// <summary>Fills the placeholders of a server's text. One whose placeholders make no sense is shown as it is.</summary>
    public static string Fill(this string format, params ReadOnlySpan<object?> values)
    {
        try
        {
            return string.Format(CultureInfo.InvariantCulture, format, values);
        }
        catch (FormatException)
        {
            return format;
        }
    }
}
