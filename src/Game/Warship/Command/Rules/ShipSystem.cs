namespace Orvo.WarshipCombat;

/// <summary>A system of the warship, by the keys under which replies and the language table speak of it.</summary>
/// <param name="Key">The name of the system in replies.</param>
/// <param name="SystemDown">The text that says that the system is down; empty for one that has no such text.</param>
sealed record ShipSystem(ChargeType Type, string Key, string Name, string Title, string Description, string SystemDown)
{
    /// <summary>The five systems, in the order of their panels.</summary>
    public static readonly ShipSystem[] All =
    [
        Named(ChargeType.MainCannon, "main_cannon", "KALVORIN"),
        Named(ChargeType.SubCannon, "sub_cannon", "LASER_CANNON"),
        Named(ChargeType.Shield, "shield", "SHIELD"),
        Named(ChargeType.Hp, "hp", "REPAIR"),
        Named(ChargeType.Vehicle, "vehicle", "STARFIGHTER") with { SystemDown = "" },
    ];

    /// <summary>The key of the system's charge in replies.</summary>
    public string ChargeKey => Key + "_charge";

    public static ShipSystem Of(ChargeType type) => All.First(system => system.Type == type);

    static ShipSystem Named(ChargeType type, string key, string word) => new(type, key,
        Name: $"GUILD_WARSHIP_BATTLE_CAPS_{word}",
        Title: $"GUILD_WARSHIP_BATTLE_CAPS_CHARGE_DIALOG_{word}_ENABLE_TITLE",
        Description: $"GUILD_WARSHIP_BATTLE_TXT_CHARGE_DIALOG_{word}_ENABLE",
        SystemDown: $"GUILD_WARSHIP_BATTLE_TXT_CHARGE_DIALOG_{word}_SYSTEM_DOWN");
}
