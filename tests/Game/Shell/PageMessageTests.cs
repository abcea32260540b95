/*
 * Checks how vazidav messages are read, written and carried out. Reading goes through
 * MessageUri.Parse and then CustomScheme.Arguments; writing goes through CreateCustomScheme, from
 * a command with parameters or from the text of a send call. The last test joins the ends:
 * AddEvent ties a command to a method of Handlers by a name made from it, and Execute calls that
 * method with the arguments of a parsed message.
 */
namespace Orvo.Game.Tests;

using Orvo.Apps;
using static Orvo.Apps.CustomScheme.NamingConvention;

/// <summary>How messages of pages are read and written.</summary>
public class PageMessageTests
{
    /// <summary>
    /// The query is split before it is decoded, so %26 and %3D stay inside a value. A value ends at
    /// a second equals sign: x=1=2 gives 1. Plus signs and a lone percent sign are kept, x and X
    /// are two keys, and one trailing &amp; adds an empty key.
    /// </summary>
    [Theory]
    [InlineData("vazidav://se.play/?file=a", "se.play", "file=a")]
    [InlineData("vazidav://se.play?file=a", "se.play", "file=a")]
    [InlineData("vazidav://App.QuitDialog/", "app.quitdialog", "")]
    [InlineData("vazidav://localpush.regist_all/?array=[]#end", "localpush.regist_all", "array=[]")]
    [InlineData("vazidav://x/?x", "x", "x=")]
    [InlineData("vazidav://x/?x=", "x", "x=")]
    [InlineData("vazidav://x/?x=a+b&y=50%&z=%C3%A9", "x", "x=a+b y=50% z=é")]
    [InlineData("vazidav://x/?x=1=2&X=3&", "x", "x=1 X=3 =")]
    [InlineData("vazidav://x/?x={\"a\":\"灯 火\"}", "x", "x={\"a\":\"灯 火\"}")]
    [InlineData("vazidav://x/?x=%7B%22a%22%3A%22%26%3D%23%25%22%7D", "x", "x={\"a\":\"&=#%\"}")]
    [InlineData("vazidav://x/?", "x", "=")]
    public void MessagesAreTakenApart(string message, string host, string expected)
    {
        var uri = MessageUri.Parse(message);
        Assert.Equal(host, uri.Host);
        Assert.Equal(expected,
            string.Join(' ', (new CustomScheme.Arguments(uri).GetAll() ?? new Dictionary<string, string>()).Select(pair => $"{pair.Key}={pair.Value}")));
    }

    /// <summary>
    /// A repeated key is refused, and the empty key is no exception: a=1&amp;&amp;b=2&amp; has two
    /// empty parts, where a single one would pass.
    /// </summary>
    [Theory]
    [InlineData("vazidav://x/?a=1&a=2")]
    [InlineData("vazidav://x/?a=1&&b=2&")]
    [InlineData("no address")]
    [InlineData("")]
    public void SomeMessagesMeanNothing(string message) => Assert.Throws<FormatException>(() => new CustomScheme.Arguments(MessageUri.Parse(message)));

    [Theory]
    [InlineData("app.home", "{}", "vazidav://app.home/")]
    [InlineData("se.play", "{file: 'se_sys_menu_entr'}", "vazidav://se.play/?file=se_sys_menu_entr")]
    [InlineData("unity.open", """ {"scene":"Tutorial", "params":"6"} """, "vazidav://unity.open/?scene=Tutorial&params=6")]
    public void MessagesAreWritten(string command, string parameters, string expected) =>
        Assert.Equal(expected, CustomScheme.CreateCustomScheme(command, parameters));

    [Theory]
    [InlineData("send(se.play, {file: se_sys_menu_entr});", "vazidav://se.play/?file=se_sys_menu_entr")]
    [InlineData("send('app.home')", "vazidav://app.home/")]
    [InlineData("app.home", "vazidav:///")]
    public void CallsBecomeMessages(string call, string expected) => Assert.Equal(expected, CustomScheme.CreateCustomScheme(call));

    [Theory]
    [InlineData(Case.Pascal, "app.quitDialog", "AppQuitdialog")]
    [InlineData(Case.Pascal, "web.URL", "WebURL")]
    [InlineData(Case.Camel, "app.home", "appHome")]
    [InlineData(Case.Snake, "App.Home", "app_home")]
    public void CommandsNameMethods(Case convention, string command, string expected) => Assert.Equal(expected, ApplyNamingConvention(convention, command));

    [Fact]
    public void MethodsAreFoundByTheirNames()
    {
        using var world = new World();
        var scheme = new CustomScheme();
        var handlers = new Handlers();
        scheme.AddEvent("lamp.light", handlers, Case.Pascal, "on");
        Assert.True(scheme.Execute(MessageUri.Parse("vazidav://Lamp.Light/?colour=red")));
        Assert.Equal("red", handlers.Colour);

        // Handlers has no onLampQuench, so AddEvent logs one error instead of throwing, and the
        // command stays without a handler.
        scheme.AddEvent("lamp.quench", handlers, Case.Pascal, "on");
        Assert.Equal(1, world.Log.Errors);
        Assert.False(scheme.Execute(MessageUri.Parse("vazidav://lamp.quench/")));
    }

    sealed class Handlers
    {
        public string? Colour { get; private set; }

        /// <summary>
        /// Found by its name alone: "on" and the Pascal form of lamp.light. Renaming it breaks the
        /// test without a compile error.
        /// </summary>
        internal void onLampLight(CustomScheme.Arguments arguments) => Colour = arguments.Get("colour");
    }
}
