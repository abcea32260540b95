namespace Orvo.Server;

/// <summary>What an account remembers of the formation editor.</summary>
sealed class FormationState
{
}
