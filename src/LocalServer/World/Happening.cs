namespace Orvo.Server;

/// <summary>A line of the player's own news, with the page it leads to.</summary>
sealed record Happening(string Text, string Page, DateTimeOffset At);
