/*
 * Answers the single address api/unity, where the parameter act1 selects the home screen or the
 * shop list; any other value gets a JSON body with code 404. Home gathers its reply from the
 * account, the world's tables and the clock, with small helpers for the nested parts. The request
 * also changes the account: it can begin the player's day, record how many goals were announced,
 * and use up a waiting notice. Each of these changes is saved as it is made.
 */
namespace Orvo.Server;

using System.Text.Json.Nodes;

/// <summary>Everything that the native home screen shows, in one reply.</summary>
static class HomeCalls
{
    const string HomeMusic = "bg_aurentide";
    /// <summary>
    /// This caps the titles in mds_list and also goes out unchanged as mds_list_num, so that field
    /// holds the limit and not the number of titles sent.
    /// </summary>
    const int NewestRows = 4;

    public static void Add(Routes routes) => routes.Get("api/unity", call => call["act1"] switch
    {
        "/home/home" => Reply.Json(Home(call)),
        "/item/shop/list" => Reply.Json(ShopCalls.Shop(call)),
        _ => Reply.Json(new JsonObject { ["code"] = 404 }),
    });

    static JsonObject Home(Call call)
    {
        // The day is begun before the rest of the account is read, so that whatever BeginDay
        // changes is already in this reply. Its result is kept because the choice of popup depends
        // on it.
        var (account, world, now) = (call.Account, call.World, call.Now);
        var isFirstVisit = world.Deeds.BeginDay(account, world.Clock.GetLocalNow());
        if (isFirstVisit)
            call.Save();
        var leader = new CardView(account.Leader, world.Cards[account.Leader.Card]);
        // The count sets both comp flags in the reply and is compared with GoalsTold further down.
        // As for the popup, a non-empty switch overrides the rules. Without one, a popup comes
        // only with the first visit of a day, and not on the day the account began. LastDay then
        // picks the kind: 9 divides by three and gives "event", while 10 and 11 give "daily".
        var goalsReady = world.Deeds.Goals.Count(goal => world.Deeds.IsReady(account, goal));
        // New players have enough to look at on their first day.
        var popup = world.Switches.Popup is { Length: > 0 } wanted ? wanted
            : !isFirstVisit || Deeds.DayOf(account.Since) == account.LastDay ? ""
            : account.LastDay % 3 == 0 ? "event" : "daily";
        // Amounts formatted with "N0" go out as text with group separators, the other numbers as
        // plain JSON numbers. Dark gives a faction_pt of -1, and any other side 1. The middle
        // entry of footer_notification is "1" until LastFreeDraw equals LastDay.
        var home = new JsonObject
        {
            ["code"] = 200,
            ["player"] = new JsonObject
            {
                ["name"] = account.Name,
                ["level"] = account.Level,
                ["hp"] = Growth.Energy(account, now),
                ["hp_max"] = Growth.EnergyMax(account),
                ["amp"] = Growth.BattlePoints(account, now),
                ["amp_max"] = Growth.BattleMax,
                ["friend_point"] = account.AllyPoints.ToString("N0"),
                ["money"] = account.Credits.ToString("N0"),
                ["league_battle"] = new JsonObject { ["class_id"] = Growth.League(account) },
                ["info"] = new JsonObject { ["degree_name"] = call.Say(Growth.Title(account.Level)), ["faction_pt"] = account.Side == Side.Dark ? -1 : 1 },
            },
            ["leader_card"] = new JsonObject { ["thumb"] = leader.Card.Picture, ["attack"] = leader.Attack, ["defence"] = leader.Defence },
            ["background_info"] = new JsonObject { ["thumb"] = PictureNames.HomeBackground(account.LastDay) },
            ["header_player"] = new JsonObject { ["now_exp"] = account.Experience, ["nextexp"] = Growth.ExperienceFor(account.Level) },
            ["deck_score"] = CardView.Score(account, world.Cards).ToString("N0"),
            ["crystal"] = new JsonObject { ["total_num"] = account.Crystals },
            ["yorb_bgm"] = HomeMusic,
            ["guild_info"] = GuildInfo(account),
            ["goals_link"] = call.Link("goals/top"),
            ["local_notification"] = Notifications(call),
            ["is_tutorial"] = world.Switches.Tutorial != "",
            ["tutorial_data"] = new JsonObject { ["type"] = world.Switches.Tutorial, ["text"] = call.Say(TutorialText(world.Switches.Tutorial)) },
            ["whats_new_list"] = WhatsNew(account),
            ["mds_list"] = new JsonArray([.. NewsCalls.All(call).Take(NewestRows).Select(news => new JsonObject { ["title"] = news.Title })]),
            ["mds_list_num"] = NewestRows,
            ["banner_info"] = Banners(call),
            ["is_popup_dialog"] = popup != "",
            ["is_event_popup"] = popup == "event",
            ["is_announcement_popup"] = popup == "daily",
            ["popup_info"] = new JsonObject { ["event_popup"] = BannersOf(call, "event"), ["daily_popup_banner"] = BannersOf(call, "button") },
            ["information_text"] = call.Say("Today"),
            ["gift_num"] = account.Gifts.Count,
            ["normal_comp"] = goalsReady > 0,
            ["daily_comp"] = goalsReady > 0,
            ["footer_notification"] = new JsonArray(new JsonArray(""), new JsonArray(account.LastFreeDraw == account.LastDay ? "" : "1"), new JsonArray("")),
            ["footer_warning"] = new JsonArray(new JsonArray(false), new JsonArray(false), new JsonArray(false)),
            ["banner_last_begin_date"] = world.Clock.GetLocalNow().ToString("yyyy-MM-dd 00:00:00"),
        };
        // Only a rise is announced, but a fall is stored too, or the next rise would go unnoticed.
        // With 2 told and 3 ready, the popup is added and 3 is stored. If the count later drops to
        // 1, that is stored silently, and a new rise to 2 is announced again.
        if (goalsReady != account.GoalsTold)
        {
            if (goalsReady > account.GoalsTold)
                home["goals_popup_info"] = GoalReached(call);
            account.GoalsTold = goalsReady;
            call.Save();
        }
        if (account.Notice != "")
        {
            // Notice reads account.Notice, so it has to run before the text is cleared. Saving the
            // empty text keeps the next reply from showing it again.
            home["notice_dialog_info"] = Notice(call);
            account.Notice = "";
            call.Save();
        }
        return home;
    }

