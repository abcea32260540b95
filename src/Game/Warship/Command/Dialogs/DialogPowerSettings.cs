namespace Orvo.WarshipCombat;

/// <summary>The dialog in which the player turns EP into power cells, once or as often as is allowed.</summary>
public sealed class DialogPowerSettings : DialogBaseSettings
{
    public Text TextRestCount = null!, TextOnceDetail = null!, TextMaxDetail = null!, TextEpCapsuleNow = null!;
    public Button ButtonOnceInfo = null!, ButtonMaxInfo = null!, RoleButtonInfo = null!;
    public ChargeStateSettings PowerNumInfo = null!, EpNumInfo = null!, ExpNumInfo = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        ButtonOnceInfo.onClick.Add(() => Gain(1));
        ButtonMaxInfo.onClick.Add(() => Gain(State.nowPowerGetMaxCount));
        RoleButtonInfo.onClick.Add(() => Dialogs.DialogRole.setRoleDialogInfo(RoleAffinity.Power));
    }

    protected override void Fill()
    {
        long times = State.nowPowerGetMaxCount;
        TextRestCount.Set(Words.Format("GUILD_WARSHIP_BATTLE_TXT_ENABLE_GAIN", State.nowPowerGetRestCount));
        TextOnceDetail.Set(Words.Format("GUILD_WARSHIP_BATTLE_TXT_GAIN_POWER_DIALOG_NORMAL_INFO", State.nowPowerCostEp));
        TextMaxDetail.Set(Words.Format("GUILD_WARSHIP_BATTLE_TXT_GAIN_POWER_DIALOG_MAX_INFO",
            times, State.nowPowerCostEp * times, State.minGetPower * times, State.maxGetPower * times));
        PowerNumInfo.Show(State.nowPower, State.maxPower);
        EpNumInfo.Show(State.nowEp, State.maxEp);
        ExpNumInfo.Show(State.nowExp, State.maxExp);
        TextEpCapsuleNow.Set($" × {State.nowEpCapsule}");
    }

    void Gain(int times)
    {
        Send("power_resource_get", RequestKind.Command, ("cnt", $"{times}"));
        FadeOut();
    }
}
