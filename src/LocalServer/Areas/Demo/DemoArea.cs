namespace Orvo.Server;

/// <summary>Every screen in every state, and the levers that make the server misbehave.</summary>
sealed class DemoArea : Area
{
    public override void AddRoutes(Routes routes)
    {
        DemoPages.Add(routes);
        ForceCalls.Add(routes);
    }
}
