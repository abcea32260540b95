namespace Orvo.WarshipCombat;

/// <summary>The buttons of the five systems. On the screen a tap charges one; in the action log it orders everybody to.</summary>
public sealed class ShipChargeSettings : BridgeView
{
    public bool givesOrders;

    internal void Show()
    {
        foreach (var panel in Object.All<ChargeSettings>())
        {
            var refusal = RefusalOf(panel.type);
            bool isOrdered = panel.type == State.nowChargeCommandType;
            bool isDown = givesOrders ? State.IsDown(panel.type) : refusal is { IsSystemDown: true };
            panel.setChargeInfo(State[panel.type], Words.getLang(ShipSystem.Of(panel.type).Name));
            panel.Mark(refusal != null, isOrdered && (givesOrders || !isDown), isDown);
        }
    }

    protected override void OnCreated()
    {
        foreach (var panel in Object.All<ChargeSettings>())
            panel.ButtonElement.onClick.Add(() => Unless(RefusalOf(panel.type), () => Choose(panel.type)));
    }

    Refusal? RefusalOf(ChargeType type) => givesOrders ? Rules.ChargeCommand(type) : Rules.Charge(type);

    void Choose(ChargeType type)
    {
        if (givesOrders)
            Send("charge_command", RequestKind.Command, ("action_type", $"{(int)type}"), ("is_cancel", type == State.nowChargeCommandType ? "1" : "0"));
        else
            Dialogs.DialogCharge.Open(type);
    }
}
