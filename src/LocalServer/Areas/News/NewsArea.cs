namespace Orvo.Server;

/// <summary>The game's news and the player's own.</summary>
sealed class NewsArea : Area
{
    public override void AddRoutes(Routes routes) => NewsCalls.Add(routes);
}
