/*
 * Leads a player through a paid lane game. Opponents lists the rivals, Start takes the price and
 * opens a game in the account's LaneGameState, and the client then plays it by itself. Its report
 * comes to Report, which has it checked and paid, closes the game and hands the outcome to Show.
 * An outcome is found again by the game's hash, so a report that is sent twice is paid once.
 */
namespace Orvo.Server;

/// <summary>The way into a lane game, and the way out of it.</summary>
static class LanePages
{
    public const string Top = "quest/line/top", Result = "quest/line/result";

    public static void Add(Routes routes)
    {
        routes.Page(Top, Opponents);
        routes.Submit("quest/line/start", Start);
        routes.Submit(Result, Report);
        // A plain visit names no game, so it shows the latest outcome, which Close puts at the end
        // of the list. Without any, the player goes back to the opponents.
        routes.Page(Result, call => call.Account.LaneGame.Outcomes is [.., var last] ? Show(call, last) : Reply.GoTo("/" + Top));
    }

    /// <summary>Lists the opponents. The open game gets the golden button, else the first opponent who has not been beaten.</summary>
    static Reply Opponents(Call call)
    {
        var state = call.Account.LaneGame;
        var energy = call.Energy;
        var opponents = LaneOpponent.All(call.World);
        // An open practice game counts as none here, so the page doesn't offer to resume it.
        var open = state.Open is { IsPractice: false } match ? match : null;
        // Stays null while a game is open, so that a single button stands out, and also when
        // everybody has been beaten.
        var next = open == null ? opponents.Find(opponent => !state.Beaten.Contains(opponent.Name)) : null;
        var deck = LaneMatch.DeckOf(call);
        // The number is the position in the table's order. Start uses it as an index into the same
        // list, so the rows must be neither sorted nor filtered here.
        var rows = opponents.Select((opponent, number) => new JsonObject
        {
            ["number"] = number,
            ["name"] = opponent.Name,
            ["line"] = call.Say(opponent.Row["line"]),
            ["picture"] = "/img/" + PictureNames.Background(opponent.Site),
            ["leader"] = Page.Card(call, call.World.Cards[opponent.Deck[0]]),
            ["beaten"] = state.Beaten.Contains(opponent.Name),
            ["prize"] = Page.Amount(call, opponent.Prize.Credits),
            ["experience"] = opponent.Prize.Experience,
            ["look"] = opponent == next ? "primary" : "",
        });
        // The button is barred for too little energy or an empty deck. That is only what the page
        // shows: Start tests both again.
        return Page.Show(call, "LaneGame/top.html", new JsonObject
        {
            ["opponents"] = new JsonArray([.. rows]),
            ["open"] = open == null ? null : new JsonObject { ["name"] = open.Opponent, ["link"] = PageMessage.Open(LaneGameArea.Scene) },
            ["deck"] = new JsonArray([.. deck.Select(card => Listed(call, card))]),
            ["hasCards"] = deck.Count > 0,
            ["editor"] = "/" + DeckPage.Path,
            ["boxes"] = new JsonArray(
                Box(call, "bronze", LanePay.Bronze), Box(call, "silver", LanePay.Silver), Box(call, "gold", LanePay.Gold)),
            ["points"] = Page.Gauge(call, energy),
            ["isNew"] = state.Outcomes.Count == 0,
            ["price"] = $"{LanePay.Price} {energy.Name}",
            ["isBarred"] = energy.Value < LanePay.Price || deck.Count == 0,
            ["tired"] = Page.Shortage(call, energy, LanePay.Price),
        }, "/battle/top");
    }

    static Reply Start(Call call)
    {
        var account = call.Account;
        var opponents = LaneOpponent.All(call.World);
        // Tested before anything is spent: a missing or unusable number, or an empty deck, costs
        // nothing and leads back to the list.
        if (call.Int("number", 0, opponents.Count - 1) is not { } number || LaneMatch.DeckOf(call).Count == 0)
            return Reply.GoTo("/" + Top);

        // A game that is paid for and has not begun goes on: whoever has left before it need not pay again.
        if (account.LaneGame.Open is { IsPractice: false, HasBegun: false } paid && paid.Opponent == opponents[number].Name)
            return Page.Open(call, LaneGameArea.Scene);
        // Paying comes before Begin, because Begin gives up the game that is still open. When the
        // energy doesn't suffice, that game stays as it was.
        if (!call.Energy.TrySpend(LanePay.Price))
            return Reply.GoTo("/" + Top);
        account.LaneGame.Begin(LaneMatch.Against(opponents[number], call, isPractice: false));
        return Page.Open(call, LaneGameArea.Scene);
    }

