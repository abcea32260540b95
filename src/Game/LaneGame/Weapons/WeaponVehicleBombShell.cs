namespace Orvo.Quest.Weapon;

using Orvo.Engine;

/// <summary>Lasers or missiles, and a wave of explosions over all cells. The template is laid out for the player, and turned round for the enemy.</summary>
public sealed class WeaponVehicleBombShell : Component
{
    /// <summary>Seconds until it is free again.</summary>
    public float timeLife = 2;

    float _elapsedTimeLife;

    public void Activate(QuestCharacter owner)
    {
        _elapsedTimeLife = 0;
        Object.LocalRotation = Rotations.FromDegrees(0, owner is QuestPlayer ? 0 : 180, 0);
    }

    protected override void OnUpdate()
    {
        Object.IsActive = _elapsedTimeLife < timeLife;
        _elapsedTimeLife += Clock.Delta;
    }
}
