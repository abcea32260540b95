namespace Orvo.Gallery;

using Orvo.Apps;
using Orvo.Editors;

/// <summary>Plays an editor as a player would, through the pointer. For the gallery and the tests.</summary>
sealed class EditorHand(Stage stage)
{
    public static EditorBoard Board => World.Current.All<EditorBoard>().Single();

    static InputQueue Input => World.The<Display>().Desktop.Input;

    /// <summary>Signs a new player in, opens a page that leads to an editor, and goes through the steps.</summary>
    public static IEnumerator<Wait> Play(Stage stage, string page, params Func<EditorHand, IEnumerator<Wait>>[] steps)
    {
        var hand = new EditorHand(stage);
        yield return Wait.All(stage.SignIn());
        yield return Wait.All(hand.Open(page));
        foreach (var step in steps)
            yield return Wait.All(step(hand));
        yield return Wait.Seconds(1);
    }

    public IEnumerator<Wait> Open(string page)
    {
        Controller.LoadUrl(NetworkManager.GetUri(page));
        yield return Wait.Step;
        while (!World.Current.All<EditorBoard>().Any())
            yield return Wait.Step;
        yield return Wait.All(Settle());
    }

    /// <summary>Taps things one after the other: in the dialog on top if there is one, else on the screen.</summary>
    /// <param name="paths">The paths of the things. Their first name may lie at any depth.</param>
    public IEnumerator<Wait> Tap(params string[] paths)
    {
        foreach (string path in paths)
        {
            yield return Wait.All(stage.Tap(Find(path)));
            yield return Wait.All(Settle());
        }
    }

    /// <summary>Scrolls the list to a card and taps it.</summary>
    public IEnumerator<Wait> Pick(string serial)
    {
        var list = Board.List;
        int index = list.Cards.ToList().FindIndex(card => card.Serial == serial);
        list.Scroll.Offset = new Vector2(0, index / list.Rows.columns * (list.Rows.RowHeight + list.Rows.gap));
        yield return Wait.All(Settle());
        yield return Wait.All(stage.Tap(list.Rows.Find(index)!));
        yield return Wait.All(Settle());
    }

    /// <param name="letsGo">Whether the card is let go at the end; otherwise it stays in the air.</param>
    public IEnumerator<Wait> Drag(string from, string to, bool letsGo = true) => Drag(Stage.MiddleOf(Find(from)), Stage.MiddleOf(Find(to)), letsGo);

    public static IEnumerator<Wait> Drag(Vector2 start, Vector2 end, bool letsGo = true)
    {
        yield return Stage.LookAt(start);
        Input.Add(InputEvent.PointerMove(start));
        Input.Add(InputEvent.PointerDown(start));
        for (int i = 1; i <= 4; i++)
        {
            yield return Wait.Step;
            Input.Add(InputEvent.PointerMove(Vector2.Lerp(start, end, i / 4f)));
        }

        if (letsGo)
            Input.Add(InputEvent.PointerUp(end));
        yield return Wait.All(Settle());
    }

    /// <summary>Decides the server's next answer to a path.</summary>
    public IEnumerator<Wait> Force(string path, Server.ForcedReply reply)
    {
        stage.Server.Force(path, reply);
        yield break;
    }

    public static SceneObject Find(string path)
    {
        var root = Controller.GetTopDialog()?.Base ?? Board.Object;
        string[] names = path.Split('/', 2);
        var first = root.FindBelow(names[0]);
        return (names.Length == 1 ? first : first?.Find(names[1])) ?? throw new InvalidOperationException($"There is no {path} in {root}");
    }

    /// <summary>Waits for dialogs, pages and requests.</summary>
    static IEnumerator<Wait> Settle()
    {
        do
            yield return Wait.Seconds(0.1f);
        while (Controller.IsMoving || Controller.GetTopDialog() is SpinnerDialog);
    }
}
