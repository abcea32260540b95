/*
 * Loads the home screen with altered replies and checks what the player sees and which dialogs
 * open. The constructor gets a real reply from the game's own server, a test edits it, and Show
 * forces it as the answer, loads Home and returns the visible texts by their places. Tests compare
 * those texts or look at the header, footer, dialogs and banner slots. The game is shared by the
 * class, so Begin runs before each case, and a reply has to be forced before the screen that asks
 * for it is loaded.
 */
namespace Orvo.Game.Tests;

using System.Text.Json.Nodes;
using Orvo.Apps;
using Orvo.Gallery;
using Orvo.Server;

/// <summary>Whatever the server sends, the home screen shows the rest.</summary>
public sealed class HomeReplyTests : IClassFixture<SignedInGame>
{
    const string Path = "api/unity";

    readonly SignedInGame _game;
    readonly JsonObject _reply;

    /// <summary>
    /// xUnit makes a new instance for each case, so a test may edit _reply freely: the next case
    /// starts from a fresh one.
    /// </summary>
    public HomeReplyTests(SignedInGame game)
    {
        _game = game;
        _game.Begin();
        _reply = JsonNode.Parse(_game.Ask("api/unity?act1=/home/home"))!.AsObject();
        // Two rows with known texts and a count beside them. MembersOf then finds nested members
        // here whatever news the real reply holds.
        _reply["whats_new_list"] = JsonNode.Parse("""{"a":{"detail":"You won","link":"x"},"b":{"detail":"You lost","link":"x"},"count":2}""");
    }

    [Fact]
    public void MarksOnTheFooterEndWithTheScreenThatKnowsThem()
    {
        // One list per footer button, in their order: the flags true, false, true must come back
        // as the warnings of the first three buttons.
        _reply["footer_warning"] = JsonNode.Parse("[[true],[false],[true]]");
        // Held in a variable because the same menu object is looked at again after the screen has
        // changed.
        var menu = Controller.GetMenu(Controller.MenuType.Ally)!;
        Show(_reply);
        Assert.Contains(Controller.Footer!.ButtonSettings, static button => button.Notification);
        Assert.Equal([true, false, true], Controller.Footer.ButtonSettings.Take(3).Select(static button => button.Warning));
        Assert.True(menu.Warnings[0].Object.IsActive);

        // Footer and menu outlive the home screen, so a screen that brings no marks has to leave
        // them without any.
        _game.Show("EmptyContent");
        Assert.DoesNotContain(Controller.Footer.ButtonSettings.Take(3), static button => button.Notification || button.Warning);
        Assert.All(menu.Notifications, static label => Assert.Empty(label.text));
        Assert.All(menu.Warnings, static sign => Assert.False(sign.Object.IsActive));
    }

    /// <summary>Each value of a real reply is missing once and wrong once.</summary>
    [Fact]
    public void ABadValueCostsOnlyWhatItStandsFor()
    {
        // The game is shared and may have logged errors before. This count goes to AssertNoErrors
        // at the end as the starting point.
        int errors = _game.World.Log.Errors;
        List<string> wrong = [];
        // The texts of the untouched reply are the measure for every broken one.
        var whole = Show(_reply);
        // With few texts on the screen hardly anything could get lost, and the test would pass
        // without proving much.
        Assert.True(whole.Count > 30);
        // Both the count and the order of members come from _reply, which stays unchanged here.
        // Index i therefore picks the same member in each fresh clone, and a removal in one round
        // can't shift the next.
        for (int i = 0; i < MembersOf(_reply).Count(); i++)
        {
            foreach (bool isMissing in (ReadOnlySpan<bool>)[true, false])
            {
                var reply = _reply.DeepClone();
                var (owner, key) = MembersOf(reply).ElementAt(i);
                // A JSON path such as "$.player" for a member of the root. MostLost chooses the
                // allowance by this name.
                string name = $"{owner.GetPath()}.{key}";
                // Wrong means of another kind: a string becomes an object, and anything else, be
                // it a number, flag, list, object or null, becomes the string "odd".
                if (isMissing)
                    owner.Remove(key);
                else
                    owner[key] = owner[key] is JsonValue value && value.TryGetValue<string>(out _) ? new JsonObject { ["odd"] = 1 } : "odd";
                var shown = Show(reply);
                // Counts texts that are gone or changed. A missing key gives null, which differs
                // from the old text; texts that are new in the broken screen don't count.
                int lost = whole.Count(text => shown.GetValueOrDefault(text.Key) != text.Value);
                // The first matching arm of MostLost decides: "$.banner_info" may cost 10 texts,
                // but "$.banner_info.carousel_banner" contains "_banner" and may cost 7. Offenders
                // are collected, so one failing run names them all.
                if (lost > MostLost(name))
                    wrong.Add($"{name} is {(isMissing ? "missing" : "wrong")}, and {lost} texts differ");
            }
        }

        Assert.Empty(wrong);
        _game.World.AssertNoErrors(errors);
    }

