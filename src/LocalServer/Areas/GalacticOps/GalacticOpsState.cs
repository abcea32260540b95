namespace Orvo.Server;

/// <summary>What an account remembers of the galactic operations.</summary>
sealed class GalacticOpsState
{
    /// <summary>The player's run. One that has ended stays until the next one begins, so that its last page can be shown again.</summary>
    public OperationRun? Run { get; set; }

    public OperationRun? DemoRun { get; set; }

    public int DeepestSector { get; set; }
}
