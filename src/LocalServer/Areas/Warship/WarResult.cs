namespace Orvo.Server;

/// <summary>The page that tells how the last war ended, and why.</summary>
static class WarResult
{
    public static Reply Show(Call call)
    {
        var war = call.Account.War;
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
                Way(call, war, "cannon", "Cannon", null, WarWords.ShotHit, WarWords.FormerShotHit),
                Way(call, war, "fighter", "Fighters", WarRules.FighterDamage, WarWords.RunHit),
                Way(call, war, "board-ship", "Boarding", WarRules.PodDamage, WarWords.Boarded)),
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
        string? broken = war.Enemy.Hull == 0 ? war.EnemyGuild.Ship
            : war.Own.Hull == 0 ? War.OwnShip
            : null;
        return broken == null
            ? call.Say("Both ships still fly: the damage decides.")
            : string.Format(call.Say("{0} broke apart in turn {1}."), call.Say(broken), war.Turn.Number);
    }

    /// <summary>A row with what one kind of attack has brought each side.</summary>
    /// <param name="each">The damage of a single fighter or pod, several of which may strike in a turn; null for the cannon.</param>
    static JsonObject Way(Call call, War war, string icon, string name, int? each, params ReadOnlySpan<string> lines)
    {
        var own = war.Dealt(WarSide.Own, lines);
        var enemy = war.Dealt(WarSide.Enemy, lines);
        return new JsonObject
        {
            ["icon"] = icon,
            ["name"] = call.Say(name),
            ["ownDamage"] = Page.Amount(call, own.Damage),
            ["ownTimes"] = Times(own),
            ["enemyDamage"] = Page.Amount(call, enemy.Damage),
            ["enemyTimes"] = Times(enemy),
        };

        string Times((int Damage, int Turns) dealt)
        {
            int times = each is { } damage ? (dealt.Damage + damage - 1) / damage : dealt.Turns;
            return times == 0 ? call.Say("never") : $"{times} ×";
        }
    }

    static string Advice(Call call, War war) => call.Say(
        war.Dealt(WarSide.Own, WarWords.ShotHit, WarWords.FormerShotHit).Times == 0
            ? "Your cannon never fired. Give it the charge order in the first turn, and your guild fills it with you."
            : "Fill the cannon first, and put the cells that are left into fighters and shield.");
}
