namespace Orvo.Gallery;

using Orvo.Apps;
using Orvo.MapBase;

/// <summary>Opens a board of the demo page and walks on it, as a player would.</summary>
static class SampleWalk
{
    public static MapManager? Board => World.Current.All<MapManager>().FirstOrDefault();

    /// <param name="query">The query of <c>demo/map</c>.</param>
    /// <param name="steps">The steps to walk; see <see cref="Walk"/>.</param>
    public static IEnumerator<Wait> Open(Stage stage, string query, string steps = "")
    {
        yield return Wait.All(stage.SignIn());
        yield return Wait.All(Load("demo/map?" + query));
        yield return Wait.All(Walk(steps));
    }

    /// <summary>Loads a page that opens a map, and waits until its first post is answered.</summary>
    public static IEnumerator<Wait> Load(string page)
    {
        var before = Board;
        Controller.LoadUrl(NetworkManager.GetUri(page));
        while (Board is not { IsStarted: true, MapParams.IsCommunication: false } || Board == before || Controller.ProcessingState != Dialog.StateType.Idle)
            yield return Wait.Step;
    }

    /// <param name="steps">The arrows to press, a letter for each: U, L, R or D. Each waits for the post before it.</param>
    public static IEnumerator<Wait> Walk(string steps)
    {
        var board = Board!;
        foreach (char step in steps)
        {
            while (board.MapParams.IsCommunication)
                yield return Wait.Step;
            board.MapPlayer.MoveByButton("ULRD".IndexOf(step) + 1);
            while (board.MapPlayer.moveSequence != MoveSequence.None)
                yield return Wait.Step;
        }
    }

    /// <summary>Presses a button of the map by the name of its object, once it can be reached.</summary>
    public static IEnumerator<Wait> Press(Stage stage, string name)
    {
        yield return Wait.RealSeconds(0.5f);
        yield return Wait.All(stage.Tap(Board!.Object.All<Control>().Last(control => control.IsRunning && control.Object.Name == name).Object));
    }
}
