namespace Orvo.Map;

using System.Globalization;
using Orvo.MapBase;

/// <summary>The time that a timed map has left.</summary>
static class Countdown
{
    /// <returns>The seconds, never below 0; null without a countdown.</returns>
    public static int? SecondsLeft(int timeLeft, double elapsed) => timeLeft == MapParams.NoTime ? null : (int)Math.Max(0, timeLeft - (long)elapsed);

    /// <summary>Writes a time as "12:34", and as "1:02:05" from an hour on.</summary>
    public static string Format(int seconds) => seconds >= 3600
        ? string.Create(CultureInfo.InvariantCulture, $"{seconds / 3600}:{seconds / 60 % 60:00}:{seconds % 60:00}")
        : string.Create(CultureInfo.InvariantCulture, $"{seconds / 60:00}:{seconds % 60:00}");
}
