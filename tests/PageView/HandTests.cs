namespace Orvo.Pages.Tests;

using System.Globalization;
using AngleSharp.Html.Dom;
using Orvo.Engine;

/// <summary>What hands do in a page ends as they know it from elsewhere.</summary>
public class HandTests
{
    const string Page = """
        <!DOCTYPE html><meta name=viewport content="width=320"><style>body { margin: 0 } div, a, form { display: block; height: 60px }</style>
        <a id=link href="/next">next</a><form><input id=field value=text maxlength=12> <input id=box type=checkbox> <input id=slider type=range>
        <select id=choice><option>a<option>b</select></form><div id=list style="overflow:auto"><div></div><div></div><div id=last></div></div>
        <div></div><div></div><div></div><div></div><div></div><div></div><div></div><div></div><div></div>
        """;

    [Fact]
    public void TabGoesThroughAllFieldsAndWithShiftTheSameWayBack()
    {
        using var page = TestPage.Show("""
            <input id=a><input type=hidden><input id=b type=checkbox><input disabled><textarea id=c></textarea><select id=d></select><button id=e>e</button>
            <script>document.addEventListener('focus', e => document.title += e.target.id, true)</script>
            """);
        for (int i = 0; i < 12; i++)
        {
            page.Press(Key.Tab, i < 6 ? default : KeyModifiers.Shift);
            page.Steps(2);
        }

        Assert.Equal("abcdeaedcbae", page.Browser.Title);
    }

    /// <summary>Its handle is 16 pixels wide and stands behind the colour of what it has left.</summary>
    [Theory]
    [InlineData(null, "8")]
    [InlineData(0f, "5")]
    [InlineData(0.3f, "7")]
    [InlineData(1f, "10")]
    public void ASliderFromFiveToTenStandsWhereItIsPressed(float? part, string value)
    {
        using var page = TestPage.Show("""
            <!DOCTYPE html><style>body { margin: 0 }</style><input id=a type=range min=5 max=10 style="margin: 0; width: 116px; accent-color: red">
            <script>setInterval(() => document.title = document.querySelector('#a').value, 10)</script>
            """);
        if (part != null)
            page.Tap(8 + part.Value * 100, 8);
        page.Until(() => page.Browser.Title == value);
        int end = Enumerable.Range(0, 120).Last(x => page.Browser.Picture!.GetPixel(x, 8) == SKColors.Red) + 1;
        Assert.Equal(15 + (int.Parse(value, CultureInfo.InvariantCulture) - 5) * 20, end);
    }

    [Theory]
    [InlineData("wheel", 0, true)]
    [InlineData("wheel", 60, true)]
    [InlineData("wheel", 120, false)]
    [InlineData("drag", 0, true)]
    [InlineData("drag", 60, true)]
    [InlineData("drag", 120, false)]
    public void AnInnerListMovesUntilItsEndAndThenThePageDoes(string hand, int start, bool movesList)
    {
        using var page = TestPage.Show(Page);
        page.Browser.Screen.ScrollInside(page.Document.QuerySelector("#list")!, 0, start);
        page.Steps(1);
        float before = page.AreaOf("#last").Top - page.AreaOf("#list").Top;
        Move(page, hand);
        Assert.Equal((movesList, !movesList), (page.AreaOf("#last").Top - page.AreaOf("#list").Top < before, page.Browser.Screen.Scroll.Position > 0));
    }

    /// <summary>Something covers the page, or the pointer leaves it.</summary>
    [Theory]
    [InlineData("#link")]
    [InlineData("#field")]
    [InlineData("#box")]
    [InlineData("#slider")]
    [InlineData("#choice")]
    [InlineData("#list")]
    public void AfterAnInterruptedGestureAPageAnswersLikeAFreshOne(string selector)
    {
        using var fresh = TestPage.Show(Page);
        string expected = Answers(fresh);
        (string Name, Action<PageInput, float, float> Do)[] gestures =
        [
            ("press", static (input, x, y) => input.Press(x, y)),
            ("drag", static (input, x, y) => { input.Press(x, y); input.Drag(x + 2, y - 20); input.Drag(x + 2, y - 30); }),
            ("drag sideways", static (input, x, y) => { input.Press(x, y); input.Drag(x + 20, y); input.Drag(x + 30, y); }),
        ];
        Assert.All(gestures, gesture =>
        {
            using var page = TestPage.Show(Page);
            var area = page.AreaOf(selector);
            gesture.Do(page.Browser.Input, area.MidX, area.MidY);
            page.Steps(2);
            page.Browser.Input.Cancel();
            page.Steps(60);
            Assert.Equal(expected, Answers(page));
        });
    }

