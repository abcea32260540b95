namespace Orvo.GalacticOperations;

enum ItemType
{
    RecoverPoint = 1,
    Bronze_Container,
    Silver_Container,
    Gold_Container,
    Signal_Container,

    /// <summary>Raises the most HP that the player can have.</summary>
    HpUpContainer,
}
