/*
 * Answers the replay scene with a war script, either the one kept from the account's last turn or
 * a fixed sample. AddRoutes binds one address for each, and both handlers end in a WarScriptWriter
 * or in NoScript. The demo links open the same scene, but hand it a callback_api variable that
 * names the sample address.
 */
namespace Orvo.Server;

/// <summary>Serves the script of the war's last turn, and samples for the demo page.</summary>
sealed class WarshipReplayArea : Area
{
    const string Scene = "WarshipCombatBattle";
    const string SamplePath = "api/demo/war_script";

    static readonly (string Label, string Show)[] Samples =
    [
        ("Replay: all effects, a win", "all"),
        ("Replay: loss", "loss"),
        ("Replay: draw", "draw"),
        ("Replay: no result", "open"),
        ("Replay: encounter", "encounter"),
        ("Replay: missing picture", "missing"),
        ("Replay: unknown effect", "unknown"),
        ("Replay: error", "error"),
    ];

    /// <summary>The link by which a page shows the last turn without the bridge.</summary>
    public static string WatchLastTurn => PageMessage.Open(Scene);

    public override IEnumerable<string> ScenesWithParameters => [Scene];

    public override void AddRoutes(Routes routes)
    {
        routes.Get("api/guild/event/warship_combat/warship_combat_battle", LastTurn);
        routes.Get(SamplePath, Sample);
    }

    public override IEnumerable<DemoGroup> Demo(Call call) =>
    [
        new("Warship replay", Samples.Select(sample => new DemoLink(sample.Label, PageMessage.Open(Scene, new JsonObject
        {
            ["variable"] = new JsonObject { ["callback_api"] = $"{SamplePath}?show={sample.Show}" },
        })))),
    ];

    public override IEnumerable<string> BundledPictures(GameWorld world) => WarPictures.All(world.Cards);

    /// <summary>
    /// The script alone decides whether there is a replay. The outcome only picks the page named to
    /// the writer: the top page while it is null, otherwise the result.
    /// </summary>
    static Reply LastTurn(Call call) =>
        call.Account.War is { Script: { } script } war
            ? Reply.Json(new WarScriptWriter(call).Write(script, war.Outcome == null ? WarPages.Top : WarPages.Result))
            : NoScript();

    static Reply Sample(Call call)
    {
        string show = call["show"];
        // The words "unknown" and "missing" borrow an ordinary sample, which is altered below once
        // it is written. Any word not listed gives null, and so the 404 body.
        var script = show switch
        {
            "all" => SampleWars.AllEffects,
            "loss" or "unknown" => SampleWars.Loss,
            "draw" or "missing" => SampleWars.Draw,
            "open" => SampleWars.NoResult,
            "encounter" => SampleWars.Encounter,
            _ => null,
        };
        if (script == null)
            return NoScript();
        var reply = new WarScriptWriter(call).Write(script, "demo");
        // The written JSON is altered and not the sample, so the sample itself stays usable for
        // the next call.
        if (show == "missing")
            reply["image"]!["p2_ship"] = call.Base + "img/ship/nothing.png";
        if (show == "unknown")
            reply["variable"]!["turn1_effect"] = "ramming";
        return Reply.Json(reply);
    }

    static Reply NoScript() => Reply.Json(new JsonObject { ["code"] = 404, ["message"] = "UNITY_CLIENT_ERROR_NETWORK_UNKNOWN" });
}
