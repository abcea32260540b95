/*
 * Builds widgets from short XML, uses them through TestScreen and checks what a player would see.
 * Show registers the XML as a template, copies it onto the canvas and runs a step, failing at once
 * if that logged an error. Seen then looks the object up among the items on the screen, whose
 * areas are in pixels, two to a unit.
 */
namespace Orvo.Engine.Tests;

using System.Text;

/// <summary>Widgets as somebody writes them who knows their fields and nothing of the ready parts.</summary>
public class WrittenWidgetTests
{
    readonly TestScreen _screen = new();

    [Fact]
    public void ATextFieldBringsItsOwnTexts()
    {
        var field = Show("<object pin='top left' size='200,30'><InputField placeholder='Name' maxLength='3'/></object>");
        Assert.Equal("Name", Seen(field).Text);

        // The tap chooses the field, so that the typed text goes there. Of "Sable" only the three
        // letters that maxLength allows remain.
        _screen.Tap(100, 15);
        _screen.Send(InputEvent.Typed("Sable"));
        Assert.Equal(("InputField", "Sab"), (Seen(field).Type, Seen(field).Text));
    }

    [Fact]
    public void AListOfTextsIsDraggedBetweenItsRowsToo()
    {
        var window = Show("""
            <object pin='top left' size='200,100'><Scroll/>
              <object name='Content' fill='0,0,0,-'><Column gap='4' fit='true'/>
                <object name='Row{n}' repeat='1-50'><Text text='&lt;b>Row&lt;/b> {n}'/></object>
              </object>
            </object>
            """);
        // The tags are gone from the text that is seen. The top of 40 pixels is 20 units: a row of
        // 16 and the gap of 4.
        Assert.Equal(("Row 2", 40), (Seen(window.Find("Content/Row2")!).Text, Seen(window.Find("Content/Row2")!).Area.Top));

        _screen.Drag(190, 90, 190, 10);
        // The finger moves 80 units, and the list may glide on after the release.
        Assert.True(window.Get<Scroll>()!.Offset.Y >= 80);
    }

    [Fact]
    public void AGridWithoutACellTakesThatOfItsThings()
    {
        var grid = Show("<object pin='top left' size='100,100'><Grid gap='5'/><object name='{n}' repeat='1-3' size='40,20'><Image/></object></object>");
        // Two columns need 40 + 5 + 40 = 85 of the 100 units, and a third would not fit. In pixels
        // the second thing starts at 2 × 45 = 90 and the third at 2 × 25 = 50.
        Assert.Equal([(0, 0), (90, 0), (0, 50)], grid.Children.Select(item => (Seen(item).Area.Left, Seen(item).Area.Top)));
    }

    [Fact]
    public void AListenerThatThrowsEndsNothing()
    {
        var button = Show("<object pin='top left' size='50,50'><Button/></object>").Get<Button>()!;
        button.onClick.Add(static () => throw new InvalidOperationException());
        _screen.Input.Back.Add(static () => throw new InvalidOperationException());
        _screen.Input.KeyDown.Add(key => _screen.Calls.Add($"{key}"));

        _screen.Tap(25, 25);
        _screen.Tap(25, 25);
        // Both keys arrive in one step, so the failure at Escape must not keep Up from being
        // heard.
        _screen.Send(InputEvent.KeyDown(Key.Escape), InputEvent.KeyDown(Key.Up));

        Assert.Equal(["Up"], _screen.Calls);
        // Cuts each message before the exception's name. The expected log has the button's failure
        // once, although it was tapped twice.
        Assert.Equal(["Canvas/Written: Button failed", "A listener to KeyDown failed"],
            _screen.World.Log.Entries.Select(entry => entry.Message.Split(": Invalid")[0]));
    }

    SceneObject Show(string xml)
    {
        _screen.World.Templates.Add("Written", Encoding.UTF8.GetBytes(xml));
        var shown = _screen.World.Templates.Copy("Written", _screen.Canvas);
        _screen.World.Run(1);
        _screen.World.AssertNoErrors();
        return shown;
    }

    /// <summary>
    /// Reads the screen anew at each call, and throws unless exactly one item belongs to the
    /// object.
    /// </summary>
    ScreenItem Seen(SceneObject item) => ScreenItem.In(_screen.World).Single(seen => seen.Object == item);
}
