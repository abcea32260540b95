namespace Orvo.WarshipCombat;

/// <summary>One system in the scouts' report.</summary>
public sealed class ScoutSettings : Component
{
    public ChargeType type;
    public Image Icon = null!;
    public Text TextNow = null!;
    public ChargeGauge Charge = null!;
    public SceneObject GameObjectSystemDown = null!;
    public Color working, down;

    internal void setScoutCharge(int value, int max, bool isDown)
    {
        TextNow.Set($"{value}%");
        Charge.Show(type, ChargeBars.OfScout(type, value, max));
        GameObjectSystemDown.IsActive = isDown;

        var color = isDown ? down : working;
        Icon.color = color;
        TextNow.color = color;
    }
}