    /// <summary>It would be the last to come into view.</summary>
    [Fact]
    public void TheLargestPictureIsAskedForBeforeThoseOfOtherBanners()
    {
        // Listening has to start before the screen loads, or the first requests would be missed.
        var log = _game.Listen();
        Show(_reply);
        _game.World.Run(60);
        // Other pictures may well be asked for earlier; only the order among banners matters.
        string[] asked = [.. log.Of("request").Where(static request => request.Contains("/banner/"))];
        string largest = _reply["banner_info"]!["carousel_banner"]![0]!["thumb"]!.GetValue<string>();
        Assert.EndsWith(largest, asked[0]);
        // Being first is not enough: a second request for the same picture would also fail the
        // test.
        Assert.Single(asked, request => request.EndsWith(largest, StringComparison.Ordinal));
    }

    /// <summary>A player without points is on the light side, and one without a class has no insignia.</summary>
    [Theory]
    [InlineData(0, 0, "Light", false)]
    [InlineData(-1, 1, "Dark", true)]
    public void SideAndInsigniaChangeAtTheirLimits(int points, int league, string side, bool hasInsignia)
    {
        // Both rows of the theory sit right at a limit: 0 points are still Light and -1 is already
        // Dark, class 0 has no insignia and class 1 has one.
        _reply["player"]!["info"]!["faction_pt"] = points;
        _reply["player"]!["league_battle"] = new JsonObject { ["class_id"] = league };
        Show(_reply);
        var home = _game.World.All<Home.Home>().Single();
        // The insignia may reach its state some steps after loading, so the test waits for it
        // instead of looking once.
        _game.RunUntil(() => home.insignia.Object.IsActive == hasInsignia);
        // The side is checked twice, as the stored faction and as the colour of its name, so that
        // one can't change without the other.
        Assert.Equal((side, side == "Dark"), ($"{SystemData.Faction}", home.TextFactionName.color == home.darkTitle));
    }

    /// <summary>
    /// The goals mark needs both flags, so one finished half shows nothing. The other badges show
    /// their number, and nothing at 0.
    /// </summary>
    [Theory]
    [InlineData("badgeGoals", """{"normal_comp":true,"daily_comp":true}""", "！")]
    [InlineData("badgeGoals", """{"normal_comp":true,"daily_comp":false}""", null)]
    [InlineData("badgeGoals", """{"normal_comp":false,"daily_comp":true}""", null)]
    [InlineData("badgeInbox", """{"gift_num":1}""", "1")]
    [InlineData("badgeInbox", """{"gift_num":0}""", null)]
    [InlineData("adminBadge", """{"mds_list_num":1}""", "1")]
    [InlineData("adminBadge", """{"mds_list_num":0}""", null)]
    [InlineData("uplayerUpdateBadge", """{"whats_new_list":{"count":1}}""", "1")]
    [InlineData("uplayerUpdateBadge", """{"whats_new_list":{"count":0}}""", null)]
    public void ABadgeIsSeenWhileItHasSomethingToSay(string badge, string changes, string? text)
    {
        Change(changes);
        // Keys are object paths, so the name between slashes finds the text below that badge.
        // Without a match the default pair has a null Value, which is what the null cases expect.
        Assert.Equal(text, Show(_reply).FirstOrDefault(seen => seen.Key.Contains($"/{badge}/", StringComparison.Ordinal)).Value);
    }

