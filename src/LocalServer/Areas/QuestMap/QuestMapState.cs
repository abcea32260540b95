namespace Orvo.Server;

/// <summary>What an account remembers of the quest maps.</summary>
sealed class QuestMapState
{
}
