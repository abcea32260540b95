namespace Orvo.Art;

/// <summary>Finds the machine that a card shows.</summary>
static class MachineSubjects
{
    /// <returns>null if the card's art is no machine</returns>
    public static ICardSubject? For(CardLook card) => null;
}
