/*
 * Turns the map's state into the string fields of one status post. Of reads the state and changes
 * none of it; retry count, random number and time come from the caller. Number, Flag and Cell fix
 * how values are spelled, so the text doesn't depend on the machine's culture.
 */
namespace Orvo.MapBase;

using System.Globalization;
using static Orvo.MapBase.MapUtil;

/// <summary>The fields of a status post, in the order that servers know.</summary>
static class StatusBody
{
    public const string Undefined = "undefined";

    /// <param name="walked">The cell of the last accepted post, then every cell entered since.</param>
    public static OrderedDictionary<string, string> Of(MapParams state, IReadOnlyList<Point> walked, int retries, int random, DateTimeOffset now)
    {
        // Keys keep the order in which they are first set, so moving a line below reorders the
        // post.
        var body = new OrderedDictionary<string, string>();
        for (int i = 0; i < walked.Count; i++)
            body["moved" + Number(i)] = walked[i].ToString();
        body["together_ally_position"] = Cell(state.TogetherAllyPosition);
        body["tell_ally_boss_position"] = Cell(state.TellAllyBossPosition);
        body["get_bounty_point_position"] = Cell(state.GetBountyPointPosition);
        body["is_target_search"] = Flag(state.IsTargetSearch);
        body["ui_highspeed_flag"] = Flag(state.IsHighSpeed);
        body["battle_skip_flag"] = state.IsBattleSkip ? "1" : "0";
        body["exec_cnt"] = Number(state.ExecCount - 1);
        body["money_now"] = Number(state.MoneyNow);
        body["token"] = Undefined;
        body["loaded"] = "false";
        body["rv"] = Number(random);
        // The milliseconds follow the minutes without padding: 7 ms past 14:05 ends in "14:05:7".
        body["date"] = string.Create(CultureInfo.InvariantCulture, $"{now:MM/dd/yyyy HH:mm}:{now.Millisecond}");
        body["retry_cnt"] = Number(retries);
        // The page's own value, not the running MoneyNow; without it the key is left out.
        if (state.VariableDic.Text("money_now") is { } opening)
            body["d_money"] = opening;
        body["d_ep"] = Number(state.EpNow);
        body["d_exp"] = Number(state.ExpNow);
        body["d_money_min"] = Number(state.AddMoneyMin);
        body["d_money_max"] = Number(state.AddMoneyMax);
        // Each amount brings its separator: 5 and 7 give "5, 7, ", and an empty history gives "".
        body["d_money_history"] = string.Concat(state.MoneyHistory.Select(static credits => Number(credits) + ", "));
        body["d_move_clear_count"] = Number(state.MapMoveClearCount);
        return body;
    }

    public static string Number(long number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Off is written as "undefined", not "false".
    /// </summary>
    public static string Flag(bool isOn) => isOn ? "true" : Undefined;

    static string Cell(Point point) => point.x == -1 ? Undefined : point.ToString();
}
