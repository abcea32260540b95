namespace Orvo.Art;

/// <summary>Finds who or what stands on a card.</summary>
static class CardSubjects
{
    public static ICardSubject For(CardLook card) => card.Art switch
    {
        "duellist" => new Duellist(card),
        "gunner" => new Gunner(card),
        "guard" => new Guard(card),
        "envoy" => new Envoy(card),
        "robot" => new Robot(card),
        _ => MachineSubjects.For(card) ?? new Duellist(card with { Variant = "halo/raised" }),
    };
}
