namespace Orvo.Server;

/// <summary>Counts towards a goal; <see cref="IsPaid"/> once its reward was taken.</summary>
sealed class Goal
{
    public required string Key { get; init; }

    /// <summary>The day on which it was begun; only for daily goals that matters.</summary>
    public int Day { get; init; }

    public int Done { get; set; }

    public bool IsPaid { get; set; }

    /// <summary>Home has told the player that it is reached.</summary>
    public bool IsTold { get; set; }
}
