namespace Orvo.Map;

/// <summary>An answer to an opponent.</summary>
enum EncounterChoice
{
    /// <summary>The one attack of an opponent that offers no choice of attacks.</summary>
    Battle,
    Avoid,
    Normal,
    Max,
}

/// <summary>Which answers an encounter offers, and the keys that belong to them.</summary>
static class EncounterChoices
{
    /// <summary>The gold attack, and whether the full one stands beside it: only while the battle is skipped.</summary>
    public static (EncounterChoice Attack, bool HasMax) Of(bool isAvoid, bool isMaxAttack, bool isSkip) =>
        (isAvoid || (isMaxAttack && isSkip) ? EncounterChoice.Normal : EncounterChoice.Battle, isMaxAttack && isSkip);

    /// <summary>The ending that the text and the address of a choice's confirmation share.</summary>
    public static string Suffix(this EncounterChoice choice, bool isSkip) =>
        choice switch { EncounterChoice.Avoid => "_avoid", EncounterChoice.Normal => "_normal", EncounterChoice.Max => "_max", _ => "" }
        + (isSkip ? "_skip" : "");
}
