/*
 * Builds the page that follows a battle from the account's LastFight. Show fills in what holds for
 * any fight; if the fight has a Report, Explain adds the comparison of both sides, and Advise adds
 * a sentence unless the player has won. Both write into the page object that Show has made, so
 * they must run before it is handed to Page.Show. Again looks the opponent up in today's table, so
 * that the page can offer the same battle once more.
 */
namespace Orvo.Server;

/// <summary>What a battle brought, why it ended so, and what can be done next.</summary>
static class BattleResult
{
    /// <summary>The least unused cost that has room for a card.</summary>
    const int LeastRoom = 5;

    /// <summary>How many times stronger the automatic arrangement must be to be worth a word.</summary>
    const double WorthArranging = 1.08;

    public const string Path = "battle/result";

    static readonly string PointsPath = WayBack.To(Path, "/" + LevelPoints.Path);

    public static Reply Show(Call call)
    {
        // The account may have no fight yet, and then there is nothing to show but the list of
        // rivals.
        if (call.Account.LastFight is not { } fight)
            return Reply.GoTo("/battle/top");
        // Winner is 0 for the player, 1 for the opponent and null for a draw. The league line is
        // left out for null as well as for 0 points; otherwise the sign is set by hand before the
        // absolute amount, so -15 becomes "−15". The opponent's leader is looked up only if the
        // catalogue has the card.
        var page = new JsonObject
        {
            ["title"] = call.Say(fight.Winner switch { 0 => "Victory", 1 => "Defeat", _ => "Draw" }),
            ["look"] = fight.Winner == 0 ? "gold" : "muted",
            ["music"] = Music.After(isWon: fight.Winner == 0),
            ["rival"] = fight.NameOfRival(call.World.Cards, call.Language),
            ["leader"] = call.World.Cards.Has(fight.RivalLeader) ? Page.Card(call, call.World.Cards[fight.RivalLeader], "m") : null,
            ["site"] = "/img/" + PictureNames.Background(fight.Site),
            ["credits"] = Page.Amount(call, fight.Credits),
            ["experience"] = Page.Amount(call, fight.Experience),
            ["allies"] = Page.Amount(call, fight.AllyPoints),
            ["league"] = fight.LeaguePoints is { } points and not 0 ? (points > 0 ? "+" : "−") + Page.Amount(call, Math.Abs(points)) : null,
            ["isCostlyDraw"] = fight is { Winner: null, LeaguePoints: < 0 },
            ["isNewcomer"] = fight is { Winner: 0, LeaguePoints: > 0 } && Growth.League(call.Account) == 1,
            ["level"] = call.Account.Level,
            ["isNewLevel"] = fight.LevelsGained > 0,
            ["points"] = call.Account.QuestMap.UnspentPoints > 0 ? PointsPath : null,
            ["progress"] = Page.Gauge(call, "", "gold", call.Account.Experience, Growth.ExperienceFor(call.Account.Level)),
            ["backLabel"] = call.Say(fight.BackLabel),
            ["again"] = Again(call, fight),
            ["reminders"] = PageMessage.To("localpush.regist_all", ("array", HomeCalls.Reminders(call).ToJsonString())),
        };
        if (fight.Report is { } report)
        {
            Explain(call, page, report);
            // A draw has null as its winner, which also differs from 0, so it gets advice like a
            // defeat.
            if (fight.Winner != 0)
                Advise(call, page, fight, report);
        }
        return Page.Show(call, "battle_result.html", page, "/" + fight.Back);
    }

    /// <summary>Adds to a page what both sides were worth, and what came of it.</summary>
    public static void Explain(Call call, JsonObject page, FightReport report)
    {
        page["turns"] = string.Format(call.Say("{0} turns"), report.Turns);
        // If the catalogue lacks the best card, its share of the damage is left out too, as it
        // would refer to nothing.
        if (call.World.Cards.Has(report.BestCard))
        {
            page["best"] = Page.Card(call, call.World.Cards[report.BestCard], "m");
            page["bestShare"] = string.Format(call.Say("{0} % of damage"), report.BestShare);
        }
        page["strengthOf"] = call.Say(report.Team.StrengthLabel);
        page["strengths"] = $"{Page.Amount(call, report.Own.Strength)} : {Page.Amount(call, report.Enemy.Strength)}";
        page["leftOf"] = call.Say(report.BossLife == null ? "Cards left" : "Cards : Boss life");
        // Against a boss the right side is the life that is left, as in "3 : 40 %"; otherwise it
        // is a count of cards, as in "3 : 2". The label above makes the same test, so change both
        // together.
        page["left"] = $"{report.Own.Left} : {(report.BossLife is { } life ? $"{life} %" : report.Enemy.Left)}";
    }

