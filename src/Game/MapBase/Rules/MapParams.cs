namespace Orvo.MapBase;

using System.Globalization;
using static Orvo.MapBase.MapUtil;

/// <summary>What the page has said about a map, read once, and the counters that steps and replies change. A mode adds its own.</summary>
class MapParams(MapValues page, MapValues images)
{
    public const int PLAYER_SEARCH_DEFAULT = 2;

    /// <summary>The value of a countdown that isn't there.</summary>
    public const int NoTime = -100;

    public MapValues VariableDic => page;

    public MapValues ImageDic => images;

    // The player's counters. Each mode has its own keys for them.
    public int Level { get; set; }
    public int EpNow { get; set; }
    public int EpMax { get; set; }
    public int BpNow { get; set; }
    public int BpMax { get; set; }
    public long ExpNow { get; set; }
    public long ExpMax { get; set; }
    public long MoneyNow { get; set; } = page.Int64("money_now") ?? 0;

    // What a step costs and gives.
    public int EpPlayNum { get; set; }
    public int ExpPlayNum { get; set; }
    public int AddMoneyMin { get; set; } = page.Int("add_money_min") ?? 0;
    public int AddMoneyMax { get; set; } = page.Int("add_money_max") ?? 0;
    public int AddMoneyCamp { get; } = page.Int("add_money_camp") ?? 1;

    /// <summary>Whether the player must wait: a post is under way or waits, its failure is on the screen, or the map is being left.</summary>
    public bool IsCommunication { get; set; }

    /// <summary>The number of steps since the last accepted post, plus one.</summary>
    public int ExecCount { get; set; } = 1;

    public int ExecCountLimit { get; } = page.Positive("post_exec_cnt") ?? 11;

    /// <summary>The credits of each step since the last accepted post.</summary>
    public List<long> MoneyHistory { get; } = [];

    /// <summary>The number of accepted posts in this visit. The server knows a repeated post by it.</summary>
    public int MapMoveClearCount { get; set; }

    // Where allies were answered. Once set, they go with every post.
    public Point TogetherAllyPosition { get; set; } = Point.None;
    public Point TellAllyBossPosition { get; set; } = Point.None;
    public Point GetBountyPointPosition { get; set; } = Point.None;

    // Walking and seeing.
    public Point PlayerPosition { get; } = page.Point("player_position_x", "player_position_y") ?? default;
    public Point PassedPosition { get; } = page.Point("player_position_x_old", "player_position_y_old") ?? default;
    public int PlayerSearch { get; set; } = page.Int("player_search") ?? PLAYER_SEARCH_DEFAULT;
    public bool IsPlayerNotBack { get; } = page.GetKey("player_not_back");
    public bool IsMapAllOpen { get; } = page.GetKey("search_allopen");
    public bool IsWallVisible { get; } = page.GetKey("wall_visible");
    public bool IsGoalVisible { get; } = page.GetKey("goal_visible");
    public bool IsGoalHide { get; } = page.GetKey("goal_hide");

    // What the small map and the icons give away.
    public bool IsTargetSearch { get; set; } = page.GetKey("is_target_search");
    public bool IsSearchBossPinpoint { get; } = page.GetKey("search_genre_is_boss_pinpoint");
    public bool IsSearchBoss { get; } = page.GetKey("search_genre_is_boss_flag");
    public bool IsSearchEnemy { get; } = page.GetKey("search_genre_is_enemy_flag");
    public bool IsSearchAlly { get; } = page.GetKey("search_genre_is_ally_flag");
    public bool IsSearchItem { get; } = page.GetKey("search_genre_is_item_flag");

    // The look of the board.
    public string? WeatherType { get; } = page.CheckKeyNotEmpty("eff_type") ? page.Text("eff_type") : null;
    public int WeatherStrength { get; } = page.Int("eff_strength") ?? 0;
    public PieceScroll? PieceFloorScroll { get; } = PieceScroll.Read(page, "floor");
    public PieceScroll? PieceRoofScroll { get; } = PieceScroll.Read(page, "roof");
    public bool IsChangeSortOrder { get; } = page.GetKey("change_sort_order_flag");
    public int SortOrderWallSpriteRoad { get; } = page.Int("sort_order_wall_sprite_road") ?? 0;

    // The camera.
    public bool IsValidMapMove { get; } = page.GetKey("map_move_on");
    public float MapMoveSpeed { get; } = page.Float("map_move_on_speed") ?? 50;
    public bool IsValidCameraNoneInterpolation { get; } = page.GetKey("is_camera_none_interpolation");
    public float CameraInterpolationRatio { get; } = page.Float("camera_interpolation_ratio") is > 0 and var ratio ? ratio : 0.15f;

    // Switches, and what encounters offer.
    public bool IsHighSpeed { get; set; } = page.GetKey("ui_highspeed_flag");
    public float HighSpeedRatio { get; } = page.Float("highspeed_ratio") is > 0 and var speed ? speed : 2;
    public bool IsBattleSkip { get; set; } = page.GetKey("battle_skip_flag");
    public bool IsValidSkipUi { get; } = page.GetKey("ui_skip_flag");
    public bool MaxAttackBossFlag { get; } = page.GetKey("max_attack_flag");
    public bool MaxAttackEnemyFlag { get; } = page.GetKey("max_attack_enemy_flag");
    public bool MaxAttackIntruderFlag { get; } = page.GetKey("max_attack_intruder_flag");
    public int UseBpNormal { get; } = page.Int("use_bp_normal") ?? 0;
    public int UseBpMax { get; } = page.Int("use_bp_max") ?? 2;

    // Times, in seconds.
    public int ChanceTimeLeft { get; } = page.Int("chance_time") ?? NoTime;
    public int TimeOutMax { get; } = page.Int("time_out_max") ?? 60;

    /// <summary>Whether every accepted reply ends the event.</summary>
    public bool IsEndEvent { get; init; }

    public bool IsPieceFloorScroll => PieceFloorScroll != null;

    public bool IsPieceRoofScroll => PieceRoofScroll != null;

    public bool IsRaining => WeatherType is "rain" or "rainnight";

    /// <summary>Whether so many steps have gathered that the server must hear of them.</summary>
    public bool IsPostDue => ExecCount % ExecCountLimit == 0;

    public bool isEpExausted() => EpNow < EpPlayNum;

    /// <summary>Finds the card's number, which a picture's address has as the sixth part of its path; empty if there is none.</summary>
    public string GetCardId(string key) =>
        images.Text(key)?.Split('/').ElementAtOrDefault(8) is { } part && ulong.TryParse(part, CultureInfo.InvariantCulture, out ulong id)
            ? id.ToString(CultureInfo.InvariantCulture)
            : "";
}
