namespace Orvo.Battle;

using static BattleDefine;

/// <summary>Who hit whom: the attacker moves, a streak joins the two, and the hit has the weapon's colour. No rule depends on any of it.</summary>
public sealed partial class BattleWeaponEffectManager
{
    /// <summary>The weapon's own form of light falls on the target, whether that gets away or not.</summary>
    static void ShowBlow(Strike strike, bool isBackhand = false)
    {
        ShowThrust(strike);
        Touch(strike, strike.Target, isBackhand);
    }

    /// <summary>The attacker throws himself at his target.</summary>
    static void ShowThrust(Strike strike)
    {
        Lean(strike.Attacker, strike.Attacker.ally_enemy_flag ? "ThrustUp" : "ThrustDown");
        Join(strike);
    }

    static void Join(Strike strike) => Streak.Show(strike.Attacker.obj_card.Position, strike.Target.obj_card.Position, strike.Look.Color);

    /// <summary>Shows the blow on all who are hurt, for attacks that don't fly.</summary>
    void TouchAll(Strike strike)
    {
        foreach (var result in strike.Results)
        {
            if (!IsMiss(result) && bMgr.GetCard(result.Target) is { } card)
                Touch(strike, card);
        }
    }

    static void Touch(Strike strike, BattleCard card, bool isBackhand = false) =>
        Flourish.Show(card, strike.Look.Blow, strike.Look.Color, strike.Look.Second).ComeFrom(strike.Attacker, isBackhand);

    static bool IsMiss(Blow result) =>
        result.Result is ACTION_RESULT.NONE or ACTION_RESULT.AVOID or ACTION_RESULT.DEFEND_BY_RAY_SHIELD;

    /// <summary>What happens to a card matters more than what it does: a reaction is never cut short.</summary>
    static void Lean(BattleCard card, string state)
    {
        if (!card.death_flag && !card.obj_card_anim.IsOnTheMove)
            card.obj_card_anim.Play(state);
    }

    /// <summary>The next hit that the card shows has this colour.</summary>
    static void Dye(BattleCard card, Color color) => card.effect_obj.Find<Quad>("Hit")?.color = color;
}
