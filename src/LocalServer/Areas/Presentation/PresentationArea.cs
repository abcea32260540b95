namespace Orvo.Server;

/// <summary>Card draws and other presentations.</summary>
sealed class PresentationArea : Area
{
    public override void AddRoutes(Routes routes) => DrawPages.Add(routes);
}
