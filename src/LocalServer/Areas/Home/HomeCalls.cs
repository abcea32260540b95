/*
 * Serves the page that opens the home scene and the address api/unity, where act1 says which
 * screen's data is wanted. Home begins the player's day, makes the reply and passes it through the
 * Add methods, each of which writes its own keys into the same object. The order matters: the day
 * must begin before LastDay is read, and LevelToTell may be cleared only when the marks and the
 * level dialog have used it. Reminders and GuildInfo are public, so other code can use them too.
 */
namespace Orvo.Server;

/// <summary>Everything that the native home screen shows, in one reply.</summary>
static class HomeCalls
{
    const int NewestRows = 4, MostGoalsNamed = 3;

    public static void Add(Routes routes)
    {
        // A prologue that is still to be resumed goes before the home scene; Resume gives null
        // when there is none.
        routes.Page("home/home", call => ProloguePages.Resume(call.Account) is { } prologue ? Page.Send(call, prologue) : Page.Open(call, "Home"));
        routes.Get("api/unity", Screen);
    }

    /// <summary>
    /// One address stands for several screens. An act1 that isn't listed gets a JSON body with code
    /// 404 and changes nothing.
    /// </summary>
    static Reply Screen(Call call) => call["act1"] switch
    {
        "/home/home" => Reply.Json(Home(call)),
        "/item/shop/list" => Reply.Json(ShopCalls.Shop(call)),
        _ => Reply.Json(new JsonObject { ["code"] = 404 }),
    };

    /// <summary>
    /// Asking for this reply changes the account: it begins the day, and uses up the level and the
    /// goals that are to be told. Two calls in a row can therefore differ.
    /// </summary>
    static JsonObject Home(Call call)
    {
        var account = call.Account;
        var world = call.World;
        // Comes before the rest because the background, the choice of popup and the mark for the
        // free draw all read LastDay.
        bool isBack = world.Deeds.BeginDay(account);
        // A tutorial set by a switch wins over the account's own hints. With neither, the hint is
        // empty and is_tutorial becomes false.
        string hint = world.Switches[account].Tutorial is { Length: > 0 } chosen ? chosen : account.Tutorial.Hints.FirstOrDefault("");
        var home = new JsonObject
        {
            ["code"] = 200,
            ["background_info"] = new JsonObject { ["thumb"] = PictureNames.HomeBackground(account.LastDay) },
            ["yorb_bgm"] = Music.Home,
            ["guild_info"] = GuildInfo(account),
            ["local_notification"] = Reminders(call).ToJsonString(),
            ["is_tutorial"] = hint != "",
            ["tutorial_data"] = new JsonObject { ["type"] = hint, ["text"] = call.Say(TutorialText(hint)) },
        };
        AddStatus(home, call);
        AddNews(home, call);
        AddBanners(home, call, isBack);
        AddMarks(home, call);
        if (account.LevelToTell > 0)
            home["notice_dialog_info"] = LevelReached(call);
        // Cleared last, so that a level is told once. Any earlier, the dialog would be lost and
        // AddMarks would no longer hold back the goals.
        account.LevelToTell = 0;
        return home;
    }

    static void AddStatus(JsonObject home, Call call)
    {
        var account = call.Account;
        var cards = call.World.Cards;
        var leader = new CardView(account.Leader, cards[account.Leader.Card]);
        // Amounts made here are text, written for the player's language; level, EP and BP go out
        // as plain numbers.
        string Amount(long number) => Languages.Amount(number, call.Language);
        home["player"] = new JsonObject
        {
            ["name"] = account.Name,
            ["level"] = account.Level,
            ["hp"] = Growth.Energy(account, call.Now),
            ["hp_max"] = Growth.EnergyMax(account),
            ["amp"] = Growth.BattlePoints(account, call.Now),
            ["amp_max"] = Growth.BattleMax,
            ["friend_point"] = Amount(account.AllyPoints),
            ["money"] = Amount(account.Credits),
            ["league_battle"] = new JsonObject { ["class_id"] = Growth.League(account) },
            ["info"] = new JsonObject { ["degree_name"] = call.Say(Growth.Title(account.Level)), ["faction_pt"] = account.Side == Side.Dark ? -1 : 1 },
        };
        home["leader_card"] = new JsonObject { ["thumb"] = leader.Card.Picture, ["attack"] = leader.Attack, ["defence"] = leader.Defence };
        home["header_player"] = new JsonObject { ["now_exp"] = account.Experience, ["nextexp"] = Growth.ExperienceFor(account.Level) };
        home["deck_score"] = Amount(CardView.Score(account, cards));
        home["crystal"] = new JsonObject { ["total_num"] = account.Crystals };
    }