    /// <summary>Takes a report. Whatever the first one of the open game says closes it; later ones only get its page again.</summary>
    static Reply Report(Call call)
    {
        var state = call.Account.LaneGame;
        string hash = call["h"];
        // Only the open game's own hash gets in here. After Close there is no open game, so the
        // same report can't be settled again.
        if (state.Open is { } match && match.Hash == hash)
        {
            // The hash is also the key that deciphers the report. The fields are kept in the
            // state, where the demo page shows them.
            state.LastReport = LaneReport.Decipher(call, hash);
            // The report is read against a set-up made anew from the match. Settling is done
            // before Close runs, and a report that Read refuses still closes the game, with no
            // report in its outcome.
            state.Close(LanePay.Settle(call, match, LaneReport.Read(state.LastReport, LaneSetup.Of(match, call))));
        }

        // First and repeated reports both find their page here. The state keeps a limited number
        // of outcomes, so a very old game is as unknown as one that never was.
        return state.Outcomes.Find(outcome => outcome.Hash == hash) is { } closed
            ? Show(call, closed)
            : Page.Notice(call, "help", "Unknown game", "This game is not known here. Nothing has changed.", "/" + Top);
    }

    static Reply Show(Call call, LaneOutcome outcome)
    {
        // A refused report is kept as null, and all that follows needs its values.
        if (outcome.Report is not { } report)
            return Page.Notice(call, "help", "Result refused", "This result does not fit the game that was played. The game is closed unpaid.", "/" + Top);
        var opponents = LaneOpponent.All(call.World);
        var energy = call.Energy;
        // Null when the log didn't tell the course. The page then does without life gauges and
        // lanes, and the reasons that need the course are left out.
        var course = outcome.Course;
        // This is -1 when the opponent no longer stands in the table. Its life is then unknown, so
        // the gauges and the explanation are left out, and no further game is offered.
        int number = opponents.FindIndex(opponent => opponent.Name == outcome.Opponent);
        // Parts of a second are cut off, so 125.9 seconds are shown as 2:05.
        int seconds = (int)report.Seconds;
        bool isWon = report.Result == LaneResult.Win;
        return Page.Show(call, "LaneGame/result.html", new JsonObject
        {
            ["title"] = call.Say(report.Result switch { LaneResult.Win => "Victory", LaneResult.Loss => "Defeat", _ => "Draw" }),
            ["look"] = isWon ? "gold" : "muted",
            ["music"] = Music.After(isWon),
            ["opponent"] = outcome.Opponent,
            ["duration"] = $"{seconds / 60}:{seconds % 60:00}",
            ["destroyed"] = report.Destroyed,
            ["why"] = Why(call, report, course),
            ["despite"] = report is { Result: LaneResult.Loss, Life: 0 } && course != null && number >= 0 ? Despite(call, course, opponents[number]) : null,
            ["lives"] = course == null || report.Life is not { } life || number < 0 ? null : new JsonArray(
                Page.Gauge(call, call.Account.Name, "good", (int)Math.Ceiling(life), LaneSetup.OwnLife),
                Page.Gauge(call, outcome.Opponent, "bad", (int)Math.Ceiling(course.EnemyLife), opponents[number].Life)),
            ["hasLanes"] = course != null,
            ["lanes"] = new JsonArray([.. Enumerable.Range(0, course == null ? 0 : LaneSetup.Lanes)
                .Select(lane => new JsonObject { ["lane"] = lane + 1, ["own"] = course!.Own[lane], ["enemy"] = course.Enemy[lane] })]),
            ["boxes"] = outcome.IsPractice ? null : new JsonArray(
                Boxes(call, "bronze", report.Bronze, LanePay.Bronze),
                Boxes(call, "silver", report.Silver, LanePay.Silver),
                Boxes(call, "gold", report.Gold, LanePay.Gold)),
            ["isPractice"] = outcome.IsPractice,
            ["credits"] = Page.Amount(call, outcome.Credits),
            ["crystals"] = outcome.Crystals > 0 ? outcome.Crystals : null,
            ["experience"] = outcome.Experience,
            ["level"] = call.Account.Level,
            ["isNewLevel"] = outcome.LevelsGained > 0,
            ["number"] = number,
            ["again"] = number >= 0 && !outcome.IsPractice,
            ["price"] = $"{LanePay.Price} {energy.Name}",
            ["isBarred"] = energy.Value < LanePay.Price,
            ["againLook"] = isWon ? "" : "primary",
            ["nextLook"] = isWon ? "primary" : "",
        }, "/" + Top);
    }

