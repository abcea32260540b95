namespace Orvo.Server;

/// <summary>The parameters that open a quest map: rules, exits, and what is left on the board.</summary>
sealed class QuestPage
{
    public const string CutinPicture = "popup/lamps", PopupPicture = "popup/letters", BountyIcon = "map/bounty", EventLogo = "logo/bounty";

    const int NormalType = 0, BountyType = 3, EventType = 4, BountyPanel = 6, WindowPanel = 1;
    const long CarterCard = 1045;

    static readonly string[] Switches =
    [
        "map_move_on", "ui_skip_flag", "ui_target_flag", "upgrade_flag",
        "search_genre_is_boss_flag", "search_genre_is_enemy_flag", "search_genre_is_ally_flag", "search_genre_is_item_flag",
    ];

    readonly Call _call;
    readonly Quest _quest;
    readonly MapPage _page;
    readonly int _strength;

    QuestPage(Call call, Quest quest)
    {
        _call = call;
        _quest = quest;
        _strength = OwnTeam.Formation.Strength(call);
        int type = quest.Site.IsEvent ? EventType
            : quest.Site.IsBounty ? BountyType
            : NormalType;
        _page = new MapPage(call, quest.Plan, quest.Run, type);
    }

    public static IEnumerable<string> BundledPictures =>
        new[] { CutinPicture, PopupPicture, BountyIcon, EventLogo }.Concat(Enum.GetValues<Side>().Select(Insignia)).Select(name => $"img/{name}.png");

    QuestRun Run => _quest.Run;

    QuestSite Site => _quest.Site;

    public static Reply Open(Call call, Quest quest)
    {
        quest.Run.LastPost = -1;
        var page = new QuestPage(call, quest);
        page.WriteRules();
        page.WriteExits();
        foreach (var thing in quest.Run.Things)
            page.Write(thing);
        page.WriteTargets();
        if (quest.Run.Demo != null)
            QuestDemo.Dress(call, quest, page._page);
        return page._page.Open();
    }

    static string Insignia(Side side) => "insignia/" + side.ToString().ToLowerInvariant();

    void WriteRules()
    {
        _page.AddTexts("QuestMap");
        _page.Set(QuestValues.OfPage(_call, _quest));
        foreach (string key in Switches)
            _page.Set(key, true);
        _page.Set("is_target_search", Run.HasHints);
        _page.Set("is_skip_avoid", !Site.IsEvent);
        _page.Set("max_attack_flag", Site.IsEvent);
        _page.Set("max_attack_enemy_flag", Site.IsEvent);
        _page.Set("recover_ep_ally", QuestStatus.AllyEnergy);
        _page.Set("add_bounty_point", QuestStatus.AllyBounty);
        _page.Set("bounty_point_max", QuestRun.MostBountyPoints);
        _page.Set("chance_time_type", 0);
        _page.Set("change_music_file", "bg_tarrowind");
        _page.Set("boss_music_file", "bg_tarrowind");
        _page.Set("intruder_music_file", "bg_tarrowind");
        _page.Set("stock_num_a", Run.Containers(1));
        _page.Set("stock_num_b", Run.Containers(2));
        _page.Set("stock_num_c", Run.Containers(3));
        _page.SetCard("player_img_m", _call.Account.Leader.Card);
        _page.SetImage("bounty_icom_img", BountyIcon);
        _page.SetImage("ally_event_logo", EventLogo);
        if (Site.IsEvent)
            _page.Set("footer_event_battle", true);
        else
            _page.Remove("footer_info_text");
        if (Site.IsBounty)
        {
            _page.Set("footer_event_rogue_bounty", true);
            _page.Set("goals_text", _call.Say("for each step. Catch the outlaws, then leave."));
            _page.Set("target_text", _call.Say("Wanted"));
        }
        if (!Site.IsEvent)
            _page.Set("command_battle_normal", _call.Say("Fight"));
    }

