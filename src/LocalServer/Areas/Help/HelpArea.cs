namespace Orvo.Server;

/// <summary>Questions, terms and inquiries.</summary>
sealed class HelpArea : Area
{
    public override void AddRoutes(Routes routes) => HelpPages.Add(routes);
}
