/*
 * Supplies the table that gives each effect, by name, its local position on a card.
 * BattleEffectManager.Initialize copies it into its own dictionary with Add, so a name standing
 * here twice would throw there. PlayEffectFunc then uses the name twice: to look up the position
 * and as the animator state to play. Asking by string for a name that is in neither this table nor
 * the later additions plays nothing and leaves a note in the log.
 */
namespace Orvo.Battle;

/// <summary>Where effects sit on their cards.</summary>
static class CardEffects
{
    /// <summary>
    /// Slightly nearer the viewer than the -0.1 at which BattleWeaponEffectManager puts hits and
    /// healing, so these effects are in front of them.
    /// </summary>
    const float Above = -0.11f;

    /// <summary>Each effect with its place on the card's own axes; negative depth is towards the viewer.</summary>
    public static IEnumerable<(string Name, Vector3 Place)> Places =>
    [
        ("Skill", new(0, 0.55f, Above)),
        ("AttLight", new(0, 0, -0.1f)),
        ("AttDark", new(0, 0, Above)),
        ("damage_vossel", new(0, 0, Above)),
        ("Destiny", new(0, 0, Above)),
        ("Leader", new(0, 0, 0.01f)),
        ("LeaderVehicle", new(0, 0.1f, 0.05f)),
        ("Stun", new(0, 0, Above)),
        ("Miss", new(0, 0, Above)),
        ("DieLeader", new(0, 0, Above)),
        ("Powerup", new(0, 0, -0.05f)),
        ("Powerdown", new(0, 0, -0.05f)),
        ("Recovery1", new(0, 0, Above)),
        ("Recovery2", new(0, 0, Above)),
        ("SkillDownAttack", new(0, 0, Above)),
        ("SkillDownDefence", new(0, 0, Above)),
        ("SkillUpAttack", new(0, 0.75f, -0.16f)),
        ("SkillUpDefence", new(0, 0, Above)),
        ("Blaster1Hit", new(0, 0, Above)),
        ("Blaster2Hit", new(0, 0, Above)),
        ("BombHit", new(0, 0, Above)),
        ("pellucaran_hit", new(0, 0, Above)),
        ("EnergyBallHit", new(0, 0, Above)),
        ("StoneHit", new(0, 0, Above)),
        ("Parry", new(0, 0.55f, -0.05f)),
        ("Entry", new(0, 0, 0.05f)),
        ("RizizovoStanby", new(0, -0.05f, Above)),
        ("RizizovoSet", new(0, -0.05f, Above)),
        ("RizizovoBg", new(0, -0.08f, -0.05f)),
        ("RizizovoAction1", new(-0.75f, 0.45f, Above)),
        ("Accelerate", new(0, 0, Above)),
        ("Explosion", new(0, 0, Above)),
        ("Grolmaw", new(0, 0.55f, Above)),
        ("Confuse", new(0, 0.5f, Above)),
    ];
}
