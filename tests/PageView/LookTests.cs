/*
 * Shows one small document per case and checks a few pixels, the area of an element, or what
 * pressing, hovering and dragging change. Start is put before the HTML of each case and gives the
 * box that most of the checks look at. Input only takes effect on the picture and the layout in a
 * later step, so the tests with a finger or mouse call Steps before they look.
 */
namespace Orvo.Pages.Tests;

/// <summary>Single things that pages are made of, above all those for phones.</summary>
public class LookTests
{
    /// <summary>
    /// Without a margin on the body, #a covers 0 to 100 both ways, unless a case moves or resizes
    /// it. The fixed points that the tests look at depend on this.
    /// </summary>
    const string Start = "<!DOCTYPE html><style>body{margin:0}#a{width:100px;height:100px}</style>";

    [Theory]
    [InlineData("<div id=a style='background:url(/img/red.png) 0 0/50px no-repeat blue'></div>", "red blue")]
    [InlineData("<div id=a style='background:-webkit-linear-gradient(left,red 50%,blue 50%)'></div>", "red blue")]
    [InlineData("<div id=a style='background:-webkit-gradient(linear,right top,left top,color-stop(.5,red),color-stop(.5,blue))'></div>", "blue red")]
    [InlineData("<div id=a style='background:red;background-image:linear-gradient(blue,blue);background-image:-moz-linear-gradient(red,red)'></div>",
        "blue blue")]
    [InlineData("<div id=a style='background:radial-gradient(circle closest-side at 25px 25px,red 99%,blue)'></div>", "red blue")]
    [InlineData("<div id=a style='box-sizing:border-box;border:solid;border-width:0 0 0 50px;border-image:url(/img/red.png) 1'></div>", "red white")]
    [InlineData("<div id=a style='background:red;clip-path:polygon(0 0,50% 0,50% 100%,0 100%)'></div>", "red white")]
    [InlineData("<div id=a style='background:blue;-webkit-mask:url(/img/red.png) 0 0/50px no-repeat'></div>", "blue white")]
    [InlineData("<div id=a style='background:cyan;filter:invert(1)'></div>", "red red")]
    [InlineData("<style>@keyframes In{to{background:red}}</style><div id=a style='animation-name:In;animation-fill-mode:both'></div>", "red red")]
    [InlineData("<style>.r{background:red}body div{background:blue}</style><div id=a class=r></div>", "red red")]
    [InlineData("<style>div{background:red}@layer x{#a{background:blue}}</style><div id=a></div>", "red red")]
    [InlineData(@"<style>.md\:w-1\/2+p~#a{background:red}</style><i class='md:w-1/2'></i><p hidden></p><b></b><div id=a></div>", "red red")]
    [InlineData("<svg id=a><symbol id=s viewBox='0 0 2 1' preserveAspectRatio=none><rect width=1 height=1 /></symbol><use xlink:href='#s' fill=red /></svg>",
        "red white")]
    [InlineData("<div id=a style='background:hsl(0deg 100% calc(30% + 20%))'></div>", "red red")]
    [InlineData("<style>::-webkit-progress-value{background:red}</style><progress id=a value=1 max=2></progress>", "red white")]
    [InlineData("<select style='position:absolute;width:32.5px;height:46px;padding:0;border:0;color:red;background:white'>", "#ff8686 white")] // its arrow
    [InlineData("<div id=a style='position:relative;z-index:0;background:red'></div><div style='margin-top:-100px;height:100px;background:blue'></div>",
        "red red")]
    public void ItIsPaintedAsInABrowser(string html, string colors)
    {
        // One plain colour is enough, as the cases stretch or repeat this picture and only ask
        // where it shows.
        using var red = new SKBitmap(4, 4);
        red.Erase(SKColors.Red);
        using var page = new TestPage(
            new TestSite().Page("/", Start + html).Page("/img/red.png", red.Encode(SKEncodedImageFormat.Png, 100).ToArray(), "image/png"));
        page.Open("/");
        // Both points keep 25 pixels away from the middle and the edges of the box, so that
        // smoothed edges don't blur the result.
        SKColor?[] found = [page.Browser.Picture!.GetPixel(25, 25), page.Browser.Picture.GetPixel(75, 25)];
        Assert.Equal(colors.Split(' ').Select(name => CssColors.Parse(name, default)), found);
    }

    /// <summary>
    /// The numbers are left, width and height of #b in a view 320 wide. Padding of 5% is 16 on each
    /// side, which makes 100 + 32 = 132. The grid has room for six columns of 50px, but the four
    /// empty ones collapse, so two of 160 remain. With a zoom of .5, 2in are 192 / 2 = 96 and 4pc
    /// are 64 / 2 = 32. A viewport of 640 makes 10vw 64.
    /// </summary>
    [Theory]
    [InlineData("<div style='display:-webkit-box'><div id=a></div><p id=b style='-webkit-box-flex:1;margin:0'></div>", 100, 220, 100)]
    [InlineData("<div style='display:flex;flex-direction:column'><input id=b style='box-sizing:border-box;height:30px'></div>", 0, 320, 30)]
    [InlineData("<div style='display:flex'><div id=b style='padding:5%'><div id=a></div></div></div>", 0, 132, 132)]
    [InlineData("<div style='display:grid;grid-template-columns:repeat(auto-fit,minmax(50px,1fr))'><div id=a></div><div id=b></div></div>", 160, 160, 100)]
    [InlineData("<div id=a><span id=b style='display:inline-block;width:40%;height:50%'></span></div>", 0, 40, 50)]
    [InlineData("<div id=b style='line-height:0'>text</div>", 0, 320, 0)]
    [InlineData("<div style='zoom:.5'><div id=b style='width:640px;height:2em'></div></div>", 0, 320, 16)]
    [InlineData("<div style='zoom:.5'><div id=b style='width:2in;height:4pc'></div></div>", 0, 96, 32)]
    [InlineData("<meta name=viewport content='width=640'><div id=b style='height:10vw'></div>", 0, 640, 64)]
    public void ItIsAsLargeAsInABrowser(string html, float left, float width, float height)
    {
        using var page = TestPage.Show(Start + html);
        var area = page.AreaOf("#b");
        Assert.Equal((left, width, height), (area.Left, area.Width, area.Height));
    }

