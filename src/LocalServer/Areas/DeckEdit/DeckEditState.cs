namespace Orvo.Server;

/// <summary>What an account remembers of the deck editor.</summary>
sealed class DeckEditState
{
}
