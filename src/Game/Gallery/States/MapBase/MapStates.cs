/*
 * Shows the map board in various looks and troubles. Open, Walk, Press and Board come from
 * SampleWalk: a state passes Open a query of settings and, if wanted, a string of steps to walk,
 * such as RRRDD. States about a failing server go through Leave, which forces the answer to
 * map/status and then presses the left button. LevelUp stops the clock at its end, because its
 * moment would pass.
 */
namespace Orvo.Gallery;

using Orvo.Bench;
using Orvo.MapBase;
using Orvo.Server;
using static SampleWalk;

/// <summary>The board that both map modes stand on: wall styles, weather, the trail, and the panels that they share.</summary>
static class MapStates
{
    /// <summary>
    /// Each key holds the word floor, because Sunset reuses the text for the roof by replacing it:
    /// tex_floor_scroll_x becomes tex_roof_scroll_x.
    /// </summary>
    const string Scrolling = "piece_floor_scroll_flag=1&tex_floor_scroll_x=0.3&tex_floor_scroll_power=1"
        + "&tex_floor_scroll_color_r=1&tex_floor_scroll_color_g=1&tex_floor_scroll_color_b=1&tex_floor_scroll_color_a=1";

    [State("Map/Boxes")]
    static IEnumerator<Wait> Boxes(Stage stage) => Open(stage, "boss_stock=2&boss_stock_max=3", "RRRDD");

    [State("Map/Rocks in the sand")]
    static IEnumerator<Wait> Rocks(Stage stage) => Open(stage, "at=4_3&theme=ruin&wall_sprite_type=1&eff_type=sand_storm&eff_strength=2");

    [State("Map/Crystals in the snow")]
    static IEnumerator<Wait> Crystals(Stage stage) => Open(stage, "at=4_3&theme=crystal&wall_sprite_type=2&eff_type=snow_storm&eff_strength=2");

    [State("Map/Rainy night")]
    static IEnumerator<Wait> RainyNight(Stage stage) => Open(stage, "at=4_3&eff_type=rainnight&wall_visible=1&boss_stock=3&boss_stock_max=3");

    [State("Map/Sun on high walls")]
    static IEnumerator<Wait> Sun(Stage stage) =>
        Open(stage, "at=4_3&theme=ruin&eff_type=sunshine&eff_strength=3&map_height2_2=0.2&map_height3_2=1&map_height2_4=1.5&camera_rot=[40,135,0]");

    [State("Map/Sunset, all scrolling")]
    static IEnumerator<Wait> Sunset(Stage stage) =>
        Open(stage, $"at=6_5&search_allopen=1&eff_type=sunset&eff_strength=3&is_bg_img_wide=1&{Scrolling}&{Scrolling.Replace("floor", "roof")}");

    [State("Map/Missing pictures")]
    static IEnumerator<Wait> Missing(Stage stage) => Open(stage, "at=4_3&image.load_img_id[0]=map/nothing&image.player_img_m=card/nothing");

    [State("Map/Trail")]
    static IEnumerator<Wait> Trail(Stage stage)
    {
        yield return Wait.All(Open(stage, "at=4_1"));
        var cell = Board!.MapCamera.Camera.ToPixels(Map.FloorOf(new MapUtil.Point(3, 3))).AsVector2();
        yield return Stage.LookAt(cell);
        // There is no matching release, so the pointer stays down on the cell.
        World.The<Display>().Desktop.Input.Add(InputEvent.PointerDown(cell));
    }

    [State("Map/Goal")]
    static IEnumerator<Wait> Goal(Stage stage) => Open(stage, "at=7_6", "R");

    [State("Map/Level-up")]
    static IEnumerator<Wait> LevelUp(Stage stage)
    {
        yield return Wait.All(Open(stage, "at=4_3&exp=-5&upgrade_flag=0", "L"));
        yield return Wait.Seconds(1);
        stage.Clock.Scale = 0;
    }

    [State("Map/No EP")]
    static IEnumerator<Wait> NoEnergy(Stage stage) => Open(stage, "ep=1", "R");

    [State("Map/Connecting")]
    static IEnumerator<Wait> Connecting(Stage stage) => Leave(stage, new ForcedReply { Silent = true });

    [State("Map/Error")]
    static IEnumerator<Wait> Error(Stage stage) => Leave(stage, new ForcedReply { Status = 500 });

    [State("Map/Signed out")]
    static IEnumerator<Wait> SignedOut(Stage stage) => Leave(stage, new ForcedReply { Body = "reload_flag=0"u8.ToArray() });

    [State("Map/The way was lost")]
    static IEnumerator<Wait> Lost(Stage stage)
    {
        yield return Wait.All(Open(stage, ""));
        // Puts the ally at (1, 1) by hand and calls the status callback directly, so the situation
        // arises without pressing anything.
        Board!.MapParams.TogetherAllyPosition = new MapUtil.Point(1, 1);
        Board.MapNetworkManager.CallbackStatus();
    }

    [Benchmark("map, 40 x 40 in the rain")]
    static IEnumerator<Wait> Large(Stage stage)
    {
        yield return Wait.All(Open(stage, "map=large&eff_type=rain&search_allopen=1&at=10_20&ep=999&upgrade_flag=0&post_exec_cnt=100"));
        // Started and not awaited, so the method ends at once and the 54 steps are walked while
        // the benchmark measures.
        stage.StartRoutine(Walk(new string('R', 28) + new string('L', 26)));
    }

    static IEnumerator<Wait> Leave(Stage stage, ForcedReply answer)
    {
        yield return Wait.All(Open(stage, ""));
        // Forced after the board is open, so that opening still gets its normal answers, and
        // before the press, whose request it is meant for.
        stage.Server.Force("map/status", answer);
        yield return Wait.All(Press(stage, "UiLeftButton"));
    }
}
