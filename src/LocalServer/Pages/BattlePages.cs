/*
 * Lists rivals and bosses, fights a chosen one and shows the outcome. Rivals and Sites hand out an
 * opponent's row number, which Start uses as the index into the same table. Start simulates the
 * whole battle at once, takes the price, lets Settle book the rewards and saves, all before the
 * battle screen opens with the script. The script's callback leads to Result, which only reads
 * what Settle left in the account's LastFight.
 */
namespace Orvo.Server;

using System.Globalization;
using System.Text.Json.Nodes;

/// <summary>Rivals and bosses to fight, and what a battle brought.</summary>
static class BattlePages
{
    /// <summary>
    /// In battle points. Start takes it, and WithPoints marks the player as tired below it.
    /// </summary>
    const int Price = 1;

    /// <summary>Where rivals are met, the first ones among the stars.</summary>
    static readonly int[] RivalSites = [3, 6, 5, 7, 4, 2, 11, 1];

    public static void Add(Routes routes)
    {
        routes.Page("battle/top", Rivals);
        routes.Page("quest/top", Sites);
        routes.Submit("battle/start", Start);
        routes.Page("battle/result", Result);
    }

    /// <summary>Opens the battle screen with its script.</summary>
    public static Reply Watch(Call call, JsonObject script) => BasicPages.Show(call, "open.html", new JsonObject { ["next"] = PageMessage.Open("Battle", script) });

    /// <summary>
    /// The script is a record, so callers adapt a copy with "with", as Start does for headline and
    /// site.
    /// </summary>
    public static BattleScript Script(Call call, BattleRecord battle) => new(battle, call.Language)
    {
        Callback = call.Link("battle/result"),
        Pictures = call.Base + "img/",
        Say = call.Say,
    };

    static Reply Rivals(Call call)
    {
        var account = call.Account;
        // The picture is that of the first card id in the blank-separated deck. The closing
        // ToArray matters: without it each pass over the rows would build new objects, and the
        // mark set below would be lost.
        var rivals = call.World.Read("rivals").Rows.Select((row, number) => new JsonObject
        {
            ["name"] = row["name"],
            ["face"] = $"/img/{call.World.Cards[long.Parse(row["deck"].Split(' ')[0], CultureInfo.InvariantCulture)].Picture}_ms.png",
            ["side"] = row["side"],
            ["sideName"] = call.Say(row["side"]),
            ["level"] = row["level"],
            ["number"] = number,
            ["beaten"] = account.Beaten.Contains(row["name"]),
        }).ToArray();
        // Only the first unbeaten rival in table order is highlighted; once all are beaten, none
        // is.
        if (Array.Find(rivals, rival => !(bool)rival["beaten"]!) is { } next)
            next["look"] = "primary";
        return BasicPages.Show(call, "battle.html", WithPoints(call, new JsonObject { ["strength"] = CardView.Score(account, call.World.Cards), ["rivals"] = new JsonArray(rivals) }));
    }

    /// <summary>The sites of the world, each with something large in the way.</summary>
    static Reply Sites(Call call)
    {
        // Each site needs exactly one boss: two for one site make ToDictionary throw, and a site
        // without one fails at the lookup below. The number kept is the boss's row index, which
        // Start expects, not the number of the site.
        var bosses = call.World.Read("bosses").Rows.Select((boss, number) => (boss, number)).ToDictionary(b => b.boss["site"]);
        return BasicPages.Show(call, "quest.html", WithPoints(call, new JsonObject
        {
            ["sites"] = new JsonArray([.. call.World.Read("sites").Rows.Select(site => new JsonObject
            {
                ["name"] = site["name"],
                ["text"] = call.Say(site["text"]),
                ["picture"] = "/img/" + PictureNames.Background(site.Int("number")),
                ["boss"] = bosses[site["number"]].boss["name"],
                ["number"] = bosses[site["number"]].number,
                ["beaten"] = call.Account.Beaten.Contains(bosses[site["number"]].boss["name"]),
            })]),
        }));
    }

    static JsonObject WithPoints(Call call, JsonObject page)
    {
        page["points"] = Growth.BattlePoints(call.Account, call.Now);
        page["most"] = Growth.BattleMax;
        page["tired"] = Growth.BattlePoints(call.Account, call.Now) < Price;
        return page;
    }

