/*
 * Lists the opponents of the player's two teams and starts battles against them. Both lists run
 * through Opponents, which takes an OwnTeam for what differs between them and a callback for the
 * fields that one list adds. Start receives the team's kind and an opponent's number, spends the
 * price, lets an Encounter fight and answers with the battle to watch. That number is the row's
 * index in the opponents' table, so the lists and Start must read the same table in the same
 * order.
 */
namespace Orvo.Server;

/// <summary>Rivals and bosses to fight.</summary>
static class BattlePages
{
    public static void Add(Routes routes)
    {
        routes.Page("battle/top", Rivals);
        routes.Page("quest/top", Sites);
        routes.Page("quest/bosses", static _ => Reply.GoTo("/quest/top#bosses"));
        routes.Submit("battle/start", Start);
        routes.Page(BattleResult.Path, BattleResult.Show);
    }

    static Reply Rivals(Call call) => Opponents(call, OwnTeam.Deck, (rival, row) =>
    {
        row["side"] = rival["side"];
        row["sideName"] = call.Say(rival["side"]);
    });

    /// <summary>Lists the sites of the world, each with something large in the way.</summary>
    static Reply Sites(Call call) => Opponents(call, OwnTeam.Formation, (boss, row) =>
    {
        // First throws when no site has the boss's number, so a boss's row must name a site that
        // exists.
        var site = call.World.Read("sites").Rows.First(site => site["number"] == boss["site"]);
        row["name"] = call.Say(site["name"]);
        row["text"] = call.Say(site["text"]);
        row["picture"] = "/img/" + PictureNames.Background(site.Int("number"));
    });

    /// <summary>Lists a team's opponents. The first rival who has not been beaten gets the golden button; on the bosses' page a map has it.</summary>
    static Reply Opponents(Call call, OwnTeam team, Action<Table.Row, JsonObject> describe)
    {
        call.Account.Tutorial.Hints.Remove(team.Hint); // the player has found the page
        var teams = new Teams(call.World);
        var rows = new JsonArray();
        int own = team.Strength(call);
        var opponents = team.Opponents(call.World);
        foreach (var opponent in opponents)
        {
            // The row is added at the end of the loop, so rows.Count is still this opponent's own
            // index: 0 for the first. Start passes the same number to Meet.
            var enemy = team.Meet(teams, opponent, rows.Count);
            var row = new JsonObject
            {
                ["number"] = rows.Count,
                ["opponent"] = enemy.NameIn(call.Language),
                ["leader"] = Page.Card(call, call.World.Cards[DeckEntry.ParseAll(opponent["deck"])[0].Card]),
                ["beaten"] = call.Account.Beaten.Contains(opponent["name"]),
                ["enemyStrength"] = Page.Amount(call, enemy.Strength),
                ["odds"] = call.Say(Strength.Odds(own, enemy.Strength)),
                ["credits"] = Page.Amount(call, PayFor(call, own, enemy).Won.Credits),
            };
            describe(opponent, row);
            rows.Add(row);
        }
        // When all have been beaten there is no next one, and no row gets the look. This comes
        // before the hunted row is cloned below, so the copy carries the look too.
        if (rows.FirstOrDefault(row => !(bool)row!["beaten"]!) is { } next)
            next["look"] = "primary"; // only the rivals' template shows it
        var points = team.Points(call);
        int best = team.BestStrength(call);
        // The link to the arrangement appears as soon as it would gain anything at all. The hunted
        // row is cloned because a JSON node can have just one parent, and the original already
        // belongs to rows.
        return Page.Show(call, team.Template, new JsonObject
        {
            ["arrange"] = best <= own ? null : new JsonObject
            {
                ["link"] = WayBack.To(team.List, "/" + team.Arrange),
                ["best"] = Page.Amount(call, best),
            },
            ["levelPoints"] = LevelPoints.Row(call, team.List),
            ["opponents"] = rows,
            ["hunted"] = rows.Where((_, number) => opponents[number]["name"] == call["boss"]).FirstOrDefault()?.DeepClone(), // a banner's boss stands first
            ["league"] = League(call),
            ["stakes"] = string.Format(call.Say("League points: +{0} for a win, −{1} for a defeat or a draw."), Encounter.PointsForWin, Encounter.PointsLost),
            ["strength"] = Page.Amount(call, own),
            ["strengthOf"] = call.Say(team.StrengthLabel),
            ["points"] = Page.Gauge(call, points),
            ["pointsOf"] = call.Say(team.PointsLabel),
            ["price"] = $"{team.Price} {points.Name}",
            ["tired"] = Page.Shortage(call, points, team.Price),
        });
    }

    /// <summary>The player's league, and how far the next one is.</summary>
    static string League(Call call)
    {
        string league = $"{call.Say("League")} {Growth.League(call.Account)} · {Page.Amount(call, call.Account.LeaguePoints)}";
        return Growth.NextLeagueAt(call.Account) is { } next ? $"{league} / {next}" : league;
    }

    /// <summary>What a battle pays. An opponent who has been beaten and has become easy pays half: the next one is worth more.</summary>
    static BattlePay PayFor(Call call, int own, BattleTeam enemy)
    {
        var pay = BattlePay.For(enemy);
        // Both conditions must hold: a first victory over an easy opponent pays in full, and so
        // does beating a strong one again.
        return call.Account.Beaten.Contains(enemy.Name) && Strength.Odds(own, enemy.Strength) == "easy" ? pay.Halved() : pay;
    }

    static Reply Start(Call call)
    {
        var account = call.Account;
        // Any kind but "boss", even a missing one, means the attack deck.
        var team = call["kind"] == OwnTeam.Formation.Kind ? OwnTeam.Formation : OwnTeam.Deck;
        var opponents = team.Opponents(call.World);
        // TrySpend stands last because it takes the points: a missing number or an empty team must
        // send the player back without paying.
        if (call.Int("number", 0, opponents.Count - 1) is not { } number
            || team.Places(account, call.World.Cards).Count == 0 || !team.Points(call).TrySpend(team.Price))
            return Reply.GoTo("/" + team.List);
        var teams = new Teams(call.World);
        var enemy = team.Meet(teams, opponents[number], number);
        // The pay is settled here, before the victory is noted in Beaten; otherwise a first win
        // over an easy opponent would already be halved.
        var encounter = new Encounter(team.Fighters(teams, account), enemy, $"{team.List}#opponent{number}")
        {
            Pay = PayFor(call, team.Strength(call), enemy),
            BackLabel = team.BackLabel,
            IsRanked = true,
            HasCutin = enemy.Leader.IsBoss,
            Site = team.SiteOf(opponents[number], number),
        };
        var battle = encounter.Fight(call);
        if (battle.IsWon)
            account.Beaten.Add(enemy.Name);
        return battle.Watch(call);
    }
}
