namespace Orvo.Server;

/// <summary>Card draws and the race.</summary>
sealed class PresentationArea : Area
{
    /// <summary>How many different races the game can show.</summary>
    const int Races = 3;

    public override void AddRoutes(Routes routes)
    {
        DrawPages.Add(routes);
        DemoShows.Add(routes);
        routes.Page("race/top", ShowRace);
    }

    public override IEnumerable<DemoGroup> Demo(Call call) => [DemoShows.Links];

    public override IEnumerable<Entrance> Entrances(Call call, string page) => page == "battle/top"
        ? [new("speed", call.Say("Salt Road Race"), call.Say("Three craft, one gate: a show to watch."), "/race/top?from=battle/top", call.Say("Watch the show"))]
        : [];

    /// <summary>Shows a race. The different ones take turns, and each leads back to the page that has opened it.</summary>
    static Reply ShowRace(Call call)
    {
        int race = 1 + call.Account.Presentation.Races % Races;
        call.Account.Presentation.Races++;
        string back = call["from"] is { Length: > 0 } from ? from : "home/home";
        return Page.Open(call, "Racing", new JsonObject { ["variable"] = new JsonObject { ["race"] = race, ["callback"] = call.Link(back) } });
    }
}