    /// <summary>What is tapped, and what the page then says: its title grows with each change.</summary>
    [Theory]
    [InlineData("<input id=a type=checkbox><label id=b for=a>on</label>", "#a #b #b", "true false true")]
    [InlineData("<input id=a type=radio name=r><input id=b type=radio name=r><input id=c type=radio name=s>", "#a #c #b #b", "true true false false")]
    [InlineData("<details><summary id=b>more</summary><p id=a>text</details>", "#b #b", "open shut")]
    [InlineData("<form><input id=a value=old><button type=reset id=b>back</button></form>", "#a type #b", "old oldnew old")]
    [InlineData("<textarea id=a>old</textarea><button id=b onclick='a.value=1'>set</button>", "#b #a type", "1 1 1new")]
    public void EachControlDoesItsOwn(string html, string taps, string expected)
    {
        using var page = TestPage.Show(html);
        var said = taps.Split(' ').Select(tap =>
        {
            if (tap == "type")
                page.Type("new");
            else
                page.Tap(tap);
            return page.Document.QuerySelector("#a") switch
            {
                IHtmlInputElement { Type: "checkbox" or "radio" } box => box.IsChecked ? "true" : "false",
                IHtmlInputElement field => field.Value,
                IHtmlTextAreaElement area => area.Value,
                _ => PageElements.AreaOf(page.Browser.Screen.Root, page.Document.QuerySelector("#a")!) == null ? "shut" : "open",
            };
        });
        Assert.Equal(expected, string.Join(' ', said));
    }

    /// <summary>The list is as high as the page, and opens where the choice stands.</summary>
    [Fact]
    public void AnOptionOfALongListIsChosenWhereItLies()
    {
        string options = string.Concat(Enumerable.Range(0, 40).Select(static i => $"<option>{i}</option>"));
        using var page = TestPage.Show($"<select id=a onchange=\"document.title = this.value\"><option selected>first</option>{options}</select>");
        page.Tap("#a");
        page.Tap(100, 100);
        int first = int.Parse(page.Browser.Title, CultureInfo.InvariantCulture);
        page.Tap("#a");
        page.Browser.Input.Wheel(100, 100, -5); // ten rows
        page.Tap(100, 100);
        Assert.Equal($"{first + 10}", page.Browser.Title);
    }

    /// <summary>The list opens below its field, or above if there is no room, in the same colours; each of its rows is 30 high.</summary>
    [Theory]
    [InlineData(0, 15, "a")]
    [InlineData(0, 75, "c")]
    [InlineData(400, -15, "c")]
    [InlineData(400, -75, "a")]
    public void AShortListOpensBesideItsField(int top, float beside, string chosen)
    {
        using var page = TestPage.Show(
            $"<!DOCTYPE html><body style='margin:{top}px 0 0'><select id=a style='display:block;background:lime'><option>a<option selected>b<option>c</select>");
        var field = page.AreaOf("#a");
        page.Tap("#a");
        float row = beside > 0 ? field.Bottom + beside : field.Top + beside;
        Assert.Equal(SKColors.Lime, page.Browser.Picture!.GetPixel(130, (int)row));
        page.Tap(field.MidX, row);
        Assert.Equal(chosen, page.Value("#a"));
    }

    /// <summary>The list reaches from 8 to 472, and moves only as far as it must.</summary>
    [Theory]
    [InlineData(20, 0, 457, "20")]
    [InlineData(20, 18, 23, "2")]
    public void KeysKeepTheirMarkInView(int down, int up, float y, string chosen)
    {
        string options = string.Concat(Enumerable.Range(0, 40).Select(static i => $"<option value={i}>{i}</option>"));
        using var page = TestPage.Show($"<!DOCTYPE html><select id=a>{options}</select>");
        page.Tap("#a");
        for (int i = 0; i < down + up; i++)
            page.Press(i < down ? Key.Down : Key.Up);
        page.Tap(100, y);
        Assert.Equal(chosen, page.Value("#a"));
    }

    /// <summary>Keys and mouse move the mark of an open list, past options that can't be chosen. Only Enter and a click choose.</summary>
    [Theory]
    [InlineData("Down Return", "c")]
    [InlineData("Down Up Return", "a")]
    [InlineData("Up Down Down Down Return", "d")]
    [InlineData("Down Escape", "a")]
    [InlineData("Down Tab", "a")]
    [InlineData("hover Return", "d")]
    [InlineData("hover Up Return", "c")]
    public void KeysChooseFromAnOpenList(string keys, string chosen)
    {
        using var page = TestPage.Show("<select id=it><option>a<option disabled>b<option>c<option>d</select>");
        page.Tap("#it");
        float scale = page.Browser.Screen.View.PixelsPerUnit;
        var lastRow = new SKPoint(30 * scale, (page.AreaOf("#it").Bottom + 105) * scale);
        foreach (string key in keys.Split(' '))
        {
            if (key == "hover")
                page.Browser.Input.Hover(lastRow.X, lastRow.Y);
            else
                page.Press(Enum.Parse<Key>(key));
            if (keys.StartsWith("hover", StringComparison.Ordinal))
                page.Browser.Input.Hover(lastRow.X, lastRow.Y); // as the game does all the time
        }

        Assert.Equal(chosen, page.Value("#it"));
    }

