namespace Orvo.WarshipCombat;

/// <summary>The command to launch a fighter.</summary>
public sealed class VehicleSettings : BridgeView
{
    public Button ButtonElement = null!;
    public NumSettings VehicleSallyNumInfo = null!;

    /// <summary>The text that says that the player's own fighter is out.</summary>
    public SceneObject TextState = null!;

    internal void applyVehicleSallyData()
    {
        TextState.IsActive = State.isSallyVehicle;
        VehicleSallyNumInfo.Show(State.nowSallyVehicle, State.maxSallyVehicle);
        ButtonElement.looksDisabled = Rules.VehicleSally() != null;
    }

    protected override void OnCreated() => ButtonElement.onClick.Add(() => Unless(Rules.VehicleSally(), Dialogs.DialogVehicle.Open));
}
