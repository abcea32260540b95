/*
 * Checks the map's rules on plain values, without a signed-in game: how page and reply values
 * become counters, how the status body is put together, and how routes, sight and wall shades come
 * out. JSON goes through Page, which gathers the reader's warnings in a list that is new for each
 * case. Grids are strings with a slash between rows, and Cells, At and Find turn them into points,
 * x to the right and y downwards.
 */
namespace Orvo.Game.Tests;

using Orvo.GalacticOperations;
using Orvo.Map;
using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;

public sealed class MapRuleTests
{
    readonly List<string> _warnings = [];

    /// <summary>
    /// The value is put into the JSON as it stands, so bare cases test numbers and literals, and
    /// quoted ones test strings, where the case of the letters matters.
    /// </summary>
    [Theory]
    [InlineData("1", true)]
    [InlineData("1.0", true)]
    [InlineData("true", true)]
    [InlineData("\"1\"", true)]
    [InlineData("\"True\"", true)]
    [InlineData("\"true\"", false)]
    [InlineData("2", false)]
    [InlineData("null", false)]
    public void TheTruthTestIsNarrow(string value, bool isOn) => Assert.Equal(isOn, Page($$"""{"flag":{{value}}}""").GetKey("flag"));

    [Fact]
    public void UnreadableValuesKeepTheirDefaultsWithAWarning()
    {
        // Six values are unusable but only four warnings come, so some of them fall back silently.
        // The count is taken after the vector has been read as well.
        var page = Page("""{"post_exec_cnt":0,"money_now":"abc","eff_strength":"1.5","player_search":"","eff_type":"","camera_rot":[1,2]}""");
        var state = new MapParams(page, Page("{}"));

        Assert.Equal((11, 0, 0, 2, null), (state.ExecCountLimit, state.MoneyNow, state.WeatherStrength, state.PlayerSearch, state.WeatherType));
        Assert.Null(page.Vector("camera_rot"));
        Assert.Equal(4, _warnings.Count);
    }

    /// <summary>Most keys are the names of their counters, written in another way.</summary>
    [Fact]
    public void EachValueReachesTheCounterOfItsName()
    {
        const string
            Quest = "EP_now EP_max EP_play_num EXP_now EXP_max EXP_play_num BP_now BP_max bounty_point ep_base cost_base money_now add_money_min add_money_max player_search",
            Operation = "hp_now hp_max ep_now ep_max exp_now exp_max bp_now bp_max";
        AssertReads(Quest, static page => new QuestMapParams(page, MapValues.Empty));
        // A reply is applied to an empty state, so a counter can only have changed through
        // UpdateValue; add_status_params is expected on this way alone.
        AssertReads($"{Quest} add_status_params", static reply =>
        {
            var state = new QuestMapParams(MapValues.Empty, MapValues.Empty);
            state.UpdateValue(reply);
            return state;
        });
        AssertReads($"{Operation} hp_play_num", static page => new GOParams(page, MapValues.Empty, static _ => { }));
        AssertReads(Operation, static reply =>
        {
            var state = new GOParams(MapValues.Empty, MapValues.Empty, static _ => { });
            state.Update(reply);
            return state;
        });

        // Reads an empty form and then one with a single key set to 7, and keeps the counters that
        // differ. Exactly one name must remain, equal to the key without underscores: EP_max=7 may
        // change EpMax and nothing else. A key that reaches no counter, or two, fails.
        static void AssertReads(string keys, Func<MapValues, MapParams> read)
        {
            var usual = CountersOf(read(MapValues.Empty));
            Assert.All(keys.Split(' '), key => Assert.Equal(
                key.Replace("_", ""), string.Join(' ', CountersOf(read(MapValues.FromForm($"{key}=7"))).Except(usual).Select(static counter => counter.Name)), ignoreCase: true));
        }

        static IEnumerable<(string Name, long Value)> CountersOf(MapParams state) =>
            from property in state.GetType().GetProperties()
            where property.PropertyType == typeof(int) || property.PropertyType == typeof(long)
            select (property.Name, Convert.ToInt64(property.GetValue(state)));
    }

    /// <summary>
    /// In the first address the sixth part is 00120, which is read as a number and so loses its
    /// zeros. A part that is no number, or a path that is too short, gives an empty text.
    /// </summary>
    [Theory]
    [InlineData("http://host/a/b/c/d/e/00120/m.png", "120")]
    [InlineData("http://host/a/b/c/d/e/f/m.png", "")]
    [InlineData("http://host/120", "")]
    public void ACardsNumberIsTheSixthPartOfItsPicturesPath(string address, string id) =>
        Assert.Equal(id, new MapParams(Page("{}"), Page($$"""{"card":"{{address}}"}""")).GetCardId("card"));

