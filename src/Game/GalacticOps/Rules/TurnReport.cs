namespace Orvo.GalacticOperations;

using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;

/// <summary>What the player has decided besides walking. It stays with its post, so a retry tells the same.</summary>
/// <param name="RecoverCard">The player's card number, if they recover.</param>
sealed record TurnReport(Point? AttackPoint = null, bool IsMaxAttack = false, int? RecoverCard = null)
{
    /// <summary>The fields of a status post, in the order that servers know.</summary>
    /// <param name="walked">The cell of the last accepted post, then every cell entered since.</param>
    public OrderedDictionary<string, string> ToBody(GOParams state, IReadOnlyList<Point> walked, bool isRetry)
    {
        var body = new OrderedDictionary<string, string>();
        for (int i = 0; i < walked.Count && walked.Count > 1; i++)
            body["moved" + StatusBody.Number(i)] = i == 0 ? StatusBody.Undefined : walked[i].ToString();
        body["ui_minimap_flag"] = StatusBody.Flag(state.isMinimap);
        body["action_card"] = "1";
        body["ui_highspeed_flag"] = StatusBody.Flag(state.IsHighSpeed);
        body["battle_skip_flag"] = state.IsBattleSkip ? "1" : "0";
        if (AttackPoint is { } target)
            body["battle_map_enemy"] = target.ToString();
        body["battle_boost_flag"] = AttackPoint == null ? StatusBody.Undefined : IsMaxAttack ? "true" : "false";
        if (RecoverCard is { } card)
        {
            body["recover_button_flag"] = "true";
            body["recover_card"] = StatusBody.Number(card);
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
