namespace Orvo.WarshipCombat;

/// <summary>The keys under which replies and the language table speak of a system.</summary>
/// <param name="Key">Its name in replies.</param>
/// <param name="SystemDown">Empty for a system that has no such text.</param>
sealed record ShipSystem(ChargeType Type, string Key, string Name, string Title, string Description, string SystemDown)
{
    /// <summary>In the order of the panels.</summary>
    public static readonly ShipSystem[] All =
    [
        Named(ChargeType.MainCannon, "main_cannon", "KALVORIN"),
        Named(ChargeType.SubCannon, "sub_cannon", "LASER_CANNON"),
        Named(ChargeType.Shield, "shield", "SHIELD"),
        Named(ChargeType.Hp, "hp", "REPAIR"),
        Named(ChargeType.Vehicle, "vehicle", "STARFIGHTER") with { SystemDown = "" },
    ];

    /// <summary>The key of its charge in replies.</summary>
    public string ChargeKey => Key + "_charge";

    public static ShipSystem Of(ChargeType type) => All.First(system => system.Type == type);

    static ShipSystem Named(ChargeType type, string key, string word) => new(type, key,
        Name: $"GUILD_WARSHIP_BATTLE_CAPS_{word}",
        Title: $"GUILD_WARSHIP_BATTLE_CAPS_CHARGE_DIALOG_{word}_ENABLE_TITLE",
        Description: $"GUILD_WARSHIP_BATTLE_TXT_CHARGE_DIALOG_{word}_ENABLE",
        SystemDown: $"GUILD_WARSHIP_BATTLE_TXT_CHARGE_DIALOG_{word}_SYSTEM_DOWN");
}