    /// <summary>
    /// The limit lies between 299 and 300, and a code sent as a string doesn't count as a refusal.
    /// A reply that is no object, or is empty, is told like a failed connection.
    /// </summary>
    [Theory]
    [InlineData("""{"code":500,"message":"UNITY_CLIENT_QUIT"}""", "Quit")]
    [InlineData("""{"code":300,"message":"no key"}""", "Could not reach the server.")]
    [InlineData("""{"code":300}""", "Could not reach the server.")]
    [InlineData("[1]", "Could not reach the server.")]
    [InlineData("", "Could not reach the server.")]
    [InlineData("""{"code":299}""", null)]
    [InlineData("""{"code":"500"}""", null)]
    public void ARefusalIsTold(string reply, string? detail)
    {
        // Goes to the overload for raw text, since the empty reply could not be made into a
        // JsonNode.
        Show(reply);
        // Null stands for no dialog at all as well as for one of another type.
        Assert.Equal(detail, (Controller.GetTopDialog() as AlertDialog)?.Detail);
    }

    [Fact]
    public void BeginnersSeeOneThingToDo()
    {
        // The flag comes as a string here and as a real boolean further down; both must be
        // understood.
        _reply["is_tutorial"] = "true";
        _reply["tutorial_data"] = new JsonObject { ["type"] = "battle", ["text"] = "Win!" };
        var texts = Show(_reply);
        Assert.Contains("Win!", texts.Values);
        Assert.DoesNotContain("Quest", texts.Values);
        // The first of the two header buttons is locked and the second still works.
        Assert.Equal([false, true], Controller.Header!.ButtonSettings.Select(static button => button.Button.interactable));
        Assert.All(Controller.Footer!.ButtonSettings, static button => Assert.False(button.Button.interactable));

        // Same game, next reply: the locks must be lifted again, although tutorial_data is still
        // in the reply.
        _reply["is_tutorial"] = false;
        Show(_reply);
        Assert.All(Controller.Header!.ButtonSettings, static button => Assert.True(button.Button.interactable));
    }

    /// <summary>The event goes before the offers of the day.</summary>
    [Theory]
    [InlineData("""{"is_popup_dialog":true,"is_event_popup":true,"is_announcement_popup":true}""", "eventPopup")]
    [InlineData("""{"is_popup_dialog":true,"is_event_popup":true,"is_announcement_popup":true"""
        + ""","popup_info":{"event_popup":[{"thumb":"x"}],"daily_popup_banner":[{"uri":"x"}]}}""", "Scroll")]
    [InlineData("""{"is_popup_dialog":true,"is_event_popup":true,"is_announcement_popup":true,"popup_info":{"daily_popup_banner":[{"uri":"x"}]}}""", null)]
    [InlineData("""{"is_popup_dialog":true,"is_announcement_popup":true}""", "Scroll")]
    [InlineData("""{"is_popup_dialog":true,"is_announcement_popup":true,"popup_info":{"daily_popup_banner":[]}}""", null)]
    [InlineData("""{"is_popup_dialog":false,"is_event_popup":true,"is_announcement_popup":true}""", null)]
    public void OnePopupAtMost(string changes, string? part)
    {
        // A popup_info given here replaces the whole member, lists included. So an event with only
        // a thumb gives way to the daily offers, while a missing event list leaves no popup at
        // all, even with offers there.
        Change(changes);
        Show(_reply);
        Assert.Equal(part != null, Controller.GetTopDialog() != null);
        // The part is an object found only by name below the dialog; it tells which of the popups
        // has opened.
        if (part != null)
            Assert.NotNull(Controller.GetTopDialog()!.Object.Find(part));
    }

