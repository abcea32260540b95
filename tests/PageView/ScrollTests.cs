namespace Orvo.Pages.Tests;

public class ScrollTests
{
    const string Long = "<!DOCTYPE html><style>body{margin:0}div{height:100px}#bar{position:fixed;top:0;width:100%;height:20px;background:red}"
        + "a{display:block;height:40px}</style><div id=bar></div><a id=go href='#far'>far</a>"
        + "<div style='background:#0f0'></div><div style='background:#00f'></div><div></div><div></div><div></div><div></div><div></div>"
        + "<div id=far>here</div><div></div><div></div><div></div><div></div><div></div>";

    [Fact]
    public void TheWheelMovesSoftlyAndEndsWhereItShould()
    {
        using var page = TestPage.Show(Long);
        page.Browser.Input.Wheel(100, 100, -2);
        page.Steps(1);
        float first = page.Browser.Screen.Scroll.Position;
        page.Steps(120);
        Assert.InRange(first, 1, 60);
        Assert.Equal(120, page.Browser.Screen.Scroll.Position);
        page.Browser.Input.Wheel(100, 100, -1);
        page.Steps(1);
        page.Browser.Input.Wheel(100, 100, -1); // the next turn comes before the page is there
        page.Steps(120);
        Assert.Equal(240, page.Browser.Screen.Scroll.Position);
    }

    /// <summary>It is 20 high, and belongs to a section that reaches from 50 to 350.</summary>
    [Theory]
    [InlineData(0, 50)]
    [InlineData(100, 0)]
    [InlineData(340, -10)]
    public void AStickyHeadingStaysAsLongAsItsSection(float scroll, float top)
    {
        using var page = TestPage.Show("<!DOCTYPE html><style>body { margin: 0 } div { padding-top: 50px } section { height: 300px; margin-bottom: 2000px }"
            + "#it { position: sticky; top: 0; height: 20px }</style><div><section><p id=it style='margin: 0'></p></section></div>");
        page.Browser.Screen.Scroll.JumpTo(scroll);
        page.Steps(1);
        Assert.Equal(top, page.AreaOf("#it").Top);
    }

    /// <summary>A page of 1340 in a window of 480.</summary>
    [Theory]
    [InlineData("Down Down Up", 40)]
    [InlineData("PageDown", 432)]
    [InlineData("End", 860)]
    [InlineData("End PageUp", 428)]
    [InlineData("End Home", 0)]
    public void KeysMoveThePage(string keys, float expected)
    {
        using var page = TestPage.Show(Long);
        foreach (string key in keys.Split(' '))
        {
            page.Press(Enum.Parse<Engine.Key>(key));
            page.Steps(120);
        }

        Assert.Equal(expected, page.Browser.Screen.Scroll.Position, 0.5f);
    }

    [Fact]
    public void APageAtItsEndGlidesIntoTheRoomThatItGets()
    {
        using var page = TestPage.Show(Long);
        var scroll = page.Browser.Screen.Scroll;
        scroll.JumpTo(860);
        page.Steps(1);
        page.Browser.Resize(320, 780);
        page.Steps(3);
        float seen = scroll.Position;
        Assert.InRange(seen, 600, 850);

        // A finger holds it where it is, also when the page is laid out anew, and takes it along.
        page.Browser.Input.Press(100, 100);
        page.Browser.Screen.MustLayOut();
        page.Steps(3);
        Assert.Equal(seen, scroll.Position);
        page.Browser.Input.Drag(100, 110);
        Assert.Equal(seen - 10, scroll.Position, 0.01f);
        page.Browser.Input.Release(100, 110);
        page.Steps(60);
        Assert.Equal(560, scroll.Position);
    }

    [Fact]
    public void APageThatGetsShorterIsAtItsNewEndAtOnce()
    {
        using var page = TestPage.Show(Long);
        page.Browser.Input.Wheel(100, 100, -100);
        page.Steps(120);
        page.Browser.Execute("document.querySelector('#far').remove()");
        page.Steps(2);
        Assert.Equal(760, page.Browser.Screen.Scroll.Position);
    }

