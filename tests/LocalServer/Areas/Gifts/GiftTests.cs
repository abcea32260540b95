/*
 * Checks what players are given and told: gifts, goals and their rewards, titles, and spare
 * capsules for newcomers. Most tests bring an account into a state, by real calls or by adding
 * deeds directly, and then open home, where news is announced and a past day's rewards are moved
 * to the inbox. The server's clock is moved by hand, so days and hours pass at once. Announcements
 * are used up by being read, so the order and number of home calls matter.
 */
namespace Orvo.Server.Tests;

using System.Globalization;
using System.Text.RegularExpressions;

public sealed class GiftTests : IDisposable
{
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task GiftsAndGoalsPayOnce()
    {
        var player = await TestPlayer.SignUp(_server);
        await player.Submit("gift/take", ("id", "1"));
        await player.Submit("gift/take", ("id", "1"));
        await player.Post("api/guild/chat/write_do", ("message", "Hello"), ("chat_type", "0"), ("state", "0"));
        await player.Submit("goals/take", ("key", "chatter"));
        await player.Submit("goals/take", ("key", "chatter"));
        // This goal isn't reached, so asking for it must pay nothing.
        await player.Submit("goals/take", ("key", "twenty_wins"));

        var home = await player.Home();
        Assert.Equal((80, 3300), ((int)home["crystal"]!["total_num"]!, TestPlayer.Amount(home["player"]!["money"])));
    }

