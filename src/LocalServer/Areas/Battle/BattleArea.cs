/*
 * Puts staged battles on the demo page. Each pair in the table becomes a link whose `show` value
 * comes back through the `demo/battle` route, where a gallery builds that battle as JSON and the
 * scene "Battle" opens with it.
 */
namespace Orvo.Server;

/// <summary>Battles against rivals and bosses.</summary>
sealed class BattleArea : Area
{
    /// <summary>
    /// A name that the gallery doesn't know brings up the ordinary fight, not an error. Weapon
    /// labels count from 1 but names from 0, so "Weapons 1" asks for `weapons0`; the gallery reads
    /// just the last character as the part.
    /// </summary>
    static readonly (string Label, string Show)[] Shows =
    [
        ("Fight", "fight"),
        ("The same, defending", "defend"),
        ("Partner's cut-in", "partner"),
        ("No skipping", "noskip"),
        ("In the tutorial", "tutorial"),
        ("A picture is missing", "missing"),
        ("With a result page", "page"),
        ("Everybody at once", "crowd"),
        ("Time runs out", "time"),
        ("Trap", "trap"),
        ("Trap, defending", "trap-defend"),
        ("Penalty won", "penalty-won"),
        ("Penalty lost", "penalty-lost"),
        ("All results", "results"),
        ("All skills", "skills"),
        .. Enumerable.Range(0, BattleGallery.WeaponScripts).Select(part => ($"Weapons {part + 1}", $"weapons{part}")),
    ];

    public override IEnumerable<string> ScenesWithParameters => ["Battle"];

    public override void AddRoutes(Routes routes)
    {
        BattlePages.Add(routes);
        routes.Page("demo/battle", Show);
    }

    public override IEnumerable<DemoGroup> Demo(Call call) =>
        [new("Battles", Shows.Select(battle => new DemoLink(battle.Label, "/demo/battle?show=" + battle.Show)))];

    public override IEnumerable<string> BundledPictures(GameWorld world) => PictureNames.Backgrounds;

    static Reply Show(Call call)
    {
        // The gallery calls this back with each battle that it has set up, to get the script that
        // it writes out.
        var gallery = new BattleGallery(call.World, battle => BattleScript.For(call, battle, "demo"));
        return Page.Open(call, "Battle", gallery.Show(call["show"], call.Account));
    }
}