    void WriteExits()
    {
        string watch = _quest.Path("battle");
        string skip = _quest.Path("battle") + "&skip=1";
        string full = _quest.Path("battle") + "&skip=1&full=1";
        (string Key, string Path)[] exits =
        [
            ("ui_left", _quest.Outside), ("ui_right", FormationPage.PathFrom(_quest.Key)), ("event_end", _quest.Address), ("map_goal", _quest.Path("goal")),
            ("ep_end", _quest.Path("no_ep")), ("bp_end", _quest.Path("no_bp")), ("time_up", _quest.Path("time_up")),
            ("popup_positive", _quest.Path("letter")), ("popup_negative", _quest.Address),
            ("map_event", watch), ("map_event_skip", skip), ("map_event_max_skip", full), ("map_event_avoid", _quest.Path("avoid")),
            ("atk_dialog", watch), ("atk_dialog_skip", skip), ("atk_dialog_normal", watch), ("atk_dialog_normal_skip", skip),
            ("atk_dialog_max", watch + "&full=1"), ("atk_dialog_max_skip", full),
            ("atk_dialog_avoid", _quest.Path("avoid")), ("atk_dialog_avoid_skip", _quest.Path("avoid")),
        ];
        bool isSample = Site.Key is QuestSite.Sample or QuestSite.Large;
        foreach (var (key, path) in exits)
            _page.SetLink("callback_" + key, isSample && key != "event_end" ? "demo/map/exit?name=callback_" + key : path);
        _page.SetLink("callback_status", _quest.Path("status"));
        _page.SetLink("callback_uppoint", _quest.Path("uppoint"));
    }

    void Write(QuestThing thing)
    {
        // The picture of an ally who has come along is still needed.
        if (thing.Kind is QuestKind.Ally or QuestKind.BountyAlly)
            _page.SetCard($"ally_img_ms[{thing.Number - 1}]", Site.Ally.Card);
        bool isOpen = thing.Kind == QuestKind.Popup && thing.Cell == Run.Cell && Run.IsLetterDue;
        if (thing.IsGone && !isOpen)
            return;
        Action<QuestThing> write = thing.Kind switch
        {
            QuestKind.Enemy => WriteEnemy,
            QuestKind.Boss => WriteBoss,
            QuestKind.Ally or QuestKind.BountyAlly => WriteAlly,
            QuestKind.Cutin => WriteCutin,
            QuestKind.Popup => WritePopup,
            _ => container => _page.Set($"map_item{container.Cell}", container.Number),
        };
        write(thing);
    }

    void WriteEnemy(QuestThing enemy)
    {
        int number = enemy.Number;
        _page.Set($"map_enemy{enemy.Cell}", number);
        _page.Set($"ene_bounty_boss{number}", Site.IsBounty);
        _page.Set($"ene_icon{number}", !Site.IsBounty);
        WriteRival(enemy, field => $"ene_{field}{number}", $"enemy_img_ms[{number - 1}]", $"ene_insignia_img[{number - 1}]", $"command_battle{number}");
    }

    void WriteBoss(QuestThing boss)
    {
        int number = boss.Number;
        if (Site.Bosses.Length == 1)
        {
            _page.Set("boss_position_x", boss.Cell.X);
            _page.Set("boss_position_y", boss.Cell.Y);
            WriteRival(boss, field => field == "side" ? "boss_type" : $"boss_{field}", "enemy_card_m", "boss_insignia_img", "boss_command_battle");
            return;
        }
        _page.Set($"map_boss{boss.Cell}", number);
        _page.Set($"boss_icon{number}", true);
        WriteRival(boss, field => $"boss_{field}{number}", $"enemy_img_ms[{number - 1}]", $"boss_insignia_img[{number - 1}]", $"command_battle{number}");
    }

