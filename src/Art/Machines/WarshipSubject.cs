namespace Orvo.Art;

/// <summary>A warship over the edge of a planet: it climbs across the card, less steeply on wide ones.</summary>
sealed class WarshipSubject(CardLook card) : ICardSubject
{
    public Setting Setting => Setting.Space;

    public void Draw(Stage stage, SKRect room)
    {
        var machine = MachineSubjects.Build(card, panel: 17);
        var random = new RandomStream(card.Id, "pose");
        bool wide = room.Width > room.Height;
        float side = wide ? 1 : random.Sign();
        var rim = SideColours.Of(card.Side).Rim;
        var view = wide ? new SolidView(52, 14, 12, 1, 800, rim) : new SolidView(side * 42, 16, side * random.Between(50, 58), 1, 620, rim);
        // Room for the flames behind the ship and its fire before it.
        var (left, right) = side > 0 ? (0.08f, 0.11f) : (0.11f, 0.08f);
        stage.View = Frame.Fit(view.Bounds(machine.Solid), room.Left + room.Width * left, room.Top + room.Height * 0.14f, room.Right - room.Width * right,
            room.Bottom - room.Height * 0.15f);
        view.Draw(stage.Body, machine.Solid);
        foreach (var nozzle in machine.Nozzles)
            Flame.Draw(stage, view, nozzle, 110 + nozzle.Radius * 3, 1 / MathF.Sqrt(machine.Nozzles.Count));
        new Gunfire(stage, view, card).Draw(machine);
    }
}
