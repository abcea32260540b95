namespace Orvo.Core;

using System.Globalization;
using Orvo.Engine;

/// <summary>
/// What the values of replies mean where the server is free with their types: numbers and flags may come as texts, and null counts as nothing. Anything else is
/// a <see cref="FormatException"/>.
/// </summary>
static class ReplyValues
{
    extension(Json value)
    {
        public string ToText() => value.Exists ? value.Text ?? throw value.Unfit("text") : "";

        public bool ToFlag() => value.Value switch
        {
            null => false,
            bool flag => flag,
            long number => number != 0,
            double number => number != 0,
            string text when bool.TryParse(text, out bool flag) => flag,
            _ => throw value.Unfit("yes or no"),
        };

        /// <summary>Halves are rounded to the even neighbour.</summary>
        public int ToWhole()
        {
            double number = Math.Round(value.Value is string ? value.Whole ?? throw value.Unfit("whole number") : value.ToReal());
            return number is >= int.MinValue and <= int.MaxValue ? (int)number : throw value.Unfit("number of this size");
        }

        public double ToReal() => value.Value switch
        {
            null => 0,
            bool flag => flag ? 1 : 0,
            _ => value.Number ?? throw value.Unfit("number"),
        };

        FormatException Unfit(string wanted) => new(string.Create(CultureInfo.InvariantCulture, $"{value} is no {wanted}"));
    }
}
