namespace Orvo.Game.Tests;

using Orvo.Apps;
using Orvo.Editors;
using Orvo.Gallery;
using Orvo.Server;

/// <summary>A new player in one of the two editors, on a server of his own.</summary>
public abstract class EditorGame : IDisposable
{
    protected const string Yes = "ButtonPositive", No = "ButtonNegative";

    protected SignedInGame Game { get; } = new();

    private protected static EditorBoard Board => EditorHand.Board;

    protected static AlertDialog Alert => Assert.IsType<AlertDialog>(Controller.GetTopDialog());

    protected static long Cost => Board.Grid.Totals.Cost;

    protected static string Record => PendingSave.Write(Board.Grid);

    EditorHand Hand => new(Game.Stage);

    public void Dispose()
    {
        Game.World.AssertNoErrors();
        Game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static string? SerialAt(int cell) => Board.Grid.GetDeckBlock(cell)?.Card.Serial;

    /// <summary>The text that the screen shows there.</summary>
    protected static string TextOf(string path) => EditorHand.Find(path).Get<Text>()!.text;

    protected void Open(string page) => Game.Run(Hand.Open(page));

    protected void Tap(params string[] paths) => Game.Run(Hand.Tap(paths));

    protected void Pick(string serial) => Game.Run(Hand.Pick(serial));

    protected void Drag(string from, string to) => Game.Run(Hand.Drag(from, to));

    protected void PressEscape()
    {
        World.The<Display>().Desktop.Input.Press(Key.Escape);
        Game.World.Run(30);
    }

    /// <param name="answer">"silent", "broken", an HTTP status, or the text of the reply.</param>
    protected void Force(string path, string answer) => Game.Server.Force(path, answer switch
    {
        "silent" => new ForcedReply { Silent = true },
        "broken" => new ForcedReply { Broken = true },
        "500" => new ForcedReply { Status = 500 },
        _ => ForcedReply.Of(answer),
    });

    /// <summary>Presses a button whose request fails, and waits for the dialog about it. Escape changes nothing meanwhile.</summary>
    protected void TapAndWait(string path)
    {
        Game.Tap(EditorHand.Find(path));
        Game.World.Run(30);
        if (Controller.GetTopDialog() is SpinnerDialog)
            PressEscape();
        Game.RunUntil(static () => Controller.GetTopDialog() is AlertDialog);
        Game.World.Run(30);
    }

    /// <summary>The fields of the requests to a path, oldest first.</summary>
    protected string[] Sent(string path) =>
    [
        .. from entry in Game.World.Log.Entries
           where entry.Kind == "request" && entry.Message.Contains(path) && entry.Fields != null
           select string.Join('&', entry.Fields!.Where(static field => field.Key is not ("PHPSESSID" or "opensocial_viewer_id"))
               .Select(static field => $"{field.Key}={field.Value}")),
    ];
}
