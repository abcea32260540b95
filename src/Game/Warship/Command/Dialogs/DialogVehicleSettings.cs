namespace Orvo.WarshipCombat;

using Ixtrel;

/// <summary>The hangar: here the player chooses a fighter and sends it out, or calls it back.</summary>
public sealed class DialogVehicleSettings : DialogBaseSettings
{
    /// <summary>Layout units from one row to the next.</summary>
    const float RowPitch = 58;

    /// <summary>The rows that the dialog shows at once. A shorter list makes a lower dialog; a longer one lets its fifth row peep out.</summary>
    const float MostRows = 4.35f;

    public Scroll ScrollRectElement = null!;
    public NumSettings SallyNumInfo = null!, ChargeNumInfo = null!;
    public List GameObjectLoopParent = null!;
    public Button SallyButtonInfo = null!, RoleButtonInfo = null!, HangerButtonInfo = null!;

    IReadOnlyList<HangarEntry> _entries = [];
    HangarEntry? _chosen;
    string targetHangerId = "0";

    internal void applyDialogVehicleData(IReadOnlyList<HangarEntry> entries)
    {
        _entries = entries;
        GameObjectLoopParent.Show(entries.Count, (index, row) =>
            row.Get<HangarRow>()!.Show(_entries[index], ReferenceEquals(_entries[index], _chosen), Tap));
        setTargetVehicle(State.isSallyVehicle ? entries.LastOrDefault(entry => entry.CanFly) : null);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SallyButtonInfo.onClick.Add(Sally);
        RoleButtonInfo.onClick.Add(() => Dialogs.DialogRole.setRoleDialogInfo(RoleAffinity.SallyVehicle));
        HangerButtonInfo.onClick.Add(static () => WarshipCombat.LeaveTo("treasure/hanger/list?from=warship_battle"));
    }

    protected override void Fill()
    {
        ScrollRectElement.Object.Box!.Height = RowPitch * Math.Clamp(_entries.Count, 1, MostRows);
        SallyNumInfo.Show(State.nowSallyVehicle, State.maxSallyVehicle);
        ChargeNumInfo.Show(State[ChargeType.Vehicle].Now, State[ChargeType.Vehicle].Max);
        SallyButtonInfo.Object.Find<Text>()!.Set(Words.getLang(
            State.isSallyVehicle ? "GUILD_WARSHIP_BATTLE_CAPS_STARFIGHTER_ABORT_DISPATCH" : "GUILD_WARSHIP_BATTLE_CAPS_STARFIGHTER_IN_ACTION"));
    }

    void Tap(HangarEntry entry)
    {
        if (entry.IsEmpty || (entry.CanFly && State.isSallyVehicle))
            return;
        AudioManager.Play(entry.CanFly ? "se_sys_tap" : "se_sys_menu_entr", -1);
        Unless(Rules.Vehicle(entry), () => setTargetVehicle(entry));
    }

    void setTargetVehicle(HangarEntry? entry)
    {
        _chosen = entry;
        targetHangerId = entry?.Id ?? targetHangerId;
        SallyButtonInfo.interactable = entry != null || State.isSallyVehicle;
        GameObjectLoopParent.Refresh();
    }

    void Sally()
    {
        if (_chosen == null)
            return;
        AudioManager.Play(State.isSallyVehicle ? "se_sys_menu_entr" : "se_guild_redbutton", -1);
        Send(State.isSallyVehicle ? "sally_cancel" : "sally", RequestKind.Hangar, ("hanger_id", targetHangerId));
        FadeOut();
    }
}
