/*
 * Joins the war to the server: it registers the routes for calls, pages, boarding and demo, and
 * puts an entrance on the guild's top page.
 */
namespace Orvo.Server;

/// <summary>The warship war.</summary>
sealed class WarshipArea : Area
{
    public override void AddRoutes(Routes routes)
    {
        WarCalls.Add(routes);
        WarPages.Add(routes);
        BoardingPages.Add(routes);
        WarDemo.Add(routes);
    }

    public override IEnumerable<DemoGroup> Demo(Call call) => [new("Warship", WarDemo.Links)];

    public override IEnumerable<Entrance> Entrances(Call call, string page)
    {
        // Other pages, and players without a guild, get an empty sequence rather than null.
        if (page != "guild/top" || !call.Account.IsInGuild)
            yield break;
        var war = call.Account.War;
        string line = war.IsRunning()
            ? $"{call.Say("Turn")} {war.Turn.Number} / {WarRules.Turns}"
            : string.Format(call.Say("{0} challenges you"), EnemyGuild.All[war.NextOpponent()].Name);
        yield return new Entrance("cannon", call.Say("Warship war"), line, "/" + WarPages.Top, call.Say("To the war"));
    }
}
