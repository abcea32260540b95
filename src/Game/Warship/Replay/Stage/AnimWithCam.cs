namespace Orvo.WarshipCombat;

/// <summary>
/// Sets off the effects of both sides and moves the background to suit them. The camera's shots call it by their events, the
/// turn actions directly. A side is 1 for the player's ship and 2 for the enemy's.
/// </summary>
public sealed class AnimWithCam : Component
{
    /// <summary>The camera's parameter that lets fire hit cloaked fighters too.</summary>
    public const string ExplodesAll = "isVehicleExplosionAll";

    /// <summary>Seconds in which the planet changes its movement.</summary>
    const float PlanetFadeSeconds = 1;

    /// <summary>Seconds between the starts of two boarding pods.</summary>
    const float SecondsBetweenPods = 0.15f;

    public List<WarshipCombatPlayer> player = [];
    public WarshipCombatBattleTurnAction turnAction = null!;
    public Animator animator = null!, BgPlanet = null!;

    /// <summary>The animator that moves both sides as a whole.</summary>
    public Animator line = null!;

    public List<SceneObject> BgSpeedStar = [];
    public SceneObject BgLaser = null!;

    /// <summary>The shade that darkens all behind the ships while a main cannon fires.</summary>
    public ReplayEffect BgShade = null!;

    [Callable]
    public void bg_idle() => MoveBackground("Idle");

    [Callable]
    public void bg_left() => MoveBackground("Left");

    [Callable]
    public void bg_right() => MoveBackground("Right");

    [Callable]
    public void bg_left_ft() => MoveBackground("LeftFast", racingSide: 1);

    [Callable]
    public void bg_right_ft() => MoveBackground("RightFast", racingSide: 2);

    /// <summary>Draws the stars out behind a side, and lets its far fighters race.</summary>
    [Callable]
    public void SetSpeedStar(int side) => SwitchSpeedStar(side, isOn: true);

    [Callable]
    public void UnSetSpeedStar(int side) => SwitchSpeedStar(side, isOn: false);

    public void SetBgLaser(bool flag) => BgLaser.IsActive = flag;

    public void Recover(int side, bool flag) => Charge(Of(side).EffRecover, flag, "se_knt_recover");

    public void KalvorinCg(int side, bool flag) => Charge(Of(side).KalvorinCg, flag, "se_knt_main_battery");

    public void LaserCg(int side, bool flag) => Charge(Of(side).LaserCg, flag, "se_knt_main_battery");

    public void SheldCg(int side, bool flag) => Charge(Of(side).SheldCg, flag, "se_knt_shield");

    public void TShield(int side)
    {
        Of(side).TShield.Play();
        Recoil(side);
    }

    public void TDamage(int side)
    {
        Of(side).EffKalvorinDamage.Play();
        Recoil(side);
    }

    /// <param name="scale">The size of the explosion, from 1 to 3.</param>
    public void ExplosionScript(int side, int scale)
    {
        var explosions = Of(side).EffExplosion;
        turnAction.Shake();
        explosions[Math.Clamp(scale, 1, explosions.Count) - 1].Play();
        WarshipCombatBattleSound.Play(WarshipCombatBattleSound.Explosion);
        bg_idle();
    }

    public void SetSmoke(int side, int scale) => Of(side).SetSmoke(scale);

    public void SetShield(int side) => Of(side).EffShield.Play();

    [Callable]
    public void Arrive() => line.Play("Arrive");

    [Callable]
    public void Explosion(int side) => ExplosionScript(side, 2);

    [Callable]
    public void SmokeExplosion(int side)
    {
        Of(side).EffSmokeExplosion.Play();
        bg_idle();
    }

    [Callable]
    public void AttackKalvorin(int side)
    {
        BgShade.Play();
        Recoil(side);
    }

    [Callable]
    public void AttackLaser(int side)
    {
        Of(side).LaserAttack.Play();
        Advance(side);
    }

    /// <summary>Lets the fire of this side's fighters arrive among the others.</summary>
    [Callable]
    public void VehicleFireArrives(int side) => Of(side).LaserAttack.Play();

    [Callable]
    public void SetBoardingShip(int side)
    {
        Race(side);
        StartRoutine(LaunchPods(player[side - 1].PodList));
    }

    [Callable]
    public void VehicleSet(int side)
    {
        foreach (var vehicle in VehiclesOf(side))
            vehicle.Launch();
        Race(side);
    }

    [Callable]
    public void VehicleIdle(int side) => PlayVehicles(side, "VehicleIdle0");

    [Callable]
    public void VehicleFire(int side)
    {
        foreach (var vehicle in VehiclesOf(side))
            vehicle.Fire();
    }

    [Callable]
    public void VehicleExplosion(int side)
    {
        bool hitsAll = animator.Get(ExplodesAll) != 0;
        foreach (var vehicle in VehiclesOf(side).Where(vehicle => hitsAll || !vehicle.isCloak))
            vehicle.vehicleEffectExplosion();
    }

    [Callable]
    public void VehicleShipAttack(int side)
    {
        PlayVehicles(side, "VehicleShipAttack");
        Advance(side);
    }

    [Callable]
    public void PlaySound(string label) => WarshipCombatBattleSound.Play(label);

    /// <summary>Does nothing: shots may name this event, but nothing follows from it.</summary>
    [Callable]
    public void onDestoroy(int side)
    {
    }

    /// <inheritdoc cref="onDestoroy"/>
    [Callable]
    public void SetExplosion(int side)
    {
    }

    static IEnumerator<Wait> LaunchPods(IReadOnlyList<ReplayEffect> pods)
    {
        foreach (var pod in pods)
        {
            pod.Play();
            yield return Wait.Seconds(SecondsBetweenPods);
        }
    }

    ShipEffects Of(int side) => player[side - 1].Effects;

    IReadOnlyList<ReplayVehicle> VehiclesOf(int side) => player[side - 1].VehicleList;

    void PlayVehicles(int side, string state)
    {
        foreach (var vehicle in VehiclesOf(side))
            vehicle.animator.Play(state);
    }

    void Charge(ReplayEffect effect, bool isOn, string sound)
    {
        if (!isOn)
        {
            effect.SwitchOff();
            return;
        }

        WarshipCombatBattleSound.Play(sound);
        effect.Play();
        bg_idle();
    }

    /// <summary>Lets the background run as if this side flew forward.</summary>
    void Advance(int side)
    {
        if (side == 1)
            bg_left();
        else
            bg_right();
    }

    /// <summary>Lets the background run as if this side were thrown back.</summary>
    void Recoil(int side)
    {
        if (side == 1)
            bg_right();
        else
            bg_left();
    }

    /// <summary>Lets the background race past this side's craft.</summary>
    void Race(int side)
    {
        if (side == 1)
            bg_left_ft();
        else
            bg_right_ft();
    }

    /// <param name="racingSide">The side behind whose craft the stars are drawn out, if any.</param>
    void MoveBackground(string planetState, int racingSide = 0)
    {
        BgPlanet.CrossFade(planetState, PlanetFadeSeconds);
        SetBgLaser(racingSide == 0);
        SwitchSpeedStar(1, racingSide == 1);
        SwitchSpeedStar(2, racingSide == 2);
    }

    void SwitchSpeedStar(int side, bool isOn)
    {
        BgSpeedStar[side - 1].IsActive = isOn;
        Of(side).SetMobVehicles(isMove: isOn);
    }
}
