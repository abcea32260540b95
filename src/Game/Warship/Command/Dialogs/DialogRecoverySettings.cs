namespace Orvo.WarshipCombat;

using static Orvo.Localizations.Wording;

/// <summary>The dialog that comes in place of the power dialog when the player's EP are not enough. It leads to the pages that refill them.</summary>
public sealed class DialogRecoverySettings : DialogBaseSettings
{
    public Text TextTime = null!, TextCrystalNum = null!;
    public Button RecoveryButtonInfo = null!, AddCrystalButtonInfo = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        RecoveryButtonInfo.onClick.Add(static () => WarshipCombat.LeaveTo("item/use/confirm?item_id=14&use_type=1&from=warship_combat"));
        AddCrystalButtonInfo.onClick.Add(static () => WarshipCombat.LeaveTo("item/shop/list"));
    }

    protected override void Fill()
    {
        TextDescription.Set(Words.getLang("GUILD_WARSHIP_BATTLE_TXT_NOT_ENOUGH_EP") + "\n" + Words.Format("TXT_UNABLE_RECOVER_EP", State.nowCrystalEp));
        TextTime.Set($"{Words.getLang("CAMEL_FULLRECOVERYTIME")} :{State.nowRestEpH}{Words.getLang("TXT_HOUR")}{State.nowRestEpM}{Words.getLang("TXT_MIN")}");
        TextCrystalNum.Set(Amount(State.nowCrystalNum));
        RecoveryButtonInfo.interactable = State.nowCrystalNum >= State.nowCrystalEp;
    }
}
