/*
 * Stands the card's machine on a line near the room's foot and paints the scene round it. Two
 * heights run side by side: foot is measured in the picture, ground in the solid's own space,
 * where shadow, dust and water need it. The machine's recorded points each get their effect, smoke
 * and dust before the hull, flames, beams and water after it. Soldiers come last, in room
 * coordinates.
 */
namespace Orvo.Art;

/// <summary>A machine that stands on the plain, with its shadow, dust at its feet and soldiers that show how large it is.</summary>
sealed class GroundSubject(CardLook card) : ICardSubject
{
    public Setting Setting => Setting.Plain;

    /// <summary>The number of places that it covers. The more, the smaller its windows, panels and soldiers.</summary>
    int Places => card.Wide * card.Deep;

    /// <summary>The degrees that it is turned, and seen from above, to show best what it is.</summary>
    (float Yaw, float Pitch) BestView => card.Variant switch
    {
        "arch" => (50, 8),
        "skiff" => (40, 14),
        "siege-gun" => (32, 9),
        "crab" => (28, 10),
        "tripod" => (17, 8),
        _ => (36, 11),
    };

    public void Draw(Stage stage, SKRect room)
    {
        var random = new RandomStream(card.Id, "pose");
        var look = CardSkies.Of(card);
        var machine = MachineSubjects.Build(card, Places > 2 ? 19 : 26);
        var (yaw, pitch) = BestView;
        var view = new SolidView(random.Sign() * yaw, pitch, 0, 1, 900, look.Rim);
        bool hovers = card.Variant == "skiff";
        float foot = room.Bottom - 110;
        stage.View = Frame.Stand(view.Bounds(machine.Solid), room.Left + 20, room.Top + 70, room.Right - 20, hovers ? foot - 40 : foot);
        // The lowest corner touches the ground. A skiff floats 34 units above it, so its shadow,
        // dust and water lie that much lower.
        float ground = machine.Corners.Min(corner => corner.Y) - (hovers ? 34 : 0);
        view.DrawShadow(stage.Behind, machine.Solid, ground, Tones.Night.Veil(0.72f), hovers ? 10 : 5);
        foreach (var chimney in machine.Chimneys)
            Smoke(stage, view, chimney, look);
        foreach (var step in machine.Feet)
            Dust(stage.Behind, view, step with { Y = ground }, look);
        view.Draw(stage.Body, machine.Solid);
        foreach (var nozzle in machine.Nozzles)
            Flame.Draw(stage, view, nozzle, 160);
        foreach (var lamp in machine.Lamps)
            Beam(stage, view, lamp);
        foreach (var spout in machine.Spouts)
            Waterfall(stage, view, spout, ground, look);
        new Gunfire(stage, view, card).Draw(machine);
        // Soldiers are laid out in room coordinates, so the inverse undoes the stage's view, which
        // would otherwise shift and scale them with the machine.
        Matrix3x2.Invert(stage.View, out var toOwn);
        using var front = stage.Front.Within(toOwn);
        Soldiers(stage.Front, random, room, foot, SideColours.Of(card.Side));
    }

    void Smoke(Stage stage, SolidView view, Glow chimney, SideColours look)
    {
        // Seven puffs, highest first, so that those at the mouth end the list. For i = 6 the puff
        // lies 7.3 radii up and 8.64 back and is 2.26 radii large; the square of i bends the plume
        // backwards more and more.
        var plume = Enumerable.Range(0, 7).Reverse()
            .Select(i => (view.Project(chimney.At + new Vector3(MathF.Sin(i * 2) * 0.3f, i * 1.15f + 0.4f, -i * i * 0.24f) * chimney.Radius),
                chimney.Radius * (0.7f + i * 0.26f)));
        new Cloud(look.Mid.Darker(0.55f), look.Fog.Lighter(0.5f), chimney.Colour.Veil(0.5f)).Draw(stage.Behind.Canvas, [.. plume], card.Id);
    }

    void Dust(Ink ink, SolidView view, Vector3 step, SideColours look)
    {
        // The trail spreads to the foot's own side, by the sign of its x: the farthest puff, i =
        // 3, lies 48 aside, 20 up and 102 behind. A foot at x = 0 trails straight back.
        var trail = Enumerable.Range(0, 4).Reverse()
            .Select(i => (view.Project(step + new Vector3(MathF.Sign(step.X) * i * 16, 8 + i * 4, -i * 34)), 17f + i * 5));
        new Cloud(look.Fog, look.Hot.Lighter(0.3f), default) { Fineness = 0.5f, Blur = 4 }.Draw(ink.Canvas, [.. trail], card.Id, 0.55f);
    }