    /// <summary>In a parent of 200 × 300, and a view of 320 × 480.</summary>
    [Theory]
    [InlineData("relative", "left: 30px", "right: -30px")]
    [InlineData("relative", "left: 10%", "right: -20px")]
    [InlineData("relative", "top: 30px", "bottom: -30px")]
    [InlineData("absolute", "left: 30px", "right: 70px")]
    [InlineData("absolute", "top: 30px", "bottom: 170px")]
    [InlineData("fixed", "left: 30px", "right: 190px")]
    [InlineData("fixed", "top: 30px", "bottom: 350px")]
    [InlineData("static", "left: 30px", "right: 30px")]
    public void ABoxLiesTheSameFromWhicheverSideItIsMeasured(string position, string one, string other)
    {
        // Each side gets a page of its own, so nothing carries over from one measurement to the
        // next.
        SKRect AreaWith(string side)
        {
            using var page = TestPage.Show(
                Start + $"<div style='position:relative;width:200px;height:300px'><div id=a style='position:{position};{side}'></div></div>");
            return page.AreaOf("#a");
        }

        // The box is 100 × 100, so left: 30px in the parent is right: 200 - 100 - 30 = 70px. A
        // fixed box goes by the view instead: 320 - 100 - 30 = 190px. A relative one is only
        // shifted, so the other side is the negative, and 10% are 20px of the parent's width.
        Assert.Equal(AreaWith(one), AreaWith(other));
        // Two sides that were both ignored would also give equal areas. So the box must have left
        // its usual place, except when it is static, where sides have no effect.
        Assert.Equal(position == "static", AreaWith(one) == AreaWith(""));
    }

    [Fact]
    public void WhatIsPressedShowsItUntilTheFingerLeaves()
    {
        // The rule colours a child of the pressed link, so the pressed state has to reach the
        // styles of its descendants, too.
        using var page = TestPage.Show(Start + "<style>a:active #a{background:red}</style><a><div id=a></div></a>");
        page.Browser.Input.Press(50, 50);
        page.Steps(1);
        Assert.Equal(SKColors.Red, page.Browser.Picture!.GetPixel(50, 50));
        page.Browser.Input.Release(50, 50);
        // The look of a press may outlast the release for a moment, so only its end within ten
        // steps is required.
        page.Steps(10);
        Assert.Equal(SKColors.White, page.Browser.Picture.GetPixel(50, 50));
    }

    /// <summary>
    /// A change of colour alone keeps the layout, even if a child takes the colour over through
    /// currentColor. A margin needs a new one. Rules that reach siblings with + or ~ are also
    /// expected to cause one, although they only change a colour here.
    /// </summary>
    [Theory]
    [InlineData("a:hover #a{background:red}", false)]
    [InlineData("a:hover{color:red}#a{background:currentColor}", false)]
    [InlineData("a:hover #a{background:red;margin:0 1px}", true)]
    [InlineData("a:hover + p{color:blue}a:hover #a{background:red}", true)]
    [InlineData("a:hover ~ p{color:blue}a:hover #a{background:red}", true)]
    public void AColourUnderTheMouseLeavesTheLayoutAsItIs(string style, bool isLaidOut)
    {
        using var page = TestPage.Show($"{Start}<style>{style}</style><a><div id=a></div></a><p>");
        // A new layout brings a new root object, so the old one has to be kept before the mouse
        // moves, to compare the two by identity.
        var root = page.Browser.Screen.Root;
        page.Browser.Input.Hover(50, 50);
        page.Steps(1);
        Assert.Equal(SKColors.Red, page.Browser.Picture!.GetPixel(50, 50));
        Assert.Equal(isLaidOut, root != page.Browser.Screen.Root);
        // This place is outside the link, so the colour must go again, whichever way it was
        // applied.
        page.Browser.Input.Hover(300, 400);
        page.Steps(1);
        Assert.NotEqual(SKColors.Red, page.Browser.Picture.GetPixel(50, 50));
    }

    /// <summary>
    /// The content is 600 wide in a view of 320 and could move by up to 280, so a drag of 100 to
    /// the left moves it by the full 100. With overflow-x: hidden it has to stay.
    /// </summary>
    [Theory]
    [InlineData("", -100)]
    [InlineData("<body style='overflow-x:hidden'>", 0)]
    public void APageThatIsTooWideMovesSideways(string body, float left)
    {
        using var page = TestPage.Show(Start + body + "<div id=a style='width:600px'></div>");
        page.Browser.Input.Press(200, 50);
        // The finger also strays 5 down, as real ones do, and the movement must still count as
        // sideways.
        page.Browser.Input.Drag(100, 55);
        page.Steps(1);
        Assert.Equal(left, page.AreaOf("#a").Left);
    }
}
