/*
 * Presses Escape on a map, on the warship's bridge and over a pile of different overlays, and
 * checks what closes and what stays. The tests bring up panels or dialogs, note what is open, call
 * PressEscape and compare. Captions gives the overlays from the lowest to the topmost, so a key
 * press should take away the last one. With nothing left to close, Escape on a map asks whether to
 * quit.
 */
namespace Orvo.Game.Tests;

using Orvo.Apps;
using Orvo.Gallery;
using Orvo.WarshipCombat;

/// <summary>Escape is for what lies over the screen, the topmost first, and for the screen itself only when nothing does.</summary>
public sealed class BackKeyTests(SignedInGame game) : MapGame(game)
{
    /// <summary>
    /// The pieces end in an open parameter, so a case adds the value itself: BesideEnemy + "0" ends
    /// in battle_skip_flag=0.
    /// </summary>
    const string Operation = "op_flag=0&sector=", BesideEnemy = Operation + "1&beside=enemy&hp=50&battle_skip_flag=", Quit = "Quit the game?";

    /// <summary>A message that can be answered, or closed by a button whose type follows.</summary>
    const string Message = "map=gallery&at=4_2&popup_dialog_negative_button_type1=";

    static IEnumerable<string> Captions => Controller.Overlays.Select(static overlay => overlay.Caption);

    /// <param name="press">A button, after the steps.</param>
    [Theory]
    [InlineData("map=karrow", "", "UiMapButton", "MapDetailAnim", true)]
    [InlineData("map=karrow&exp=-5", "R", "", "upgradeInfo", true)]
    [InlineData("map=karrow&at=4_6", "R", "", "bountyBossInfo", true)]
    [InlineData(Message + "0", "D", "", "dialogInfo", true)]
    [InlineData(Message + "-", "D", "", "dialogInfo", true)]
    [InlineData(Message + "1", "D", "", "dialogInfo", false)]
    [InlineData("map=market&at=2_5", "R", "", "battleUi", false)]
    [InlineData("map=market&at=2_5", "R", "ButtonJump", "ExaustAnim", true)]
    [InlineData("map=karrow&at=4_4", "R", "", "allyInfo", false)]
    [InlineData("map=bounty&at=5_4", "L", "", "bountyAllyInfo", false)]
    [InlineData("at=7_6", "R", "", "GoalAnim", false)]
    [InlineData("ep=1", "R", "", "ExaustAnim", false)]
    [InlineData(BesideEnemy + "0", "D", "", "battleUi", false)]
    [InlineData(BesideEnemy + "1&bp=1", "D", "ButtonMax", "ExaustAnim", true)]
    [InlineData(Operation + "1&beside=trader", "D", "", "traderInfo", false)]
    [InlineData(Operation + "2&beside=goal&items=all", "D", "", "SectorClearCheckPointAnim", false)]
    public void OnAMapItClosesAPanelThatAsksForNothing(string query, string steps, string press, string panel, bool closes)
    {
        Open(query);
        // In an operation the player can walk only once the turn is open; other boards need no
        // such wait.
        Game.RunUntil(static () => Board is not GalacticOperations.GOManager operation || operation.GOPlayer.IsTurnOpen);
        Walk(steps, pause: 80);
        if (press != "")
            Press(press);
        // A copy, because Panels shows the state of the moment and will differ after the key.
        var before = Panels.ToList();
        Assert.Equal(panel, before[^1]);

        PressEscape();

        // Just the topmost panel may go. A message with button type 0 closes, for example, while
        // the same one with type 1 stays as it was.
        Assert.Equal(closes ? before.SkipLast(1) : before, Panels);
        Assert.Null(Controller.GetTopDialog());
        // Panels and overlays must agree in number, or a later Escape would go to something that
        // is no longer there.
        Assert.Equal(Panels.Count(), Captions.Count());
        // The question about quitting is due only when the closed panel was the only one.
        if (before.Count > 1 || !closes)
            return;
        PressEscape();
        Assert.Equal([Quit], Captions);
    }

    [Fact]
    public void OnAMapItTakesBackAWishToRecover()
    {
        Open(Operation + "3&hp=30");
        Game.RunUntil(static () => Board is GalacticOperations.GOManager { GOPlayer.IsTurnOpen: true });
        Rest(80);
        Press("UiMapButton");
        // The first press only asks for a second one. Escape takes this question back, and the
        // next Escape finds nothing over the map.
        Assert.Contains("Press Recover again.", Assert.Single(Captions));

        PressEscape();
        Assert.Empty(Captions);
        PressEscape();
        Assert.Equal([Quit], Captions);
    }

    /// <param name="taps">The first leads to a dialog, the others on from there.</param>
    [Theory]
    [InlineData("Third turn", "AbordageInfo DialogAbordage/RoleButtonInfo", "DialogAbordage DialogRole", "DialogAbordage", "")]
    [InlineData("Cooling down", "MyShipChargeInfo/MainCannonChargeInfo", "DialogCommon", "")]
    [InlineData("Shield over-charge", "MyShipChargeInfo/ShieldChargeInfo DialogCharge/ButtonChargeInfo", "DialogCommon", "")]
    [InlineData("Next answer: no success", "", "DialogCommon", "DialogCommon")]
    [InlineData("5 s left", "", "DialogNextTurn", "DialogNextTurn")]
    public void OnTheBridgeItClosesADialogThatMayBeClosed(string setUp, string taps, params string[] open)
    {
        Game.Begin();
        Game.Run(WarshipCommandStates.SetUp(setUp));
        // Paths are separated by blanks and tapped in turn; an empty string gives no taps.
        foreach (string path in taps.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            Game.Tap(WarshipCommandStates.Find(path));
            Rest(40);
        }

        var dialogs = Game.World.All<WarshipCombat>().Single().Dialogs;
        // Without taps the dialog comes by itself, so the test has to wait for it.
        if (taps == "")
            Game.RunUntil(() => dialogs.OpenNames().Count > 0);
        Assert.Equal(open[0], string.Join(' ', dialogs.OpenNames()));
        // Each further entry is what is open after one more Escape. "DialogAbordage DialogRole"
        // becomes "DialogAbordage" and then nothing; a name that is repeated means the dialog
        // stays.
        foreach (string left in open.Skip(1))
        {
            PressEscape();
            Assert.Equal(left, string.Join(' ', dialogs.OpenNames()));
            Assert.Equal(dialogs.OpenNames().Count, Controller.Overlays.Count);
        }
    }

    [Fact]
    public void EachThingGoesInItsTurnAndTheChatLast()
    {
        Game.Begin();
        Game.Run(WarshipCommandStates.SetUp("Third turn"));
        Controller.ToggleChatWindow(toggledByUser: true);
        Rest();
        Game.Tap(WarshipCommandStates.Find("ButtonLog"));
        Rest();
        Controller.SetMenu(Controller.MenuType.Card);
        AlertDialog.ShowError("Something went wrong.");
        Rest(40);

        // In the order of opening, which is also from bottom to top. The loop expects all four,
        // then three, two and one.
        string[] all = ["Guild chat", "Action log", "CardMenu", "Error"];
        for (int left = all.Length; left > 0; left--)
        {
            Assert.Equal(all.Take(left), Captions);
            PressEscape();
        }

        Rest(120);
        Assert.Empty(Captions); // also the chat, which comes back by itself after other screens
        PressEscape();
        Assert.Single(Captions);
    }

    void PressEscape()
    {
        World.The<Display>().Desktop.Input.Press(Key.Escape);
        // Gives the overlay time to close before the caller looks.
        Rest(40);
    }
}