    /// <summary>Adds the news. Their numbers count what the player hasn't looked at.</summary>
    static void AddNews(JsonObject home, Call call)
    {
        var own = NewsCalls.WhatsNew(call);
        own["count"] = call.Account.Happenings.Count(news => !news.IsSeen);
        home["whats_new_list"] = own;
        // Relies on NewsCalls.All giving the newest first. The number sent below counts unseen
        // news among these rows alone, so it is never above NewestRows, however many older ones
        // are unseen. The array keeps the list from being made twice.
        var newest = NewsCalls.All(call).Take(NewestRows).ToArray();
        home["mds_list"] = new JsonArray([.. newest.Select(news => new JsonObject { ["title"] = news.Title })]);
        home["mds_list_num"] = newest.Count(news => news.Id > call.Account.NewsSeen);
    }

    static void AddBanners(JsonObject home, Call call, bool isBack)
    {
        home["banner_info"] = new JsonObject
        {
            ["carousel_banner"] = Banners.Of(call, "carousel"),
            ["square_banner"] = Banners.Of(call, "square"),
            ["menu_banner"] = Banners.Of(call, "menu"),
            ["button_banner"] = Banners.Of(call, "button"),
        };
        home["banner_last_begin_date"] = Banners.Monday(call).ToString("yyyy-MM-dd HH:mm:ss");

        // A popup set by a switch wins. Otherwise a returning player gets the event popup on days
        // that divide by three and the daily one on the others: day 6 gives "event", day 7
        // "daily". For anyone else it stays empty and the flags below are false.
        string popup = call.World.Switches[call.Account].Popup;
        if (popup == "" && isBack) // newcomers have enough to look at
            popup = call.Account.LastDay % 3 == 0 ? "event" : "daily";
        home["is_popup_dialog"] = popup != "";
        home["is_event_popup"] = popup == "event";
        home["is_announcement_popup"] = popup == "daily";
        // Both lists are sent whichever popup is chosen; the flags above tell which one is meant.
        // The daily popup shares its banners with the button row.
        home["popup_info"] = new JsonObject { ["event_popup"] = Banners.Of(call, "event"), ["daily_popup_banner"] = Banners.Of(call, "button") };
        home["information_text"] = call.Say(popup == "event" ? "This week" : "Today");
    }

    /// <summary>Adds the marks of what waits for the player. The footer's stand in the order of its menus and their entries.</summary>
    static void AddMarks(JsonObject home, Call call)
    {
        var account = call.Account;
        var deeds = call.World.Deeds;
        int goals = deeds.Goals.Count(goal => deeds.IsReady(account, goal));
        // One draw a day is free, so the mark goes once the last free draw was made on the
        // account's current day.
        int freeDraws = account.LastFreeDraw == account.LastDay ? 0 : 1;
        bool isOutOfBattles = Growth.BattlePoints(account, call.Now) == 0;
        // An empty text means no mark, so a zero is never shown: Marks(0, 0, 2) gives "", "" and
        // "2".
        static JsonArray Marks(params int[] counts) => [.. counts.Select(count => (JsonNode)(count > 0 ? $"{count}" : ""))];
        home["gift_num"] = account.Gifts.Count;
        home["goals_link"] = call.Link("goals/top");
        home["normal_comp"] = goals > 0;
        home["daily_comp"] = goals > 0;
        // The place in the array is all that ties a mark to its entry. The three menus have 3, 2
        // and 2 entries, and the warnings below must keep the same shape.
        home["footer_notification"] = new JsonArray(Marks(0, 0, goals), Marks(freeDraws, 0), Marks(0, account.Gifts.Count));
        home["footer_warning"] = new JsonArray(new JsonArray(false, isOutOfBattles, false), new JsonArray(false, false), new JsonArray(false, false));
        // Leaves before TellReached is asked, so those goals aren't used up unseen. Whatever each
        // visit needs must be added above this line.
        if (account.LevelToTell > 0 || account.Tutorial.Hints.Count > 0)
            return; // one thing at a time: the goals are told at a later visit
        if (deeds.TellReached(account) is { Count: > 0 } news)
            home["goals_popup_info"] = GoalsReached(call, news);
    }

