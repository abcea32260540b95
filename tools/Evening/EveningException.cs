namespace Orvo.Evening;

/// <summary>The game has not done what a player may expect.</summary>
sealed class EveningException(string message) : Exception(message);
