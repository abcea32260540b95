namespace Orvo.Quest.Weapon;

/// <summary>A wave of explosions over all cells. The template is laid out for the player, and turned round for the enemy.</summary>
public abstract class WeaponVehicleBombShell : Component
{
    /// <summary>Seconds until the shell is free again.</summary>
    public float timeLife = 2;

    float _elapsedTimeLife;

    public bool IsActivate => Object.IsActive;

    /// <summary>The side that has fired the shell last.</summary>
    public QuestCharacter? Owner { get; private set; }

    public string DamagedEffectState { get; set; } = CardEffect.VosselHit;

    public string GetDamagedEffectState(WeaponManager? manager) => manager == null ? "" : DamagedEffectState;

    public void Activate(QuestCharacter owner)
    {
        Owner = owner;
        _elapsedTimeLife = 0;
        Object.LocalRotation = Rotations.FromDegrees(0, owner is QuestPlayer ? 0 : 180, 0);
    }

    protected override void OnUpdate()
    {
        Object.IsActive = _elapsedTimeLife < timeLife;
        _elapsedTimeLife += Clock.Delta;
    }
}

/// <summary>A laser down each lane leads the wave.</summary>
public sealed class WeaponVehicleBombLaserShell : WeaponVehicleBombShell;

/// <summary>A rain of missiles leads the wave.</summary>
public sealed class WeaponVehicleBombMissileShell : WeaponVehicleBombShell;
