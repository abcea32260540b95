namespace Orvo.Art;

/// <summary>Finds the machine that a card shows.</summary>
static class MachineSubjects
{
    /// <returns>Null if the card's art is no machine.</returns>
    public static ICardSubject? For(CardLook card) => card.Art switch
    {
        "fighter" => card.Kind == "stack" ? new FlightSubject(card) : new FighterSubject(card),
        "warship" => new WarshipSubject(card),
        "vehicle" or "fortress" => new GroundSubject(card),
        _ => null,
    };

    /// <summary>Builds the card's machine in its own colours. One id always builds the same machine.</summary>
    public static Machine Build(CardLook card, float panel) =>
        MachineBuilder.Build(card.Art + "/" + card.Variant, card.Id, new(card.Paint, SideColours.Of(card.Side)), panel);
}
