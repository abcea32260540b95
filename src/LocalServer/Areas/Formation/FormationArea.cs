namespace Orvo.Server;

/// <summary>The formation editor.</summary>
sealed class FormationArea : Area
{
    public override void AddRoutes(Routes routes)
    {
    }
}
