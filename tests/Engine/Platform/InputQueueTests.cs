namespace Orvo.Engine.Tests;

public class InputQueueTests
{
    readonly InputQueue _queue = new();

    [Fact]
    public void APressAndItsReleaseNeverShareAStep()
    {
        var at = new Vector2(10, 20);
        _queue.Add(InputEvent.PointerDown(at));
        _queue.Add(InputEvent.KeyDown(Key.A));
        _queue.Add(InputEvent.PointerUp(at));
        _queue.Add(InputEvent.PointerDown(at));
        _queue.Add(InputEvent.PointerUp(at));
        _queue.Add(InputEvent.KeyUp(Key.A));

        Assert.Equal([InputKind.PointerDown, InputKind.KeyDown], TakeStep());
        Assert.Equal([InputKind.PointerUp, InputKind.PointerDown], TakeStep());
        Assert.Equal([InputKind.PointerUp, InputKind.KeyUp], TakeStep());
        Assert.Empty(TakeStep());
    }

    [Fact]
    public void OnlyTheLastOfManyMovesCounts()
    {
        _queue.Add(InputEvent.PointerMove(new Vector2(1, 1)));
        _queue.Add(InputEvent.PointerMove(new Vector2(2, 2)));
        _queue.Add(InputEvent.PointerDown(new Vector2(2, 2)));
        _queue.Add(InputEvent.PointerMove(new Vector2(3, 3)));

        Assert.Equal([InputKind.PointerMove, InputKind.PointerDown, InputKind.PointerMove], TakeStep());
    }

    [Theory]
    [InlineData("Escape", Key.Escape)]
    [InlineData("Page Up", Key.PageUp)]
    [InlineData("a", Key.A)]
    [InlineData("7", Key.D7)]
    [InlineData("27", null)]
    [InlineData("Nonsense", null)]
    public void KeysAreReadByName(string name, Key? expected) =>
        Assert.Equal(expected, Keys.TryParse(name, out var key) ? key : null);

    [Theory]
    [InlineData("https://example.org/a?b=c", true)]
    [InlineData("mailto:help@example.org", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("/relative", false)]
    public void OnlyWebAndMailLeaveTheGame(string address, bool isOpened) => Assert.Equal(isOpened, new NoWindow().OpenAddress(address));

    InputKind[] TakeStep() => [.. _queue.TakeStep().ToArray().Select(input => input.Kind)];
}
