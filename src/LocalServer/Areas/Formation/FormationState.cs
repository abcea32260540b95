namespace Orvo.Server;

/// <summary>The three templates that a player may keep beside the formation.</summary>
sealed class FormationState
{
    public const int TemplateCount = 3, LongestName = 16;

    /// <summary>By their number, from 1; one that was never saved is missing.</summary>
    public Dictionary<int, Dictionary<int, Placed>> Templates { get; set; } = [];

    /// <summary>Only those that the player has given.</summary>
    public Dictionary<int, string> Names { get; set; } = [];
}
