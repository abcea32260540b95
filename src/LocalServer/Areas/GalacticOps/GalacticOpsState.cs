namespace Orvo.Server;

/// <summary>What an account remembers of the galactic operations.</summary>
sealed class GalacticOpsState
{
}
