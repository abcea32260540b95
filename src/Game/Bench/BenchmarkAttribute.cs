namespace Orvo.Bench;

/// <summary>
/// Gives a screen its line in the bench. The method is a routine like a state of the gallery, and may be one as well: it brings
/// the screen to the start of its busiest moment, and the steps that follow are measured.
/// </summary>
/// <param name="name">The name of the line, such as "lane game, full board".</param>
[AttributeUsage(AttributeTargets.Method)]
sealed class BenchmarkAttribute(string name) : Attribute
{
    public string Name => name;

    /// <summary>The number of steps that are measured.</summary>
    public int Steps { get; init; } = 300;
}