    [Fact]
    public void APageBeginsAtItsTopAndBackLeadsThroughAllOfThem()
    {
        const string rest = "</a><div style='width:2000px;height:2000px'></div><a id=go style='display:block' href='/";
        using var page = new TestPage(new TestSite().Page("/", $"<a>1{rest}2'>on</a>").Page("/2", $"<a>2{rest}3'>on</a>").Page("/3", $"<a>3{rest}4'>on</a>"));
        page.Open("/");
        string way = string.Concat(Enumerable.Range(0, 4).Select(i =>
        {
            if (i < 2)
            {
                page.Browser.Screen.Scroll.JumpTo(3000);
                page.Browser.Screen.Pan.JumpTo(100);
                page.Tap("#go");
            }
            else
            {
                page.Browser.Execute("history.back()");
                page.Wait();
            }

            Assert.Equal((0, 0), (page.Browser.Screen.Pan.Position, page.Browser.Screen.Scroll.Position));
            return page.Text("a");
        }));
        Assert.Equal("2321", way);
    }

    /// <summary>The element that the way back names is in view there, or has meanwhile moved out of it.</summary>
    [Theory]
    [InlineData(0, 900)]
    [InlineData(2000, 3000)]
    public void TheWayBackLeadsToWhereAListWasLeft(int newRows, int expected)
    {
        string list = "<body style='margin:0'><div style='height:{0}px'></div><a id=it style='display:block;height:100px' href='/card'>card</a><div style='height:3000px'>";
        int above = 1000;
        var site = new TestSite().Reply("/", _ => new HttpResponseMessage { Content = new StringContent(string.Format(list, above), null, "text/html") })
            .Page("/card", "<a id=back style='display:block' href='/#it'>back</a>");
        using var page = new TestPage(site);
        page.Open("/");
        page.Browser.Screen.Scroll.JumpTo(900);
        page.Tap("#it");
        above += newRows;
        page.Tap("#back");
        Assert.Equal(expected, page.Browser.Screen.Scroll.Position);
    }

    [Theory]
    [InlineData("<a id=it style='display:block' href='/next'>on</a>")]
    [InlineData("<form action='/next'><button id=it>on</button></form>")]
    public void WhatWasClickedLooksPressedUntilTheNextPageIsThere(string html)
    {
        using var gate = new ManualResetEventSlim();
        using var page = new TestPage(new TestSite().Page("/", html).Page("/next", "next").Delay("/next", gate, fails: false));
        page.Open("/");
        var area = page.AreaOf("#it");
        float scale = page.Browser.Screen.View.PixelsPerUnit;
        page.Browser.Input.Press(area.MidX * scale, area.MidY * scale);
        page.Browser.Input.Release(area.MidX * scale, area.MidY * scale);
        page.Steps(2);
        page.Browser.Input.Cancel(); // as the game does while it waits
        page.Steps(60);
        Assert.True(page.Browser.Screen.Touch.Presses(page.Document.QuerySelector("#it")!));
        gate.Set();
        page.Wait();
        Assert.Equal(default, page.Browser.Screen.Touch);
    }

    static void Move(TestPage page, string hand)
    {
        var input = page.Browser.Input;
        var area = page.AreaOf("#list");
        if (hand == "wheel")
        {
            input.Wheel(area.MidX, area.MidY, -1);
        }
        else
        {
            input.Press(area.MidX, area.MidY);
            input.Drag(area.MidX, area.MidY - 20);
            input.Drag(area.MidX, area.MidY - 40);
            input.Release(area.MidX, area.MidY - 40);
        }

        page.Steps(60);
    }

    /// <summary>Uses all that a page has.</summary>
    static string Answers(TestPage page)
    {
        page.Browser.Screen.Scroll.JumpTo(0);
        page.Steps(1);
        var link = page.AreaOf("#link");
        var answers = new List<object?> { page.Browser.Input.Hover(link.MidX, link.MidY) };
        page.Tap("#box");
        answers.Add(((IHtmlInputElement)page.Document.QuerySelector("#box")!).IsChecked);
        page.Tap("#field");
        page.Press(Key.End);
        page.Type("!");
        answers.Add(((IHtmlInputElement)page.Document.QuerySelector("#field")!).Value);
        float before = page.AreaOf("#last").Top;
        Move(page, "wheel");
        answers.Add(before - page.AreaOf("#last").Top);
        page.Tap("#link");
        answers.Add(page.Site.Requests[^1]);
        return string.Join(' ', answers);
    }
}
