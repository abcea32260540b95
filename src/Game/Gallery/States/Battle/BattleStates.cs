/*
 * Sets up battles from named samples and brings each to the moment that its page shows. Begin
 * makes the battle and gives it its script and pictures without a server; the routines then wait
 * for a banner, a turn or the end. Long waits go through HurryUntil, which speeds up the battle's
 * clock. Many states finish with SampleDuel.Freeze, while others just let some seconds pass. Two
 * go through the shell instead of Begin: one loads the scene with an empty script, the other opens
 * a page of the server.
 */
namespace Orvo.Gallery;

using Orvo.Battle;
using Orvo.Host;
using Orvo.Server;

/// <summary>Battles at their best moments.</summary>
static class BattleStates
{
    /// <summary>A still picture for a support card that moves, since only a bundle knows its frames.</summary>
    const string StillOfMovingCard = "battle/night-trader/0";

    [State("Battle/Opening")]
    static IEnumerator<Wait> Opening(Stage stage)
    {
        var battle = Begin(stage, "fight");
        // The pattern also fails on null, so this waits both for the banner to exist and for it to
        // be on.
        while (stage.World.Find("Content/Battle/Banners/BattleStart") is not { IsOn: true })
            yield return Wait.Step;
        yield return Wait.Seconds(1);
        SampleDuel.Freeze(battle);
    }

    [State("Battle/Turn 1")]
    static IEnumerator<Wait> FirstTurn(Stage stage) => Play(stage, "fight", 1);

    [State("Battle/Turn 6")]
    static IEnumerator<Wait> Middle(Stage stage) => Play(stage, "fight", 6);

    [State("Battle/Defending")]
    static IEnumerator<Wait> Defending(Stage stage) => Play(stage, "defend", 5);

    [State("Battle/Full board")]
    static IEnumerator<Wait> Crowd(Stage stage) => Play(stage, "crowd", 4);

    [State("Battle/Won")]
    static IEnumerator<Wait> Won(Stage stage) => End(stage, "fight");

    [State("Battle/Lost")]
    static IEnumerator<Wait> Lost(Stage stage) => End(stage, "defend");

    [State("Battle/Draw")]
    static IEnumerator<Wait> Draw(Stage stage) => End(stage, "time");

    [State("Battle/Time is up")]
    static IEnumerator<Wait> TimesUp(Stage stage)
    {
        var battle = Begin(stage, "time");
        yield return HurryUntil(battle, () => stage.World.Find("Content/Battle/Banners/TimesUp") is { IsOn: true });
        yield return Wait.Seconds(1);
        SampleDuel.Freeze(battle);
    }

    [State("Battle/Trap")]
    static IEnumerator<Wait> Trap(Stage stage)
    {
        // Nothing is tested here: the picture depends on what the battle shows after 7 seconds at
        // normal speed.
        Begin(stage, "trap");
        yield return Wait.Seconds(7);
    }

    [State("Battle/Penalty")]
    static IEnumerator<Wait> Penalty(Stage stage)
    {
        Begin(stage, "penalty-lost");
        yield return Wait.Seconds(7);
    }

    [State("Battle/Replay waits")]
    static IEnumerator<Wait> ReplayWaits(Stage stage)
    {
        var battle = Begin(stage, "fight");
        yield return HurryUntil(battle, () => battle.Turn > 1);
        // The slider is set before the replay starts, so that it begins at the paused speed.
        battle.speedSlider.value = ReplaySpeed.Paused;
        battle.ReplayStart();
        SampleDuel.Freeze(battle);
    }

    [State("Battle/Unreadable")]
    static IEnumerator<Wait> Unreadable(Stage stage) => stage.Load("Battle", "{}");

