namespace Orvo.Map;

using System.Globalization;
using Orvo.MapBase;

/// <summary>The time that a timed map has left.</summary>
static class Countdown
{
    /// <returns>Null without a countdown; never below 0.</returns>
    public static int? SecondsLeft(int timeLeft, double elapsed) => timeLeft == MapParams.NoTime ? null : (int)Math.Max(0, timeLeft - (long)elapsed);

    /// <summary>"12:34", and "1:02:05" from an hour on.</summary>
    public static string Format(int seconds) => seconds >= 3600
        ? string.Create(CultureInfo.InvariantCulture, $"{seconds / 3600}:{seconds / 60 % 60:00}:{seconds % 60:00}")
        : string.Create(CultureInfo.InvariantCulture, $"{seconds / 60:00}:{seconds % 60:00}");
}
