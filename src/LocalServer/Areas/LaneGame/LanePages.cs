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
        routes.Page(Result, call => call.Account.LaneGame.Outcomes is [.., var last] ? Show(call, last) : Reply.GoTo("/" + Top));
    }

    /// <summary>The open game gets the golden button, else the first opponent who has not been beaten.</summary>
    static Reply Opponents(Call call)
    {
        var (state, energy) = (call.Account.LaneGame, call.Energy);
        var opponents = LaneOpponent.All(call.World);
        var open = state.Open is { IsPractice: false } match ? match : null;
        var next = open == null ? opponents.Find(opponent => !state.Beaten.Contains(opponent.Name)) : null;
        var deck = LaneMatch.DeckOf(call.Account);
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
        return Page.Show(call, "LaneGame/top.html", new JsonObject
        {
            ["opponents"] = new JsonArray([.. rows]),
            ["open"] = open == null ? null : new JsonObject { ["name"] = open.Opponent, ["link"] = PageMessage.Open(LaneGameArea.Scene) },
            ["deck"] = new JsonArray([.. deck.Select(card => Page.Card(call, call.World.Cards[card.Card]))]),
            ["hasCards"] = deck.Count > 0,
            ["points"] = Page.Gauge(energy),
            ["price"] = $"{LanePay.Price} {energy.Name}",
            ["isBarred"] = energy.Value < LanePay.Price || deck.Count == 0,
            ["tired"] = Page.Shortage(call, energy, LanePay.Price),
        }, "/battle/top");
    }

    static Reply Start(Call call)
    {
        var (account, opponents) = (call.Account, LaneOpponent.All(call.World));
        if (call.Int("number", 0, opponents.Count - 1) is not { } number || LaneMatch.DeckOf(account).Count == 0)
            return Reply.GoTo("/" + Top);

        // A second click on the same button finds its game paid for, and not yet begun.
        if (account.LaneGame.Open is { IsPractice: false, HasBegun: false } paid && paid.Opponent == opponents[number].Name)
            return Page.Open(call, LaneGameArea.Scene);
        if (!call.Energy.TrySpend(LanePay.Price))
            return Reply.GoTo("/" + Top);
        account.LaneGame.Begin(LaneMatch.Against(opponents[number], account, isPractice: false));
        return Page.Open(call, LaneGameArea.Scene);
    }

    /// <summary>Whatever the first report of the open game says closes it. Later ones only get its page again.</summary>
    static Reply Report(Call call)
    {
        var (state, hash) = (call.Account.LaneGame, call["h"]);
        if (state.Open is { } match && match.Hash == hash)
        {
            state.LastReport = LaneReport.Decipher(call, hash);
            state.Close(LanePay.Settle(call, match, LaneReport.Read(state.LastReport, LaneSetup.Of(match, call))));
        }

        return state.Outcomes.Find(outcome => outcome.Hash == hash) is { } closed
            ? Show(call, closed)
            : Page.Notice(call, "help", "Unknown game", "This game is not known here. Nothing has changed.", "/" + Top);
    }

    static Reply Show(Call call, LaneOutcome outcome)
    {
        if (outcome.Report is not { } report)
            return Page.Notice(call, "help", "Result refused", "This result does not fit the game that was played. The game is closed unpaid.", "/" + Top);
        int seconds = (int)report.Seconds;
        return Page.Show(call, "LaneGame/result.html", new JsonObject
        {
            ["title"] = call.Say(report.Result switch { LaneResult.Win => "Victory", LaneResult.Loss => "Defeat", _ => "Draw" }),
            ["look"] = report.Result == LaneResult.Win ? "gold" : "muted",
            ["music"] = Music.After(isWon: report.Result == LaneResult.Win),
            ["opponent"] = outcome.Opponent,
            ["duration"] = $"{seconds / 60}:{seconds % 60:00}",
            ["destroyed"] = report.Destroyed,
            ["containers"] = new JsonArray(
                Containers("bronze", call.Say("Bronze"), report.Bronze),
                Containers("silver", call.Say("Silver"), report.Silver),
                Containers("gold", call.Say("Gold"), report.Gold)),
            ["isPractice"] = outcome.IsPractice,
            ["credits"] = Page.Amount(call, outcome.Credits),
            ["crystals"] = outcome.Crystals > 0 ? outcome.Crystals : null,
            ["experience"] = outcome.Experience,
            ["level"] = call.Account.Level,
            ["isNewLevel"] = outcome.LevelsGained > 0,
            ["progress"] = Page.Gauge("", "gold", call.Account.Experience, Growth.ExperienceFor(call.Account.Level)),
        }, "/" + Top);
    }

    static JsonObject Containers(string colour, string name, int count) => new() { ["colour"] = colour, ["name"] = name, ["count"] = count };
}
