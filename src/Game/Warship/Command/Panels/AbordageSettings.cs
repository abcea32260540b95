namespace Orvo.WarshipCombat;

/// <summary>The command to board the enemy's ship.</summary>
public sealed class AbordageSettings : BridgeView
{
    public Button ButtonElement = null!;
    public Text TextNowNum = null!, TextBpNum = null!;
    public Gauge ImageBpGauge = null!;

    internal void applyAbordageData()
    {
        TextNowNum.Set(State.nowAbordageCount);
        TextBpNum.Set($"{State.nowBp} / {State.maxBp}");
        ImageBpGauge.value = ChargeBars.Share(State.nowBp, State.maxBp);
        ButtonElement.looksDisabled = Rules.Abordage() != null;
    }

    protected override void OnCreated() => ButtonElement.onClick.Add(() => Unless(Rules.Abordage(), Dialogs.DialogAbordage.Open));
}
