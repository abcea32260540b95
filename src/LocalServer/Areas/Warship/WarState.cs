namespace Orvo.Server;

/// <summary>What an account remembers of the warship war.</summary>
sealed class WarState
{
    /// <summary>The film of the last turn; null before the first war.</summary>
    public WarScript? Script { get; set; }
}
