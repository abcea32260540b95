/*
 * Cuts the list of effect types into pages of six and shows each page as a sample duel. The marked
 * methods differ only in the page number, counted from 0, that they hand to Show. Show is no
 * iterator itself: it fills the duel at once and returns the duel's own routine.
 */
namespace Orvo.Gallery;

using Orvo.Battle;
using Orvo.Engine;

/// <summary>What each skill shows on a card, six at a time.</summary>
static class SkillStates
{
    const int Moment = 8, AtOnce = 6;

    /// <summary>
    /// Ordered by numeric value, so a new effect with a low number moves the later ones on to other
    /// places and pages.
    /// </summary>
    static readonly BattleDefine.EFFECT_TYPE[] All = Enum.GetValues<BattleDefine.EFFECT_TYPE>();

    [State("Skills/1")]
    static IEnumerator<Wait> First(Stage stage) => Show(stage, 0);

    [State("Skills/2")]
    static IEnumerator<Wait> Second(Stage stage) => Show(stage, 1);

    [State("Skills/3")]
    static IEnumerator<Wait> Third(Stage stage) => Show(stage, 2);

    [State("Skills/4")]
    static IEnumerator<Wait> Fourth(Stage stage) => Show(stage, 3);

    [State("Skills/5")]
    static IEnumerator<Wait> Fifth(Stage stage) => Show(stage, 4);

    [State("Skills/6")]
    static IEnumerator<Wait> Sixth(Stage stage) => Show(stage, 5);

    [State("Skills/7")]
    static IEnumerator<Wait> Seventh(Stage stage) => Show(stage, 6);

    [State("Skills/8")]
    static IEnumerator<Wait> Eighth(Stage stage) => Show(stage, 7);

    [State("Skills/9")]
    static IEnumerator<Wait> Ninth(Stage stage) => Show(stage, 8);

    [State("Skills/10")]
    static IEnumerator<Wait> Last(Stage stage) => Show(stage, 9);

    static IEnumerator<Wait> Show(Stage stage, int page)
    {
        var duel = new SampleDuel();
        // Page 1 skips 6 and takes the entries 6 to 11. Past the end of the list there are simply
        // fewer.
        duel.AddSkills(All.Skip(page * AtOnce).Take(page == 9 ? All.Length : AtOnce).Take(AtOnce).ToArray());
        return duel.Show(stage, Moment);
    }
}
