/*
 * Builds the card's machine, poses it with a random stream made from the card's id, fits its
 * projected bounds into the room, then draws hull, flames and gunfire through that one view. The
 * stage's view is set before them because it carries the fit.
 */
namespace Orvo.Art;

/// <summary>One fighter that banks towards the viewer; on tall cards it climbs on a long flame.</summary>
sealed class FighterSubject(CardLook card) : ICardSubject
{
    public Setting Setting => Setting.Space;

    public void Draw(Stage stage, SKRect room)
    {
        var random = new RandomStream(card.Id, "pose");
        var machine = MachineSubjects.Build(card, panel: 24);
        float side = random.Sign();
        bool tall = room.Height > room.Width * 1.8f;
        var look = SideColours.Of(card.Side);
        var view = tall
            ? new SolidView(side * 34, -56, side * 22, 1, 900, look.Rim)
            : new SolidView(side * random.Between(28, 44), random.Between(22, 32), side * random.Between(-24, -12), 1, 760, look.Rim);
        var box = view.Bounds(machine.Solid);
        stage.View = tall
            ? Frame.Fit(box, room.Left + 14, room.Top + room.Height * 0.16f, room.Right - 14, room.Top + room.Height * 0.64f)
            : Frame.Fit(box, room.Left + 22, room.Top + 110, room.Right - 22, room.Bottom - 170);
        view.Draw(stage.Body, machine.Solid);
        // Four nozzles each shine at 1/√4 = 0.5, so their light adds up to twice that of one, not
        // four times.
        foreach (var nozzle in machine.Nozzles)
            Flame.Draw(stage, view, nozzle, tall ? 620 : 300, 1 / MathF.Sqrt(machine.Nozzles.Count));
        new Gunfire(stage, view, card).Draw(machine);
    }
}
