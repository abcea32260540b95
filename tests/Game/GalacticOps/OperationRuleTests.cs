namespace Orvo.Game.Tests;

using Orvo.GalacticOperations;
using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;

public class OperationRuleTests
{
    /// <summary>Steps are written as "action card", and have all other keys.</summary>
    [Theory]
    [InlineData("move 2,move 2,move 3,pcaction", "Running Move Move", 0)]
    [InlineData("attack 2,pcaction,damage 1", "Attack", 0)]
    [InlineData("damage 1,ending,recover 1", "Damage Ending", 0)]
    [InlineData("dance 1,damage x,disappear,disappear 2,pcaction", "Disappear", 2)]
    [InlineData("boss_appear 8,,item_appear 2,pcaction", "Appear", 1)]
    public void AScriptIsReadUpToItsEnd(string script, string expected, int warnings)
    {
        var form = script.Split(',').Select((step, index) => (Words: step.Split(' '), Prefix: $"&turn{index + 1}_")).Where(step => step.Words[0] != "")
            .Select(step => string.Join(step.Prefix, ["", $"action={step.Words[0]}", .. step.Words.Skip(1).Select(card => $"card={card}"),
                "enemy=1", "card_life=3", "position_x=1", "position_y=2", "position_x_before=1", "position_y_before=1"]));
        var warned = new List<string>();
        var steps = TurnScript.Read(MapValues.FromForm(string.Concat(form)), warned.Add);
        Assert.Equal(expected, string.Join(' ', steps.Select(step => step is TurnStep.Move { IsRunning: true } ? "Running" : step.GetType().Name)));
        Assert.Equal(warnings, warned.Count);
    }

    /// <summary>First all at their limits, then one beyond.</summary>
    [Theory]
    [InlineData("hp_now=6&hp_play_num=5&caution_hp_num_dj=6&ep_now=5&recover_ep_play_num=5", "walks attacks recovers in danger")]
    [InlineData("hp_now=5&hp_play_num=5&caution_hp_num_dj=4&ep_now=4&recover_ep_play_num=5", "")]
    public void WhatIsExactlyEnoughIsEnough(string page, string expected)
    {
        var state = new GOParams(MapValues.FromForm(page), MapValues.FromForm(""), _ => { });
        (bool Is, string Word)[] found = [(state.CanPayStep, "walks"), (state.CanAttack, "attacks"), (state.isEpEnough, "recovers"), (state.IsInDanger, "in danger")];
        Assert.Equal(expected, string.Join(' ', found.Where(one => one.Is).Select(one => one.Word)));
    }

    [Fact]
    public void ReachGoesRoundWallsAndStaysCheapAtTheLongestRange()
    {
        Point start = new(5, 5), wall = new(6, 5);
        var near = Reach.Search(start, 2, cell => cell != wall);
        Assert.Equal(10, near.Count);
        Assert.DoesNotContain(new Point(7, 5), near);
        Assert.Equal(2 * 20 * 21, Reach.Search(start, 20, _ => true).Count);
    }

    [Fact]
    public void MusicStartsOnlyWhenItChanges()
    {
        var played = new List<string>();
        var music = new GOMusic(MapValues.FromForm("music_file=sector&pinch_music_file=danger&change_music_file=fight"), played.Add);
        music.SetDanger(false);
        music.SetDanger(true);
        music.SetDanger(true);
        music.PlayBoss();
        music.PlayEncounter();
        music.Resume();
        music.SetDanger(false);
        Assert.Equal(["danger", "fight", "danger", "sector"], played);
    }

    [Fact]
    public void APostHasItsFieldsInOrder()
    {
        var state = new GOParams(MapValues.FromForm("ui_minimap_flag=1"), MapValues.FromForm(""), _ => { }) { MapMoveClearCount = 4 };
        Assert.Equal(
            "moved0=undefined moved1=4_6 ui_minimap_flag=true action_card=1 ui_highspeed_flag=undefined battle_skip_flag=0 battle_map_enemy=4_7 "
            + "battle_boost_flag=false dummy=333 token=undefined loaded=false",
            Text(new TurnReport(1, [new(4, 5), new(4, 6)], AttackPattern.Normal, new Point(4, 7)).ToBody(state, isRetry: false)));
        state.RecoverFlag = true;
        Assert.Equal(
            "ui_minimap_flag=true action_card=1 ui_highspeed_flag=undefined battle_skip_flag=0 battle_boost_flag=undefined recover_button_flag=true "
            + "recover_card=1 dummy=333 token=undefined loaded=false post_cnt=4",
            Text(new TurnReport(1, [new(4, 5)]).ToBody(state, isRetry: true)));

        static string Text(OrderedDictionary<string, string> body) => string.Join(' ', body.Select(field => $"{field.Key}={field.Value}"));
    }
}
