namespace Orvo.WarshipCombat;

/// <summary>All that can be shown on and round one ship.</summary>
public sealed class ShipEffects : Component
{
    /// <summary>The glow of a repair.</summary>
    public ReplayEffect EffRecover = null!;

    /// <summary>The glow of a charge of the main cannon.</summary>
    public ReplayEffect KalvorinCg = null!;

    /// <summary>The glow of a charge of the sub cannon.</summary>
    public ReplayEffect LaserCg = null!;

    /// <summary>The glow of a charge of the shield.</summary>
    public ReplayEffect SheldCg = null!;

    /// <summary>The end of the other ship's beam on the shield.</summary>
    public ReplayEffect TShield = null!;

    /// <summary>The end of the other ship's beam in the hull.</summary>
    public ReplayEffect EffKalvorinDamage = null!;

    /// <summary>The shield where it stops the fire of fighters.</summary>
    public ReplayEffect EffShield = null!;

    /// <summary>The fire of this side, where it reaches the other side's fighters.</summary>
    public ReplayEffect LaserAttack = null!;

    public ReplayEffect EffSmokeExplosion = null!;

    /// <summary>The levels of smoke, from the thinnest to the thickest.</summary>
    public List<ReplayEffect> EffSmoke = [];

    /// <summary>The explosions, from the smallest to the largest.</summary>
    public List<ReplayEffect> EffExplosion = [];

    /// <summary>Far fighters that escort the ship.</summary>
    public SceneObject MobVehicles = null!;

    /// <summary>Far fighters that race along with an attack.</summary>
    public SceneObject MobVehiclesMove = null!;

    /// <summary>Puts the effects where the script has them. Those to which it gives no place stay where the template has put them.</summary>
    public void Place(ReplayShip ship)
    {
        SetPosition(LaserCg.Object.Parent!, "lcg");
        SetPosition(KalvorinCg.Object.Parent!, "tlcg");
        SetPosition(SheldCg.Object.Parent!, "scg");
        SetPosition(EffShield.Object, "shd");
        SetPosition(EffRecover.Object.Parent!, "rec");

        void SetPosition(SceneObject item, string key) => item.LocalPosition = ship.GetPositionByKey(key) ?? item.LocalPosition;
    }

    /// <param name="level">The level of smoke. One that there isn't, such as -1, stops all smoke.</param>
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
