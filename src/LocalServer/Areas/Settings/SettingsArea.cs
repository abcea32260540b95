namespace Orvo.Server;

/// <summary>The settings that the server keeps.</summary>
sealed class SettingsArea : Area
{
    public override void AddRoutes(Routes routes) => SettingCalls.Add(routes);
}
