/*
 * Opens practice games and stops them at a chosen moment, so that a fleeting scene can be looked
 * at. Begin signs in and opens the game with a query that selects its kind; Show then tests a
 * condition once per step, lets the game run on for a while and pauses it. States that need more
 * than a condition call Begin themselves and set up the game by hand. Manager and Game read the
 * current static instance, so use them only after Open has seen a new, initialised manager.
 */
namespace Orvo.Gallery;

using Orvo.Bench;
using Orvo.Quest;
using Orvo.Quest.Weapon;

/// <summary>Practice games of the built-in server, stopped at a moment worth looking at.</summary>
static class LaneGameStates
{
    /// <summary>
    /// Read afresh at each use, because a new game brings a new instance; null while there is none.
    /// </summary>
    static QuestGameManager? Manager => QuestGameManager.Instance;

    static QuestGame Game => Manager!.Game;

    [State("Lane game/First hand")]
    static IEnumerator<Wait> FirstHand(Stage stage) => Show(stage, "number=0", static () => Game.Stage.StageElapsedTime > 3);

    [State("Lane game/A card in the air")]
    static IEnumerator<Wait> Dragging(Stage stage)
    {
        yield return Wait.All(Begin(stage, "number=1"));
        // Lets the game play itself for 15 seconds to bring cards onto the board, then fixes the
        // cost at 7 without further growth.
        Game.Player.UseAutoMode = true;
        yield return Wait.Seconds(15);
        Game.Player.UseAutoMode = false;
        Game.Player.CostIncrement = 0;
        Game.Player.CurrentCost = 7;

        // From here on nothing moves but the card.
        Game.Stage.TurnIntervalTime = Game.Stage.Time;
        // Time runs down, as LastSeconds shows, so an interval as long as the time left puts the
        // next turn or battle off to the end.
        Game.Stage.BattleIntervalTime = Game.Stage.Time;
        Game.Enemy.IntervalTime = Game.Stage.Time;

        var board = Manager!.board;
        var input = World.The<Display>().Desktop.Input;
        // Prefers row 2: false sorts before true and OrderBy is stable, so the rows are tried as
        // 2, 0, 1, 3 and on. Takes the first whose column 0 is empty; if row 2 holds a card and
        // row 0 does not, lane is 0. First throws when no row is free.
        int lane = Enumerable.Range(0, board.Rows).OrderBy(static row => row != 2).First(static row => Game.Stage.GetCard(0, row) == null);
        input.Add(InputEvent.PointerDown(PixelOf(board.hand.SlotPosition(1))));
        // Lets the press be handled in a step of its own before the pointer moves. No release
        // follows, so the card stays in the air.
        yield return Wait.Step;
        input.Add(InputEvent.PointerMove(PixelOf(board.GetAnchorPosition(0, lane) + Vector3.UnitZ * 30)));
        yield return Wait.Seconds(1);
    }

    [State("Lane game/Blades and guns")]
    static IEnumerator<Wait> Weapons(Stage stage) =>
        Show(stage, "show=weapons", static () => Game.Stage.StageElapsedTime > 14 && Runs<WeaponBlasterBullet>());

    [State("Lane game/Lasers")]
    static IEnumerator<Wait> Lasers(Stage stage) => Show(stage, "show=weapons", static () => Runs<WeaponVehicleBombShell>(), later: 0.35f);

    [State("Lane game/Missiles")]
    static IEnumerator<Wait> Missiles(Stage stage) =>
        Show(stage, "show=weapons", static () => World.Current.Find("QuestGame/Weapons/MissileShell") != null, later: 0.4f);

    [State("Lane game/Skills and healers")]
    static IEnumerator<Wait> Skills(Stage stage) =>
        Show(stage, "show=patterns", static () => Game.Stage.StageElapsedTime > 16 && Runs<QuestEffectLine>(), later: 0.3f);

    [State("Lane game/Containers")]
    static IEnumerator<Wait> Containers(Stage stage)
    {
        yield return Wait.All(Begin(stage, "show=drops"));
        yield return Wait.Seconds(3);
        // The rarity's number also serves as the row, so the containers drop in different rows of
        // column 2.
        for (var rarity = QuestContainer.Rarity.Bronze; rarity <= QuestContainer.Rarity.Gold; rarity++)
            Manager!.uiManager.CreateDropObject(rarity, 1, Manager.board.camera.camera.ToPixels(Manager.board.GetAnchorPosition(2, (int)rarity)));
        yield return Wait.Seconds(0.6f);
        Manager!.SetPause(true);
    }

    [State("Lane game/A hit at the end")]
    static IEnumerator<Wait> Hit(Stage stage) => Show(stage, "show=late", static () => Game.Player.Life < Game.Player.DefaultLife, later: 0.2f);

