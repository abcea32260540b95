namespace Orvo.Map;

/// <summary>The answers that the player can give an opponent.</summary>
enum EncounterChoice
{
    /// <summary>The one attack of an opponent that offers no choice of attacks.</summary>
    Battle,
    Avoid,
    Normal,
    Max,
}

/// <summary>Tells which answers an encounter offers, and the keys that belong to them.</summary>
static class EncounterChoices
{
    /// <summary>Chooses the attack on the gold button, and tells whether the full one stands beside it: only while the battle is skipped.</summary>
    public static (EncounterChoice Attack, bool HasMax) Of(bool isAvoid, bool isMaxAttack, bool isSkip)
    {
        bool hasMax = isMaxAttack && isSkip;
        return (isAvoid || hasMax ? EncounterChoice.Normal : EncounterChoice.Battle, hasMax);
    }

    /// <summary>Makes the ending that the text and the address of a choice's confirmation share.</summary>
    public static string Suffix(this EncounterChoice choice, bool isSkip) =>
        choice switch { EncounterChoice.Avoid => "_avoid", EncounterChoice.Normal => "_normal", EncounterChoice.Max => "_max", _ => "" }
        + (isSkip ? "_skip" : "");
}
