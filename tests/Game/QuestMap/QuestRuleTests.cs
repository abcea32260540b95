/*
 * Checks the quest map's rules without a scene or a server: the countdown, the effect of a step,
 * confirmations, the choice of attacks and the split of upgrade points. Most tests build a
 * QuestMapParams from a form string in place of the page, feed it further form strings as replies
 * through UpdateValue, and compare the values it then holds.
 */
namespace Orvo.Game.Tests;

using Orvo.Map;
using Orvo.MapBase;

public sealed class QuestRuleTests
{
    /// <summary>
    /// A second that has begun counts in full: 90 less 30.9 leaves 59.1 and shows 01:00. Hours
    /// appear from 3600 on, and a negative rest becomes 0.
    /// </summary>
    [Theory]
    [InlineData(754, 0, "12:34")]
    [InlineData(90, 30.9, "01:00")]
    [InlineData(3725, 0, "1:02:05")]
    [InlineData(3600, 0, "1:00:00")]
    [InlineData(5, 60, "00:00")]
    public void TheCountdownShowsHoursAndStopsAtZero(int time, double elapsed, string text) =>
        Assert.Equal(text, Countdown.Format(Countdown.SecondsLeft(time, elapsed)!.Value));

    /// <summary>
    /// Without a type the reply's chance_time counts and its time_left is ignored. With type 0
    /// time_left wins in the reply, 5 over 7, but chance_time wins on the page, 120 over 9. With
    /// type 8 the reply changes nothing and the page's 9 stays.
    /// </summary>
    [Theory]
    [InlineData("", "time_left=5", MapParams.NoTime)]
    [InlineData("", "chance_time=5", 5)]
    [InlineData("chance_time_type=0&time_left=9", "time_left=5&chance_time=7", 5)]
    [InlineData("chance_time_type=0&time_left=9&chance_time=120", "lvl=1", 120)]
    [InlineData("chance_time_type=8&time_left=9", "time_left=5&chance_time=7", 9)]
    public void TheKindOfChanceTimeChoosesTheRepliesTime(string page, string reply, int seconds)
    {
        var state = State(page);
        state.UpdateValue(MapValues.FromForm(reply));
        Assert.Equal(seconds, state.TimeLeft);
    }

    /// <summary>
    /// 995 + 55 is 1050, so 50 carry over past 1000 and the energy is refilled to 20. 945 + 55
    /// reaches 1000 exactly, which is enough. Without a level the energy drops from 3 to 2, and a
    /// maximum of 0 never completes one.
    /// </summary>
    [Theory]
    [InlineData("EXP_now=995&EXP_max=1000", true, 50, 20)]
    [InlineData("EXP_now=945&EXP_max=1000", true, 0, 20)]
    [InlineData("EXP_now=5&EXP_max=1000", false, 60, 2)]
    [InlineData("EXP_now=5&EXP_max=0", false, 60, 2)]
    public void AStepMayCompleteALevel(string page, bool isLevelUp, long experience, int energy)
    {
        var state = State(page + "&EXP_play_num=55&EP_now=3&EP_max=20&EP_play_num=1&add_money_min=9&add_money_max=4&add_money_camp=2");
        // The minimum of 9 lies above the maximum of 4 and is used as it is; the camp factor 2
        // makes it 18.
        Assert.Equal(18, state.TakeStep(new Random(1)));
        Assert.Equal((isLevelUp, experience, energy), (state.TryLevelUp(), state.ExpNow, state.EpNow));
    }

    [Fact]
    public void AReplyKeepsCountersThatItLacksButNotConfirmations()
    {
        var state = State("EP_now=3&battle_skip_flag=1");
        state.UpdateValue(MapValues.FromForm("is_disp_dialog_atk_max_skip=1&is_disp_dialog_atk_normal=1&EP_now=x"));
        // The unreadable x leaves EP_now at 3. As skip is on, just the key ending in _skip counts,
        // so Normal needs no confirmation.
        Assert.Equal((3, true, false), (state.EpNow, state.MustConfirm(EncounterChoice.Max), state.MustConfirm(EncounterChoice.Normal)));
        state.UpdateValue(MapValues.FromForm("EP_now=4"));
        Assert.Equal((4, false), (state.EpNow, state.MustConfirm(EncounterChoice.Max)));
    }

    [Fact]
    public void BountyPointsEndAtTheirMaximum()
    {
        var state = State("bounty_point=2&add_bounty_point=5&bounty_point_max=10");
        // 2 + 5 is 7; the next 5 would make 12 and stops at 10.
        Assert.Equal([7, 10, 10], Enumerable.Range(0, 3).Select(_ =>
        {
            state.AddBountyPoint();
            return state.BountyPoint;
        }));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void EachConfirmationHoldsBackItsOwnChoiceOnly(bool isSkip)
    {
        var state = State("");
        var choices = Enum.GetValues<EncounterChoice>();
        foreach (var choice in choices)
        {
            state.UpdateValue(MapValues.FromForm($"is_disp_dialog_atk{choice.Suffix(isSkip)}=1"));
            state.IsBattleSkip = isSkip;
            // Exactly one choice remains because a new reply drops the confirmation that the
            // previous round had set.
            Assert.Equal([choice], choices.Where(state.MustConfirm));
            state.IsBattleSkip = !isSkip;
            Assert.DoesNotContain(choices, state.MustConfirm);
        }
    }

    /// <summary>
    /// The full attack needs both isMaxAttack and isSkip; isAvoid, or having both, turns the single
    /// Battle button into Normal.
    /// </summary>
    [Theory]
    [InlineData(false, false, true, "Battle", false)]
    [InlineData(false, true, false, "Battle", false)]
    [InlineData(false, true, true, "Normal", true)]
    [InlineData(true, false, true, "Normal", false)]
    [InlineData(true, true, false, "Normal", false)]
    [InlineData(true, true, true, "Normal", true)]
    public void TheFullAttackIsOfferedOnlyWithSkip(bool isAvoid, bool isMaxAttack, bool isSkip, string attack, bool hasMax) =>
        Assert.Equal((Enum.Parse<EncounterChoice>(attack), hasMax), EncounterChoices.Of(isAvoid, isMaxAttack, isSkip));

    [Fact]
    public void PointsAreNeitherMadeNorLost()
    {
        // The arguments are changes, not totals. Auto shares 5 points as 3 and 2, so one more for
        // ep finds none free; taking 7 from a cost of 2 stops at 0, and then ep can grow to 4.
        var split = new UpgradeSplit(5).WithCost(9).Auto;
        Assert.Equal(new UpgradeSplit(5, 3, 2), split.WithEp(1));
        Assert.Equal(new UpgradeSplit(5, 4, 0), split.WithCost(-7).WithEp(1));
    }

    static QuestMapParams State(string page) => new(MapValues.FromForm(page), new MapValues(default(Json)));
}
