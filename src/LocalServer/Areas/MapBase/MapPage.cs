namespace Orvo.Server;

/// <summary>Writes plan and run into the parameters of the map scene. A mode adds its counters, objects and exits.</summary>
sealed class MapPage
{
    /// <summary>How a flag is on. The client's truth test takes "1", but not "true".</summary>
    public const string On = "1";

    const int RoadKinds = 6, WallKinds = 3;

    readonly Call _call;
    readonly MapRun _run;
    readonly JsonObject _variable = [], _image = [];

    /// <summary>Begins a new visit: pages that were served before can't post any more.</summary>
    public MapPage(Call call, MapPlan plan, MapRun run, int eventType)
    {
        _call = call;
        _run = run;
        var switches = call.Account.Maps;
        switches.Visits++;
        run.Visit = switches.Visits;
        AddTexts("MapBase");
        Set("event_type", eventType);
        Set("area_name", call.Say(plan.Name));
        Set("music_file", plan.Music);
        Set("eff_type", plan.Weather);
        Set("eff_strength", plan.Strength);
        Set("goal_visible", true);
        Set("goal_seen", run.IsGoalSeen);
        Set("ui_highspeed_flag", switches.IsHighSpeed);
        Set("battle_skip_flag", switches.IsBattleSkip);
        Set("ui_minimap_flag", switches.ShowsMiniMap);
        _variable["camera_rot"] = new JsonArray(52, 180, 0);
        WriteBoard(plan);
        WriteTiles(plan);
    }

    /// <summary>The tiles and skies of all themes.</summary>
    public static IEnumerable<string> BundledPictures =>
        from theme in MapPlan.Themes
        from name in Numbered("floor", RoadKinds).Concat(Numbered("wall", WallKinds)).Concat(Numbered("roof", WallKinds)).Concat(Numbered("rock", WallKinds))
            .Concat(["scroll0", "roof-scroll0", "background", "background_wide"])
        select $"img/map/{theme}/{name}.png";

    public void Set(string key, string text) => _variable[key] = text;

    public void Set(string key, long number) => _variable[key] = number;

    public void Set(string key, bool isOn) => _variable[key] = isOn ? On : "0";

    public void Set(IEnumerable<(string Key, string Value)> values)
    {
        foreach (var (key, value) in values)
            Set(key, value);
    }

    public void Remove(string key) => _variable.Remove(key);

    /// <summary>Adds a table of <c>assets/Server/texts</c>. Rows for numbered keys are left to the mode.</summary>
    public void AddTexts(string table) => Set(_call.Texts(table).Where(row => !row.Key.Contains('<')));

    /// <summary>Sets an address, which carries the number of this visit.</summary>
    public void SetLink(string key, string path) => Set(key, _call.Link(Call.WithField(path, $"visit={_run.Visit}")));

    /// <param name="picture">The picture's path below <c>img/</c>, without its ending. An area must have it bundled.</param>
    public void SetImage(string key, string picture) => _image[key] = $"{_call.Base}img/{picture}.png";

    public void SetCard(string key, long card) => SetImage(key, _call.World.Cards[card].Picture + "_m");

    public Reply Open()
    {
        _run.Demo?.LayOver(this, _variable);
        return Page.Open(_call, "Map", new JsonObject { ["variable"] = _variable, ["image"] = _image });
    }

    static IEnumerable<string> Numbered(string name, int count) => Enumerable.Range(0, count).Select(number => $"{name}{number}");

    void WriteBoard(MapPlan plan)
    {
        Set("map_scale_x", plan.Width);
        Set("map_scale_y", plan.Height);
        Set("player_position_x", _run.Cell.X);
        Set("player_position_y", _run.Cell.Y);
        Set("player_position_x_old", _run.Before.X);
        Set("player_position_y_old", _run.Before.Y);
        Set("player_search", MapRun.Sight);
        foreach (var cell in plan.Cells)
        {
            Set($"map{cell}", plan.CodeOf(cell));
            if (!_run.IsRevealed(cell))
                Set($"is_map_open{cell}", "");
        }
    }

    void WriteTiles(MapPlan plan)
    {
        var demo = _run.Demo;
        string folder = $"map/{demo?["theme"] ?? plan.Theme}/";
        bool hasRocks = demo?["wall_sprite_type"] is { } style ? style is "1" or "2" : plan.Walls > 0;
        Set("wall_sprite_type", plan.Walls);
        SetImage("bg_img_id", folder + "background");
        if (demo?["is_bg_img_wide"] == On)
            SetImage("bg_img_wide", folder + "background_wide");
        for (int kind = 0; kind < RoadKinds; kind++)
        {
            SetImage($"load_img_id[{kind}]", $"{folder}floor{kind}");
            if (demo?["piece_floor_scroll_flag"] == On)
                SetImage($"load_scroll[{kind}]", folder + "scroll0");
        }
        for (int kind = 0; kind < WallKinds; kind++)
        {
            SetImage($"barrier_wall[{kind}]", $"{folder}{(hasRocks ? "rock" : "wall")}{kind}");
            SetImage($"barrier_roof[{kind}]", $"{folder}roof{kind}");
            if (demo?["piece_roof_scroll_flag"] == On)
                SetImage($"roof_scroll[{kind}]", folder + "roof-scroll0");
        }
    }
}
