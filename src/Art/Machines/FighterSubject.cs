namespace Orvo.Art;

using SkiaSharp;

/// <summary>One fighter that banks towards the viewer; on tall cards it climbs on a long flame.</summary>
sealed class FighterSubject(CardLook card) : ICardSubject
{
    public Setting Setting => Setting.Space;

    public void Draw(Stage stage, SKRect room)
    {
        var random = new RandomStream(card.Id, "pose");
        var machine = MachineSubjects.Build(card, panel: 24);
        var side = random.Sign();
        var tall = room.Height > room.Width * 1.8f;
        var look = SideColours.Of(card.Side);
        var view = tall
            ? new SolidView(side * 12, -58, side * 14, 1, 900, look.Rim)
            : new SolidView(side * random.Between(28, 44), random.Between(22, 32), side * random.Between(-24, -12), 1, 760, look.Rim);
        var box = view.Bounds(machine.Solid);
        stage.View = tall
            ? Frame.Fit(box, room.Left + room.Width * 0.07f, room.Top + room.Height * 0.12f, room.Right - room.Width * 0.07f, room.Top + room.Height * 0.56f)
            : Frame.Fit(box, room.Left + 22, room.Top + 130, room.Right - 22, room.Bottom - 170);
        view.Draw(stage.Body, machine.Solid);
        foreach (var nozzle in machine.Nozzles) Flame.Draw(stage, view, nozzle, tall ? 620 : 300, 1 / MathF.Sqrt(machine.Nozzles.Count));
        if (!tall && random.Chance(0.6f)) Shots(stage, view, look.Hot);
    }

    static void Shots(Stage stage, SolidView view, SKColor colour)
    {
        foreach (var x in (ReadOnlySpan<int>)[-60, 60])
        {
            var shot = Outline.Polyline(view.Project(new(x, -6, 230)), view.Project(new(x, -6, 310)));
            stage.Front.Line(shot, colour.Veil(0.7f), 13, 7, SKBlendMode.Plus);
            stage.Front.Line(shot, Tones.White, 4, 0.5f);
        }
    }
}
