/*
 * Drives a Dialog2 through short scripts of open, close and cancel, and compares the events it
 * raises, in order, with the expected ones. The test world is stepped by hand between the words,
 * so a script can turn a panel round in mid-movement or let it come to rest. A new panel counts as
 * open, which is why "open rest" tells nothing.
 */
namespace Orvo.Game.Tests;

using Orvo.Apps;

/// <summary>Panels that grow and shrink by themselves.</summary>
public sealed class PanelDialogTests : IDisposable
{
    readonly TestGame _game = new();

    public PanelDialogTests() => DialogManager.Initialize(null, null, null);

    /// <summary>Each word is done at once after the one before; "rest" lets all movement end.</summary>
    [Theory]
    [InlineData("open rest", "", Dialog2.StateType.Open, 1)]
    [InlineData("close rest", "willClose didClose", Dialog2.StateType.Close, 0)]
    [InlineData("close rest open rest", "willClose didClose willOpen didOpen", Dialog2.StateType.Open, 1)]
    [InlineData("close step open rest", "willClose willOpen didOpen", Dialog2.StateType.Open, 1)]
    [InlineData("cancel rest", "willCancel willClose didCancel didClose", Dialog2.StateType.Close, 0)]
    [InlineData("close step cancel rest", "willClose willCancel didCancel didClose", Dialog2.StateType.Close, 0)]
    [InlineData("close rest cancel open rest close rest",
        "willClose didClose willCancel willOpen didOpen willClose didCancel didClose", Dialog2.StateType.Close, 0)]
    public void TheyTellWhatTheyDo(string actions, string expected, Dialog2.StateType state, float scale)
    {
        var panel = new SceneObject("Panel").Add<Dialog2>();
        // The scale takes longer than the alpha, so the scale checked at the end belongs to the
        // slower of the two curves.
        panel.scaleFromCloseToOpen = new Curve((0, 0), (0.2f, 1));
        panel.alphaFromCloseToOpen = new Curve((0, 0), (0.1f, 1));
        var told = new List<string>();
        foreach (var (name, what) in (ReadOnlySpan<(string, Event)>)
            [
                ("willOpen", panel.willOpen), ("didOpen", panel.didOpen), ("willClose", panel.willClose),
                ("didClose", panel.didClose), ("willCancel", panel.willCancel), ("didCancel", panel.didCancel),
            ])
            what.Add(() => told.Add(name));

        // A cancel on a closed panel stays pending: in the longest script willCancel comes at
        // once, but didCancel only when the panel has been opened and closed again.
        foreach (string action in actions.Split(' '))
        {
            switch (action)
            {
                case "open": panel.Open(); break;
                case "close": panel.Close(); break;
                case "cancel": panel.Cancel(); break;
                // Four steps leave the panel between its two ends, so a closing that is reversed
                // here never tells didClose. Thirty outlast both curves.
                case "step": _game.World.Run(4); break;
                default: _game.World.Run(30); break;
            }
        }

        Assert.Equal(expected, string.Join(' ', told));
        Assert.Equal((state, state == Dialog2.StateType.Open), (panel.State, panel.Object.IsActive));
        Assert.Equal(scale, panel.Object.LocalScale.X);
    }

    public void Dispose() => _game.Dispose();
}
