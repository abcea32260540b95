/*
 * Runs event templates through an EventHandler and reads from Controller what they have changed.
 * The constructor prepares the world for each case: a fake server, a builder that makes any scene
 * a bare canvas, and then the Controller. Each test passes its templates to the local Invoke,
 * which runs them in one call.
 */
namespace Orvo.Game.Tests;

using static Orvo.Events.EventHandler;
using EventHandler = Orvo.Events.EventHandler;

/// <summary>What templates make the shell do.</summary>
public sealed class EventHandlerTests : IDisposable
{
    readonly TestGame _game = new();

    public EventHandlerTests()
    {
        _ = new FakeServer(_game.World);
        _game.World.Scenes.Build = static name => new SceneObject(name).Add<Canvas>();
        Controller.Create();
    }

    [Fact]
    public void AllIsDoneInItsOrder()
    {
        // Both levels are asked for before a frame runs, and the later one wins. Of the two
        // parameters with the key "a" the first is kept, and the duplicate causes no failure.
        Invoke(
            new() { EventType = EventType.SetContentArea },
            new() { EventType = EventType.LoadLevel, LevelName = "Shop" },
            new()
            {
                EventType = EventType.LoadLevel,
                LevelName = "Home",
                LevelParams = [new() { Key = "a", Value = "first" }, new() { Key = "a", Value = "second" }],
            });
        _game.World.Run(2);
        Assert.Equal((false, "Home"), (Controller.IsContentAreaSpread, Controller.SceneName));
        Assert.Equal([KeyValuePair.Create<string, object?>("a", "first")], Controller.SceneParams);
    }

    /// <summary>
    /// A relative path is completed with the server's address and opens as a page. With Absolute
    /// set the text is taken as it stands, so "home/home" opens nothing and the content stays
    /// Normal.
    /// </summary>
    [Theory]
    [InlineData("home/home", false, Controller.ContentType.Web)]
    [InlineData("home/home", true, Controller.ContentType.Normal)]
    [InlineData("http://s/home", true, Controller.ContentType.Web)]
    public void PathsLeadToTheServer(string url, bool isAbsolute, Controller.ContentType expected)
    {
        Invoke(new Invocation { EventType = EventType.LoadUrl, Url = url, Absolute = isAbsolute });
        // No frame runs in between, so the kind of content has to change within the call itself.
        Assert.Equal(expected, Controller.Content);
    }

    public void Dispose() => _game.Dispose();

    static void Invoke(params Invocation[] invocations)
    {
        var handler = new SceneObject("Item").Add<EventHandler>();
        handler.invocations = invocations;
        handler.Invoke();
    }
}