    /// <param name="key">Makes the page's key of a field such as "name".</param>
    void WriteRival(QuestThing thing, Func<string, string> key, string imageKey, string insigniaKey, string commandKey)
    {
        var rival = QuestRival.Of(_call, _quest, thing);
        var side = _call.World.Cards[rival.Card].Side;
        var team = rival.Team(_call.World);
        _page.Set(key("name"), team.NameIn(_call.Language));
        bool canBeAvoided = _quest.CanAvoid(thing);
        bool isGuard = thing.Kind == QuestKind.Enemy && !canBeAvoided;
        string greeting = _call.Say(isGuard ? "I guard the exit. Nobody slips past me." : rival.Comment);
        _page.Set(key("comment"), $"{greeting}\n{Strength.Forecast(_call, _strength, team)}");
        _page.Set(key("side"), side switch { Side.Light => 1, Side.Dark => 2, _ => 3 });
        _page.Set(key("class"), side.ToString());
        _page.Set(key("lvl"), rival.Level);
        _page.Set(key("cost"), rival.Cost(_call.World));
        _page.Set(key("avoid"), canBeAvoided);
        _page.Set(commandKey, _call.Say("Fight"));
        _page.SetCard(imageKey, rival.Card);
        _page.SetImage(insigniaKey, Insignia(side));
    }

    void WriteAlly(QuestThing ally)
    {
        _page.Set($"map_ally{ally.Cell}", ally.Number);
        _page.Set($"ally_name{ally.Number}", Site.Ally.Name);
        _page.Set($"ally_comment{ally.Number}", _call.Say(Site.Ally.Comment));
        if (ally.Kind == QuestKind.BountyAlly)
            _page.Set($"ally_ui_type{ally.Number}", BountyPanel);
    }

    void WriteCutin(QuestThing cutin)
    {
        _page.Set($"map_cutin{cutin.Cell}", cutin.Number);
        _page.Set($"cutin_title{cutin.Number}", _call.Say(Site.Omen.Title));
        _page.Set($"cutin_comment{cutin.Number}", _call.Say(Site.Omen.Text));
        _page.Set($"cutin_label{cutin.Number}", _call.Say("Next"));
        _page.SetImage($"cutin_pop_img[{cutin.Number - 1}]", CutinPicture);
    }

    void WritePopup(QuestThing popup)
    {
        int number = popup.Number;
        _page.Set($"map_popup{popup.Cell}", number);
        _page.Set($"map_popup_ui_type{number}", WindowPanel);
        _page.Set($"popup_dialog_title{number}", _call.Say("Lost mail"));
        _page.Set($"popup_dialog_text{number}[0]", _call.Say("A cart full of letters. Read one?"));
        _page.Set($"popup_dialog_image_sibling{number}[0]", 0);
        _page.Set($"popup_dialog_positive_button_label{number}", _call.Say("Read"));
        _page.Set($"popup_dialog_positive_button_type{number}", 1);
        _page.Set($"popup_dialog_negative_button_active{number}", true);
        _page.Set($"popup_dialog_negative_button_label{number}", _call.Say("Close"));
        _page.Set($"popup_dialog_negative_button_type{number}", 0);
        _page.SetCard($"popup_img_ms[{number - 1}]", CarterCard);
        _page.SetImage($"popup_dialog_image{number}[0]", PopupPicture);
    }

    /// <summary>Writes the targets: the wanted enemies of a bounty, else the bosses. The client stamps the first ones, so the beaten come first.</summary>
    void WriteTargets()
    {
        var targets = Run.Things.Where(thing => thing.Kind == (Site.IsBounty ? QuestKind.Enemy : QuestKind.Boss)).OrderBy(thing => !thing.IsBeaten).ToArray();
        _page.Set("ui_target_flag", targets.Length > 0);
        _page.Set("target_max", targets.Length);
        _page.Set("target_destroy", targets.Count(target => target.IsBeaten));
        foreach (var (place, target) in targets.Index())
            _page.SetCard($"wanted_card_ms[{place}]", QuestRival.Of(_call, _quest, target).Card);
    }
}