    void Waterfall(Stage stage, SolidView view, Glow spout, float ground, SideColours look)
    {
        Vector2 top = view.Project(spout.At), bottom = view.Project(spout.At with { Y = ground }), half = new(spout.Radius, 0);
        using (var water = Brush.Gradient(top, bottom, (spout.Colour.Veil(0.9f), 0), (spout.Colour.Veil(0.45f), 1)))
            stage.Front.Shaded(Outline.Polygon(top - half, top + half, bottom + half * 1.5f, bottom - half * 1.5f), water, 1);
        var random = new RandomStream(card.Id, "water");
        for (int i = 0; i < 22; i++)
        {
            // A streak starts at 0.8 of the fall at most and is 0.2 long, so it ends no lower than
            // the ground. Its place across stays within 0.9 of the half width.
            float across = random.Between(-0.9f, 0.9f), from = random.Between(0, 0.8f);
            Vector2 At(float down) => Vector2.Lerp(top + half * across, bottom + half * across * 1.5f, down);
            stage.Front.Line(Outline.Polyline(At(from), At(from + 0.2f)), Tones.White.Veil(0.7f), random.Between(0.8f, 2.4f));
        }
        var spray = new Cloud(look.Fog.Mix(spout.Colour, 0.5f), Tones.White, default) { Fineness = 1.5f };
        spray.Draw(stage.Front.Canvas, [(bottom - half * 1.6f, spout.Radius * 0.8f), (bottom + half * 1.6f, spout.Radius * 0.7f),
            (bottom, spout.Radius * 1.1f)], card.Id, 0.9f);
    }

    static void Beam(Stage stage, SolidView view, Glow lamp)
    {
        var at = view.Project(lamp.At);
        float size = lamp.Radius;
        // Nine radii ahead and 2.2 down, projected and then taken relative to the lamp, so that
        // the beam follows the machine's turn.
        var ahead = view.Project(lamp.At + new Vector3(0, -size * 2.2f, size * 9)) - at;
        var across = ahead.Unit().Across();
        var beam = Outline.Polygon(at + across * size * 0.8f, at - across * size * 0.8f, at + ahead - across * size * 3.2f, at + ahead + across * size * 3.2f);
        // The cone of a small lamp would only look like glass before the machine's own parts.
        if (size > 20)
            stage.Front.Flat(beam, lamp.Colour.Veil(0.16f), size * 0.4f, SKBlendMode.Screen);
        stage.Front.Flat(Outline.Circle(at.X, at.Y, size), lamp.Colour.Veil(0.7f), size * 0.6f, SKBlendMode.Plus);
        stage.Front.Flat(Outline.Oval(at.X, at.Y, size * 0.55f, size * 0.65f), Tones.White.Veil(0.9f), size * 0.2f);
        stage.Shine(at, size * 5, lamp.Colour, 0.4f);
    }

    void Soldiers(Ink ink, RandomStream random, SKRect room, float foot, SideColours look)
    {
        var (count, size) = Places > 2 ? (9, 44f) : (4, 50f);
        for (int i = 0; i < count; i++)
        {
            // Each soldier keeps to the middle of his own slot. In a room 672 wide four slots are
            // 150 each, with 30 free at both ends, so neighbours stand at least 60 apart.
            float x = room.Left + 36 + (room.Width - 72) * (i + random.Between(0.2f, 0.8f)) / count;
            float height = size * random.Between(0.92f, 1.08f);
            // Lower in the picture than the machine's foot, thus nearer to the viewer: by 23 to 48
            // for size 50.
            float ground = foot + random.Between(0.3f, 0.8f) * size + 8;
            ink.Flat(Outline.Oval(x + height * 0.1f, ground, height * 0.3f, height * 0.06f), Tones.Night.Veil(0.6f), 2);
            var soldier = VectorShape.Find(i % 3 == 1 ? "scenery/soldier" : "scenery/lancer")!;
            soldier.Draw(ink.Canvas, SKRect.Create(x - height * 0.25f, ground - height, height * 0.5f, height), look.Deep);
        }
    }
}
