namespace Orvo.Server;

/// <summary>What an account remembers of the lane game.</summary>
sealed class LaneGameState
{
}