    [Fact]
    public void AFormIsSplitBeforeItIsUnescaped()
    {
        // Of five pieces three are kept: the one without an equals sign and the one without a name
        // are dropped. %26 becomes an ampersand only after the split, b ends at its second equals
        // sign, and a plus stays a plus.
        var reply = MapValues.FromForm("a=x%26y%20z&lonely&b=1=2&c=1+1&=3");
        Assert.Equal((3, "x&y z", "1", "1+1"), (reply.Count, reply.Text("a"), reply.Text("b"), reply.Text("c")));
    }

    [Fact]
    public void TheStatusBodyHasEveryFieldInOrder()
    {
        var state = new MapParams(Page("""{"money_now":70,"ui_highspeed_flag":1}"""), Page("{}"))
        {
            ExecCount = 2,
            MoneyNow = 120,
            MoneyHistory = { 50 },
            TellAllyBossPosition = new Point(4, 7),
        };
        // Two cells make one step, hence exec_cnt=1. d_money is the 70 that the page gave, while
        // money_now is the present 120.
        var body = StatusBody.Of(state, [new(2, 5), new(2, 6)], retries: 1, random: 9, new DateTimeOffset(2030, 1, 2, 3, 4, 5, 6, default));

        Assert.Equal(
            "moved0=2_5|moved1=2_6|together_ally_position=undefined|tell_ally_boss_position=4_7|get_bounty_point_position=undefined|"
            + "is_target_search=undefined|ui_highspeed_flag=true|battle_skip_flag=0|exec_cnt=1|money_now=120|token=undefined|loaded=false|rv=9|"
            + "date=01/02/2030 03:04:6|retry_cnt=1|d_money=70|d_ep=0|d_exp=0|d_money_min=0|d_money_max=0|d_money_history=50, |d_move_clear_count=0",
            string.Join('|', body.Select(static field => $"{field.Key}={field.Value}")));
    }

    /// <summary>
    /// The last plan walls off the goal: the first ring reaches 1_0, the second finds nothing new,
    /// and the route is then the goal alone.
    /// </summary>
    [Theory]
    [InlineData("SG", "0_0 1_0", 1)]
    [InlineData("S#G/...", "0_0 0_1 1_1 2_1 2_0", 4)]
    [InlineData("S../.#./..G", "0_0 0_1 0_2 1_2 2_2", 4)] // of two equal ways the later one
    [InlineData("S.#G", "3_0", 2)]
    public void RoutesAreShortestAndTakeARingAStep(string plan, string route, int steps)
    {
        string[] rows = plan.Split('/');
        var search = new RouteSearch(Find(rows, 'S'), Find(rows, 'G'), cell => At(rows, cell) != '#');
        int taken = 0;
        // The search must set its route even when there is no way, or this loop would not end.
        for (; search.RoutePieceArray == null; taken++)
            search.Expand();
        Assert.Equal((route, steps), (string.Join(' ', search.RoutePieceArray), taken));
    }

    /// <summary>x is in reach but in a shadow, o is seen.</summary>
    [Theory]
    [InlineData("..o../.ooo./ooPoo/.ooo./..o..", 2)]
    [InlineData("..x../.o#o./x#P#x/.o#o./..x..", 2)]
    [InlineData("xooox/o#o#o/ooPoo/o#o#o/xooox", 4)]
    [InlineData(".../.P./...", 0)]
    public void WallsHideWhatLiesBehindThem(string plan, int radius)
    {
        string[] rows = plan.Split('/');
        var eye = Find(rows, 'P');
        var seen = Sight.From(eye, radius, new Point(rows[0].Length, rows.Length), cell => At(rows, cell) == '#');
        // The player's own cell and the walls in reach count as seen. Reach is the sum of both
        // distances: in the first plan 1_1 lies 2 from the player at 2_2 and is seen, while 1_0
        // lies 3 away and is not.
        Assert.Equal(Cells(rows).Where(cell => At(rows, cell) is not ('x' or '.')), seen);
    }

    [Theory]
    [InlineData(0, 0f)]
    [InlineData(90, 0.1f)]
    [InlineData(180, 0.4f)]
    [InlineData(270, 1f)]
    public void SidesAreShadedByTheWayTheyFace(float degrees, float shade) => Assert.Equal(shade, WallView.Shade(degrees));

    static IEnumerable<Point> Cells(string[] rows) =>
        from y in Enumerable.Range(0, rows.Length) from x in Enumerable.Range(0, rows[y].Length) select new Point(x, y);

    /// <summary>
    /// A cell outside the plan counts as a wall, which keeps a route search within the grid. A
    /// missing row gives null and a missing column gives the zero character, so both are tested.
    /// </summary>
    static char At(string[] rows, Point cell) => rows.ElementAtOrDefault(cell.y)?.ElementAtOrDefault(cell.x) is { } mark and not '\0' ? mark : '#';

    static Point Find(string[] rows, char mark) => Cells(rows).First(cell => At(rows, cell) == mark);

    MapValues Page(string json) => new(Json.Read(json), _warnings.Add);
}
