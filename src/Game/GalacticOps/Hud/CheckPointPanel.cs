namespace Orvo.GalacticOperations;

using Orvo.Engine;
using Orvo.MapBase;

/// <summary>The choice at a check point: what the player would bring home, and what they would lose by returning.</summary>
sealed class CheckPointPanel : MapPanel
{
    public Text Bronze = null!, Silver = null!, Gold = null!, HpValue = null!, SignalValue = null!;
    public Button ButtonNext = null!, ButtonReturn = null!;

    public void Show(GOParams state, MapAnswer next, MapAnswer escape)
    {
        Bronze.Set($" × {state.ItemDic[ItemType.Bronze_Container]}");
        Silver.Set($" × {state.ItemDic[ItemType.Silver_Container]}");
        Gold.Set($" × {state.ItemDic[ItemType.Gold_Container]}");
        HpValue.Set($"{state.HpMax} --> ");
        SignalValue.Set($"{state.ItemDic[ItemType.Signal_Container]} --> 0");
        MapAnswer.Bind(ButtonNext, next);
        MapAnswer.Bind(ButtonReturn, escape);
        Open();
    }
}
