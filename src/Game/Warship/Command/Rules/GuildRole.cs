namespace Orvo.WarshipCombat;

/// <summary>A role in the guild, by the keys of its texts and the name of its picture.</summary>
sealed record GuildRole(string Name, string Description, string Picture)
{
    public static readonly GuildRole Boarder = Numbered(1, "Role_2"), Raider = Numbered(2, "Role_5");
    public static readonly GuildRole Pilot = Numbered(3, "Role_23"), Engineer = Numbered(4, "Role_20");

    /// <returns>The path of the picture. Null for a name that none of the game's role pictures has.</returns>
    public static string? PicturePath(string? name) =>
        new[] { Boarder, Raider, Pilot, Engineer }.Any(role => role.Picture == name) ? "2DImage/Guild/Role/" + name : null;

    static GuildRole Numbered(int number, string picture) => new($"LEGION_ROLE_NAME_CAPS_1_{number}", $"LEGION_ROLE_INFO_TXT_1_{number}", picture);
}

/// <summary>The roles that favour a command.</summary>
/// <param name="Title">The heading over them, as a key of the language table.</param>
sealed record RoleAffinity(string Title, params GuildRole[] Roles)
{
    public static readonly RoleAffinity Abordage = new("GUILD_WARSHIP_BATTLE_TXT_ROLE_AFFINITY_BOARDING_ATTACK", GuildRole.Boarder, GuildRole.Raider);
    public static readonly RoleAffinity SallyVehicle = new("GUILD_WARSHIP_BATTLE_TXT_ROLE_AFFINITY_STARFIGHTER", GuildRole.Pilot);
    public static readonly RoleAffinity Power = new("GUILD_WARSHIP_BATTLE_TXT_ROLE_AFFINITY_POWER_GENERATE", GuildRole.Engineer);
}

/// <summary>The player's own role, as the server words it.</summary>
sealed record OwnRole(string Name, string? Picture)
{
    /// <returns>The player's role. Null for a player without one.</returns>
    public static OwnRole? Of(Json reply)
    {
        var role = reply["my_guild_role_info"];
        return role.IntAt("guild_role_id") > 0 ? new(role.TextAt("name") ?? "", role.TextAt("api_img")) : null;
    }
}
