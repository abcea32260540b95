namespace Orvo.Server;

/// <summary>The board that both map modes stand on: its pictures, and its part of the demo page.</summary>
sealed class MapBaseArea : Area
{
    const string FloorScroll = "piece_floor_scroll_flag=1&tex_floor_scroll_x=0.3&tex_floor_scroll_power=1"
        + "&tex_floor_scroll_color_r=1&tex_floor_scroll_color_g=1&tex_floor_scroll_color_b=1&tex_floor_scroll_color_a=1";

    static readonly (string Label, string Query)[] Boards =
    [
        ("Sample board", ""),
        ("Theme: ruin", "theme=ruin"),
        ("Theme: crystal", "theme=crystal"),
        ("Walls on a floor", "wall_sprite_type=1&theme=ruin"),
        ("Walls alone", "wall_sprite_type=2&theme=crystal"),
        ("Snow", "eff_type=snow_storm&eff_strength=2"),
        ("Sand", "eff_type=sand_storm&eff_strength=2&theme=ruin"),
        ("Rain", "eff_type=rain"),
        ("Sun", "eff_type=sunshine&eff_strength=3"),
        ("Sunset", "eff_type=sunset&eff_strength=3"),
        ("Night", "eff_type=night"),
        ("Rainy night", "eff_type=rainnight"),
        ("Heights", "map_height2_2=0.2&map_height3_2=1&map_height2_4=1.5&map_height5_2=0.7"),
        ("Scrolling floor", FloorScroll),
        ("Scrolling roof", FloorScroll.Replace("floor", "roof")),
        ("Wide sky", "is_bg_img_wide=1&bg_scroll_speed=2"),
        ("Another angle", "camera_rot=[40,135,0]"),
        ("Goal shown", "at=6_5"),
        ("Goal found late", "at=5_5&goal_visible=0"),
        ("Goal hidden", "at=6_5&goal_hide=1&goal_visible_image=3"),
        ("Walls block the sight", "wall_visible=1"),
        ("All open", "search_allopen=1"),
        ("No turning back", "player_not_back=1"),
        ("Dragging", "map_move_on=1"),
        ("Badge 2 of 3", "boss_stock=2&boss_stock_max=3"),
        ("Badge 3 of 3", "boss_stock=3&boss_stock_max=3"),
        ("Last EP", "ep=1"),
        ("Level-up", "exp=-5&upgrade_flag=0"),
        ("A tile is missing", "image.load_img_id[0]=map/nothing&image.player_img_m=card/nothing"),
        ("No number", "EP_max=abc&post_exec_cnt=0"),
        ("No event type", "event_type=-"),
        ("40 x 40 in the rain", "map=large&eff_type=rain&search_allopen=1&at=20_20"),
    ];

    static readonly (string Label, string How)[] Troubles =
    [
        ("late", "delay=5"),
        ("never", "silent=1"),
        ("500", "status=500"),
        ("broken", "broken=1"),
        ("empty", "empty=1"),
        ("signed out", "body=reload_flag%3D0"),
        ("event ended", "body=is_event_end%3D1%26event_end_header%3DThe%2520event%2520has%2520ended%26event_end_text%3DThank%2520you."),
    ];

    public override IEnumerable<string> ScenesWithParameters => ["Map"];

    public override void AddRoutes(Routes routes) => routes.Page("demo/map", OpenDemo);

    public override IEnumerable<DemoGroup> Demo(Call call) =>
    [
        new("Maps",
        [
            .. Boards.Select(board => new DemoLink(board.Label, "/demo/map?" + board.Query)),
            .. Troubles.Select(trouble => DemoLink.Force("Next status: " + trouble.Label, "map/status", trouble.How, then: "/demo/map")),
        ]),
    ];

    public override IEnumerable<string> BundledPictures(GameWorld world) => MapPage.BundledPictures;

    static Reply OpenDemo(Call call)
    {
        var demo = MapDemo.Begin(call);
        return call.World.Areas.OfType<IMapMode>().Reverse().Select(mode => mode.OpenDemo(call, demo)).First(reply => reply != null)!;
    }
}
