namespace Orvo.Server;

/// <summary>What an account remembers of the board that both map modes stand on.</summary>
sealed class MapState
{
}