    /// <summary>
    /// The last case loads no usable home at all, yet the error it raises must go away with the
    /// screen too.
    /// </summary>
    [Theory]
    [InlineData("""{"notice_dialog_info":{"title":"Notice","detail":"Look!"}}""", "Notice")]
    [InlineData("""{"goals_popup_info":{"comment":"Reached!","button_info":{"uri":"x","text":"Go"}}}""", "Goals")]
    [InlineData("""{"is_popup_dialog":true,"is_announcement_popup":true,"information_text":"Today"}""", "Today")]
    [InlineData("""{"code":500}""", "Error")]
    public void WhatHomeHasOpenedEndsWithIt(string changes, string title)
    {
        Change(changes);
        Show(_reply);
        Assert.Equal(title, Controller.GetTopDialog()?.Title);
        // Dialogs close over some steps, so the list is read only after half a second.
        _game.Show("EmptyContent");
        _game.World.Run(30);
        Assert.Empty(Controller.Dialogs);
    }

    /// <summary>The middle slot shows the first banner, then the second one while the first one's picture is still on its way.</summary>
    [Fact]
    public void ASlotKeepsNothingOfItsLastBanner()
    {
        _reply["banner_info"]!["carousel_banner"] = JsonNode.Parse("""
            [{"thumb":"slow.png","uri":"quest/top"},{"thumb":"full_choir.png","message":"Second","detail":"size:1/color:1,0/color:0,0,1,1"}]
            """);
        // The delay outlasts the first banner's turn: at 11 s the slot already shows the second
        // banner, and by 14 s the slow picture has come as well.
        _game.Server.Force("img/unity/banner/en/slow.png", new ForcedReply { Delay = TimeSpan.FromSeconds(12) });
        Show(_reply);
        var slot = _game.World.Find("/Home/Scroll/Content/Banners/carousel/Window/content/Current")!;
        _game.World.Run(11 * 60);
        var picture = slot.Find<Image>("Banner")!.sprite;
        var message = slot.Find<Text>()!;
        _game.World.Run(3 * 60);
        // The late picture belongs to a banner that has left the slot and must not replace the one
        // shown now.
        Assert.Same(picture, slot.Find<Image>("Banner")!.sprite);
        // The detail names two colours. The expected one is 0,0,1,1, not the short 1,0 before it.
        Assert.Equal(("Second", new Color(0, 0, 1, 1)), (message.text, message.color));

        // Only the first banner has a uri. If the slot had kept it, this tap would leave Home.
        _game.Tap(slot);
        Assert.Equal("Home", Controller.SceneName);
    }

    /// <summary>Like paper under a finger: to the left comes the next banner, to the right the one before, which is the last.</summary>
    [Theory]
    [InlineData(-150, "Next", "Second")]
    [InlineData(150, "Previous", "Third")]
    public void BannersFollowTheHand(float way, string slot, string seen)
    {
        _reply["banner_info"]!["carousel_banner"] = JsonNode.Parse("""[{"message":"First"},{"message":"Second"},{"message":"Third"}]""");
        Show(_reply);
        // A drag during the screen's own movement would begin at a place that is still shifting.
        _game.RunUntil(static () => !Controller.IsMoving);
        var banners = _game.World.Find("/Home/Scroll/Content/Banners/carousel/Window/content")!;
        var middle = banners.Find<Text>("Current/Message")!;
        // The neighbours are filled before any drag. With three banners and the first in the
        // middle, the one before it wraps round to the third.
        Assert.Equal(("First", seen), (middle.text, banners.Find<Text>(slot + "/Message")!.text));

        var hand = Stage.MiddleOf(banners.Find("Current")!);
        _game.Run(EditorHand.Drag(hand, hand + new Vector2(way, 0)));
        // During the drag the strip follows the hand: -150 gives a negative X, 150 a positive one.
        Assert.Equal(Math.Sign(way), Math.Sign(banners.Box!.AnchoredPosition.X));
        _game.World.Run(60);
        // The text object is still the one under Current, so the banner's content has moved into
        // the middle slot.
        Assert.Equal(seen, middle.text);
    }