    /// <summary>
    /// A player without a guild gets the id "0" instead of a missing field; the group id is sent
    /// either way.
    /// </summary>
    public static JsonObject GuildInfo(Account account) => new()
    {
        ["guild_id"] = account.IsInGuild ? Guild.Id : "0",
        ["guild_group_id"] = Guild.GroupId,
        ["is_executive_user"] = account.IsOfficer,
    };

    static JsonObject GoalsReached(Call call, List<Table.Row> goals)
    {
        string title = call.Say(goals.Count == 1 ? "You have reached a goal." : "You have reached several goals.");
        var lines = goals.Take(MostGoalsNamed).Select(goal => call.Say(goal["text"]));
        // With five goals reached, three are named and the last line says "and 2 more". With
        // exactly three there is no such line.
        if (goals.Count > MostGoalsNamed)
            lines = lines.Append(string.Format(call.Say("and {0} more"), goals.Count - MostGoalsNamed));
        return new JsonObject
        {
            ["comment"] = $"<b>{title}</b>\n{string.Join('\n', lines)}",
            ["button_info"] = new JsonObject { ["uri"] = "goals/top", ["text"] = call.Say("To the goals") },
        };
    }

    static JsonObject LevelReached(Call call)
    {
        // Makes a new object at each call, since a JSON node can have only one parent: putting the
        // same one under two keys would throw.
        JsonObject hidden() => new() { ["enabled"] = false };
        return new JsonObject
        {
            ["title"] = call.Say("Well done"),
            ["detail"] = string.Format(call.Say("Your new title: {0}"), call.Say(Growth.Title(call.Account.LevelToTell))),
            ["positive"] = new JsonObject { ["enabled"] = true, ["label"] = call.Say("OK") },
            ["negative"] = hidden(),
            ["neutral"] = hidden(),
            ["calcelable"] = true,
        };
    }

    /// <summary>Tells when EP and BP are full again, but only in the hours that the player has chosen for it.</summary>
    public static JsonArray Reminders(Call call)
    {
        var account = call.Account;
        var now = call.World.Clock.GetLocalNow();
        (string Text, TimeSpan Wait)[] gauges =
        [
            ("Your EP are full again.", account.Energy.Rest(now, Growth.EnergyMax(account), Growth.EnergyEach)),
            ("Your BP are full again.", account.Battle.Rest(now, Growth.BattleMax, Growth.BattleEach)),
        ];
        // A gauge that is full already has no wait and is left out, as are both when notifications
        // are off. NotBefore may move the moment to a later hour, so the seconds are counted to
        // the moved moment. They are rounded up, so that the message doesn't come too early: 90.2
        // becomes 91.
        return [.. gauges.Where(gauge => account.Push.IsOn && gauge.Wait > TimeSpan.Zero).Select(gauge => new JsonObject
        {
            ["message"] = call.Say(gauge.Text),
            ["sec"] = new JsonArray((int)Math.Ceiling((account.Push.NotBefore(now + gauge.Wait) - now).TotalSeconds)),
        })];
    }

    /// <summary>
    /// A kind that isn't listed gives an empty text, though Home still reports a tutorial for it.
    /// </summary>
    static string TutorialText(string kind) => kind switch
    {
        "quest" => "Set out on your first quest.",
        "battle" => "Challenge your first rival.",
        _ => "",
    };
}
