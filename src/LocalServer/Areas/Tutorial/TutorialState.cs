namespace Orvo.Server;

/// <summary>What an account remembers of the prologue.</summary>
sealed class TutorialState
{
}
