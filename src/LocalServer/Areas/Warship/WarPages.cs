/*
 * Serves the pages around the command screen: the top page with both ships, the hangar, the roles
 * and the purchase of an EP capsule. Add binds the addresses, and the lists share ListOf, whose
 * back link leads to the bridge. The bridge page only opens the scene, which then fetches the war
 * through its own calls. What is shown comes from the account's war at the time of the request,
 * and Begin is the one handler here that replaces that war.
 */
namespace Orvo.Server;

/// <summary>The war's top page, and the lists that the bridge leaves to.</summary>
static class WarPages
{
    /// <summary>
    /// The paths have no leading slash, as the routes take them. Redirects and back links put one
    /// in front.
    /// </summary>
    public const string Folder = "guild/event/warship_combat/", Top = Folder + "top", Result = Folder + "result";

    /// <summary>The page that only opens the command screen.</summary>
    public const string Bridge = Folder + "bridge";

    public const string Scene = "WarshipCombat";

    /// <summary>The English names of the roles, which are those of <see cref="WarRole"/>, with icon and text.</summary>
    static readonly (WarRole Role, string Icon, string Text)[] Roles =
    [
        (WarRole.Boarder, "board-ship", "Leads the boarding parties."),
        (WarRole.Raider, "axes", "Fights in the enemy's corridors."),
        (WarRole.Pilot, "fighter", "Flies the fighters."),
        (WarRole.Engineer, "bolt", "Keeps the power cells coming."),
    ];

    public static void Add(Routes routes)
    {
        routes.Page(Top, ShowTop);
        routes.Page(Result, WarResult.Show);
        routes.Page(Bridge, call => Page.Open(call, Scene));
        routes.Submit(Folder + "begin", Begin);
        routes.Page("treasure/hanger/list", ShowHangar);
        routes.Page("guild/executive/role_list", ShowRoles);
        routes.Page("item/use/confirm", call =>
            ListOf(call, "Recover EP", "bolt").Show(call, [ShopPages.Offer(call, EpCapsule(call), "/item/use/buy")]));
        routes.Submit("item/use/buy", call =>
        {
            // Sells the same row that the confirm page offers, then returns the player to the
            // bridge, where the screen reads its state anew.
            ShopPages.Sell(call, EpCapsule(call));
            return Reply.GoTo("/" + Bridge);
        });
    }

    /// <summary>
    /// The one source of the capsule's row. The offer, the sale, the price in WarReply and the test
    /// for affordable energy in WarCalls all go through it, so they cannot disagree.
    /// </summary>
    public static Table.Row EpCapsule(Call call) => ShopPages.Capsule(call, "energy");

    static ListPage ListOf(Call call, string title, string icon, string empty = "") =>
        new(title, icon, empty) { Back = (call.Say("To the bridge"), "/" + Bridge) };

    /// <summary>Begins a war. A second request finds it running, and leaves it alone.</summary>
    static Reply Begin(Call call)
    {
        // The new war is built from the old one and a random number. Outside a guild nothing
        // begins, but the redirect is the same: the bridge's first call then finds no running war
        // and leads on to the top or result page.
        if (call.Account.IsInGuild && !call.Account.War.IsRunning())
            call.Account.War = War.After(call.Account.War, call.World.Dice.Below(int.MaxValue));
        return Reply.GoTo("/" + Bridge);
    }

