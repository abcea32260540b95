namespace Orvo.Network;

/// <summary>Where the game server is: as configured, unless the server itself names another place.</summary>
public partial class NetworkManagerSecured
{
    const string dataPath = "Prefab/Network/Data";

    /// <summary>The server that was chosen at the start, else the one that the program was shipped for.</summary>
    public ConstantData ConstantData => World.Find<ConstantData>() ?? World.Templates.Data<ConstantData>(dataPath) ?? World.The<ConstantData>();

    public string? OverrideFqdn { get; set; }
    public string? OverrideSfqdn { get; set; }
    public string? OverrideDir { get; set; }

    /// <summary>The beginning of all addresses; a path can follow at once.</summary>
    public string GetBaseServer(bool isSecure = false)
    {
        string host = isSecure ? OverrideSfqdn ?? ConstantData.Sfqdn : OverrideFqdn ?? ConstantData.Fqdn;
        return host + (OverrideDir ?? ConstantData.Dir);
    }
}