    [Fact]
    public async Task HomeTellsOnceOfAReachedGoal()
    {
        var player = await TestPlayer.SignUp(_server);
        int cards = player.Stored.Cards.Count;
        await player.Submit("gacha/draw");
        await player.Submit("gacha/draw");

        string news = (await player.Home())["whats_new_list"]!.ToJsonString();
        Assert.Equal(cards + 2, player.Stored.Cards.Count);
        // Splitting by the text gives two pieces when it occurs once, although two cards were
        // drawn.
        Assert.Equal(2, news.Split("Goal reached: Draw your first card").Length);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task ADailyGoalThatWasReachedWaitsInTheInboxOnTheNextDay(bool fightsFirst)
    {
        var player = await TestPlayer.SignUp(_server);
        // Counts a battle without playing one; its result is left open.
        void Fight() => player.Edit(account => _server.Server.World.Deeds.AddBattle(account, isWon: null));
        await player.Home();
        Fight();
        _server.Clock.Pass(TimeSpan.FromDays(1));
        // The new day's first battle may come before home is opened. It must neither wipe out
        // yesterday's reward nor be counted with it.
        if (fightsFirst)
            Fight();

        string inbox = string.Join(' ', (await player.Home())["gift_num"], await player.Text("gift/list"));
        // Line breaks become spaces because the dot in the pattern doesn't match them.
        Assert.Matches("^4 .*Goal reached: Fight one battle today", inbox.ReplaceLineEndings(" "));
        // The new day starts its own count: 1 after a battle, and no entry at all without one.
        Assert.Equal(fightsFirst ? 1 : null, player.Stored.Goals.Find(goal => goal.Key == "daily_battle")?.Done);
        Assert.Equal(300, player.Stored.Gifts.Single(gift => gift.Text.StartsWith("Goal")).Credits);

        Fight();
        await player.Home();
        await player.Submit("goals/take", ("key", "daily_battle"));
        _server.Clock.Pass(TimeSpan.FromDays(1));
        await player.Home();
        // The second day's reward was taken in time, so the next day sends no further gift and the
        // first day's remains the single one.
        Assert.Single(player.Stored.Gifts, gift => gift.Text.StartsWith("Goal"));
    }

    /// <summary>The page has a gauge for each goal until it is reached, and then a button.</summary>
    [Fact]
    public async Task AGoalIsReachedWhenItsGaugeIsFull()
    {
        var player = await TestPlayer.SignUp(_server);
        foreach (var goal in _server.Server.World.Deeds.Goals)
        {
            // Clears what the goals before have counted, so each gauge is filled by its own deeds.
            player.Edit(static account => account.Goals.Clear());
            var (now, most) = await Gauge();
            // Stops one short of full, whatever the gauge shows already: at 0 of 3 it adds 2, and
            // the last deed then turns the gauge into a button.
            Reach(most - now - 1);
            Assert.Equal((most - 1, most), await Gauge());
            Reach(1);
            Assert.Contains($"/goals/take?key={goal["key"]}\"", await player.Text("goals/top"));

            void Reach(int times) => player.Edit(account => _server.Server.World.Deeds.Add(account, goal["deed"], times));

            async Task<(int Now, int Most)> Gauge()
            {
                // Reads on from the goal's text, so the first match is its own gauge. If the text
                // or the gauge is missing, the index or the parsing throws and the test fails.
                string row = (await player.Text("goals/top")).Split($"<b>{goal["text"]}</b>")[1];
                var numbers = Regex.Match(row, @"<b>(\d+)</b> <span class=""muted"">/ (\d+)");
                return (int.Parse(numbers.Groups[1].Value, CultureInfo.InvariantCulture), int.Parse(numbers.Groups[2].Value, CultureInfo.InvariantCulture));
            }
        }
    }

    [Fact]
    public async Task EachReachedGoalIsAnnouncedOnce()
    {
        var player = await TestPlayer.SignUp(_server);
        await Reach("chat");
        Assert.Contains("Say hello", await Announced());
        await player.Submit("goals/take", ("key", "chatter"));
        await Reach("draw");
        Assert.Contains("Draw your first card", await Announced());
        // Asking again without a new deed gives no popup, which Announced turns into an empty
        // text.
        Assert.Equal("", await Announced());

        await Reach("map", "sector", "lane", "war", "battle");
        string announced = await Announced();
        Assert.DoesNotContain("Draw your first card", announced);
        // Five goals are reached at once: three are named and the other two are counted in the
        // last line. The slice leaves out the popup's first line.
        Assert.Equal(["Clear a quest map", "Clear a sector of the Cold Archive", "Win a lane game", "and 2 more"], announced.Split('\n')[1..]);

        async Task Reach(params string[] deeds) =>
            player.Edit(account => Array.ForEach(deeds, deed => _server.Server.World.Deeds.Add(account, deed)));
        async Task<string> Announced() => $"{(await player.Home())["goals_popup_info"]?["comment"]}";
    }

    [Fact]
    public async Task HomeTellsOfANewTitleInTheLanguageOfTheMoment()
    {
        var player = await TestPlayer.SignUp(_server);
        await Rise();
        await Rise();
        await Rise();
        // Three levels bring no new title yet; the fourth does.
        Assert.Null((await player.Home())["notice_dialog_info"]);
        await Rise();
        // The language changes after the title was earned, so the German text shows that it is
        // worded when home is opened.
        await player.SignIn("de_DE");
        Assert.Equal("Dein neuer Titel: Lampenträger", (string?)(await player.Home())["notice_dialog_info"]!["detail"]);
        Assert.Null((await player.Home())["notice_dialog_info"]);
        Assert.Equal(20, player.Stored.QuestMap.UnspentPoints);

        async Task Rise()
        {
            // One point short of the next level, so whatever experience the battle brings
            // completes it.
            player.Edit(account => account.Experience = Growth.ExperienceFor(account.Level) - 1);
            await player.Submit("battle/start", ("kind", "rival"), ("number", "0"));
        }
    }

    [Fact]
    public async Task AClockThatIsSetBackBringsNoSpareCapsules()
    {
        var player = await TestPlayer.SignUp(_server);
        // The clock now stands a day before the sign-up, and even with empty gauges the account
        // must not pass for a newcomer's.
        _server.Clock.Pass(TimeSpan.FromDays(-1));
        player.Edit(account => account.Energy = account.Battle = new Gauge(0, _server.Clock.GetUtcNow()));
        Assert.DoesNotContain("gift/spare", await player.Text("quest/top"));
    }

    [Theory]
    [InlineData("quest/top")]
    [InlineData("battle/top")]
    [InlineData("quest/line/top")]
    public async Task OnlyATiredNewcomerGetsSpareCapsules(string page)
    {
        var player = await TestPlayer.SignUp(_server);
        void Tire() => player.Edit(account => account.Energy = account.Battle = new Gauge(0, _server.Clock.GetUtcNow()));
        Assert.DoesNotContain("gift/spare", await player.Text(page));

        Tire();
        Assert.Contains("gift/spare?then=" + PageMessage.Escape("/" + page), await player.Text(page));
        // The capsules fill both gauges, to 52 and 10 as checked below, and lead back to the page
        // that offered them.
        Assert.Equal("/" + page, (await player.Submit("gift/spare?then=/" + page)).Headers.Location!.OriginalString);
        var status = (await player.Home())["player"]!;
        Assert.Equal((52, 10), ((int)status["hp"]!, (int)status["amp"]!));

        // Two hours after sign-up the player is no newcomer any more, so empty gauges bring no
        // offer.
        _server.Clock.Pass(TimeSpan.FromHours(2));
        await player.SignIn();
        Tire();
        Assert.DoesNotContain("gift/spare", await player.Text(page));
        // The call is made although no page offers it, and it must refill nothing. A target with
        // two slashes would lead a browser to another host, so home is used instead.
        Assert.Equal("/home/home", (await player.Submit("gift/spare?then=//elsewhere.example")).Headers.Location!.OriginalString);
        Assert.Equal(0, (int)(await player.Home())["player"]!["hp"]!);
    }
}
