namespace Orvo.Server;

/// <summary>The three templates that a player may keep beside the formation.</summary>
sealed class FormationState
{
    public const int TemplateCount = 3, LongestName = 16;

    /// <summary>The templates by their number, from 1; one that was never saved is missing.</summary>
    public Dictionary<int, Dictionary<int, Placed>> Templates { get; set; } = [];

    /// <summary>The names that the player has given to templates, by their number.</summary>
    public Dictionary<int, string> Names { get; set; } = [];
}
