/*
 * Feeds pointer, wheel, key and text events into the desktop's input queue and checks what the
 * page makes of them. The tests share one signed-in game, so each calls Open first, which begins
 * anew, loads a page and waits until it takes input. Send then delivers the events one by one with
 * frames in between, Tap and Compose build on it, and Find reads the page's elements back by their
 * path.
 */
namespace Orvo.Game.Tests;

using Orvo.Apps;

/// <summary>Mouse and keys, all the way from the window into a page.</summary>
public sealed class PageHandTests(SignedInGame game) : IClassFixture<SignedInGame>
{
    [Fact]
    public void KeysEditAField()
    {
        Open("contact/form");
        Tap("#mail");
        Send(InputEvent.Typed("lamps"));
        (Key Key, KeyModifiers With, string Text)[] keys =
        [
            (Key.Backspace, default, "lamp"), (Key.A, KeyModifiers.Command, "lamp"), (Key.X, KeyModifiers.Command, ""), (Key.V, KeyModifiers.Command, "lamp"),
            (Key.V, KeyModifiers.Command, "lamplamp"), (Key.Home, default, "lamplamp"), (Key.Delete, default, "amplamp"),
            (Key.Right, KeyModifiers.Shift, "amplamp"), (Key.C, KeyModifiers.Command, "amplamp"), (Key.End, default, "amplamp"),
            (Key.V, KeyModifiers.Command, "amplampa"), (Key.Left, default, "amplampa"), (Key.Backspace, default, "amplama"),
        ];
        // The steps depend on each other through caret, selection and clipboard. Shift and Right
        // select the "a" that is copied and then pasted at the end; Left puts the caret before it,
        // so Backspace takes the "p" and "amplampa" becomes "amplama". Assert.All goes on after a
        // failure, so the first one reported is the one to look at.
        Assert.All(keys, key =>
        {
            Send(InputEvent.KeyDown(key.Key, key.With));
            Assert.Equal(key.Text, Find("#mail").Text);
        });
    }

    /// <summary>What an input method still shapes is seen where it will stand, and its window opens there.</summary>
    [Theory]
    [InlineData("#mail")]
    [InlineData("#text")]
    public void JapaneseIsSeenWhileItIsComposed(string field)
    {
        Open("contact/form");
        var desktop = World.The<Display>().Desktop;
        Assert.True(desktop.TextArea.IsEmpty);
        Tap(field);
        Send(InputEvent.Typed("夜"));
        // The place is noted before composing, to show that the area for the input method moves on
        // with the composed text.
        int left = desktop.TextArea.Left;
        Compose("せん");
        Assert.Equal("夜せん", Find(field).Text);
        Assert.True(Find(field).Area.Contains(desktop.TextArea), $"{desktop.TextArea} lies outside {Find(field).Area}");
        Assert.True(desktop.TextArea.Left > left);
        Send(InputEvent.KeyDown(Key.Backspace)); // belongs to the input method
        // An empty composition takes the unfinished text away; the final character then comes as
        // ordinary typing. That 夜 is still there shows that Backspace did not reach the field.
        Compose("");
        Send(InputEvent.Typed("戦"));
        Assert.Equal("夜戦", Find(field).Text);
        // The page is left in the middle of a composition, which must not leave a text area
        // behind.
        Compose("の");
        Controller.LoadUrl(NetworkManager.GetUri("quest/top"));
        game.World.Run(10);
        game.RunUntil(static () => Controller.ProcessingState == Dialog.StateType.Idle);
        Assert.True(desktop.TextArea.IsEmpty);
    }

    /// <summary>Each begins where the last one has left the page.</summary>
    [Fact]
    public void WheelHandAndKeysScroll()
    {
        Open("quest/top");
        var page = game.World.All<PageSurfaceView>().Single().Browser;
        Vector2 low = new(270, 600), high = new(270, 500);
        (InputEvent[] Input, int Way)[] ways =
        [
            ([InputEvent.Roll(low, new(0, -1))], 1), ([InputEvent.Roll(low, new(0, 1))], -1),
            ([InputEvent.PointerDown(low), InputEvent.PointerMove(high), InputEvent.PointerUp(high)], 1),
            ([InputEvent.PointerDown(high), InputEvent.PointerMove(low), InputEvent.PointerUp(low)], -1),
            ([InputEvent.KeyDown(Key.PageDown)], 1), ([InputEvent.KeyDown(Key.PageUp)], -1),
            ([InputEvent.KeyDown(Key.Down)], 1), ([InputEvent.KeyDown(Key.Up)], -1),
            ([InputEvent.KeyDown(Key.End)], 1), ([InputEvent.KeyDown(Key.Home)], -1),
        ];
        // The ways come in pairs, forward and back, because the page starts at its top, where a
        // way back could not move it. A page that stays still gives the sign 0 and fails either
        // way.
        Assert.All(ways, way =>
        {
            float before = page.PartInView.Top;
            Send([InputEvent.PointerMove(low), .. way.Input]);
            // The movement gets time to run out, or it would reach into the next measurement.
            game.World.Run(90);
            Assert.Equal(way.Way, Math.Sign(page.PartInView.Top - before));
        });
    }

    [Theory]
    [InlineData("#mail", Cursor.Text)]
    [InlineData("page/form/button", Cursor.Hand)]
    [InlineData("page/header/h1", Cursor.Arrow)]
    public void ThePointerTellsWhatItLiesOn(string path, Cursor cursor)
    {
        Open("contact/form");
        var area = Find(path).Area;
        Send(InputEvent.PointerMove(new(area.MidX, area.MidY)));
        Assert.Equal(cursor, World.The<Display>().Desktop.Cursor);
    }

    [Theory]
    [InlineData("page/form/button")]
    [InlineData("page/a")]
    public void LinksAndButtonsSoundLikeThoseOfTheGame(string path)
    {
        Open("contact/form");
        var heard = new List<string>();
        game.World.Log.Written += entry => heard.Add($"{entry.Kind} {entry.Message}");
        Tap(path);
        // The wait is itself the check. The listener is added after Open, so sounds from loading
        // do not count.
        game.RunUntil(() => heard.Contains("sound se_sys_menu_entr"));
    }

    void Open(string page)
    {
        game.Begin();
        Controller.LoadUrl(NetworkManager.GetUri(page));
        game.World.Run(10);
        game.RunUntil(static () => Controller.ProcessingState == Dialog.StateType.Idle);
        // A page that has just come ignores presses for a short time, so a Tap right after loading
        // would be lost.
        game.World.Run(30);
    }

    void Tap(string path)
    {
        var at = new Vector2(Find(path).Area.MidX, Find(path).Area.MidY);
        Send(InputEvent.PointerMove(at), InputEvent.PointerDown(at), InputEvent.PointerUp(at));
    }

    void Compose(string text) => Send(new InputEvent(InputKind.Composing) { Text = text });

    /// <summary>
    /// Paths are either an id such as "#mail" or a chain of tags. If several elements share one,
    /// the first counts; if none has it, First throws.
    /// </summary>
    static Pages.PageElement Find(string path) => Controller.PageElements.First(element => element.Path == path);

    void Send(params InputEvent[] input)
    {
        // Frames after each event let it be handled before the next one arrives, so that a press
        // and its release stay apart.
        foreach (var one in input)
        {
            World.The<Display>().Desktop.Input.Add(one);
            game.World.Run(2);
        }
    }
}
