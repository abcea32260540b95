/*
 * Opens the news from the global menu and checks the list, the single items, the player's updates
 * and the way back after a failure. Open leads to the admin tab, Rows gives its visible rows, and
 * Read clicks one and returns the title that then stands above the text. Replies are forced just
 * before the step that asks for them. Whether something was asked for or taken from memory shows
 * in the difference between two counts of Requests.
 */
namespace Orvo.Game.Tests;

using Orvo.Controllers.Slidable;
using Orvo.News;
using Orvo.Server;

public sealed class NewsTests : IClassFixture<SignedInGame>
{
    const string Path = "api/news/getNewsJson";

    readonly SignedInGame _game;

    public NewsTests(SignedInGame game)
    {
        _game = game;
        _game.Begin();
    }

    [Fact]
    public void AnItemIsAskedForOnce()
    {
        Open();
        var rows = Rows();
        Assert.Equal(10, rows.Length);
        Assert.Equal(rows[2].Title, Read(rows[2]));
        Assert.Equal(rows[1].Title, Read(rows[1]));
        Assert.NotEqual(rows[1].Title, Manager.textMainDetail.text);
        // Rows 2 and 1 have been fetched by now, so reading row 2 again must not raise this count.
        int asked = Requests();
        Assert.Equal(rows[2].Title, Read(rows[2]));
        Assert.Equal(asked, Requests());
    }

    [Fact]
    public void EachItemBeginsAtItsTop()
    {
        Open();
        Assert.All(Rows().Take(2), row =>
        {
            // The backslash stays in the C# string, and the JSON reader makes a line break of it:
            // 100 lines, enough to scroll.
            string text = string.Concat(Enumerable.Repeat("more\\n", 100));
            _game.Server.Force(Path, ForcedReply.Of($$"""{"code":200,"result":{"title":"Long","message":"{{text}}","update":""} }"""));
            Read(row);
            Assert.Equal(1, Manager.scrollbarMainContent.Position);
            // Position 1 is the top. Leaving the first item at 0 makes the second one fail if it
            // merely keeps the old position.
            Manager.scrollbarMainContent.Position = 0;
        });
    }

    [Fact]
    public void EachEntryOfTheMenuLeadsToItsOwnTab()
    {
        _game.Show("Home");
        // Going back to false at the end shows that the tab follows the menu entry and not the
        // last visit.
        Assert.All((bool[])[false, true, false], isAdmin =>
        {
            ((GlobalMenu)Controller.GetMenu(Controller.MenuType.Global)!).ShowNewsDialog(isAdmin);
            _game.World.Run(30);
            Assert.Equal(isAdmin, _game.World.All<GlobalNews>().Single().toggleAdmin.isOn);
            Controller.GetTopDialog()!.Cancel();
            _game.World.Run(30);
        });
    }

    /// <summary>Whatever comes first, the text belongs to the row that was clicked last.</summary>
    [Fact]
    public void TheNewestClickCounts()
    {
        Open();
        var rows = Rows();
        // Only the first click meets this delay; the answers for the other rows come sooner.
        _game.Server.Force(Path, new ForcedReply { Delay = TimeSpan.FromSeconds(2) });
        rows[0].ClickedEvent.Raise();
        // Lets the first request leave before the other rows are clicked.
        _game.World.Run(10);
        rows[1].ClickedEvent.Raise();
        rows[2].ClickedEvent.Raise();
        // 300 steps are 5 s, so the answer delayed by 2 s has arrived too and had its chance to
        // overwrite the title.
        _game.World.Run(300);
        Assert.Equal(rows[2].Title, Manager.textMainTitle.text);
        Assert.Equal(rows[0].Title, Read(rows[0]));
    }

    [Fact]
    public void OneItemMayFail()
    {
        Open();
        int failed = 0;
        Manager.onErrorWithLoadingElement.Add(() => failed++);
        // The failure is used up by one request, so the last read below succeeds if the item is
        // asked for again and not remembered as failed.
        _game.Server.Force(Path, new ForcedReply { Code = 500 });
        Assert.Equal("", Read(Rows()[0]));
        Assert.Equal(1, failed);
        Assert.Equal(Rows()[0].Title, Read(Rows()[0]));
    }

    /// <summary>
    /// Of five entries only "007" is whole; the others have a negative id, a number as title, no
    /// update, or are no object. An empty list is fine, but code 201 or a result that is no list is
    /// a failure.
    /// </summary>
    [Theory]
    [InlineData("""{"code":"200","result":[{"id":"007","title":"Bond","update":"x"},{"id":-1,"title":"a","update":"x"},"""
        + """{"id":1,"title":2,"update":"x"},{"id":1,"title":"a"},3]}""", 1, false)]
    [InlineData("""{"code":200,"result":[]}""", 0, false)]
    [InlineData("""{"code":201,"result":[]}""", 0, true)]
    [InlineData("""{"code":200,"result":{}}""", 0, true)]
    [InlineData("", 0, true)]
    public void OnlyWholeRowsAreShown(string reply, int count, bool fails)
    {
        _game.Server.Force(Path, ForcedReply.Of(reply));
        Open();
        Assert.Equal(count, Rows().Length);
        Assert.Equal(fails, Controller.GetTopDialog() is Apps.AlertDialog);
        int asked = Requests();
        // Process makes the list ask for more. After a good reply, even an empty one, the count
        // must therefore grow.
        Manager.Process();
        _game.World.Run(60);
        Assert.Equal(fails, Requests() == asked); // after a failure nothing more comes
    }

