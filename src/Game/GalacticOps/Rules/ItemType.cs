namespace Orvo.GalacticOperations;

/// <summary>The things that lie on the board, with the numbers that the server gives them.</summary>
enum ItemType
{
    RecoverPoint = 1,
    Bronze_Container,
    Silver_Container,
    Gold_Container,
    Signal_Container,

    /// <summary>A container that raises the most HP that the player can have.</summary>
    HpUpContainer,
}