    /// <summary>Takes the whole way: a page of the server opens the battle.</summary>
    [State("Battle/From a page")]
    static IEnumerator<Wait> FromPage(Stage stage)
    {
        // Signing in starts the server and the shell, which the page needs.
        yield return Wait.All(stage.SignIn());
        Controller.LoadUrl(NetworkManager.GetUri("demo/battle?show=fight"));
        // The page makes the battle some steps later, so First would throw if it were called at
        // once.
        while (!stage.World.All<BattleManager>().Any())
            yield return Wait.Step;
        var battle = stage.World.All<BattleManager>().First();
        yield return HurryUntil(battle, () => battle.Turn > 2);
        SampleDuel.Freeze(battle);
    }

    [State("Battle/Result page")]
    static IEnumerator<Wait> ResultPage(Stage stage)
    {
        var battle = Begin(stage, "page");
        // The skip button is pressed only once the first turn has been counted.
        yield return HurryUntil(battle, () => battle.Turn > 0);
        yield return Wait.All(stage.Tap(battle.skipButton.Object));
    }

    static IEnumerator<Wait> Play(Stage stage, string name, int turn)
    {
        var battle = Begin(stage, name);
        // For turn 6 this waits until the counter has passed it, that is until it is at least 7.
        yield return HurryUntil(battle, () => battle.Turn > turn);
        yield return Wait.Seconds(0.6f);
        SampleDuel.Freeze(battle);
    }

    static IEnumerator<Wait> End(Stage stage, string name)
    {
        var battle = Begin(stage, name);
        yield return HurryUntil(battle, () => battle.IsOver);
        yield return Wait.Seconds(2);
    }

    /// <summary>Lets time run faster until something holds: a battle of two whole decks takes minutes.</summary>
    static Wait HurryUntil(BattleManager battle, Func<bool> isThere)
    {
        // The local iterator lets callers yield the whole wait as one. If the condition already
        // holds, no step passes.
        return Wait.All(Hurry());

        IEnumerator<Wait> Hurry()
        {
            while (!isThere())
            {
                battle.Clock.Scale = 8;
                yield return Wait.Step;
            }

            // Back to normal before the caller goes on, so that its last seconds and the picture
            // are not rushed.
            battle.Clock.Scale = 1;
        }
    }

    /// <summary>Gives the battle its pictures, as there is no server to ask for them.</summary>
    static void GivePictures(BattleManager battle)
    {
        // Reads the script from paramsJson, which must therefore be set before this method is
        // called.
        var script = new BattleScript(battle.paramsJson, battle.World.Log);
        var cards = battle.Object.Add<BattleAssetBundleLoader>();
        foreach (var card in script.Card)
        {
            // A card without a picture is passed over, whereas a supporter below gets the still
            // one instead.
            if (Find(BattleAssetBundleLoader.PictureOf(card)) is { } picture)
                cards.SetTexture(card.Id, picture);
        }

        var supporters = battle.Object.Add<BattleNetworkManager>();
        foreach (string url in script.Image.Values)
            supporters.SetTexture(url, Find(url) ?? World.The<Pictures>()[StillOfMovingCard]);

        // Keeps what lies between the first "img/" and the last dot: "a/img/card/12.png" becomes
        // "card/12". The path needs both, with the dot after "img/"; with no dot at all the range
        // throws.
        static Picture? Find(string path) => World.The<Pictures>().Find(path[(path.IndexOf("img/", StringComparison.Ordinal) + 4)..path.LastIndexOf('.')]);
    }

    internal static BattleManager Begin(Stage stage, string name)
    {
        // The samples are needed only until Show has given the script, and are disposed of on
        // return. Nothing here yields, so the battle has its script and pictures before the
        // calling routine waits for its first step.
        using var battles = new SampleBattles(new ServerOptions { DataFolder = Path.GetTempPath(), AssetsFolder = ProgramFolders.Assets, Seed = 1 });
        var battle = stage.World.Templates.Copy("Scene/Battle").Get<BattleManager>()!;
        battle.paramsJson = battles.Show(name);
        GivePictures(battle);
        return battle;
    }
}