    [Fact]
    public void ATitleThatIsTooWideMovesPastOnce()
    {
        Open();
        // The longest title is the one sure to be wider than its place, if there is one.
        var row = Rows().MaxBy(static row => row.Title.Length)!;
        Read(row);
        // Time adds up over the calls: the checks fall about 4, 6, 36 and 43 s after the click.
        float After(int seconds)
        {
            _game.World.Run(seconds * 60);
            return Manager.textMainTitle.Object.Box!.AnchoredPosition.X;
        }

        Assert.Equal(0, After(4));
        Assert.True(After(2) < 0);
        Assert.Equal(0, After(30));
        // Still at rest 7 s after its return, although the first run had begun within 6 s: it
        // doesn't start over.
        Assert.Equal(0, After(7));

        // Needs no request, yet the title must wait and move just as it did the first time.
        Read(row); // from memory
        Assert.Equal(0, After(3));
        Assert.True(After(3) < 0);
    }

    /// <param name="shown">The summary and the rows; null for an error.</param>
    [Theory]
    [InlineData("""{"code":"200","whats_new_list":{"z":{"detail":"B","link":"L"},"y":{"detail":"C"},"updates_text":"A","a":{"detail":4,"link":"L"}}}""",
        "A B 4")]
    [InlineData("""{"code":200,"whats_new_list":{}}""", "Nothing new yet.")]
    [InlineData("""{"code":200,"whats_new_list":7}""", "")]
    [InlineData("""{"code":404,"whats_new_list":{}}""", null)]
    [InlineData("""{"code":200}""", null)]
    public void ThePlayersUpdatesComeInTheServersOrder(string reply, string? shown)
    {
        _game.Show("Home");
        // In the first case y has no link and is left out, while the number 4 is shown as text.
        // updates_text is the summary and comes before the rows, wherever the server puts it.
        _game.Server.Force("api/news/getPlayerUpdateJson", ForcedReply.Of(reply));
        ((GlobalMenu)Controller.GetMenu(Controller.MenuType.Global)!).OpenNews();
        _game.World.Run(60);
        var texts = _game.World.All<PlayerUpdateManager>().Single().Object.All<Text>().Where(static text => text.Object.IsOn);
        Assert.Equal(shown ?? "", string.Join(' ', texts.Select(static text => text.text)).Trim());
        Assert.Equal(shown == null, Controller.GetTopDialog() is Apps.AlertDialog);
    }

    /// <param name="isAnswered">Else the player closes the error.</param>
    [Theory]
    [InlineData(Path, true)]
    [InlineData(Path, false)]
    [InlineData("api/news/getPlayerUpdateJson", true)]
    public void AfterAFailureTheNewsBeginAnew(string path, bool isAnswered)
    {
        _game.Show("Home");
        _game.Server.Force(path, new ForcedReply { Code = 500 });
        var menu = (GlobalMenu)Controller.GetMenu(Controller.MenuType.Global)!;
        // Opens the tab whose request is going to fail.
        menu.ShowNewsDialog(selectToggleAdmin: path == Path);
        _game.RunUntil(static () => Controller.GetTopDialog() is Apps.AlertDialog);
        _game.World.Run(30);
        if (isAnswered)
            _game.Tap(Controller.GetTopDialog()!.Base.FindBelow("ButtonPositive")!);
        else
            World.The<Display>().Desktop.Input.Press(Key.Escape);
        _game.World.Run(60);
        // Either way of closing the error must take the news dialog behind it along.
        Assert.Empty(Controller.Dialogs);

        menu.OpenAdmin();
        _game.World.Run(60);
        Assert.NotEmpty(Rows());
    }

    /// <summary>
    /// Looked up at each use, since a reopened dialog has a new manager. Single throws unless there
    /// is exactly one, so the news must be open.
    /// </summary>
    static NewsManager Manager => World.Current.All<NewsManager>().Single();

    static NewsElement[] Rows() => [.. Manager.elementParent.Children.Where(static row => row.IsActive).Select(static row => row.Get<NewsElement>()!)];

    /// <summary>
    /// Counts over the whole log, so only the difference between two calls says something.
    /// </summary>
    int Requests() => _game.World.Log.Entries.Count(static entry => entry.Message.EndsWith(Path, StringComparison.Ordinal));

    void Open()
    {
        _game.Show("Home");
        ((GlobalMenu)Controller.GetMenu(Controller.MenuType.Global)!).OpenAdmin();
        _game.World.Run(60);
    }

    /// <summary>
    /// Half a second is enough for an answer without delay. After a failure the title is empty.
    /// </summary>
    string Read(NewsElement row)
    {
        row.ClickedEvent.Raise();
        _game.World.Run(30);
        return Manager.textMainTitle.text;
    }
}
