namespace Orvo.Server;

/// <summary>What an account remembers of card draws and other presentations.</summary>
sealed class PresentationState
{
}
