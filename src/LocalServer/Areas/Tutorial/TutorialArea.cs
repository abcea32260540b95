namespace Orvo.Server;

/// <summary>The prologue.</summary>
sealed class TutorialArea : Area
{
    public override void AddRoutes(Routes routes)
    {
    }
}
