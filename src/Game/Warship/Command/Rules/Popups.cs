namespace Orvo.WarshipCombat;

/// <summary>What a reply asks the command screen to show, besides its new values.</summary>
/// <param name="ShieldOverCharge">The number in the question whether to over-charge the shield; null for no question.</param>
/// <param name="ShieldOverChargesLeft">How often the shield may still be over-charged; null leaves the stored count.</param>
/// <param name="HpOverCharge">The number in the question whether to repair beyond the full hull; null for no question.</param>
sealed record Popups(int? ShieldOverCharge, int? ShieldOverChargesLeft, int? HpOverCharge, PowerResult? PowerResult)
{
    public static Popups Of(Json reply)
    {
        int number = reply.IntAt("over_charge_target_num") ?? 0;
        return new Popups(
            reply.FlagAt("is_check_shield_over_charge_confirm") == true ? number : null,
            reply.IntAt("shield_over_charge_rest_cnt_w"),
            reply.FlagAt("is_check_hp_over_charge_confirm") == true ? number : null,
            reply.FlagAt("is_resource_dialog") == true && reply["resource_info"] is { IsObject: true } result ? PowerResult.Of(result) : null);
    }
}

/// <summary>The gains and costs of power that was bought; null where the reply is silent.</summary>
sealed record PowerResult(bool IsLevelUp, int? Power, int? Ep, int? EpCapsules, int? Exp, int? Money)
{
    public static PowerResult Of(Json result) => new(result.FlagAt("is_level_up") == true,
        result.IntAt("add_resource"), result.IntAt("dec_hp"), result.IntAt("dec_ep_capsule"), result.IntAt("add_exp"), result.IntAt("add_money"));
}