    /// <summary>Adds a sentence to the page of a defeat. What it advises gets the golden button.</summary>
    static void Advise(Call call, JsonObject page, Fight fight, FightReport report)
    {
        // The advice goes from the surest gain to the vaguest: unspent points, then a better
        // arrangement, then the rest. The first two return early, so their pages get one button
        // and no link to the editor.
        if (call.Account.QuestMap.UnspentPoints is > 0 and var points)
        {
            page["advice"] = string.Format(call.Say("You have level points left ({0}). Put them into cost, and stronger cards fit in."), points);
            page["points"] = null; // one button is enough
            page["mend"] = Button(PointsPath, "Use level points");
            return;
        }

        // This is the strength of the team as it stands now, while report.Own.Strength is that of
        // the fight. They differ once the player has changed something and come back to this page.
        int own = report.Team.Strength(call);
        int best = report.Team.BestStrength(call);
        // With a strength of 1000, an arrangement worth 1050 goes unmentioned and one worth 1100
        // is advised.
        if (best > own * WorthArranging)
        {
            string advice = call.Say("Your cards can do more: arranged automatically, their strength rises from {0} to {1}.");
            page["advice"] = string.Format(advice, Page.Amount(call, own), Page.Amount(call, best));
            page["mend"] = Button(WayBack.To(Path, "/" + report.Team.Arrange), "Arrange automatically");
            return;
        }

        if (own > report.Own.Strength)
        {
            page["advice"] = string.Format(call.Say("Your strength is {0} now. Try again!"), Page.Amount(call, own));
            // Without a way to fight again, page["again"] is null, the comparison gives false and
            // the button stays plain. The same happens when the points don't suffice.
            page["isAgainNext"] = (bool?)page["again"]?["isBarred"] == false;
        }
        else
        {
            page["advice"] = Advice(call, fight, report);
        }
        page["lineup"] = WayBack.To(Path, "/" + report.Team.Editor);
        page["lineupLabel"] = call.Say(report.Team.EditLabel);

        JsonObject Button(string link, string label) => new() { ["link"] = link, ["label"] = call.Say(label) };
    }

    static string Advice(Call call, Fight fight, FightReport report)
    {
        // A draw is explained by time alone, before cost or strength are looked at.
        if (fight.Winner == null)
            return call.Say("Time ran out. Cards with more attack decide a fight sooner.");
        var account = call.Account;
        var cards = call.World.Cards;
        var lineup = report.Team.Places(account, cards);
        // Cost is counted for the units placed, not for those owned. If 50 are allowed and the
        // placed cards cost 12, 18 and 14, then 6 are left, which is enough for the advice about
        // room.
        int room = Growth.DeckCost(account) - lineup.Values.Sum(placed => cards[account.Card(placed.Serial).Card].CostOf(placed.Units));
        return room >= LeastRoom
            ? string.Format(call.Say("You have {0} cost left: there is room for another card, or for a stronger one."), room)
            : call.Say(Strength.Odds(report.Own.Strength, report.Enemy.Strength) switch
            {
                "hard" or "very hard" => "Your opponent was stronger. Draw new cards to catch up.",
                "easy" => "You were the stronger side and had bad luck. Try again.",
                _ => "It was an even match. It may end differently next time.",
            });
    }

    /// <summary>The way to fight again at once; null for others than rivals and bosses, and for those who are no longer in their table.</summary>
    static JsonObject? Again(Call call, Fight fight)
    {
        // Null league points mark a fight that can't be repeated from here; 0 points still pass.
        // The team is known only from the report, so a fight without one has no repetition either.
        if (fight is not { LeaguePoints: not null, Report.Team: var team })
            return null;
        // The table is searched by the name in "en", whatever language the player reads; a
        // translated name would not be found.
        string name = fight.NameOfRival(call.World.Cards, "en");
        // The index found is the number that battle/start expects. It is looked up afresh, so it
        // stays right if rows have moved since the fight.
        int number = team.Opponents(call.World).ToList().FindIndex(opponent => opponent["name"] == name);
        if (number < 0)
            return null;
        var points = team.Points(call);
        // The price is sent even when it can't be paid: with 8 energy points against a price of
        // 10, the page gets the offer marked as barred.
        return new JsonObject
        {
            ["kind"] = team.Kind,
            ["number"] = number,
            ["price"] = $"{team.Price} {points.Name}",
            ["isBarred"] = points.Value < team.Price,
        };
    }
}
