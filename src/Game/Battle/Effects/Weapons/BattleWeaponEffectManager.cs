namespace Orvo.Battle;

using static BattleDefine;
using static BattleUtil;

/// <summary>
/// Shows every attack: finds what belongs to the attacker's weapon and starts it. Attacks of a turn run side by side, and each
/// applies its results once, when the blow lands or the shot arrives.
/// </summary>
public sealed partial class BattleWeaponEffectManager : Component
{
    BattleManager bMgr = null!;
    BattleEffectManager beMgr = null!;
    SceneObject? cameraTransform;

    /// <summary>Attacks under way: no turn begins before they are over. Shots count themselves, see <see cref="BattleCollisionBullet"/>.</summary>
    public Running CoroutineCount { get; } = new();

    /// <summary>Nobody hesitates: for pictures and tests, where all must strike at once.</summary>
    internal bool IsPrompt { get; set; }

    public void Initialize(BattleManager manager)
    {
        bMgr = manager;
        beMgr = Object.Get<BattleEffectManager>()!;
        cameraTransform = World.Find("Main Camera");
        FillTable();
    }

    public void EffectUpdate(Deed deed)
    {
        if (deed.Blows.Length == 0)
            return;
        if (SetAllyEnemy(deed) is not { } strike)
        {
            // There is nothing to aim with, or at. Those who are there still feel it.
            ReceiveDamage(deed.Blows, bMgr.GetCard(deed.Unit));
            return;
        }

        var attack = FindAttack(strike.Attacker);
        if (strike.Attacker == strike.Target && attack.HealsSelf)
            Recover(strike);
        else
            StartRoutine(Run(attack, strike));
    }

    /// <summary>Applies the results. One that fails doesn't keep the others back.</summary>
    /// <param name="attacker">Null when nobody knows who it was.</param>
    public void ReceiveDamage(Blow[] results, BattleCard? attacker)
    {
        foreach (var result in results)
        {
            try
            {
                var target = bMgr.GetCard(result.Target);
                if (attacker != null && target != null)
                    Dye(target, WeaponLook.Of(attacker.Weapon).Color);
                bMgr.ReceiveDamage(result, attacker ?? target, target);
            }
            catch (Exception e)
            {
                World.Log.Error($"A result of {attacker?.obj.Name} can't be shown", e);
            }
        }
    }

    /// <summary>Finds the attacker and his first target; null when one of them is not on the board.</summary>
    Strike? SetAllyEnemy(Deed deed) =>
        bMgr.GetCard(deed.Unit) is { } attacker && bMgr.GetCard(deed.Blows[0].Target) is { } target ? new Strike(deed.Blows, attacker, target) : null;

    /// <summary>However an attack ends, even with an error, its results are applied and it no longer counts.</summary>
    IEnumerator<Wait> Run(Attack attack, Strike strike)
    {
        using var _ = attack.HoldsTurn ? CoroutineCount.Enter() : default;
        yield return Wait.All(attack.Show(this, strike));
        Land(strike);
    }

    /// <summary>The blow lands: all results of the action take effect.</summary>
    void Land(Strike strike)
    {
        if (strike.IsDone)
            return;
        strike.IsDone = true;
        ReceiveDamage(strike.Results, strike.Attacker);
    }

    /// <summary>Whoever heals himself doesn't swing his weapon.</summary>
    void Recover(Strike strike)
    {
        ShowHealing(strike.Attacker, strike.Attacker.cardType == CARD_TYPE.CARD_TYPE_VEHICLE ? "RecoverMachine" : "RecoverLife");
        Land(strike);
    }

    void PlayWeaponSound(string label) => PlaySound(label, SOUND_TYPE.WEAPON, manageFlag: true);

    /// <summary>A line of cards doesn't strike as one.</summary>
    Wait Hesitate(float most) => Wait.Seconds(IsPrompt ? 0 : most * World.Random.NextSingle());
}
