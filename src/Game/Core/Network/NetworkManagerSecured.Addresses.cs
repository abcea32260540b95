namespace Orvo.Network;

/// <summary>Knows the address of the game server: as configured, unless the server itself names another one.</summary>
public partial class NetworkManagerSecured
{
    const string dataPath = "Prefab/Network/Data";

    /// <summary>The parts of the address: of the server that was chosen at the start, else of the one that the program was shipped for.</summary>
    public ConstantData ConstantData => World.Find<ConstantData>() ?? World.Templates.Data<ConstantData>(dataPath) ?? World.The<ConstantData>();

    public string? OverrideFqdn { get; set; }
    public string? OverrideSfqdn { get; set; }
    public string? OverrideDir { get; set; }

    /// <summary>Finds the beginning of all addresses, after which a path can follow at once.</summary>
    public string GetBaseServer(bool isSecure = false)
    {
        string host = isSecure ? OverrideSfqdn ?? ConstantData.Sfqdn : OverrideFqdn ?? ConstantData.Fqdn;
        return host + (OverrideDir ?? ConstantData.Dir);
    }
}
