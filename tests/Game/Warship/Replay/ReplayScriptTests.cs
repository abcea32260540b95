/*
 * Checks how a replay script is read, without playing it: its steps and result, the smoke limits,
 * explosion sizes, gun positions and gauge values. Read turns a short text into JSON and hands it
 * to ReplayScript; the rows concentrate on limits and on values of the wrong kind.
 */
namespace Orvo.Game.Tests;

using Orvo.WarshipCombat;

public class ReplayScriptTests
{
    /// <summary>
    /// Steps count from turn1 up to the first missing number, so turn3 without turn2 is ignored
    /// along with its broken ship. Only the word ship_break decides a result, not a hull of 0, and
    /// a side other than 1 or 2 breaks nobody's ship.
    /// </summary>
    [Theory]
    [InlineData("'turn1_player':1, 'turn2_player':2, 'turn2_param_hp':'ship_break'", 2, GameResult.Win)]
    [InlineData("'turn1_player':'1', 'turn1_param_hp':'ship_break'", 1, GameResult.Lose)]
    [InlineData("'turn1_player':1, 'turn1_param_hp':'ship_break', 'turn2_player':2, 'turn2_param_hp':'ship_break'", 2, GameResult.Draw)]
    [InlineData("'turn1_player':1, 'turn1_param_hp':0", 1, GameResult.None)]
    [InlineData("'turn1_player':1, 'turn3_player':2, 'turn3_param_hp':'ship_break'", 1, GameResult.None)]
    [InlineData("'turn1_player':7, 'turn1_param_hp':'ship_break'", 1, GameResult.None)]
    [InlineData("'turn2_player':1", 0, GameResult.None)]
    public void StepsEndAtTheFirstGapAndTellTheResult(string variables, int steps, GameResult result)
    {
        var script = Read(variables);
        Assert.Equal((steps, result), (script.Steps.Count, script.Result));
    }

    /// <summary>
    /// Level -1 means no smoke. A limit counts from its own value downwards, so 50 smokes and 51
    /// doesn't; an unreadable limit falls back to its default. With the second limit raised to 60,
    /// a hull of 55 has level 1 although it is above the first.
    /// </summary>
    [Theory]
    [InlineData("", 51, -1)]
    [InlineData("", 50, 0)]
    [InlineData("", 11, 1)]
    [InlineData("", 10, 2)]
    [InlineData("'smoke_flag_param2':'60'", 55, 1)]
    [InlineData("'smoke_flag_param1':'much'", 50, 0)]
    public void SmokeFollowsTheHull(string variables, int hull, int level) => Assert.Equal(level, Read(variables).SmokeLevel(hull));

    /// <summary>
    /// Numbers outside 1 to 3 move to the nearest size, and a number sent as text counts. Anything
    /// else means no explosion.
    /// </summary>
    [Theory]
    [InlineData("0", 1)]
    [InlineData("'2'", 2)]
    [InlineData("9", 3)]
    [InlineData("'big'", null)]
    [InlineData("[1]", null)]
    public void AnExplosionHasOneOfThreeSizesOrIsMissing(string sent, int? size) =>
        Assert.Equal(size, Read($"'turn1_player':1, 'turn1_effect_size_explosion':{sent}")[1].Explosion);

    /// <summary>
    /// Each row spoils the second position: too short, not a number, too far out or null. The third
    /// one is fine but must not be used, as the list ends at the gap.
    /// </summary>
    [Theory]
    [InlineData("[1,2]")]
    [InlineData("[1,'x',3]")]
    [InlineData("[1000,1000,1000]")]
    [InlineData("[1e300,0,0]")]
    [InlineData("null")]
    public void GunsEndAtTheFirstPositionThatIsNone(string second) =>
        Assert.Equal([new Vector3(2, 1.5f, 0)], Read($"'p2_tl0_pos':[2,'1.5',0], 'p2_tl1_pos':{second}, 'p2_tl2_pos':[0,0,0]").Ship(2).MainCannons);

    /// <summary>
    /// The fills match the fractional part of the value times 0.00999: 250 gives 2.4975 and so
    /// 0.4975, while 100 stays just below a full round. The overflow is the part above 100, divided
    /// by 100 and held between 0 and 1.
    /// </summary>
    [Theory]
    [InlineData(100, 0.999, 0)]
    [InlineData(150, 0.4985, 0.5)]
    [InlineData(250, 0.4975, 1)]
    [InlineData(-5, 0, 0)]
    public void AGaugeGoesRoundAfterAHundred(int value, double fill, double overflow)
    {
        Assert.Equal(fill, GaugeValue.Fill(value), 0.0001);
        Assert.Equal(overflow, GaugeValue.Overflow(value));
    }

    /// <summary>
    /// Single quotes become double ones, so the rows can't contain an apostrophe in a value.
    /// </summary>
    static ReplayScript Read(string variables) => new(Json.Read($"{{{variables.Replace('\'', '"')}}}"));
}
