namespace Orvo.Whirrell;

/// <summary>Shows what can happen to a racing craft. The events of its animation call these, each with a number that has no meaning.</summary>
public sealed class WhirrellCraft : Component
{
    public Particles CraftRecover = null!, CraftShield = null!, CraftReflexBoost = null!, CraftSmoke = null!, CraftDamage = null!, CraftBigDamage = null!;
    public Particles CraftMine = null!, CraftDamageShield = null!, CraftDamageDead = null!, CraftDustCollision = null!, CraftFire = null!, CraftDebris = null!;
    public SceneObject CraftLauncher = null!;

    // Only the animations move these.
    public SceneObject? CraftThrow, CraftAttack;

    public static IEnumerator<Wait> AutoStop(Particles particle) => Whirrell.AutoStop(particle);

    [Callable]
    public void Recover(int _) => CraftRecover.Play();

    [Callable]
    public void Shield(int _) => CraftShield.Play();

    [Callable]
    public void ReflexBoost(int _) => CraftReflexBoost.Play();

    [Callable]
    public void Smoke(int _) => CraftSmoke.Play();

    [Callable]
    public void Damage(int _) => CraftDamage.Play();

    [Callable]
    public void BigDamage(int _) => CraftBigDamage.Play();

    [Callable]
    public void Mine(int _) => CraftMine.Play();

    [Callable]
    public void DamageShield(int _) => CraftDamageShield.Play();

    [Callable]
    public void Dead(int _) => CraftDamageDead.Play();

    [Callable]
    public void DustCollision(int _) => CraftDustCollision.Play();

    [Callable]
    public void Launcher(int _) => CraftLauncher.IsActive = true;

    [Callable]
    public void Fire(int _) => CraftFire.Play();

    [Callable]
    public void Debris(int _) => CraftDebris.Play();

    /// <summary>Does nothing. Animations may name it.</summary>
    [Callable]
    public void onDestoroy(int _)
    {
    }

    /// <summary>Does nothing. Animations may name it.</summary>
    [Callable]
    public void SetExplosion(int _)
    {
    }

    /// <summary>Writes the label to the log, and nothing else: the race's own animation plays the sounds.</summary>
    [Callable]
    public void PlaySound(string label) => World.Log.Note("race", label);
}
