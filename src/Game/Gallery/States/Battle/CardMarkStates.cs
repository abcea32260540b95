/*
 * Lays out cards in a sample duel so that their marks can be compared side by side. Each state
 * adds its cards first, since leaders, uses and actions refer to them by the number that AddCard
 * returns. The routine of the duel, returned at the end, does the showing.
 */
namespace Orvo.Gallery;

using static Orvo.Battle.BattleDefine;

/// <summary>The marks with which a card in battle speaks of itself.</summary>
static class CardMarkStates
{
    /// <summary>The skill that weakens, as the table that the server sends numbers it.</summary>
    const EFFECT_TYPE PowerDown = (EFFECT_TYPE)10002;

    [State("Battle/Marks of cards")]
    static IEnumerator<Wait> Marks(Stage stage)
    {
        const WEAPON_TYPE gun = WEAPON_TYPE.BLASTER_BLUE;
        var duel = new SampleDuel { Caption = "Stack, event, leader, pilot, floating, helper" };
        // Columns 0 to 5 follow the words of the caption, so a card that moves needs its word
        // moved too.
        duel.AddCard(0, 0, gun, ("type", 3), ("stackable", 1), ("stack", 12), ("disp_mode", 1));
        duel.AddCard(0, 1, gun, ("disp_mode", 1), ("init_hp", 40));
        duel.Leader = duel.AddCard(0, 2);
        duel.AddCard(0, 3, gun, ("type", 2), ("disp_mode", 2));
        duel.AddCard(0, 4, gun, ("motion_type", 1));
        duel.AddEntry(0, 5, ENTRY_DISP_MODE.DISP_MODE_ALLY);
        duel.AddCard(1, 0, gun, ("type", 3), ("stackable", 1), ("stack", 8));
        return duel.Show(stage, 24);
    }

    [State("Battle/States of cards")]
    static IEnumerator<Wait> States(Stage stage)
    {
        var duel = new SampleDuel { Caption = "Stronger, weaker, cloaked, stunned" };
        // Collected into an array at once: a lazy query would add the cards again whenever it was
        // read.
        int[] cards = [.. Enumerable.Range(1, 4).Select(column => duel.AddCard(0, column))];
        duel.AddUse(EFFECT_TYPE.SHIELD, cards[0], 100, cards[0]);
        duel.AddUse(PowerDown, cards[1], 100, cards[1]);
        duel.AddUse(EFFECT_TYPE.CLOAKING_DEVICES, cards[2], 100, cards[2]);
        // The stun comes from another card, added just for this, and not from the card itself as
        // in the uses above.
        duel.AddAction(duel.AddCard(1, 5, WEAPON_TYPE.STUNBLASTER_RED), cards[3], ACTION_RESULT.STUN_BY_BLASTER, life: 80);
        return duel.Show(stage, 30);
    }
}
