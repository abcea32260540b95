namespace Orvo.WarshipCombat;

/// <summary>A row of the action log: what a member did, how long ago, and the picture of his role.</summary>
public sealed class ActionLogRow : Component
{
    public RoleImage ImageRole = null!;
    public Text TextLog = null!;
    public AgeText TextTime = null!;

    internal void Show(ActionLog.Entry entry, LanguageTable words)
    {
        TextLog.Set(entry.Action);
        TextTime.Show(entry.Moment, entry.Date == null ? "" : entry.Date + words.getLang("GUILD_WARSHIP_BATTLE_CAMEL_LOG_DATE"));
        ImageRole.Show(entry.Role);
    }
}
