namespace Orvo.WarshipCombat;

/// <summary>A starfighter. It is out of sight until it is launched.</summary>
public sealed class ReplayVehicle : Component
{
    const int IdleStates = 4;

    /// <summary>The animator's layer for the destruction: the wreck flies on, and no later shot brings it back.</summary>
    const int WreckLayer = 1;

    [At("VehicleModel")]
    public Animator animator = null!;

    [At("VehicleModel")]
    public Quad model = null!;

    public ReplayEffect EffLaser = null!, EffExplosion = null!;

    /// <summary>The noise that drifts over a cloaked fighter.</summary>
    public Picture noise = null!;

    public bool isCloak { get; private set; }

    /// <summary>Whether the fighter is lost. It may still be on its way to blow up.</summary>
    public bool isKilled { get; private set; }

    public void SetIsKilled(bool flag) => isKilled = flag;

    public void SetPicture(Picture picture)
    {
        model.sprite = picture;
        model.size.Y = model.size.X * picture.Size.Height / picture.Size.Width;
    }

    public void Cloak()
    {
        isCloak = true;
        model.material = ReplayMaterials.Cloak;
        WarshipCombatBattleUtil.SetTexture(model, "_NoiseTex", noise);
    }

    public void Launch()
    {
        if (isKilled)
            return;
        model.Object.IsActive = true;
        animator.Set("IdleIndex", World.Random.Next(IdleStates));
        animator.Play("VehicleSet");
    }

    public void Fire()
    {
        if (isKilled)
            return;
        EffLaser.Play();
        this.WaitMethod(World.Random.NextSingle() * 0.5f, static () => WarshipCombatBattleSound.Play("se_quest_attack_gun_2"));
    }

    /// <summary>Shows a hit within a second, whether it is survived or not.</summary>
    public void vehicleEffectExplosion() => this.WaitMethod(World.Random.NextSingle(), Explode);

    /// <param name="time">Seconds after which the fighter blows up within one more, so that those of a turn go one by one.</param>
    public void DestroyVehicle(float time)
    {
        SetIsKilled(true);
        this.WaitMethod(time + World.Random.NextSingle(), () =>
        {
            Explode();
            animator.CrossFade("VehicleDestroy", 0.25f, WreckLayer);
            this.WaitUntil(() => animator.ProgressOf(WreckLayer) > 2, () => model.Object.IsActive = false);
        });
    }

    void Explode()
    {
        EffExplosion.Play();
        WarshipCombatBattleSound.Play(WarshipCombatBattleSound.Explosion);
    }
}
