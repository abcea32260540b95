namespace Orvo.WarshipCombat;

/// <summary>All that can be shown on and round one ship.</summary>
public sealed class ShipEffects : Component
{
    /// <summary>The glow of a repair, and of charging the main cannon, the sub cannon and the shield.</summary>
    public ReplayEffect EffRecover = null!, KalvorinCg = null!, LaserCg = null!, SheldCg = null!;

    /// <summary>The other ship's beam ends on the shield, or in the hull.</summary>
    public ReplayEffect TShield = null!, EffKalvorinDamage = null!;

    /// <summary>The shield stops the fire of fighters.</summary>
    public ReplayEffect EffShield = null!;

    /// <summary>This side's fire, where it reaches the other side's fighters.</summary>
    public ReplayEffect LaserAttack = null!;

    public ReplayEffect EffSmokeExplosion = null!;

    /// <summary>From the slightest to the worst.</summary>
    public List<ReplayEffect> EffSmoke = [], EffExplosion = [];

    /// <summary>Far fighters that escort the ship, and those that race along with an attack.</summary>
    public SceneObject MobVehicles = null!, MobVehiclesMove = null!;

    /// <summary>What the script gives no place stays where the template has put it.</summary>
    public void Place(ReplayShip ship)
    {
        SetPosition(LaserCg.Object.Parent!, "lcg");
        SetPosition(KalvorinCg.Object.Parent!, "tlcg");
        SetPosition(SheldCg.Object.Parent!, "scg");
        SetPosition(EffShield.Object, "shd");
        SetPosition(EffRecover.Object.Parent!, "rec");

        void SetPosition(SceneObject item, string key) => item.LocalPosition = ship.GetPositionByKey(key) ?? item.LocalPosition;
    }

    /// <param name="level">One that there isn't, such as -1, stops all smoke.</param>
    public void SetSmoke(int level)
    {
        foreach (var smoke in EffSmoke)
            smoke.Stop();
        if (level >= 0 && level < EffSmoke.Count)
            EffSmoke[level].Play();
    }

    public void SetMobVehicles(bool isMove)
    {
        MobVehicles.IsActive = !isMove;
        MobVehiclesMove.IsActive = isMove;
    }
}
