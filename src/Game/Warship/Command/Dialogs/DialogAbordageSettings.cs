namespace Orvo.WarshipCombat;

/// <summary>Shows the player's BP before a boarding, which a page of the server then begins.</summary>
public sealed class DialogAbordageSettings : DialogBaseSettings
{
    public ChargeStateSettings BpNumInfo = null!;
    public Text TextBpCapsuleNum = null!;
    public Button ButtonAbordageInfo = null!, RoleButtonInfo = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        ButtonAbordageInfo.onClick.Add(static () => WarshipCombat.LeaveTo("guild/event/warship_combat/abordage_add/confirm"));
        RoleButtonInfo.onClick.Add(() => Dialogs.DialogRole.setRoleDialogInfo(RoleAffinity.Abordage));
    }

    protected override void Fill()
    {
        BpNumInfo.Show(State.nowBp, State.maxBp);
        TextBpCapsuleNum.Set($"×{State.nowBpCapsule}");
    }
}