    [Fact]
    public void AThrownPageGlidesOnAndStops()
    {
        using var page = TestPage.Show(Long);
        page.Browser.Input.Press(100, 400);
        for (int y = 400; y > 300; y -= 10)
        {
            page.Browser.Input.Drag(100, y);
            page.Steps(1);
        }

        float held = page.Browser.Screen.Scroll.Position;
        page.Browser.Input.Release(100, 300);
        page.Steps(30);
        float thrown = page.Browser.Screen.Scroll.Position;
        page.Steps(400);
        float last = page.Browser.Screen.Scroll.Position;
        page.Steps(60);
        Assert.InRange(held, 80, 100);
        Assert.True(thrown > held + 50);
        Assert.Equal(last, page.Browser.Screen.Scroll.Position);
        Assert.Equal("http://game.test/", page.Browser.Address); // a drag presses nothing
    }

    /// <summary>It was thrown up or to the side, or is on its way to where the wheel wants it. The shortest tap ends in the step in which it begins.</summary>
    [Theory]
    [InlineData(0, -20)]
    [InlineData(-20, 0)]
    [InlineData(0, 0)]
    public void ATapStopsAPageThatStillMoves(float x, float y)
    {
        using var page = TestPage.Show("<div style='width:3000px;height:3000px'>");
        var input = page.Browser.Input;
        Assert.All([0, 1], heldSteps =>
        {
            if (x == 0 && y == 0)
                input.Wheel(200, 300, -5);
            else
                Throw();
            page.Steps(3);
            var before = Place();
            page.Steps(1);
            var tapped = Place();
            Assert.NotEqual(before, tapped);

            input.Press(200, 300);
            page.Steps(heldSteps);
            input.Release(200, 300);
            page.Steps(60);
            Assert.Equal(tapped, Place());
        });

        void Throw()
        {
            input.Press(200, 300);
            for (int step = 1; step <= 5; step++)
            {
                input.Drag(200 + step * x, 300 + step * y);
                page.Steps(1);
            }

            input.Release(200 + 5 * x, 300 + 5 * y);
        }

        (float, float) Place() => (page.Browser.Screen.Pan.Position, page.Browser.Screen.Scroll.Position);
    }

    [Fact]
    public void LinksWithinThePageScrollToTheirPlace()
    {
        using var page = TestPage.Show(Long);
        page.Tap("#go");
        Assert.Equal(0, page.AreaOf("#far").Top, 1f);
        Assert.Single(page.Site.Requests);
    }

    [Theory]
    [InlineData(500, 500)]
    [InlineData(0, 740)]
    public void APageComesBackAsItWasLeftIfItsPlaceIsInView(float left, float found)
    {
        using var page = new TestPage(new TestSite().Page("/list", Long).Page("/card", "<a href='/list#far'>Back</a>"));
        page.Open("/list");
        page.Browser.Screen.Scroll.JumpTo(left);
        page.Open("/card");
        page.Tap("a");
        page.Wait();
        Assert.Equal(found, page.Browser.Screen.Scroll.Position);
    }

    /// <summary>Most rows are only moved, which must look the same as painting all of them.</summary>
    [Theory]
    [InlineData(7)]
    [InlineData(130)]
    [InlineData(700)]
    public void AScrolledPictureIsTheSameAsANewOne(float distance)
    {
        using var page = TestPage.Show(Long, 540, 700);
        foreach (float step in (float[])[distance, -distance / 3])
        {
            page.Browser.Screen.Scroll.Drag(step);
            page.Steps(1);
        }

        byte[] moved = page.Browser.Picture!.Bytes;
        page.Browser.Screen.MustPaint();
        page.Steps(1);
        Assert.True(moved.AsSpan().SequenceEqual(page.Browser.Picture!.Bytes));
    }

    [Fact]
    public void NothingIsPaintedWhileNothingChanges()
    {
        using var page = TestPage.Show("<p>still");
        page.Browser.TakeChanges();
        page.Steps(10);
        int version = page.Browser.Version;
        Assert.Equal(0, Garbage.Of(() => page.Steps(100)));
        Assert.Equal(version, page.Browser.Version);
        page.Browser.Execute("document.querySelector('p').textContent = 'new'");
        page.Steps(2);
        Assert.NotEqual(version, page.Browser.Version);
        Assert.Equal(new SKRectI(0, 0, 320, 480), page.Browser.TakeChanges());
    }
}
