namespace Orvo.WarshipCombat;

using static WarshipCombatBattleSound;

/// <summary>
/// The thirteen actions that a turn can name: which shot each one takes, what it sets off, and when it is over.
/// Much of what is seen is set off by the events of those shots; see Animation/WarshipCombat/Battle/Camera.
/// </summary>
sealed class TurnChoreography(WarshipCombatBattleTurnAction stage)
{
    /// <summary>The share of the present shot in which the camera glides to a ship that charges.</summary>
    const float ChargeFadeRatio = 0.2f;

    /// <summary>The share in which it glides to one that is boarded.</summary>
    const float FadeRatio = 0.3f;

    /// <summary>The share of their shot at which fighters do their damage.</summary>
    const float RunHits = 0.58f;

    /// <summary>The share of its shot at which a main cannon does its damage.</summary>
    const float SalvoHits = 0.25f;

    /// <summary>The size of the explosion with which a shield collapses.</summary>
    const int ShieldBreakSize = 2;

    public IReadOnlyDictionary<string, WarshipCombatBattleTurnAction.TurnAction> Actions => new Dictionary<string, WarshipCombatBattleTurnAction.TurnAction>
    {
        ["power_up"] = powerUp,
        ["recover"] = recover,
        ["shield"] = shield,
        ["attack_near"] = attackNear,
        ["deffence_near"] = deffenceNear,
        ["attack_vehicle"] = attackVehicle,
        ["attack_vehicle_dogfight"] = attackVehicleDogFight,
        ["deffence_vehicle_dogfight"] = deffenceVehicleDogFight,
        ["deffence_vehicle"] = deffenceVehicle,
        ["attack_approach_vehicle"] = attackApproachVehicle,
        ["deffence_approach_vehicle"] = deffenceApproachVehicle,
        ["attack_main"] = attackMain,
        ["deffence_main"] = deffenceMain,
    };

    static float Pause => WarshipCombatBattleParams.WaitForNextTurnTime;

    Animator Camera => stage.CameraAnim;

    AnimWithCam Effects => stage.animWithCam;

    ReplayScript Script => stage.Script;

    void powerUp(WarshipCombatPlayer player, WarshipCombatPlayer enemy, int turn) =>
        Charge(player, turn, Script[turn].Gauges.Main.IsPresent ? Effects.KalvorinCg : Effects.LaserCg);

    void recover(WarshipCombatPlayer player, WarshipCombatPlayer enemy, int turn)
    {
        Charge(player, turn, Effects.Recover);
        stage.SpitSmoke(player, turn);
    }

    void shield(WarshipCombatPlayer player, WarshipCombatPlayer enemy, int turn) => Charge(player, turn, Effects.SheldCg);

    void attackNear(WarshipCombatPlayer player, WarshipCombatPlayer enemy, int turn) => Shoot("CameraBoardingShip", player, turn, 2);

    void deffenceNear(WarshipCombatPlayer player, WarshipCombatPlayer enemy, int turn)
    {
        CrossFade($"CameraWarshipDamage{player.index}", FadeRatio);
        Explode(player, turn);
        Show(player, turn, Pause);
        stage.WaitMethod(Pause, () => stage.Defeat(player, turn));
    }

    void attackVehicle(WarshipCombatPlayer player, WarshipCombatPlayer enemy, int turn) => Shoot("CameraVehicleSet", player, turn, 3);

    void attackVehicleDogFight(WarshipCombatPlayer player, WarshipCombatPlayer enemy, int turn) => Shoot("CameraVehicleAttack", player, turn, 1.5f);

    void deffenceVehicleDogFight(WarshipCombatPlayer player, WarshipCombatPlayer enemy, int turn)
    {
        Camera.Rebind();
        Shoot("CameraVehicleDamage", player, turn, 1.5f);
        if (Script[turn].Vehicles is { } left)
            KeepVehicles(player, Math.Min(player.vehicleNum, left));
    }

    void deffenceVehicle(WarshipCombatPlayer player, WarshipCombatPlayer enemy, int turn)
    {
        Camera.Set(AnimWithCam.ExplodesAll, true);
        stage.NextTurnAction = () =>
        {
            Camera.Set(AnimWithCam.ExplodesAll, false);
            player.ResetLaserCannon();
        };
        bool isDown = Script[turn].IsSubCannonDown;
        Shoot(isDown ? "CameraWarshipIdle" : "CameraWarshipAttackLaser", player, turn, Pause);
        if (!isDown)
            stage.WaitMethod(0.5f, player.FireLaserCannon);
    }

