namespace Orvo.GalacticOperations;

using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;

/// <summary>The player's turn, as a status post tells it.</summary>
/// <param name="Card">The player's card number.</param>
/// <param name="Walked">The cell of the last accepted post, then every cell entered since.</param>
sealed record TurnReport(int Card, IReadOnlyList<Point> Walked, AttackPattern Attack = AttackPattern.None, Point AttackPoint = default)
{
    /// <summary>The fields of a status post, in the order that servers know.</summary>
    public OrderedDictionary<string, string> ToBody(GOParams state, bool isRetry)
    {
        var body = new OrderedDictionary<string, string>();
        for (int i = 0; i < Walked.Count && Walked.Count > 1; i++)
            body["moved" + StatusBody.Number(i)] = i == 0 ? StatusBody.Undefined : Walked[i].ToString();
        body["ui_minimap_flag"] = StatusBody.Flag(state.isMinimap);
        body["action_card"] = "1";
        body["ui_highspeed_flag"] = StatusBody.Flag(state.IsHighSpeed);
        body["battle_skip_flag"] = state.IsBattleSkip ? "1" : "0";
        if (Attack != AttackPattern.None)
            body["battle_map_enemy"] = AttackPoint.ToString();
        body["battle_boost_flag"] = Attack switch { AttackPattern.Max => "true", AttackPattern.Normal => "false", _ => StatusBody.Undefined };
        if (state.RecoverFlag)
        {
            body["recover_button_flag"] = "true";
            body["recover_card"] = StatusBody.Number(Card);
        }

        body["dummy"] = "333";
        body["token"] = StatusBody.Undefined;
        body["loaded"] = "false";

        // Two recoveries look alike. Only this tells the server whether the first try had arrived.
        if (isRetry)
            body["post_cnt"] = StatusBody.Number(state.MapMoveClearCount);
        return body;
    }
}
