namespace Orvo.Server;

/// <summary>What an account remembers of the warship war.</summary>
sealed class WarState
{
}
