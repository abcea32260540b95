/*
 * Shows the player what a boarding costs and promises, then fights it. Confirm only displays,
 * while Start pays, fights and notes the result; both ask MayBoard first and send the player back
 * to the bridge when it refuses. A win becomes a pod on the player's ship, which does its damage
 * when the turn is resolved.
 */
namespace Orvo.Server;

/// <summary>The player's boarding: a card battle against the enemy ship's crew, once a turn. A win is a pod when the turn is resolved.</summary>
static class BoardingPages
{
    public const string Defender = "Tin Admiral";

    public static void Add(Routes routes)
    {
        routes.Page(WarPages.Folder + "abordage_add/confirm", Confirm);
        routes.Submit(WarPages.Folder + "abordage_add/start", Start);
    }

    /// <summary>
    /// GoOn runs only when all other conditions hold, and before EndsAt is read, so the deadline is
    /// judged on the turn as GoOn leaves it. At EndsAt exactly, boarding is already refused.
    /// </summary>
    static bool MayBoard(Call call)
    {
        if (call.Account is not { IsInGuild: true, War: { Turn: { HasBegun: true, HasBoarded: false } turn } war } || !war.IsRunning())
            return false;
        turn.GoOn(call.Now);
        return call.Now < turn.EndsAt;
    }

    /// <summary>
    /// First throws when no row bears the defender's name, so the constant and the table of rivals
    /// must change together.
    /// </summary>
    static (int Index, Table.Row Item) Rival(Call call) => call.World.Read("rivals").Rows.Index().First(rival => rival.Item["name"] == Defender);

    static Reply Confirm(Call call)
    {
        if (!MayBoard(call))
            return Reply.GoTo("/" + WarPages.Bridge);
        var (number, rival) = Rival(call);
        var points = call.BattlePoints;
        var defenders = new Teams(call.World).OfRival(rival, number);
        int strength = CardView.Score(call.Account, call.World.Cards);
        return Page.Show(call, "Warship/boarding.html", new JsonObject
        {
            ["name"] = Defender,
            ["music"] = null,
            ["ship"] = call.Say(call.Account.War.EnemyGuild.Ship),
            ["picture"] = "/" + WarPictures.Ship(call.Account.War.EnemyGuild.ShipClass),
            ["leader"] = Page.Card(call, defenders.Leader.Card),
            ["pause"] = string.Format(call.Say("Your turn waits while you read or fight, up to {0} minutes."), WarRules.LongestStop.Minutes),
            ["effect"] = string.Format(call.Say("A win sends a pod: {0} damage past the shield, and one system is down for a turn."), WarRules.PodDamage),
            ["strength"] = Page.Amount(call, strength),
            ["strengthOf"] = call.Say("Deck strength"),
            ["enemyStrength"] = Page.Amount(call, defenders.Strength),
            ["odds"] = call.Say(Strength.Odds(strength, defenders.Strength)),
            ["points"] = Page.Gauge(call, points),
            ["price"] = $"{WarRules.BoardingPrice} {points.Name}",
            ["tired"] = Page.Shortage(call, points, WarRules.BoardingPrice),
        }, "/" + WarPages.Bridge);
    }

    static Reply Start(Call call)
    {
        var account = call.Account;
        var deck = account.AttackDeck;
        // The price comes last in this chain, so that a refused boarding or an empty deck costs no
        // points. MayBoard is asked again because the turn may have ended since the confirmation
        // was shown.
        if (!MayBoard(call) || deck.Places.Count == 0 || !call.BattlePoints.TrySpend(WarRules.BoardingPrice))
            return Reply.GoTo("/" + WarPages.Bridge);
        var (number, rival) = Rival(call);
        var teams = new Teams(call.World);
        var defenders = teams.OfRival(rival, number);
        var encounter = new Encounter(teams.Of(account, deck), defenders, WarPages.Bridge)
        {
            Pay = BattlePay.For(defenders),
            BackLabel = "To the bridge",
            Site = 3,
        };
        var battle = encounter.Fight(call);
        new WarCrews(account.War, account.IsOfficer).CatchUp(call.Now);
        // A lost battle uses up the turn's boarding too. The entry is appended to an action log
        // that nothing sorts, so the crews catch up to the same moment first.
        new WarCommands(account.War, account.Name, account.IsOfficer, call.Now).Board(battle.IsWon);
        return battle.Watch(call);
    }
}
