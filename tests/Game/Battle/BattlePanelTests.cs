/*
 * Checks which panels are told before and during a battle, and in which order, from small scripts
 * without a running world. Read fits the fragments of a test into a whole script, and BattlePanels
 * then gives lists that the tests flatten into text.
 */
namespace Orvo.Battle.Tests;

public sealed class BattlePanelTests
{
    /// <summary>Seen by the owner (11) and by his enemy (12).</summary>
    [Theory]
    [InlineData(11, 2, "Event max_attack2- Sides dark-1 Leaders -leader")]
    [InlineData(12, 2, "Event -max_attack2 Sides 1-dark Leaders leader-")]
    [InlineData(11, 0, "Sides dark-1 Leaders -leader")]
    public void ABonusIsToldWhenOneSideHasIt(int viewer, int level, string told)
    {
        var panels = Read($$"""
            ,"view_user_id":{{viewer}}, "event_special_effect":{{level}}, "text_event_1":"Event", "text_faction_1":"Sides", "text_leader_1":"Leaders"
            """, """
            "owner_user_attribute":"2", "enemy_user_attribute":"1", "battle_strength":{
                "owner":{"attribute":{"type":1,"value":10}}, "enemy":{"max_attack":{"type":1}, "leader":{"type":1}}}
            """);
        // The two places of kind change with the viewer: what stands left for 11 stands right for
        // 12. The level is written behind max_attack, and level 0 leaves the event out.
        Assert.Equal(told, string.Join(' ', panels.BattleStrengthProc().Select(static panel => $"{panel.title} {panel.kind[0]}-{panel.kind[1]}")));
    }

    [Fact]
    public void SkillsTakeTheOwnersChangesFirstAndThenTheEnemys()
    {
        var panels = Read("", """
            "battle_strength":{"owner":{"skill":[{"value":1}]}, "enemy":{"skill":[{"value":2},{"value":3}]}},
            "skill_info":[{"skill_name":"a","skill_comment":"shown<flashnodisp>hidden"},{"skill_name":"b"},{"skill_name":"c"},{"skill_name":"unused"}]
            """, """{"skill":[{"sklid":0,"unid":0},{"sklid":1,"unid":0},{"sklid":2,"unid":0}]}""");
        // Values are handed out by position, 1 from the owner and then 2 and 3 from the enemy. A
        // missing comment gives an empty text, hence the two spaces, and text behind the
        // flashnodisp mark is cut off.
        Assert.Equal(["a shown 1", "b  2", "c  3"], panels.SkillProc().Select(static panel => $"{panel.title} {panel.text} {panel.bsElementDic!.Value}"));
    }

    [Fact]
    public void AnUnknownSupportCardEndsTheListOfItsTurn()
    {
        var panels = Read("", """
            "support_ability":{"owner":[{"ability_id":1,"description":"card","is_support_card":"1"},{"ability_id":2,"description":"ability"}],"enemy":[]}
            """, """{"support_skill":[{"ability_id":1,"is_occur_atk_deck":"1"},{"ability_id":1},{"ability_id":1,"is_occur_atk_deck":"1"}]}""");
        // The second entry lacks the deck switch and ends the list, so the third isn't told
        // although it equals the first.
        Assert.Equal("card", Assert.Single(panels.SupportCardProc(turn: 0)).title);
        Assert.Equal("ability", Assert.Single(panels.SupportAbilityProc()).title);
    }

    /// <summary>
    /// The page fragment must begin with a comma because it follows the data, the battle fragment
    /// holds members without braces, and the opening is a whole object.
    /// </summary>
    static BattlePanels Read(string page, string battle, string opening = "{}") => new(new BattleScript($$$"""
        {"variable":{"data":{"base":{"owner_user_id":11,"enemy_user_id":12,{{{battle}}}},"unit":[],"scenario":[{{{opening}}}]}{{{page}}}}}
        """, new Log()));
}
