namespace Orvo.Battle;

using static BattleDefine;

/// <summary>Works out where cards stand in the group of their side. Large ones stand in the middle of their cells; the opponent's columns are mirrored.</summary>
public static class CardPlace
{
    /// <summary>The stage is drawn out in depth, so that no row hides the one behind it.</summary>
    const float Stretch = 1.55f;

    /// <summary>The depth in the world at which the gap of the plain grid begins. It is one step wide.</summary>
    const float PlainGapStart = 1.4f;

    /// <summary>The place of a great creature on the plain grid, whatever its cell is: it fills the whole side.</summary>
    static readonly Vector3 Giant = new(0, 0.3f, -4.15f);

    /// <summary>The depth of each side's front row on the stage. It leaves a gap between the sides when they have met.</summary>
    static readonly float[] Front = [-2.9f, -3.1f];

    public static Vector3 Of(BattleCard card, BattleCell cell)
    {
        bool isVehicle = card.cardType == CARD_TYPE.CARD_TYPE_VEHICLE;
        var lift = new Vector3(0, isVehicle && card.motionType == MOTION_TYPE.GROUND ? card.size.Y * VEHICLE_SCALE_RATE : 0, 0);
        if (card.Weapon.Has(WeaponTrait.Giant))
            return OnStage(cell.Side, Giant + lift);

        var place = new Vector3(DECK_POS_X[cell.Side == 0 ? cell.Column : DECK_X - 1 - cell.Column], DECK_POS_Y, DECK_INIT_POS_Z[cell.Side, cell.Row]);
        if (!isVehicle)
            return OnStage(cell.Side, place);
        var middle = new Vector3((card.size.X - 1) / 2 * VEHICLE_MOVE_X, 0, (1 - card.size.Y) / 2 * VEHICLE_MOVE_Y);
        return OnStage(cell.Side, place + (cell.Side == 0 ? middle : -middle) + lift);
    }

    /// <summary>Finds the place where a reinforcement appears, before it slides into its own.</summary>
    /// <param name="side">The side whose rows count. The script's owner has the first, whoever watches.</param>
    public static Vector3 BeforeEntry(BattleCard card, BattleCell cell, int side)
    {
        var goal = Of(card, cell);
        float depth = card.Weapon.Has(WeaponTrait.Giant) ? Giant.Z : DECK_INIT_POS_Z[side, cell.Row];
        return OnStage(cell.Side, goal with { Z = depth - ENTRY_DISTANCE });
    }

    /// <summary>Moves a place of the plain grid to where it lies on the stretched stage.</summary>
    public static Vector3 OnStage(int side, Vector3 place) => place with { Z = Front[side] + (place.Z - DECK_INIT_POS_Z[side, 0]) * Stretch };

    /// <summary>Moves a place between the sides of the plain grid into the gap of the stage, which reaches from front row to front row.</summary>
    public static Vector3 InGap(Vector3 place) =>
        place with { Z = float.Lerp(FrontLine(0), FrontLine(1), (place.Z - PlainGapStart) / GRID_INTERVAL) };

    public static float DepthOf(int side, int row) => OnStage(side, new Vector3(0, 0, DECK_INIT_POS_Z[side, row])).Z;

    static float FrontLine(int side) => BattleBoard.GroupOf(side).Position.Z + Front[side];
}
