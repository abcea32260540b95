/*
 * Picks what draws a card by its Art, trying people and creatures first, then machines, and throws
 * when neither knows it.
 */
namespace Orvo.Art;

/// <summary>Finds who or what stands on a card.</summary>
static class CardSubjects
{
    public static ICardSubject For(CardLook card)
    {
        // A stack becomes a Squad only if Person knows its art. The squad makes its members
        // through the same switch, so the looks it passes need a listed Art too.
        if (Person(card) is { } person)
            return card.Kind == "stack" ? new Squad(card, look => Person(look)!) : person;
        return MachineSubjects.For(card) ?? throw new NotSupportedException($"No picture for the art {card.Art} of card {card.Id}");
    }

    static ICardSubject? Person(CardLook card) => card.Art switch
    {
        "duellist" => new Duellist(card),
        "gunner" => new Gunner(card),
        "guard" => new Guard(card),
        "envoy" => new Envoy(card),
        "robot" => new Robot(card),
        "tall-alien" => new TallAlien(card),
        "moth" => new Moth(card),
        "beast" => new Beast(card),
        _ => null,
    };
}
