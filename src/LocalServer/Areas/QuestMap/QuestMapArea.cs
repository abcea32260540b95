namespace Orvo.Server;

/// <summary>The quest maps.</summary>
sealed class QuestMapArea : Area
{
    public override void AddRoutes(Routes routes)
    {
    }
}
