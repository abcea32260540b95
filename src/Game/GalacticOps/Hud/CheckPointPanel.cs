namespace Orvo.GalacticOperations;

using Orvo.MapBase;

/// <summary>The choice at a check point: what the player would bring home, and what they would lose by returning.</summary>
sealed class CheckPointPanel : MapPanel
{
    public Text Bronze = null!, Silver = null!, Gold = null!, HpValue = null!, SignalValue = null!;
    public Button ButtonNext = null!, ButtonReturn = null!;

    public void Show(int hpMax, IReadOnlyDictionary<ItemType, int> containers, MapAnswer next, MapAnswer escape)
    {
        Bronze.Set($" × {containers[ItemType.Bronze_Container]}");
        Silver.Set($" × {containers[ItemType.Silver_Container]}");
        Gold.Set($" × {containers[ItemType.Gold_Container]}");
        HpValue.Set($"{hpMax} --> ");
        SignalValue.Set($"{containers[ItemType.Signal_Container]} --> 0");
        Bind(ButtonNext, next);
        Bind(ButtonReturn, escape);
        Open();
    }
}
