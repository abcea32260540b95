namespace Orvo.Server;

using System.Globalization;
using System.Text.Json;

/// <summary>How a game went, as the client's log tells it.</summary>
/// <param name="EnemyLife">The life that the opponent had left.</param>
/// <param name="Own">How many of the player's cards came through, by lane.</param>
/// <param name="Enemy">How many of the opponent's cards came through, by lane.</param>
sealed record LaneCourse(double EnemyLife, int[] Own, int[] Enemy)
{
    /// <returns>The course; null when the log doesn't tell the opponent's life, as that of a client that could not send it.</returns>
    public static LaneCourse? Read(string log, LaneMatch match)
    {
        double? enemyLife = null;
        int[] own = new int[LaneSetup.Lanes], enemy = new int[LaneSetup.Lanes];
        foreach (string text in log.Split('}', StringSplitOptions.RemoveEmptyEntries))
        {
            if (Record(text + "}") is not { } record)
                continue;
            switch (record.GetValueOrDefault("i"))
            {
                case "le":
                    if (double.TryParse(record.GetValueOrDefault("l"), NumberStyles.Float, CultureInfo.InvariantCulture, out double life))
                        enemyLife = Math.Max(0, life);
                    break;
                case "cx":
                    int[] crossings = match.Own.Exists(card => $"{card.Serial}" == record.GetValueOrDefault("s")) ? own : enemy;
                    if (int.TryParse(record.GetValueOrDefault("r"), NumberStyles.None, CultureInfo.InvariantCulture, out int lane) && lane < crossings.Length)
                        crossings[lane]++;
                    break;
            }
        }
        return enemyLife is { } left ? new LaneCourse(left, own, enemy) : null;
    }

    /// <summary>The lane in which most of a side's cards came through, counted from 1; null if none did.</summary>
    public static int? Broken(int[] crossings)
    {
        int most = crossings.Max();
        return most > 0 ? Array.IndexOf(crossings, most) + 1 : null;
    }

    static Dictionary<string, string>? Record(string text)
    {
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, string>>(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
