/*
 * Hooks up the prologue's routes, and gives the demo page links that enter the prologue at a
 * chosen value or make its next call go wrong. The link to demo/detours only leaves a count in the
 * account's tutorial state, for the prologue's next call to act on.
 */
namespace Orvo.Server;

/// <summary>The prologue.</summary>
sealed class TutorialArea : Area
{
    /// <summary>The number of redirections at which the prologue gives up.</summary>
    const int TooManyRedirects = 6;

    static readonly (string Label, int Value)[] ResumeValues =
    [
        ("From the films", 0), ("First card", 6), ("First victory", 11), ("Main force", 15), ("Formation", 21), ("Second victory", 27),
        ("Call sign", 28), ("Greeting", 30), ("Farewell", 37), ("Closing page", 40),
    ];

    public override IEnumerable<string> ScenesWithParameters => ["Tutorial"];

    public override void AddRoutes(Routes routes)
    {
        PrologueCalls.Add(routes);
        ProloguePages.Add(routes);
        routes.Page("demo/detours", call =>
        {
            // Nothing is redirected here; the count is merely stored. The reply below and the
            // link's label spell out "six", so both have to change along with the constant.
            call.Account.Tutorial.Detours = TooManyRedirects;
            return DemoPages.Done("The next call of the prologue is redirected six times.");
        });
    }

    public override IEnumerable<DemoGroup> Demo(Call call) =>
    [
        new("Prologue",
        [
            .. ResumeValues.Select(point =>
                new DemoLink($"{point.Label} ({point.Value})", PageMessage.To("unity.open", ("scene", "Tutorial"), ("params", $"{point.Value}")))),
            new("Next call: six 307s", "/demo/detours"),
            DemoLink.Force("Next name: error", "player/update_name", "body=%7B%22error%22%3A1%7D"),
            DemoLink.Force("Next name: no answer", "player/update_name", "silent=1"),
        ]),
    ];
}
