namespace Orvo.Server;

/// <summary>Counts towards a goal; <see cref="IsPaid"/> once its reward was taken.</summary>
sealed class Goal
{
    public required string Key { get; init; }

    public int Done { get; set; }

    public bool IsPaid { get; set; }
}