    static Reply Start(Call call)
    {
        var (account, world) = (call.Account, call.World);
        var isBoss = call["kind"] == "boss";
        var opponents = world.Read(isBoss ? "bosses" : "rivals").Rows;
        // These checks come before anything is spent or changed, so a bad number, too few points
        // or an empty first deck just leads back to the list.
        if (call.Number("number", 0, opponents.Count - 1) is not { } number || Growth.BattlePoints(account, call.Now) < Price || account.Decks[0].Places.Count == 0)
            return Reply.GoTo("/battle/top");
        var teams = new Teams(world);
        var opponent = opponents[number];
        var enemy = isBoss ? teams.OfBoss(opponent, number) : teams.OfRival(opponent, number);
        // A single throw of the world's dice seeds the generator that the simulation is given.
        var battle = new BattleSimulator(teams.Of(account, account.Decks.First(deck => deck.Attacks)), enemy, new Random(world.Dice.Below(int.MaxValue))).Run();
        Growth.ChangeBattlePoints(account, -Price, call.Now);
        // Bosses are rewarded as opponents of level 30, whatever their row says.
        Settle(call, battle, isBoss ? 30 : opponent.Int("level"));
        call.Save();
        // Settle has already run, so this battle is counted in, unless it was a draw, which raises
        // neither wins nor losses. The rivals' sites repeat after eight: rival 9 fights at index
        // 1, site 6.
        var script = Script(call, battle) with { Headline = account.Wins + account.Losses };
        return Watch(call, (isBoss ? script with { HasCutin = true, Site = opponent.Int("site") } : script with { Site = RivalSites[number % RivalSites.Length] }).Write());
    }

    static void Settle(Call call, BattleRecord battle, int level)
    {
        var account = call.Account;
        var isWon = battle.Winner == 0;
        // Winner 0 is the player, 1 the opponent, anything else a draw, which is paid like a
        // defeat. Winning against level 10 brings 150 + 200 = 350 credits, 20 + 20 = 40 experience
        // and 10 ally points.
        var (credits, experience, allies) = isWon ? (150 + 20 * level, 20 + 2 * level, 10) : (30, 8, 2);
        account.Credits += credits;
        account.AllyPoints += allies;
        account.Wins += isWon ? 1 : 0;
        account.Losses += battle.Winner == 1 ? 1 : 0;
        // A draw costs 6 points too. The total stops at zero, so 4 points become 0, not -2.
        account.LeaguePoints = Math.Max(0, account.LeaguePoints + (isWon ? 12 : -6));
        // Has to come before the notice and the message below, which both name the level reached.
        var levels = Growth.Gain(account, experience, call.Now);
        if (levels > 0)
            account.Notice = $"{call.Say("Level")} {account.Level}: {call.Say(Growth.Title(account.Level))}. {call.Say("Your EP are full again.")}";
        call.World.Deeds.Add(account, "battle");
        call.World.Deeds.Add(account, "level", levels);
        if (isWon)
        {
            call.World.Deeds.Add(account, "win");
            account.Beaten.Add(battle.Teams[1].Name);
        }
        // Holds just the latest battle; the next one replaces it.
        account.LastFight = new Fight(battle.Teams[1].Name, battle.Winner, credits, experience, allies, levels);
        account.Tell(isWon ? "Won against {0}" : battle.Winner == 1 ? "Lost against {0}" : "Drew against {0}", "battle/top", battle.Teams[1].Name);
        if (levels > 0)
            account.Tell("You have reached level {0}", "goals/top", $"{account.Level}");
    }

    /// <summary>
    /// Nothing is booked here, so the page can be loaded again without a second reward. Without a
    /// battle to tell of, it leads back to the rivals.
    /// </summary>
    static Reply Result(Call call)
    {
        if (call.Account.LastFight is not { } fight)
            return Reply.GoTo("/battle/top");
        return BasicPages.Show(call, "battle_result.html", new JsonObject
        {
            ["title"] = call.Say(fight.Winner switch { 0 => "Victory", 1 => "Defeat", _ => "Draw" }),
            ["look"] = fight.Winner switch { 0 => "won", 1 => "lost", _ => "" },
            ["music"] = PageMessage.To("music.play", ("file", fight.Winner == 0 ? "bg_solmaren_2" : "bg_oldruvan_2")),
            ["rival"] = fight.Rival,
            ["credits"] = fight.Credits,
            ["experience"] = fight.Experience,
            ["allies"] = fight.AllyPoints,
            ["level"] = fight.LevelsGained > 0 ? call.Account.Level : null,
        });
    }
}
