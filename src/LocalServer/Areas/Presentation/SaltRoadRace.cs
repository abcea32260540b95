namespace Orvo.Server;

/// <summary>The race: a show, before which the player picks a favourite.</summary>
static class SaltRoadRace
{
    /// <summary>
    /// The craft that win the races that the game can show, by their cards. The races take turns. In each of them the craft that will win
    /// the next one comes second, and the third doesn't arrive.
    /// </summary>
    static readonly long[] Winners = [2002, 2004, 2005];

    /// <summary>The rows that lead to the race, and to which it leads back.</summary>
    const string RowOfBattle = "battle/top#race", RowOfHelp = "help/detail#race";

    public static void Add(Routes routes)
    {
        routes.Page("race/favourite", Pick);
        routes.Page("race/top", Show);
    }

    /// <summary>Invites to a race. After one it tells who has won, also to those who have skipped the end.</summary>
    public static string Invitation(Call call)
    {
        int seen = call.Account.Presentation.Races;
        if (seen == 0)
            return call.Say("Pick your favourite.");
        long winner = Winners[(seen - 1) % Winners.Length];
        string text = winner == call.Account.Presentation.Favourite
            ? "Your favourite {0} won the last race! Who will win the next?"
            : "{0} won the last race. Who will win the next?";
        return string.Format(call.Say(text), call.World.Cards[winner].Name(call.Language));
    }

    /// <summary>How the player's favourite did, for the end of the race; null without one.</summary>
    static string? TellFavourite(Call call, int race)
    {
        int favourite = Array.IndexOf(Winners, call.Account.Presentation.Favourite);
        if (favourite < 0)
            return null;
        int place = (favourite - (race - 1) + Winners.Length) % Winners.Length;
        string text = call.Say(place switch
        {
            0 => "Your favourite {0} has won!",
            1 => "Your favourite {0} came second.",
            _ => "Your favourite {0} didn't make it.",
        });
        return string.Format(text, call.World.Cards[Winners[favourite]].Name(call.Language));
    }

    static Reply Pick(Call call)
    {
        string back = call["from"] == RowOfHelp ? RowOfHelp : RowOfBattle;
        return Page.Show(call, "race.html", new JsonObject
        {
            ["craft"] = new JsonArray([.. Winners.Select(id => new JsonObject
            {
                ["link"] = $"/race/top?race={call.Account.Presentation.Races + 1}&favourite={id}&from={PageMessage.Escape(back)}",
                ["card"] = Page.Card(call, call.World.Cards[id]),
            })]),
        }, "/" + back);
    }

    /// <summary>Opens the race that the link names, however often it is clicked; else the next one. It leads back to the place from which it was opened.</summary>
    static Reply Show(Call call)
    {
        var state = call.Account.Presentation;
        state.Races = call.Int("race", 1, state.Races + 1) ?? state.Races + 1;
        int race = 1 + (state.Races - 1) % Winners.Length;
        state.Favourite = Array.Find(Winners, id => $"{id}" == call["favourite"]);
        string back = call["from"] is { Length: > 0 } from ? from : "home/home";
        return Page.Open(call, "Racing", new JsonObject
        {
            ["variable"] = new JsonObject { ["race"] = race, ["favourite_text"] = TellFavourite(call, race), ["callback"] = call.Link(back) },
        });
    }
}
