namespace Orvo.GalacticOperations;

using Orvo.MapBase;

/// <summary>Finds the card that a turn script means by a number.</summary>
sealed class GOCardManager : MapBase<GOManager>
{
    /// <summary>Finds a card. The player's number wins over an enemy's.</summary>
    public IActor? GetCard(int index) => isPlayer(index) ? mapManager.GOPlayer : mapManager.GOEnemyManager.GetCard(index);

    public bool isPlayer(int index) => index == mapManager.GOPlayer.Index;
}