    /// <summary>Lets fighters attack the ship. It already shows the damage of the turn that follows.</summary>
    void attackApproachVehicle(WarshipCombatPlayer player, WarshipCombatPlayer enemy, int turn)
    {
        int? left = Script[turn].Vehicles;
        if (left == 0)
            Effects.bg_idle();
        if (left != null)
            KeepVehicles(player, left.Value);
        string shot = Shoot(left == 0 ? "CameraVehicleIdle" : "CameraVehicleShipAttack", player, turn, 1.5f);

        var next = Script[turn + 1];
        stage.WaitAnimation(Camera, shot, RunHits, () =>
        {
            if (next.IsShielded)
            {
                Effects.SetShield(enemy.index);
                Play("se_gacha_letter");
            }

            if (next.Explosion is { } size)
                Hit(size);
            if (next.IsShieldBroken)
                Hit(ShieldBreakSize);
        });

        void Hit(int size)
        {
            Play(Explosion);
            Effects.ExplosionScript(enemy.index, size);
            stage.SpitSmoke(player, turn);
        }
    }

    /// <summary>Shows the ship that the fighters have hit. The camera stays where they have led it.</summary>
    void deffenceApproachVehicle(WarshipCombatPlayer player, WarshipCombatPlayer enemy, int turn)
    {
        Explode(player, turn);
        stage.Defeat(player, turn);
        Show(player, turn, Pause);
    }

    /// <summary>Fires the main cannon. It already shows the damage of the turn that follows.</summary>
    void attackMain(WarshipCombatPlayer player, WarshipCombatPlayer enemy, int turn)
    {
        string shot = Shoot("CameraWarshipAttackKalvorin", player, turn, Pause);
        player.FireKalvorin();
        stage.WaitAnimationOrBreak(Camera, shot, 1, () => LandSalvo(player, enemy, turn + 1));
    }

    void deffenceMain(WarshipCombatPlayer player, WarshipCombatPlayer enemy, int turn)
    {
        string shot = Shoot("CameraWarshipDamage", player, turn, Pause);
        int? explosion = Script[turn].Explosion;
        stage.WaitAnimation(Camera, shot, SalvoHits, () =>
        {
            stage.Defeat(player, turn);
            if (explosion is { } size)
            {
                Effects.ExplosionScript(player.index, size);
                Play(Explosion);
            }

            stage.SpitSmoke(player, turn);
        });
        if (explosion == null)
            return;
        stage.WaitAnimation(Camera, shot, 0.33f, static () => Play("se_knt_bomb"));
        stage.WaitAnimation(Camera, shot, 0.75f, static () => Play("se_title_dark"));
    }

    /// <summary>Lets the main cannon's shot arrive.</summary>
    /// <param name="turn">The turn of the ship that is hit.</param>
    void LandSalvo(WarshipCombatPlayer player, WarshipCombatPlayer enemy, int turn)
    {
        var step = Script[turn];
        if (step.IsShielded)
            Effects.TShield(enemy.index);
        else
            Effects.TDamage(enemy.index);
        string shot = $"{(step.IsShielded ? "CameraWarshipTShield" : "CameraWarshipDamage")}{enemy.index}";
        Camera.Play(shot);
        if (step is { IsShielded: true, IsShieldBroken: true })
            stage.WaitMethod(3, () => stage.Explosion(player, ShieldBreakSize));
        if (step.Explosion is not { } size)
            return;
        stage.WaitAnimation(Camera, shot, SalvoHits, () =>
        {
            stage.Explosion(player, size);
            stage.SpitSmoke(enemy, turn);
        });
    }

    /// <param name="effect">Switches the glow of a side on or off.</param>
    void Charge(WarshipCombatPlayer player, int turn, Action<int, bool> effect)
    {
        Camera.Rebind();
        CrossFade($"CameraWarshipCharge{player.index}", ChargeFadeRatio);
        effect(player.index, true);
        stage.NextTurnAction = () => effect(player.index, false);
        Show(player, turn, Pause);
    }

    /// <summary>Cuts to a shot of the acting side and shows the turn.</summary>
    /// <returns>The camera's state.</returns>
    string Shoot(string shot, WarshipCombatPlayer player, int turn, float seconds)
    {
        string state = $"{shot}{player.index}";
        Camera.Play(state);
        Show(player, turn, seconds);
        return state;
    }

    /// <summary>Puts the turn on the HUD, and ends it after some seconds.</summary>
    void Show(WarshipCombatPlayer player, int turn, float seconds)
    {
        stage.Hud.ExecuteTurn(player, turn);
        stage.WaitMethod(seconds, stage.EndTurn);
    }

    /// <param name="share">The time of the glide, as a share of what is left of the present shot.</param>
    void CrossFade(string state, float share) => Camera.CrossFade(state, share * Camera.Length);

    void Explode(WarshipCombatPlayer player, int turn)
    {
        if (Script[turn].Explosion is not { } size)
            return;
        Effects.ExplosionScript(player.index, size);
        stage.SpitSmoke(player, turn);
    }

    /// <summary>Leaves so many fighters of a ship, and destroys the others from the end of the list.</summary>
    void KeepVehicles(WarshipCombatPlayer player, int left)
    {
        int lost = player.vehicleNum - left;
        player.vehicleNum = left;
        foreach (var vehicle in player.VehicleList.Reverse().Where(static vehicle => !vehicle.isKilled).Take(lost))
            vehicle.DestroyVehicle(stage.DestroyVehicleWaitTimeRatio + stage.DestroyVehicleWaitTime);
    }
}