    static Reply ShowTop(Call call)
    {
        if (!call.Account.IsInGuild)
            return Page.Notice(call, "guild", "Warship war", "You are not in a guild.");
        var war = call.Account.War;
        // Between two wars the opponent to come is named here, while the "last" entry below still
        // names the guild of the war that ended.
        var enemy = war.IsRunning() ? war.EnemyGuild : EnemyGuild.All[war.NextOpponent()];
        // Basis of the "share" entry, the own part of the score in whole per cent, held between 20
        // and 80. Scores of 300 and 900 give 25, and 0 and 900 give 20 instead of 0. Without any
        // score it is 50, which also avoids a division by zero.
        int scores = war.Own.Score + war.Enemy.Score;
        // Entries with nothing to tell are null: "last" without an outcome, "watch" unless a
        // running war has a resolved turn.
        return Page.Show(call, "Warship/top.html", new JsonObject
        {
            ["own"] = Side(call, Guild.Name, War.OwnShip, War.OwnShipClass, war.Own),
            ["enemy"] = Side(call, enemy.Name, enemy.Ship, enemy.ShipClass, war.Enemy),
            ["share"] = scores == 0 ? 50 : Math.Clamp(100 * war.Own.Score / scores, 20, 80),
            ["isRunning"] = war.IsRunning(),
            ["turn"] = $"{war.Turn.Number} / {WarRules.Turns}",
            ["last"] = war.Outcome is { } outcome ? $"{WarResult.Title(call, outcome)} · {war.EnemyGuild.Name}" : null,
            ["begin"] = call.Say(war.Number == 0 ? "Begin a war" : "Begin the next war"),
            ["wayToWin"] = string.Format(call.Say("Break the enemy's hull. If both ships still fly after turn {0}, the higher damage wins."), WarRules.Turns),
            ["shot"] = string.Format(call.Say("From a charge of {0} the cannon can fire. Each point of charge does {1} damage."),
                WarRules.LeastShotCharge, WarRules.ShotDamagePerCell),
            ["prize"] = Amounts(call, WarRules.RewardFor(WarOutcome.Won)),
            ["warsWon"] = war.WarsWon,
            ["watch"] = war.IsRunning() && war.ResolvedTurns() > 0 ? WarshipReplayArea.WatchLastTurn : null,
        }, "/guild/top");
    }

    /// <summary>
    /// Both ships get the same shape. The wreck is judged by the hull's points and not by the
    /// percentage.
    /// </summary>
    public static JsonObject Side(Call call, string guild, string name, int shipClass, WarShip ship) => new()
    {
        ["guild"] = guild,
        ["ship"] = call.Say(name),
        ["picture"] = "/" + WarPictures.Ship(shipClass),
        ["score"] = Page.Amount(call, ship.Score),
        ["hull"] = ship.HullPercent(),
        ["isWreck"] = ship.Hull <= 0,
    };

    /// <summary>
    /// Crystals are null and not 0 when the reward has none, unlike credits and experience, which
    /// are written even when they are zero.
    /// </summary>
    public static JsonObject Amounts(Call call, Reward reward) => new()
    {
        ["credits"] = Page.Amount(call, reward.Credits),
        ["experience"] = reward.Experience,
        ["crystals"] = reward.Crystals > 0 ? reward.Crystals : null,
    };

    /// <summary>
    /// The first state that applies gives the line: destroyed, then unable to fly, then cloaked,
    /// then simply ready. Without a sortie the row compares with null, so no place is tagged as
    /// launched.
    /// </summary>
    static Reply ShowHangar(Call call) => ListOf(call, "Hangar", "fighter", "Your hangar is empty.").Show(call, Hangar.Of(call).Select(place => new JsonObject
    {
        ["icon"] = Hangar.IsFighter(place.View.Card) ? "fighter" : "walker",
        ["name"] = place.View.Card.Name(call.Language),
        ["tag"] = place.Row == call.Account.War.Turn.Sortie?.Row ? call.Say("Launched") : null,
        ["line"] = call.Say(place.View.Owned.IsDestroyed ? "This fighter was destroyed."
            : !Hangar.IsFighter(place.View.Card) ? "This vehicle cannot fly in space."
            : place.View.Owned.IsSpecial ? "Ready for launch. It flies cloaked."
            : "Ready for launch."),
    }));

    /// <summary>
    /// The enum member's name is itself the text that is translated, so renaming a role changes
    /// what players read. WarRole.None is not in the list; a player without a role sees no "You"
    /// tag.
    /// </summary>
    static Reply ShowRoles(Call call) => ListOf(call, "Guild roles", "guild").Show(call, Roles.Select(role => new JsonObject
    {
        ["icon"] = role.Icon,
        ["name"] = call.Say(role.Role.ToString()),
        ["tag"] = role.Role == call.Account.War.Role ? call.Say("You") : null,
        ["line"] = call.Say(role.Text),
    }));
}
