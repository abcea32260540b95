/*
 * Stages the home screen in situations that a player may meet, as named states of the gallery.
 * Most states pass Show a callback that edits the server's JSON reply, so no real account has to
 * be in that situation. The others run FirstDay to its end and then scroll or tap in the finished
 * screen. Show signs in, loads and lets the screen settle; Find works only after that, since it
 * looks below the loaded scene's root.
 */
namespace Orvo.Gallery;

using System.Text.Json.Nodes;
using Orvo.Bench;

/// <summary>The home screen of a new player, and the same with what the server may have in store.</summary>
static class HomeStates
{
    /// <summary>
    /// Equals the address in Show without its query. The two must stay in step, or the changes miss
    /// the reply that the screen asks for.
    /// </summary>
    const string Path = "api/unity";

    [State("Home/First day")]
    static IEnumerator<Wait> FirstDay(Stage stage) => Show(stage, _ => { });

    [State("Home/A busy day")]
    [Benchmark("home")]
    static IEnumerator<Wait> BusyDay(Stage stage) => Show(stage, static reply =>
    {
        // A node inside the reply, not a copy, so what is written through it changes the reply
        // itself.
        var player = reply["player"]!;
        player["name"] = "Sable Vantor";
        player["level"] = 48;
        player["hp"] = 86;
        player["hp_max"] = 120;
        player["amp"] = 3;
        player["amp_max"] = 5;
        // Amounts such as this one travel as text with the separators already in it, while now_exp
        // and total_num are plain numbers.
        player["money"] = "482,350";
        player["friend_point"] = "1,215";
        player["league_battle"]!["class_id"] = 7;
        player["info"]!["degree_name"] = "Warden of the Outer Light";
        reply["header_player"]!["now_exp"] = 1840;
        reply["header_player"]!["nextexp"] = 2600;
        reply["deck_score"] = "18,420";
        reply["crystal"]!["total_num"] = 127;
        // Replaces the whole list. The entries sit under the keys a to e of one object, not in an
        // array, and the fifth is more news than the screen has room for, as its text says.
        reply["whats_new_list"] = new JsonObject
        {
            ["a"] = News("Your guild won the night battle"),
            ["b"] = News("Rin Talvos sent you 3 capsules"),
            ["c"] = News("League season 14: your rewards are ready in the inbox"),
            ["d"] = News("Commander Oru accepted your alliance"),
            ["e"] = News("There is no room for this one"),
            ["count"] = 2,
        };
        reply["normal_comp"] = true;
        reply["daily_comp"] = true;
    });

    [State("Home/Further down")]
    static IEnumerator<Wait> Down(Stage stage)
    {
        yield return Wait.All(FirstDay(stage));
        // Works because FirstDay has run to its end: before the load there is no scroll object to
        // find.
        Find("Scroll").Get<Scroll>()!.Position = 0;
    }

    [State("Home/Announcements")]
    static IEnumerator<Wait> Announcements(Stage stage)
    {
        yield return Wait.All(FirstDay(stage));
        yield return Wait.All(stage.Tap(Find("Scroll/Content/News/Tabs/Admin")));
    }

    [State("Home/Leader card")]
    static IEnumerator<Wait> LeaderCard(Stage stage)
    {
        yield return Wait.All(FirstDay(stage));
        yield return Wait.All(stage.Tap(Find("Scroll/Content/Status/Card/Touch")));
    }

    [State("Home/Offers")]
    static IEnumerator<Wait> Offers(Stage stage)
    {
        yield return Wait.All(FirstDay(stage));
        yield return Wait.All(stage.Tap(Find("Scroll/Content/Banners/Offers")));
    }

    /// <summary>
    /// Sets is_popup_dialog as Daily does; the second flag tells the two popups apart.
    /// </summary>
    [State("Home/Event")]
    static IEnumerator<Wait> Event(Stage stage) => Show(stage, static reply =>
    {
        reply["is_popup_dialog"] = true;
        reply["is_event_popup"] = true;
        reply["information_text"] = "This week";
    });

    [State("Home/Offers of the day")]
    static IEnumerator<Wait> Daily(Stage stage) => Show(stage, static reply =>
    {
        reply["is_popup_dialog"] = true;
        reply["is_announcement_popup"] = true;
    });

    [State("Home/Goal reached")]
    static IEnumerator<Wait> Goal(Stage stage) => Show(stage, static reply => reply["goals_popup_info"] = new JsonObject
    {
        ["comment"] = "<b>You have reached a goal.</b>\nWin a battle\nFight one battle today",
        ["button_info"] = new JsonObject { ["uri"] = "goals/top", ["text"] = "To the goals" },
    });

    [State("Home/Notice")]
    static IEnumerator<Wait> Notice(Stage stage) => Show(stage, static reply => reply["notice_dialog_info"] = new JsonObject
    {
        ["title"] = "Night maintenance",
        ["detail"] = "The gates close on Thursday from 3:00 to 5:00.",
        ["positive"] = new JsonObject { ["enabled"] = true, ["label"] = "OK" },
        ["neutral"] = new JsonObject { ["enabled"] = false },
        ["negative"] = new JsonObject { ["enabled"] = true, ["label"] = "More", ["uri"] = "help/detail" },
    });

    [State("Home/Tutorial, quest")]
    static IEnumerator<Wait> TutorialQuest(Stage stage) => Show(stage, static reply =>
    {
        reply["is_tutorial"] = true;
        reply["tutorial_data"] = new JsonObject { ["type"] = "quest", ["text"] = "Set out on your first quest." };
    });

    [State("Home/Tutorial, battle")]
    static IEnumerator<Wait> TutorialBattle(Stage stage) => Show(stage, static reply =>
    {
        reply["is_tutorial"] = true;
        reply["tutorial_data"] = new JsonObject { ["type"] = "battle", ["text"] = "Challenge your first rival." };
    });

    /// <summary>
    /// The 500 is a field in the JSON body and the other fields stay, so this is an answer that
    /// reports an error, not a failed request.
    /// </summary>
    [State("Home/Error")]
    static IEnumerator<Wait> Error(Stage stage) => Show(stage, static reply =>
    {
        reply["code"] = 500;
        reply["message"] = "UNITY_CLIENT_ERROR_NETWORK_UNKNOWN";
    });

    /// <summary>
    /// The value is a single string with its own notation, without quotes around names or text, and
    /// not a nested JsonObject.
    /// </summary>
    [State("Home/Notification")]
    static IEnumerator<Wait> Notification(Stage stage) =>
        Show(stage, static reply => reply["local_notification"] = "[{message:Your EP are full again.,sec:[1]}]");

    /// <summary>Shows the screen with the server's own reply, in which some things are different.</summary>
    static IEnumerator<Wait> Show(Stage stage, Action<JsonNode> change)
    {
        yield return Wait.All(stage.SignIn());
        yield return Wait.All(stage.LoadWithReply("Home", "api/unity?act1=/home/home", Path, change));
        yield return Wait.Seconds(0.3f);
    }

    /// <summary>
    /// Makes a new object for each call, since a JsonNode can have one parent at most and adding a
    /// shared one twice would throw.
    /// </summary>
    static JsonObject News(string text) => new() { ["detail"] = text, ["link"] = "battle/top" };

    static SceneObject Find(string path) => World.Current.Find($"/Home/{path}")!;
}
