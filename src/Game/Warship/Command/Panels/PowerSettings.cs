namespace Orvo.WarshipCombat;

/// <summary>The player's power cells and EP, and the button that turns the one into the other.</summary>
public sealed class PowerSettings : BridgeView
{
    public Button ButtonElement = null!;
    public ChargeStateSettings ChargeState = null!, EpNumInfo = null!;

    internal void applyPowerData()
    {
        ChargeState.Show(State.nowPower, State.maxPower);
        EpNumInfo.Show(State.nowEp, State.maxEp);
        ButtonElement.looksDisabled = Rules.Power() != null || Rules.LacksEp;
    }

    protected override void OnCreated() =>
        ButtonElement.onClick.Add(() => Unless(Rules.Power(), Rules.LacksEp ? Dialogs.DialogRecovery.Open : Dialogs.DialogPower.Open));
}
