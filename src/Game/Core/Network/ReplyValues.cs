namespace Orvo.Core;

using System.Globalization;
using Orvo.Engine;

/// <summary>
/// What the values of replies mean where the server is free with their types: numbers and flags may come as texts, and null counts as nothing. Anything else is
/// a <see cref="FormatException"/>.
/// </summary>
static class ReplyValues
{
    /// <summary>Most replies have a few thousand bytes. A server gone mad must fill neither the settings nor the screen.</summary>
    const int LongestReply = 1 << 16;

    /// <returns>Null when the reply is no JSON object, or too long to be what was asked for.</returns>
    public static Json? ReadObject(this HttpReply reply, int longest = LongestReply) =>
        reply.Bytes.Length <= longest && Json.TryRead(reply.Text, out var json) && json.IsObject ? json : null;

    extension(Json value)
    {
        public string ToText() => value.Exists ? value.Text ?? throw value.Unfit("text") : "";

        public bool ToFlag() => value.AsFlag() ?? throw value.Unfit("yes or no");

        public int ToInt() => value.AsInt() ?? throw value.Unfit("whole number of a usual size");

        /// <returns>Null instead of a failure.</returns>
        public bool? AsFlag() => value.Value switch
        {
            null => false,
            bool flag => flag,
            long number => number != 0,
            double number => number != 0,
            string text when bool.TryParse(text, out bool flag) => flag,
            _ => null,
        };

        /// <summary>Halves are rounded to the even neighbour.</summary>
        /// <returns>Null instead of a failure.</returns>
        public int? AsInt() => value.Value switch
        {
            null => 0,
            bool flag => flag ? 1 : 0,
            long or double when Math.Round(value.ToReal()) is >= int.MinValue and <= int.MaxValue and var whole => (int)whole,
            string text when int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) => number,
            _ => null,
        };

        public double ToReal() => value.Value switch
        {
            null => 0,
            bool flag => flag ? 1 : 0,
            _ => value.Number ?? throw value.Unfit("number"),
        };

        FormatException Unfit(string wanted) => new(string.Create(CultureInfo.InvariantCulture, $"{value} is no {wanted}"));
    }
}
