namespace Orvo.Art;

using SkiaSharp;

/// <summary>A warship from the side, over the edge of a planet.</summary>
sealed class WarshipSubject(CardLook card) : ICardSubject
{
    public Setting Setting => Setting.Space;

    public void Draw(Stage stage, SKRect room)
    {
        var machine = MachineSubjects.Build(card, panel: 17);
        var view = new SolidView(66, 10, 0, 1, 1500, SideColours.Of(card.Side).Rim);
        stage.View = Frame.Fit(view.Bounds(machine.Solid), room.Left + room.Width * 0.12f, room.Top + room.Height * 0.16f, room.Right - room.Width * 0.05f,
            room.Bottom - room.Height * 0.24f);
        view.Draw(stage.Body, machine.Solid);
        foreach (var nozzle in machine.Nozzles) Flame.Draw(stage, view, nozzle, 110 + nozzle.Radius * 3, 1 / MathF.Sqrt(machine.Nozzles.Count));
    }
}
