/*
 * Turns a decided war into the data of its result page: the outcome, how it came about, both
 * ships, the damage by each kind of attack, advice and prize. Show is the way in; without a guild
 * or an outcome it leads back to the war's top page instead. Shots, Flights and Boardings each sum
 * up one side's war into an Attacks pair, and Way writes the pairs of both sides as one row.
 * Advice uses Shots again, so its tip agrees with the cannon row.
 */
namespace Orvo.Server;

/// <summary>The page that tells how the last war ended, and why.</summary>
static class WarResult
{
    public static Reply Show(Call call)
    {
        var war = call.Account.War;
        // Outcome is null as long as nothing is decided. Past this line it has a value, which
        // title, prize and advice rely on.
        if (!call.Account.IsInGuild || war.Outcome is not { } outcome)
            return Reply.GoTo("/" + WarPages.Top);
        var enemy = war.EnemyGuild;
        return Page.Show(call, "Warship/result.html", new JsonObject
        {
            ["title"] = Title(call, outcome),
            ["look"] = outcome == WarOutcome.Won ? "gold" : "muted",
            ["music"] = Music.After(isWon: outcome == WarOutcome.Won),
            ["end"] = End(call, war),
            ["own"] = WarPages.Side(call, Guild.Name, War.OwnShip, War.OwnShipClass, war.Own),
            ["enemy"] = WarPages.Side(call, enemy.Name, enemy.Ship, enemy.ShipClass, war.Enemy),
            ["ways"] = new JsonArray(
                Way(call, "cannon", "Cannon", Shots(war, WarSide.Own), Shots(war, WarSide.Enemy)),
                Way(call, "fighter", "Fighters", Flights(war, WarSide.Own), Flights(war, WarSide.Enemy)),
                Way(call, "board-ship", "Boarding", Boardings(war, WarSide.Own), Boardings(war, WarSide.Enemy))),
            ["advice"] = outcome == WarOutcome.Won ? null : Advice(call, war),
            ["prize"] = WarPages.Amounts(call, WarRules.RewardFor(outcome)),
            ["next"] = string.Format(call.Say("{0} challenges you"), EnemyGuild.All[war.NextOpponent()].Name),
            ["watch"] = WarshipReplayArea.WatchLastTurn,
        }, "/" + WarPages.Top);
    }

    public static string Title(Call call, WarOutcome outcome) =>
        call.Say(outcome switch { WarOutcome.Won => "Victory", WarOutcome.Lost => "Defeat", _ => "Draw" });

    static string End(Call call, War war)
    {
        // The enemy's hull is checked first, so that ship is named if both stand at 0. Null means
        // that neither broke, and chooses the other sentence below.
        string? broken = war.Enemy.Hull == 0 ? war.EnemyGuild.Ship
            : war.Own.Hull == 0 ? War.OwnShip
            : null;
        return broken == null
            ? call.Say("Both ships still fly: the damage decides.")
            : string.Format(call.Say("{0} broke apart in turn {1}."), call.Say(broken), war.Turn.Number);
    }

    static Attacks Shots(War war, WarSide side)
    {
        // Hits under both words count together, and the second number of the total serves as the
        // number of shots.
        var (damage, turns) = war.Total(side, WarWords.ShotHit, WarWords.FormerShotHit);
        return new Attacks(damage, turns);
    }

    /// <summary>Counts all fighters that were launched, also those that didn't get through.</summary>
    static Attacks Flights(War war, WarSide side) => new(war.Total(side, WarWords.RunHit).Sum, war.Total(side, WarWords.Launched).Sum);

    static Attacks Boardings(War war, WarSide side)
    {
        int damage = war.Total(side, WarWords.Boarded).Sum;
        // The number of boardings is worked out from the damage, rounded up to whole pods: if a
        // pod did 30, then 70 damage would give (70 + 29) / 30 = 3. No damage gives 0, which Times
        // shows as "never".
        return new Attacks(damage, (damage + WarRules.PodDamage - 1) / WarRules.PodDamage);
    }

    /// <summary>A row with what one kind of attack has brought each side.</summary>
    static JsonObject Way(Call call, string icon, string name, Attacks own, Attacks enemy) => new()
    {
        ["icon"] = icon,
        ["name"] = call.Say(name),
        ["ownDamage"] = Page.Amount(call, own.Damage),
        ["ownTimes"] = Times(call, own),
        ["enemyDamage"] = Page.Amount(call, enemy.Damage),
        ["enemyTimes"] = Times(call, enemy),
    };

    static string Times(Call call, Attacks attacks) => attacks.Times == 0 ? call.Say("never") : $"{attacks.Times} ×";

    static string Advice(Call call, War war) => call.Say(
        Shots(war, WarSide.Own).Times == 0
            ? "Your cannon never fired. Give it the charge order in the first turn, and your guild fills it with you."
            : "Fill the cannon first, and put the cells that are left into fighters and shield.");

    /// <summary>The damage that a side has dealt in one way, and how often it has tried.</summary>
    record struct Attacks(int Damage, int Times);
}
