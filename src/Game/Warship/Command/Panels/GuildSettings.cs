namespace Orvo.WarshipCombat;

/// <summary>One of the two guilds, with its ship.</summary>
public sealed class GuildSettings : Component
{
    public Text TextGuildName = null!, TextGuildLevel = null!;
    public BundledImage SpriteRendererShip = null!;
    public SceneObject GameObjectSmoke0 = null!, GameObjectSmoke1 = null!, GameObjectSmoke2 = null!;

    internal void setGuildData(GuildInfo guild)
    {
        TextGuildName.Set(guild.Name);
        TextGuildLevel.Set(guild.Level);
        SpriteRendererShip.setImage(guild.ShipPicture);
        GameObjectSmoke0.IsActive = guild.Smoke == WarshipCombat.SMOKE_TYPE_0;
        GameObjectSmoke1.IsActive = guild.Smoke == WarshipCombat.SMOKE_TYPE_1;
        GameObjectSmoke2.IsActive = guild.Smoke == WarshipCombat.SMOKE_TYPE_2;
    }
}
