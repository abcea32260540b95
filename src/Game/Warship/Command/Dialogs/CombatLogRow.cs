namespace Orvo.WarshipCombat;

/// <summary>A row of the combat log: what one of the ships did.</summary>
public sealed class CombatLogRow : Component
{
    public Text TextName = null!, TextLog = null!;

    internal void Show(GuildInfo guild, CombatLog.Entry entry)
    {
        TextName.Set(guild.Name);
        TextLog.Set(string.Join('\n', entry.Lines));
    }
}
