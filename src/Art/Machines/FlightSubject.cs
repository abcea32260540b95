/*
 * Draws one machine four times through the same view, each time under its own shift and scale. The
 * stage's view only moves the origin to the room's middle, and the places, mirrored by side, are
 * set round it.
 */
namespace Orvo.Art;

/// <summary>Four fighters of one kind, the nearest in front.</summary>
sealed class FlightSubject(CardLook card) : ICardSubject
{
    /// <summary>
    /// Far to near, so that each fighter covers those before it. The last must keep a scale of its
    /// own, as that picks the one that fires.
    /// </summary>
    static readonly (float X, float Y, float Scale)[] places = [(-120, -255, 0.34f), (160, -170, 0.42f), (-110, -60, 0.56f), (20, 120, 0.98f)];

    public Setting Setting => Setting.Space;

    public void Draw(Stage stage, SKRect room)
    {
        var random = new RandomStream(card.Id, "pose");
        var machine = MachineSubjects.Build(card, panel: 30);
        float side = random.Sign();
        var view = new SolidView(side * random.Between(26, 36), random.Between(24, 32), side * random.Between(-16, -8), 1, 760, SideColours.Of(card.Side).Rim);
        stage.View = Matrix3x2.CreateTranslation(room.MidX, room.MidY);
        foreach (var (x, y, scale) in places)
        {
            var place = Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(x * side, y);
            using var behind = stage.Behind.Within(place);
            using var body = stage.Body.Within(place);
            view.Draw(stage.Body, machine.Solid);
            foreach (var nozzle in machine.Nozzles)
                Flame.Draw(stage, view, nozzle, 200, shine: 0);
            using var front = stage.Front.Within(place);
            if (scale == places[^1].Scale)
                new Gunfire(stage, view, card).Draw(machine);
        }
    }
}
