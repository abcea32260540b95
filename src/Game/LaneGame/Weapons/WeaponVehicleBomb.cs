namespace Orvo.Quest.Weapon;

/// <summary>A vehicle's strike on the whole board. It hits at once; its shell is only the picture of that.</summary>
/// <param name="activateBombShell">Takes a shell of its kind from the pool.</param>
public sealed class WeaponVehicleBomb(QuestCard owner, Func<WeaponVehicleBombShell> activateBombShell) : IWeapon
{
    public string? DamagedEffectState => null;

    public void AttackCard(QuestCard opp, float bias) => opp.OnHit(owner, bias);

    /// <summary>Vehicles never cross the board.</summary>
    public void DamageCharacter()
    {
    }

    public void Play() => activateBombShell().Activate(owner.Owner);
}
