namespace Orvo.WarshipCombat;

/// <summary>The action log: what the guild's members have done, and the buttons with which officers give charge orders.</summary>
public sealed class DialogLogSettings : DialogBaseSettings
{
    public List GameObjectLoopParent = null!;
    public ShipChargeSettings ChargeCommandShipChargeInfo = null!;

    /// <summary>Leads to the combat log.</summary>
    public Button DialogButton = null!;

    internal void applyDialogLog(ActionLog log) => GameObjectLoopParent.Show(log.Entries.Count, (index, row) =>
    {
        var entry = log.Entries[index];
        row.Find<Text>("TextLog")!.Set(entry.Action);
        row.Find<Text>("TextTime")!.Set(entry.Date == null ? "" : entry.Date + Words.getLang("GUILD_WARSHIP_BATTLE_CAMEL_LOG_DATE"));
        row.Find<RoleImage>()!.Show(entry.Role);
    });

    protected override void OnCreated()
    {
        base.OnCreated();
        DialogButton.onClick.Add(() => Dialogs.DialogCombatLog.Open());
    }

    protected override void Fill()
    {
        DialogButton.Object.IsActive = State.nowTurn > 1;
        ChargeCommandShipChargeInfo.Show();
    }
}
