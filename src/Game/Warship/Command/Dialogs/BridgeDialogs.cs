namespace Orvo.WarshipCombat;

/// <summary>The twelve dialogs of the command screen, and which of them a reply opens or closes.</summary>
public sealed class BridgeDialogs : BridgeView
{
    public DialogPowerSettings DialogPower = null!;
    public DialogChargeSettings DialogCharge = null!;
    public DialogAbordageSettings DialogAbordage = null!;
    public DialogVehicleSettings DialogVehicle = null!;
    public DialogMainCannonFireSettings DialogMainCannonFire = null!;
    public DialogLogSettings DialogLog = null!;
    public DialogCombatLogSettings DialogCombatLog = null!;
    public DialogRoleSettings DialogRole = null!;
    public DialogRecoverySettings DialogRecovery = null!;
    public DialogPowerResultSettings DialogPowerResult = null!;
    public DialogNextTurnSettings DialogNextTurn = null!;
    public DialogCommonSettings DialogCommon = null!;

    /// <summary>Lets a dialog fade. What it uncovers is free at once.</summary>
    internal static void FadeOut<T>(T dialog) where T : Component, IOverlay
    {
        dialog.Object.Get<Group>()!.blocks = false;
        Controller.HidePanel(dialog);
        dialog.StartRoutine(unsetActiveToAnimatorEnd(dialog.Object));
    }

    static IEnumerator<Wait> unsetActiveToAnimatorEnd(SceneObject dialog)
    {
        var animator = dialog.Get<Animator>()!;
        float look = animator.Is("WindowOpen") ? Math.Max(0, 1 - animator.Progress) : 0; // what still comes goes back from there
        animator.Play("WindowClose", start: look);
        yield return Wait.All(AnimationEnd.Of(animator));
        dialog.IsActive = false;
    }

    internal List<object?> OpenNames() => [.. Object.Children.Where(dialog => dialog.IsActive).Select(dialog => dialog.Name)];

    internal void BeginTurn(OwnRole? role, CombatLog lastTurn)
    {
        DialogRole.applyDialogRole(role);
        DialogCombatLog.applyDialogCombatLog(lastTurn);
    }

    /// <summary>Closes the dialogs after a reply, since what they offer may not hold any more. Those stay that were opened by a reply or a refusal.</summary>
    internal void Refresh(ActionLog log)
    {
        foreach (var dialog in Object.All<DialogBaseSettings>())
        {
            if (dialog != DialogPowerResult && dialog != DialogCommon && !dialog.IsClosing)
                dialog.Hide();
        }
        DialogLog.applyDialogLog(log);
    }

    internal void HideAll()
    {
        foreach (var dialog in Object.Children)
            dialog.IsActive = false;
    }

    internal void ShowFailure() => DialogCommon.openCommonDialog(Words.getLang("CAPS_ERROR"), Words.getLang("TXT_ERROR_OCCURED"),
        [new Answer(Words.getLang("CAPS_OK"), static () => WarshipCombat.LeaveTo("guild/event/warship_combat/top"))]);

    internal void parseAndApplyPopupData(Popups popups, bool isSuccess)
    {
        if (isSuccess)
            AskForOverCharges(popups);
        if (popups.PowerResult is { } result)
            DialogPowerResult.openPowerResultDialog(result);
    }

    void AskForOverCharges(Popups popups)
    {
        string title = "", text = "";
        List<Answer> answers = [];
        if (popups.ShieldOverCharge is { } beyond)
        {
            State.nowRestShieldOverChargeCount = popups.ShieldOverChargesLeft ?? State.nowRestShieldOverChargeCount;
            Ask(ChargeType.Shield, Words.Format("GUILD_WARSHIP_BATTLE_TXT_CHARGE_DIALOG_SHIELD_ENABLE_OVERCHARGE", beyond, State.nowRestShieldOverChargeCount));
        }
        if (popups.HpOverCharge is { } missing)
            Ask(ChargeType.Hp, Words.Format("GUILD_WARSHIP_BATTLE_TXT_CHARGE_DIALOG_REPAIR_ENABLE_OVERCHARGE", missing));
        if (answers.Count > 0)
            DialogCommon.openCommonDialog(title, text, answers);

        void Ask(ChargeType type, string question)
        {
            int cells = DialogCharge.addCharge;
            title = Words.getLang(ShipSystem.Of(type).Title);
            text = question;
            answers.Add(new Answer(Words.getLang("CAPS_CANCEL"), null));
            answers.Add(new Answer(Words.getLang("CAPS_OK"), () => Send("charge", RequestKind.Command,
                ("action_type", $"{(int)type}"), ("charge_power_resource", $"{cells}"), ("over_charge_flag", "1"), ("vehicle_flag", "0"))));
        }
    }
}
