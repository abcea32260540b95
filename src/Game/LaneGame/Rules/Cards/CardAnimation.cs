/*
 * Holds the state names that a card's view is given as plain strings, as when StageCardSnapshot
 * plays Idle on a card it restores.
 */
namespace Orvo.Quest;

/// <summary>The states of "Animation/Quest/Card".</summary>
public static class CardAnimation
{
    public const string
        Show = "Show",
        PutVehicle = "PutVehicle",
        Idle = "Idle",
        Invisible = "Invisible",
        Possessed = "PossessedByPlayer",
        PossessedButCantPut = "PossessedByPlayerButCantPut",
        Hide = "Hide",
        Damaged = "Damaged",
        AvoidLeft = "Avoid01",
        AvoidRight = "Avoid02",
        Recover = "Recover";
}
