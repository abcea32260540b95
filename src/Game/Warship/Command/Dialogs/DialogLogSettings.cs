namespace Orvo.WarshipCombat;

/// <summary>The action log: what the guild's members have done, and the buttons with which officers give charge orders.</summary>
public sealed class DialogLogSettings : DialogBaseSettings
{
    public List GameObjectLoopParent = null!;
    public ShipChargeSettings ChargeCommandShipChargeInfo = null!;

    /// <summary>The button that leads to the combat log.</summary>
    public Button DialogButton = null!;

    internal void applyDialogLog(ActionLog log) => GameObjectLoopParent.Show(log.Entries.Count, (index, row) =>
        row.Get<ActionLogRow>()!.Show(log.Entries[index], Words));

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
