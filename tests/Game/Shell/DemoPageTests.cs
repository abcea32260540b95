/*
 * Reads the demo page of a signed-in game and checks that its vazidav links, in lower case and
 * without repeats, match the handler's commands exactly.
 */
namespace Orvo.Game.Tests;

using System.Text.RegularExpressions;
using Orvo.Apps;

public sealed class DemoPageTests
{
    [Fact]
    public void TheDemoHasAButtonForEachCommand()
    {
        using var game = new SignedInGame();
        var buttons = Regex.Matches(game.Ask("demo"), "href=\"vazidav://([^/]+)").Select(static link => link.Groups[1].Value.ToLowerInvariant());
        Assert.Equal(CustomSchemeEventHandler.Init().Commands.Order(), buttons.Distinct().Order());
    }
}
