namespace Orvo.Battle;

using static BattleDefine;

/// <summary>Which marks a card has in its corners.</summary>
static class CardMarks
{
    static readonly Mark
        Event = new("Epc", "IconEPC", ICON_EPC_POS),
        Pilot = new("Pilot", "IconPilot", ICON_VEHICLE_CUSTOMIZED_POS),
        Helper = new("Helper", "IconAlly", ICON_ALLY_POS);

    public static Mark[] Of(ICON_DISP_MODE mode, bool isHelper)
    {
        Mark[]? own = mode switch
        {
            ICON_DISP_MODE.DISP_MARK_NONE => [],
            ICON_DISP_MODE.DISP_MARK_EVENT_P => [Event],
            ICON_DISP_MODE.DISP_MARK_VEHICLE_CUSTOMIZED => [Pilot],
            ICON_DISP_MODE.DISP_MARK_EVENT_P_AND_VEHICLE_CUSTOMIZED => [Event, Pilot],
            _ => null,
        };
        return own == null ? [] : isHelper ? [.. own, Helper] : own;
    }

    /// <param name="State">The state of the mark's animator: each has its own picture.</param>
    public sealed record Mark(string State, string Name, Vector3 Place)
    {
        /// <summary>The corner in which the mark stands. On a stack the number takes the left one.</summary>
        public Vector3 PlaceOn(BattleCard card) => this == Event && card.cardType == CARD_TYPE.CARD_TYPE_STACK ? ICON_EPC_STACK_POS : Place;
    }
}
