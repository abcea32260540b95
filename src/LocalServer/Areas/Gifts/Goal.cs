namespace Orvo.Server;

/// <summary>How far the player has come with a goal.</summary>
sealed class Goal
{
    public required string Key { get; init; }

    /// <summary>The day on which the goal was begun. Only for daily ones that matters.</summary>
    public int Day { get; init; }

    public int Done { get; set; }

    /// <summary>Whether the reward was taken.</summary>
    public bool IsPaid { get; set; }

    /// <summary>Whether home has told the player that the goal is reached.</summary>
    public bool IsTold { get; set; }
}
