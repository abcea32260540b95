namespace Orvo.Server;

/// <summary>The race: a show, for which the player may pick a favourite.</summary>
static class SaltRoadRace
{
    /// <summary>The craft that win the races that the game can show, by their cards. The races take turns.</summary>
    static readonly long[] Winners = [2002, 2004, 2005];

    public static void Add(Routes routes) => routes.Page("race/top", Show);

    /// <summary>Invites to a race. After one it tells who has won, also to those who have skipped the end.</summary>
    public static string Invitation(Call call)
    {
        int seen = call.Account.Presentation.Races;
        if (seen == 0)
            return call.Say("A show to watch. Who is your favourite?");
        string winner = call.World.Cards[Winners[(seen - 1) % Winners.Length]].Name(call.Language);
        return string.Format(call.Say("{0} won the last race. Who will win the next?"), winner);
    }

    /// <summary>Opens the next race. It leads back to the place from which it was opened.</summary>
    static Reply Show(Call call)
    {
        int race = 1 + call.Account.Presentation.Races % Winners.Length;
        call.Account.Presentation.Races++;
        string back = call["from"] is { Length: > 0 } from ? from : "home/home";
        return Page.Open(call, "Racing", new JsonObject { ["variable"] = new JsonObject { ["race"] = race, ["callback"] = call.Link(back) } });
    }
}
