namespace Orvo.Game.Tests;

using Orvo.Gallery;
using Orvo.MapBase;

/// <summary>A map of the demo page in the whole game, played with keys and pointer.</summary>
public abstract class MapGame(SignedInGame game) : IClassFixture<SignedInGame>, IDisposable
{
    readonly List<Log.Entry> _log = [];

    protected SignedInGame Game => game;

    private protected static MapManager Board => SampleWalk.Board!;

    protected static string Cell => Board.MapPlayer.point.ToString();

    protected static IEnumerable<object?> Panels => (List<object?>)Board.Facts["panels"]!;

    /// <summary>The bodies of the posts since the map was opened, without its first.</summary>
    protected List<IReadOnlyDictionary<string, string>> Posts =>
        [.. _log.Where(static entry => entry.Kind == "request" && entry.Message.Contains("/map/")).Select(static entry => entry.Fields!)];

    /// <summary>The paths of the pages that were loaded since.</summary>
    protected IEnumerable<string> Pages => _log.Where(static entry => entry.Kind == "page").Select(static entry => new Uri(entry.Message).AbsolutePath);

    /// <summary>The labels of the sounds that were played since.</summary>
    protected IEnumerable<string> Sounds => _log.Where(static entry => entry.Kind == "sound").Select(static entry => entry.Message);

    static InputQueue Input => World.The<Display>().Desktop.Input;

    public void Dispose()
    {
        game.World.Log.Written -= _log.Add;
        game.Server.ForceNothing();
        Assert.DoesNotContain(_log, static entry => entry.Kind == "error");
        GC.SuppressFinalize(this);
    }

    /// <summary>The player is shared, so each map begins with full gauges and with its switches off, unless the query says otherwise.</summary>
    protected void Open(string query)
    {
        game.Begin();
        string[] usual = ["ep=40", "bp=10", "exp=0", "battle_skip_flag=0", "ui_highspeed_flag=0"];
        var missing = usual.Where(pair => !$"&{query}".Contains('&' + pair[..(pair.IndexOf('=') + 1)]));
        game.Run(SampleWalk.Load($"demo/map?{query}&{string.Join('&', missing)}"));
        Rest();
        game.World.Log.Written -= _log.Add;
        game.World.Log.Written += _log.Add;
    }

    /// <summary>Long enough for a step, a post and a window's move.</summary>
    protected void Rest(int steps = 20) => game.World.Run(steps);

    protected void Walk(string steps, int pause = 12)
    {
        foreach (char step in steps)
        {
            var key = step switch { 'U' => Key.Up, 'L' => Key.Left, 'R' => Key.Right, _ => Key.Down };
            Input.Press(key);
            Rest(pause);
        }
    }

    protected static Control? Find(string name) => Board.Object.All<Control>().LastOrDefault(control => control.IsRunning && control.Object.Name == name);

    protected void Press(string name)
    {
        game.Tap(Find(name)!.Object);
        Rest();
    }

    protected static Vector2 PixelOf(int x, int y)
    {
        var pixel = Board.MapCamera.Camera.ToPixels(Map.FloorOf(new MapUtil.Point(x, y)));
        return new Vector2(pixel.X, pixel.Y);
    }

    protected static void Point(InputEvent input) => Input.Add(input);

    protected void AssertLeftFor(params string[] pages)
    {
        game.RunUntil(static () => Controller.Content == Controller.ContentType.Web || Controller.SceneName != "Map");
        Rest();
        Assert.Equal(pages, Pages.Take(pages.Length + 1));
    }
}
