namespace Orvo.Quest.Weapon;

/// <summary>A vehicle's strike on the whole board. It hits at once; its shell is only the picture of that.</summary>
/// <param name="shell">The name of a <see cref="WeaponVehicleBombShell"/>'s template.</param>
public sealed class WeaponVehicleBomb(WeaponManager manager, QuestCard owner, string shell) : IWeapon
{
    public string? DamagedEffectState => null;

    public void AttackCard(QuestCard opp, float bias) => opp.OnHit(owner, bias);

    /// <summary>Vehicles never cross the board.</summary>
    public void DamageCharacter()
    {
    }

    public void Play() => manager.Take<WeaponVehicleBombShell>(shell).Activate(owner.Owner);
}
