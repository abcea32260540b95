namespace Orvo.Server;

using System.Globalization;

/// <summary>A client's report of a finished game, as far as the server believes it.</summary>
/// <param name="Seconds">The game time that it has lasted.</param>
/// <param name="Destroyed">The number of the enemy's cards that were destroyed.</param>
sealed record LaneReport(LaneResult Result, int Gold, int Silver, int Bronze, double Seconds, int Destroyed)
{
    /// <summary>Seconds that a game may last too long: it ends with the step that passes its time.</summary>
    const double Overtime = 1;

    /// <summary>How far a reported life may differ from the real one, as reports have two decimals.</summary>
    const double Rounding = 0.01;

    const int MostFields = 400, LongestField = 64;

    static readonly string[] Enciphered = [Field.Result, Field.Gold, Field.Silver, Field.Bronze, Field.Seconds, Field.Life, Field.FullLife];

    /// <summary>The life that the player had left; null in the files of earlier versions.</summary>
    public double? Life { get; init; }

    /// <summary>The posted fields in plain text. One that can't be deciphered is empty.</summary>
    public static Dictionary<string, string> Decipher(Call call, string hash) => call.Keys
        .Where(key => key.Length <= LongestField && key != Call.SessionKey).Take(MostFields)
        .Select(key => (Key: key, Text: Enciphered.Contains(key) ? call.World.Cipher.Open(call[key], hash) : call[key]))
        .ToDictionary(field => field.Key, field => field.Text.Length <= LongestField ? field.Text : "");

    /// <summary>
    /// Reads a report, and looks whether the game can have ended so. Containers are not held against the destroyed cards, nor puts
    /// against the log: a resumed game forgets the one and counts the other again. The time is not held against the clock, which can
    /// go back between two runs.
    /// </summary>
    /// <param name="setup">The set-up that the client was given.</param>
    /// <returns>The report; null when it can't be read, or no game of this set-up could have ended so.</returns>
    public static LaneReport? Read(Dictionary<string, string> fields, JsonNode setup)
    {
        int? result = Count(fields, Field.Result);
        int? gold = Count(fields, Field.Gold);
        int? silver = Count(fields, Field.Silver);
        int? bronze = Count(fields, Field.Bronze);
        int? destroyed = Count(fields, Field.Destroyed);
        double? seconds = Number(fields, Field.Seconds);
        double? life = Number(fields, Field.Life);
        double? fullLife = Number(fields, Field.FullLife);

        var stage = setup["Stage"]!;
        var limits = setup["Container"]!;
        var player = setup["Player"]!;
        double givenLife = Given(player["DefaultLife"]);
        double crossing = (LaneSetup.Lines - 1) * Given(stage["TurnIntervalTime"]);

        // What can't be read is null, for which none of these holds.
        bool isPossible = result is >= (int)LaneResult.Win and <= (int)LaneResult.Loss
            && gold <= Given(limits["LimitGold"])
            && silver <= Given(limits["LimitSilver"])
            && bronze <= Given(limits["LimitBronze"])
            && destroyed >= 0
            && seconds <= Given(stage["MaxTime"]) + Overtime
            && fullLife >= givenLife - Rounding
            && fullLife <= givenLife + Rounding
            && life <= fullLife
            && HasSameCards(fields, player["CardsArray"]!.AsArray());
        bool isTooEarly = result == (int)LaneResult.Win && seconds < crossing;
        return isPossible && !isTooEarly
            ? new LaneReport((LaneResult)result!.Value, gold!.Value, silver!.Value, bronze!.Value, seconds!.Value, destroyed!.Value) { Life = life }
            : null;
    }

    static int? Count(Dictionary<string, string> fields, string key) =>
        int.TryParse(fields.GetValueOrDefault(key), NumberStyles.None, CultureInfo.InvariantCulture, out int count) ? count : null;

    static double? Number(Dictionary<string, string> fields, string key) =>
        double.TryParse(fields.GetValueOrDefault(key), NumberStyles.Float, CultureInfo.InvariantCulture, out double number) && number >= 0 ? number : null;

    static double Given(JsonNode? number) => double.Parse(number!.ToJsonString(), CultureInfo.InvariantCulture);

    static bool HasSameCards(Dictionary<string, string> fields, JsonArray sent) =>
        fields.Keys.Count(key => key.StartsWith(Field.Card, StringComparison.Ordinal)) == sent.Count
        && sent.Index().All(card => fields.GetValueOrDefault(Field.Card + card.Index) == (string?)card.Item!["CardSerial"]);

    /// <summary>The names that clients give the fields.</summary>
    static class Field
    {
        public const string
            Result = "bs",
            Gold = "cg",
            Silver = "cs",
            Bronze = "cb",
            Destroyed = "dc",
            Seconds = "vr",
            Life = "fp",
            FullLife = "pm";

        /// <summary>The beginning of the fields with the serials of the player's cards, which are numbered from 0.</summary>
        public const string Card = "cid";
    }
}

enum LaneResult
{
    Win = 1,
    Draw,
    Loss,
}