    /// <summary>Says where the loser's side broke; null when the log doesn't tell.</summary>
    static string? Why(Call call, LaneReport report, LaneCourse? course) => report.Result switch
    {
        LaneResult.Win => course != null && LaneCourse.Broken(course.Own) is { } lane
            ? string.Format(call.Say("You broke through in lane {0}."), lane)
            : null,
        LaneResult.Loss when report.Life > 0 =>
            call.Say(report.Seconds < LaneSetup.Seconds ? "You retreated." : "Neither side broke in time. That counts as a defeat."),
        LaneResult.Loss => course != null && LaneCourse.Broken(course.Enemy) is { } lane
            ? string.Format(call.Say("Your lane {0} broke. Keep a card ready for it."), lane)
            : null,
        _ => call.Say("Both sides fell in the same moment."),
    };

    /// <summary>Says why the player lost although more cards came through than of the opponent's; null when they did not.</summary>
    static string? Despite(Call call, LaneCourse course, LaneOpponent opponent)
    {
        int own = course.Own.Sum();
        int enemy = course.Enemy.Sum();
        // Also keeps the divisions below from dividing by zero: past this line enemy is at least 1
        // and own is greater still.
        if (own <= enemy || enemy == 0)
            return null;
        // The average damage of one card that came through, in whole numbers. If the opponent had
        // 1000 life and has 400 left after 4 crossings, each did 150.
        int ownDamage = (int)(opponent.Life - course.EnemyLife) / own;
        // Takes the whole of the player's life as lost, which holds because Show asks for this
        // only when the report gives a life of 0.
        int enemyDamage = LaneSetup.OwnLife / enemy;
        List<string> reasons = [call.Say("More of your cards came through, but that was not enough.")];
        // The opponent's greater life is named only where it is a reason; with equal or less life
        // the first sentence may stand alone.
        if (opponent.Life > LaneSetup.OwnLife)
        {
            reasons.Add(string.Format(call.Say("{0} has {1} life, and you have {2}."),
                opponent.Name, Page.Amount(call, opponent.Life), Page.Amount(call, LaneSetup.OwnLife)));
        }
        // The comparison uses the rounded averages, the same numbers that the sentence shows, so
        // it never claims a difference between two equal figures.
        if (enemyDamage > ownDamage)
            reasons.Add(string.Format(call.Say("Each of theirs did {0} damage, each of yours {1}."), Page.Amount(call, enemyDamage), Page.Amount(call, ownDamage)));
        return string.Join(' ', reasons);
    }

    /// <summary>A card of the player's deck. A stack has the same size for everybody here.</summary>
    static JsonObject Listed(Call call, LaneCard card)
    {
        var shown = CardPages.Picture(call, call.Account.Card(card.Serial), "ms");
        // The picture has units only for a stack. Their number in the player's collection is
        // replaced by the fixed one that LaneDeck also writes into the set-up.
        if (shown["units"] != null)
            shown["units"] = LaneDeck.Units;
        return shown;
    }

    /// <summary>The boxes of a colour, with their number.</summary>
    static JsonObject Boxes(Call call, string colour, int count, Reward each)
    {
        // Starts from the same box that the list of opponents shows, so the worth of a colour
        // looks alike on both pages; only the count is added.
        var boxes = Box(call, colour, each);
        boxes["count"] = count;
        return boxes;
    }

    /// <summary>A box, with what it is worth.</summary>
    static JsonObject Box(Call call, string colour, Reward worth) => new JsonObject { ["colour"] = colour }.WithPrice(call, worth);
}
