namespace Orvo.Battle;

using System.Numerics;
using static BattleDefine;

/// <summary>Where cards stand in the group of their side. Large ones stand in the middle of their cells; the opponent's columns are mirrored.</summary>
public static class CardPlace
{
    public static Vector3 Of(BattleCard card, BattleCell cell)
    {
        var place = new Vector3(DECK_POS_X[cell.Side == 0 ? cell.Column : DECK_X - 1 - cell.Column], DECK_POS_Y, DECK_INIT_POS_Z[cell.Side, cell.Row]);
        if (card.cardType != CARD_TYPE.CARD_TYPE_VEHICLE)
            return place;

        var middle = new Vector3((card.size.X - 1) / 2 * VEHICLE_MOVE_X, 0, (1 - card.size.Y) / 2 * VEHICLE_MOVE_Y);
        float lift = card.motionType == MOTION_TYPE.GROUND ? card.size.Y * VEHICLE_SCALE_RATE : 0;
        return place + (cell.Side == 0 ? middle : -middle) + new Vector3(0, lift, 0);
    }
}
