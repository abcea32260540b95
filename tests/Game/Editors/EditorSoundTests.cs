namespace Orvo.Game.Tests;

public sealed class EditorSoundTests : EditorGame
{
    /// <summary>A card is chosen, chosen again, dragged onto another and off the grid; then its place is tapped.</summary>
    [Theory]
    [InlineData("card/deck/edit", "se_sys_window_opn, , se_battle_trap_on se_sys_menu_cls, se_sys_menu_cls, ")]
    [InlineData(
        "card/formation/edit", "se_sys_window_opn, se_sys_menu_cls, se_battle_trap_on se_sys_menu_cls, se_sys_menu_cls, se_sys_window_opn")]
    public void WhatIsDoneOnTheGridIsHeard(string page, string expected)
    {
        Open(page);
        var grid = Board.Grid;
        string first = $"Block{grid.Placements[^1].Cell}", second = $"Block{grid.Placements[^2].Cell}";
        Action[] moves = [() => Tap(first), () => Tap(first), () => Drag(first, second), () => Drag(first, "Footer"), () => Tap(first)];
        Assert.Equal(expected, string.Join(", ", moves.Select(Heard)));
    }

    string Heard(Action move)
    {
        var heard = new List<string>();
        void Listen(Log.Entry entry) => heard.AddRange(entry.Kind == "sound" ? [entry.Message] : []);
        Game.World.Log.Written += Listen;
        move();
        Game.World.Run(30); // else the next tap is the other half of a double click
        Game.World.Log.Written -= Listen;
        return string.Join(' ', heard);
    }
}