    [Fact]
    public void RemindersComeWhenTheyAreDue()
    {
        // Null when no text lies below the notification panel, that is, when no reminder is on
        // show.
        static string? Seen() =>
            World.Current.All<Text>().FirstOrDefault(static text => text.Object.Path.Contains("Notification/Panel", StringComparison.Ordinal))?.text;
        // The value is a string with unquoted names inside, not a JSON array. Its five reminders
        // must be gone once the next list arrives.
        _reply["local_notification"] = "[{message:Old,sec:[20,40,60,80,100]}]";
        Show(_reply);
        _reply["local_notification"] = "[{message:A,sec:[10,200]},{message:B,sec:[30]}]";
        Show(_reply);
        _reply["local_notification"] = "no list"; // takes none of them back
        Show(_reply);
        // One plan for each time: A at 10 and 200, B at 30. A leftover of the first list would add
        // "Old" to the string.
        Assert.Equal("AAB", string.Concat(NotificationsPlugin.GetInstance<OrvoNotificationsPlugin>().Planned.Values.Select(static plan => plan.Message)));
        Assert.Null(Seen());
        _game.World.Run(11 * 60);
        // 11 s have passed, so A, due at 10, is on show.
        Assert.Equal("A", Seen());
        _game.World.Run(10 * 60);
        // At 21 s A's panel has gone again, and B is not due before 30.
        Assert.Null(Seen());
    }

    /// <summary>How many texts may differ when a value is bad.</summary>
    static int MostLost(string name) => name switch
    {
        "$.player" => 7,
        "$.banner_info" => 10,
        "$.is_tutorial" => int.MaxValue, // without it nothing is known of lists and banners
        _ when name.StartsWith("$.whats_new_list", StringComparison.Ordinal) => 3, // rows move up
        _ when name.Contains("_banner", StringComparison.Ordinal) => 7,
        _ => 1,
    };

    /// <summary>All members of a reply, however deep. The first item of a list stands for all.</summary>
    static IEnumerable<(JsonObject Owner, string Key)> MembersOf(JsonNode? node) => node switch
    {
        JsonObject owner => owner.SelectMany(member => MembersOf(member.Value).Prepend((owner, member.Key))),
        JsonArray { Count: > 0 } list => MembersOf(list[0]),
        _ => [],
    };

    /// <param name="changes">Members that the reply has instead of its own.</param>
    void Change(string changes)
    {
        // Whole top-level members are replaced, not merged. The clone is needed because a JsonNode
        // can have only one parent, and a null member would throw here.
        foreach (var (key, value) in JsonNode.Parse(changes)!.AsObject())
            _reply[key] = value!.DeepClone();
    }

    /// <summary>Loads the screen with this reply.</summary>
    /// <returns>All texts that are seen, by their places.</returns>
    Dictionary<string, string> Show(JsonNode reply) => Show(reply.ToJsonString());

    Dictionary<string, string> Show(string reply)
    {
        // The reply must be in place before Home loads, because loading sends the request that
        // takes it.
        _game.Server.Force(Path, ForcedReply.Of(reply));
        _game.Show("Home");
        var texts = new Dictionary<string, string>();
        // The parent's index is part of the key, as rows of a list can share one path. Should two
        // texts still have the same key, the later one wins.
        foreach (var text in _game.World.Find("/Home")!.All<Text>().Where(static text => text.Object.IsOn))
            texts[$"{text.Object.Path} {text.Object.Parent!.Index}"] = text.text;
        return texts;
    }
}
