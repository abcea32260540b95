namespace Orvo.WarshipCombat;

/// <summary>The buttons of the five systems. On the screen a tap charges one; in the action log it orders everybody to.</summary>
public sealed class ShipChargeSettings : BridgeView
{
    /// <summary>Whether these are the buttons of the action log.</summary>
    public bool givesOrders;

    internal void Show()
    {
        foreach (var panel in Object.All<ChargeSettings>())
        {
            panel.setChargeInfo(State[panel.type], Words.getLang(ShipSystem.Of(panel.type).Name));
            if (givesOrders)
                setChargeCommandButton(panel);
            else
                setChargeButton(panel);
        }
    }

    protected override void OnCreated()
    {
        foreach (var panel in Object.All<ChargeSettings>())
            panel.ButtonElement.onClick.Add(() => Unless(RefusalOf(panel.type), () => Choose(panel.type)));
    }

    /// <summary>Marks a system's button on the screen. If the system is down, that takes the place of an order's mark.</summary>
    void setChargeButton(ChargeSettings panel)
    {
        var refusal = Rules.Charge(panel.type);
        bool isDown = refusal is { IsSystemDown: true };
        panel.Mark(refusal != null, panel.type == State.nowChargeCommandType && !isDown, isDown);
    }

    void setChargeCommandButton(ChargeSettings panel) =>
        panel.Mark(Rules.ChargeCommand(panel.type) != null, panel.type == State.nowChargeCommandType, State.IsDown(panel.type));

    Refusal? RefusalOf(ChargeType type) => givesOrders ? Rules.ChargeCommand(type) : Rules.Charge(type);

    void Choose(ChargeType type)
    {
        if (!givesOrders)
        {
            Dialogs.DialogCharge.setChargeDialogInfo(type);
            return;
        }

        Send("charge_command", RequestKind.Command, ("action_type", $"{(int)type}"), ("is_cancel", type == State.nowChargeCommandType ? "1" : "0"));
        Dialogs.DialogLog.FadeOut();
    }
}