    /// <summary>Stops at a whole second, when the time is at its reddest.</summary>
    [State("Lane game/Last seconds")]
    static IEnumerator<Wait> LastSeconds(Stage stage) => Show(stage, "show=late", static () => Game.Stage.Time < 7.01f);

    /// <summary>A server may show the time that has passed, the rest, or both.</summary>
    [State("Lane game/Both times")]
    static IEnumerator<Wait> BothTimes(Stage stage)
    {
        yield return Wait.All(Begin(stage, "show=elapsed"));
        Game.UIManager.ShowTime = true;
        Game.Stage.Time = 7.01f;
        yield return Wait.Step;
        Manager!.SetPause(true);
    }

    [State("Lane game/Missing pictures")]
    static IEnumerator<Wait> Missing(Stage stage) => Show(stage, "show=missing", static () => Game.Stage.StageElapsedTime > 3);

    [State("Lane game/Paused")]
    static IEnumerator<Wait> Paused(Stage stage)
    {
        yield return Wait.All(FirstHand(stage));
        Manager!.uiManager.Pause();
    }

    [State("Lane game/Retreat")]
    static IEnumerator<Wait> Retreat(Stage stage)
    {
        yield return Wait.All(Paused(stage));
        yield return Wait.RealSeconds(0.5f);
        ((Apps.AlertDialog)Controller.GetTopDialog()!).NegativeButtonSettings.OnClick!();
        // Calling the handler directly bypasses the button, so the alert has to be closed by hand.
        // It is searched by type because the handler may have put another dialog on top.
        Controller.Dialogs.First(static dialog => dialog is Apps.AlertDialog).Dismiss();
    }

    [State("Lane game/Won")]
    static IEnumerator<Wait> Won(Stage stage) => End(stage, "show=win");

    [State("Lane game/Lost")]
    static IEnumerator<Wait> Lost(Stage stage) => End(stage, "show=loss");

    [State("Lane game/Draw")]
    static IEnumerator<Wait> Draw(Stage stage) => End(stage, "show=draw");

    [State("Lane game/Full board")]
    static IEnumerator<Wait> FullBoard(Stage stage) => Show(stage, "show=crowd", IsCrowded);

    /// <summary>
    /// Ends without a pause, unlike FullBoard, so the crowded game goes on at high speed while it
    /// is measured.
    /// </summary>
    [Benchmark("lane game, full board at six times the speed")]
    static IEnumerator<Wait> Rush(Stage stage)
    {
        yield return Wait.All(Begin(stage, "show=crowd"));
        Manager!.SetFastForwarding(true);
        while (!IsCrowded())
            yield return Wait.Step;
    }

    /// <summary>Opens a practice game for a signed-in player, and waits until it runs.</summary>
    /// <param name="query">The query of the demo page: <c>number=2</c> or <c>show=weapons</c>.</param>
    internal static IEnumerator<Wait> Open(string query)
    {
        // Remembers a game left from an earlier state, so that the loop does not take it for the
        // new one. The loop also waits while the new manager is missing or still initialising.
        var before = Manager;
        Controller.LoadUrl(NetworkManager.GetUri($"demo/lane?{query}"));
        while (Manager == before || Manager == null || QuestGameManager.Util.IsInitializingGame)
            yield return Wait.Step;
    }

    static IEnumerator<Wait> Begin(Stage stage, string query)
    {
        yield return Wait.All(stage.SignIn());
        yield return Wait.All(Open(query));
    }

    /// <param name="later">Seconds for which the game still runs when the moment has come.</param>
    static IEnumerator<Wait> Show(Stage stage, string query, Func<bool> isThere, float later = 0)
    {
        yield return Wait.All(Begin(stage, query));
        // Has no time limit: the query must lead to a game in which the condition comes true.
        while (!isThere())
            yield return Wait.Step;
        yield return Wait.Seconds(later);
        Manager!.SetPause(true);
    }

    /// <summary>Plays to the end. The banner stays: nothing leads on to the result page.</summary>
    static IEnumerator<Wait> End(Stage stage, string query)
    {
        yield return Wait.All(Show(stage, query, static () => QuestGameManager.Util.HasFinishedBattle, later: 1));
        Manager!.StopRoutines();
    }

    static bool IsCrowded() => Game.Stage.GetCardsList().Count >= Game.Stage.Lines * Game.Stage.Rows;

    /// <summary>
    /// A component that exists but is not running does not count.
    /// </summary>
    static bool Runs<T>() where T : Component => World.Current.All<T>().Any(static component => component.IsRunning);

    static Vector2 PixelOf(Vector3 point) => Manager!.board.camera.camera.ToPixels(point).AsVector2();
}
