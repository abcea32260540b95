namespace Orvo.Art;

using SkiaSharp;

/// <summary>A warship over the edge of a planet: it climbs across the card, and lies level on wide ones.</summary>
sealed class WarshipSubject(CardLook card) : ICardSubject
{
    public Setting Setting => Setting.Space;

    public void Draw(Stage stage, SKRect room)
    {
        var machine = MachineSubjects.Build(card, panel: 17);
        var random = new RandomStream(card.Id, "pose");
        var wide = room.Width > room.Height;
        var side = wide ? 1 : random.Sign();
        var rim = SideColours.Of(card.Side).Rim;
        var view = wide ? new SolidView(66, 10, 0, 1, 1500, rim) : new SolidView(side * 50, 13, side * random.Between(36, 44), 1, 900, rim);
        // More room behind the ship, for the flames.
        var (left, right) = side > 0 ? (0.12f, 0.05f) : (0.05f, 0.12f);
        stage.View = Frame.Fit(view.Bounds(machine.Solid), room.Left + room.Width * left, room.Top + room.Height * 0.16f, room.Right - room.Width * right,
            room.Bottom - room.Height * 0.2f);
        view.Draw(stage.Body, machine.Solid);
        foreach (var nozzle in machine.Nozzles) Flame.Draw(stage, view, nozzle, 110 + nozzle.Radius * 3, 1 / MathF.Sqrt(machine.Nozzles.Count));
    }
}
