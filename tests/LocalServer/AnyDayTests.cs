/*
 * Runs a server with a movable clock through two weeks and on to a year later, and compares every
 * date it sends with its local time. One player signs up and makes a purchase on the first day,
 * then signs in on each of the others. The loop checks the weekly offer, the daily popup, the
 * news, the chat and the amount spent this month.
 */
namespace Orvo.Server.Tests;

using System.Globalization;
using System.Text.RegularExpressions;

/// <summary>What the server says of days, weeks and months is right on all of them, wherever the player lives.</summary>
public class AnyDayTests
{
    /// <summary>Two weeks with the end of a month in them, and a day a year later.</summary>
    static readonly int[] Days = [.. Enumerable.Range(0, 14), 365];

    /// <summary>
    /// With 13 hours either way, the local date differs from the UTC date for 13 hours of each day,
    /// so using the wrong one shows.
    /// </summary>
    [Theory]
    [InlineData(-13)]
    [InlineData(0)]
    [InlineData(13)]
    public async Task TheServerKnowsTheDay(int hoursFromUtc)
    {
        using var server = new TestServer();
        server.Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("here", TimeSpan.FromHours(hoursFromUtc), null, null);
        server.Clock.Pass(TimeSpan.FromDays(22));
        // The starting point for every day in the loop, and the month to which the purchase
        // belongs.
        var begin = server.Clock.GetUtcNow();
        int month = server.Clock.GetLocalNow().Month;
        var player = await TestPlayer.SignUp(server);
        await PurchaseTests.Accept(player, "1", "0.99", PurchaseTests.ReceiptOf("crystal_pack_a", await PurchaseTests.Begin(player, "crystal_pack_a")));
        string dateOfPurchase = Regex.Match(await player.Text("item/shop/buy_history"), @"\d+ [A-Z][a-z]+ \d{4}").Value;
        Assert.Equal(server.Clock.GetLocalNow().ToString("d MMM yyyy"), dateOfPurchase);

        foreach (int day in Days)
        {
            // Moves to a moment counted from the beginning, not by a day at a time. That covers
            // the leap from day 13 to day 365, and time that has passed in between doesn't add up.
            server.Clock.Pass(begin.AddDays(day) - server.Clock.GetUtcNow());
            await player.SignIn();
            var now = server.Clock.GetLocalNow();
            var home = await player.Home();
            var offer = home["banner_info"]!["square_banner"]!.AsArray().Single(static banner => (int)banner!["type"]! == 4)!;
            string first = (string)offer["label_start"]!, last = (string)offer["label_end"]!;
            Assert.InRange(DayOf(now.ToString("d MMM")), DayOf(first), DayOf(last));
            // Both ends belong to the offer, so a difference of 6 makes a week of seven days.
            Assert.Equal(6, (DayOf(last) - DayOf(first)).Days);
            Assert.Equal($"{first} – {last}", (string)home["popup_info"]!["event_popup"]![0]!["date_text"]!);
            Assert.Equal(day > 0, (bool)home["is_popup_dialog"]!);
            // The first visit to the home page on a new day brings the popup and uses it up, so a
            // second visit must not. On day 0 there is none at all.
            Assert.False((bool)(await player.Home())["is_popup_dialog"]!);

            Assert.Equal(now.ToString("d MMM yyyy"), (string)(await player.Get("api/news/getNewsJson"))["result"]![0]!["update"]!);
            await player.Post("api/guild/chat/write_do", ("message", "Lamps on"), ("chat_type", "0"), ("state", "0"));
            var chat = await player.Post("unity/chat/reload_do", ("disp_num", "1"));
            Assert.Equal(now.ToString("d MMM HH:mm"), (string)chat["chat_list"]![0]!["entry_date"]!);

            var shop = await player.Get("api/unity?act1=/item/shop/list&act2=/unity/shop");
            // A year later the month has the same number again, so the month alone isn't enough to
            // tell that the purchase no longer counts.
            Assert.Equal(now.Month == month && day < 365 ? "55" : "0", (string)shop["Monthly_Amount"]!);
        }

        static DateTime DayOf(string text) => DateTime.ParseExact(text, "d MMM", CultureInfo.InvariantCulture);
    }
}