    /// <summary>
    /// Players outside a guild get the id "0", while the group id is the same for everybody.
    /// </summary>
    public static JsonObject GuildInfo(Account account) => new()
    {
        ["guild_id"] = account.IsInGuild ? Guild.Id : "0",
        ["guild_group_id"] = Guild.GroupId,
        ["is_executive_user"] = account.IsOfficer,
    };

    static JsonObject WhatsNew(Account account)
    {
        // WhatsNew makes a new object for each call, so adding "count" here does not reach the
        // player updates, whose loop expects an object under every news key. The count is taken
        // while the list holds nothing but news: two happenings give news0, news1 and a count of
        // 2.
        var list = NewsCalls.WhatsNew(account);
        var count = list.Count;
        list["count"] = count;
        return list;
    }

    static JsonObject GoalReached(Call call) => new()
    {
        ["comment"] = call.Say("You have reached a goal."),
        ["button_info"] = new JsonObject { ["uri"] = "goals/top", ["text"] = call.Say("Receive") },
    };

    static JsonObject Notice(Call call)
    {
        // A JSON node can have only one parent. This is therefore a function that makes a new
        // object for each button; one shared object would throw when added the second time.
        JsonObject hidden() => new() { ["enabled"] = false };
        return new JsonObject
        {
            ["title"] = call.Say("Well done"),
            ["detail"] = call.Account.Notice,
            ["positive"] = new JsonObject { ["enabled"] = true, ["label"] = call.Say("OK") },
            ["negative"] = hidden(),
            ["neutral"] = hidden(),
            ["calcelable"] = true,
        };
    }

    /// <summary>Reminds the player when energy is full again, unless notifications are off.</summary>
    static string Notifications(Call call)
    {
        var account = call.Account;
        // No reminder is needed when no time remains until energy is full. The array is returned
        // as text, so it sits in the reply as a string and not as nested JSON; "[]" means nothing
        // to schedule. Fractions of a second are cut off: 90.7 becomes 90.
        var rest = account.Energy.Rest(call.Now, Growth.EnergyMax(account), Growth.EnergyEach);
        return account.Push.IsOn && rest > TimeSpan.Zero
            ? new JsonArray(new JsonObject { ["message"] = call.Say("Your EP are full again."), ["sec"] = new JsonArray((int)rest.TotalSeconds) }).ToJsonString()
            : "[]";
    }

    /// <summary>
    /// The "button" banners are also built separately for the daily popup, because the same nodes
    /// cannot hang in two places of one reply.
    /// </summary>
    static JsonObject Banners(Call call) => new()
    {
        ["carousel_banner"] = BannersOf(call, "carousel"),
        ["square_banner"] = BannersOf(call, "square"),
        ["menu_banner"] = BannersOf(call, "menu"),
        ["button_banner"] = BannersOf(call, "button"),
    };

    static JsonArray BannersOf(Call call, string kind)
    {
        // The dates are counted from the moment of the request, so they move along with it: a
        // reply on March 30 names April 2. Carousel and button banners get a bold, sized title
        // through markup, the other kinds plain text. Rows keep the table's order, and a kind
        // without rows gives an empty array.
        var today = call.World.Clock.GetLocalNow();
        var banners = call.World.Read("banners").Rows.Where(row => row["kind"] == kind).Select(row => new JsonObject
        {
            ["thumb"] = row["picture"],
            ["message"] = kind is "carousel" or "button" ? $"<b><size=17>{call.Say(row["title"])}</size></b>\n{call.Say(row["line"])}" : $"{call.Say(row["title"])}\n{call.Say(row["line"])}",
            ["date_text"] = today.AddDays(3).ToString("MM/dd"),
            ["uri"] = row["page"],
            ["type"] = 2,
            ["label_end"] = today.AddDays(3).ToString("MM/dd"),
        });
        return [.. banners];
    }

    /// <summary>
    /// Home passes the result through Say. Other kinds, the empty one included, have no text, but
    /// is_tutorial looks at the switch itself and stays true for any non-empty kind.
    /// </summary>
    static string TutorialText(string kind) => kind switch
    {
        "quest" => "Explore the Outer Gate first.",
        "battle" => "Now win your first battle.",
        _ => "",
    };
}
