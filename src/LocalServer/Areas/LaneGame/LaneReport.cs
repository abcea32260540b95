namespace Orvo.Server;

using System.Globalization;

/// <summary>What a client says of a finished game, as far as the server believes it.</summary>
/// <param name="Seconds">Of game time that it has lasted.</param>
/// <param name="Destroyed">The enemy's cards.</param>
sealed record LaneReport(LaneResult Result, int Gold, int Silver, int Bronze, double Seconds, int Destroyed)
{
    /// <summary>A game ends with the step that passes its time.</summary>
    const double Overtime = 1;

    /// <summary>Reports have two decimals.</summary>
    const double Rounding = 0.01;

    const int MostFields = 400, LongestField = 64;

    static readonly string[] Enciphered = ["bs", "cg", "cs", "cb", "vr", "fp", "pm"];

    /// <summary>The posted fields in plain text. One that can't be deciphered is empty.</summary>
    public static Dictionary<string, string> Decipher(Call call, string hash) => call.Keys
        .Where(key => key.Length <= LongestField && key != Call.SessionKey).Take(MostFields)
        .Select(key => (Key: key, Text: Enciphered.Contains(key) ? call.World.Cipher.Open(call[key], hash) : call[key]))
        .ToDictionary(field => field.Key, field => field.Text.Length <= LongestField ? field.Text : "");

    /// <summary>
    /// Containers are not held against the destroyed cards, nor puts against the log: a resumed game forgets the one and counts the
    /// other again. The time is not held against the clock, which can go back between two runs.
    /// </summary>
    /// <param name="setup">What the client was given.</param>
    /// <returns>Null when it can't be read, or no game of this set-up could have ended so.</returns>
    public static LaneReport? Read(Dictionary<string, string> fields, JsonNode setup)
    {
        var (stage, limits, player) = (setup["Stage"]!, setup["Container"]!, setup["Player"]!);
        double fullLife = Given(player["DefaultLife"]);
        if (Count("bs", 3) is not (>= 1 and var result)
            || Count("cg", Given(limits["LimitGold"])) is not { } gold
            || Count("cs", Given(limits["LimitSilver"])) is not { } silver
            || Count("cb", Given(limits["LimitBronze"])) is not { } bronze
            || Count("dc", int.MaxValue) is not { } destroyed
            || Number("vr", Given(stage["MaxTime"]) + Overtime) is not { } seconds
            || Number("pm", fullLife + Rounding) is not { } reportedFullLife || reportedFullLife < fullLife - Rounding
            || Number("fp", reportedFullLife) == null)
            return null;
        double crossing = (LaneSetup.Lines - 1) * Given(stage["TurnIntervalTime"]);
        bool isTooEarly = (LaneResult)result == LaneResult.Win && seconds < crossing;
        return isTooEarly || !HasSameCards(fields, player["CardsArray"]!.AsArray())
            ? null
            : new LaneReport((LaneResult)result, gold, silver, bronze, seconds, destroyed);

        int? Count(string key, double most) =>
            int.TryParse(fields.GetValueOrDefault(key), NumberStyles.None, CultureInfo.InvariantCulture, out int count) && count <= most ? count : null;

        double? Number(string key, double most) =>
            double.TryParse(fields.GetValueOrDefault(key), NumberStyles.Float, CultureInfo.InvariantCulture, out double number) && number >= 0 && number <= most
                ? number
                : null;
    }

    static double Given(JsonNode? number) => double.Parse(number!.ToJsonString(), CultureInfo.InvariantCulture);

    static bool HasSameCards(Dictionary<string, string> fields, JsonArray sent) =>
        fields.Keys.Count(key => key.StartsWith("cid", StringComparison.Ordinal)) == sent.Count
        && sent.Index().All(card => fields.GetValueOrDefault($"cid{card.Index}") == (string?)card.Item!["CardSerial"]);
}

enum LaneResult
{
    Win = 1,
    Draw,
    Loss,
}
