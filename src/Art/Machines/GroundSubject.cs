namespace Orvo.Art;

using System.Numerics;
using SkiaSharp;

/// <summary>A machine that stands on the plain, with its shadow, dust at its feet and soldiers that show how large it is.</summary>
sealed class GroundSubject(CardLook card) : ICardSubject
{
    public Setting Setting => Setting.Plain;

    /// <summary>Places that it covers; the more, the smaller its windows, panels and soldiers.</summary>
    int Places => card.Wide * card.Deep;

    /// <summary>How far it is turned, and seen from above, to show best what it is.</summary>
    (float Yaw, float Pitch) BestView => card.Variant switch
    {
        "arch" => (50, 8),
        "skiff" => (36, 17),
        "siege-gun" => (40, 13),
        "crab" => (32, 11),
        "tripod" => (32, 7),
        _ => (36, 13),
    };

    public void Draw(Stage stage, SKRect room)
    {
        var random = new RandomStream(card.Id, "pose");
        var look = SideColours.Of(card.Side);
        var machine = MachineSubjects.Build(card, Places > 2 ? 17 : 24);
        var (yaw, pitch) = BestView;
        var view = new SolidView(random.Sign() * yaw, pitch, 0, 1, Places > 2 ? 1150 : 900, look.Rim);
        var hovers = card.Variant == "skiff";
        var foot = room.Bottom - 130;
        stage.View = Frame.Stand(view.Bounds(machine.Solid), room.Left + 26, room.Top + 90, room.Right - 26, hovers ? foot - 50 : foot);
        var ground = machine.Foot - (hovers ? 34 : 0);
        view.DrawShadow(stage.Behind, machine.Solid, ground, Tones.Night.Veil(0.72f), hovers ? 10 : 5);
        view.Draw(stage.Body, machine.Solid);
        foreach (var nozzle in machine.Nozzles) Flame.Draw(stage, view, nozzle, 120);
        foreach (var lamp in machine.Lamps) Beam(stage, view, lamp);
        Matrix3x2.Invert(stage.View, out var toOwn);
        using var front = stage.Front.Within(toOwn);
        Dust(stage.Front, random, room, foot, look);
        Soldiers(stage.Front, random, room, foot, look);
    }

    static void Beam(Stage stage, SolidView view, Glow lamp)
    {
        var at = view.Project(lamp.At);
        var size = lamp.Radius;
        var ahead = view.Project(lamp.At + new Vector3(0, -size * 2.2f, size * 9)) - at;
        var across = ahead.Unit().Across();
        var beam = Outline.Polygon(at + across * size * 0.8f, at - across * size * 0.8f, at + ahead - across * size * 3.2f, at + ahead + across * size * 3.2f);
        // The cone of a small lamp would only look like glass before the machine's own parts.
        if (size > 20) stage.Front.Flat(beam, lamp.Colour.Veil(0.16f), size * 0.4f, SKBlendMode.Screen);
        stage.Front.Flat(Outline.Circle(at.X, at.Y, size), lamp.Colour.Veil(0.7f), size * 0.6f, SKBlendMode.Plus);
        stage.Front.Flat(Outline.Oval(at.X, at.Y, size * 0.55f, size * 0.65f), Tones.White.Veil(0.9f), size * 0.2f);
        stage.Shine(at, size * 5, lamp.Colour, 0.4f);
    }

    static void Dust(Ink ink, RandomStream random, SKRect room, float foot, SideColours look)
    {
        for (var i = 0; i < 14; i++)
        {
            var cloud = Outline.Oval(random.Between(room.Left, room.Right), foot + random.Between(6, 60), random.Between(50, 120), random.Between(10, 26));
            ink.Flat(cloud, look.Fog.Veil(0.16f), 15, SKBlendMode.Screen);
        }
    }

    void Soldiers(Ink ink, RandomStream random, SKRect room, float foot, SideColours look)
    {
        var (count, size) = Places > 2 ? (11, 38f) : (5, 24f);
        for (var i = 0; i < count; i++)
        {
            var x = room.Left + 36 + (room.Width - 72) * (i + random.Between(0.2f, 0.8f)) / count;
            var height = size * random.Between(0.92f, 1.08f);
            var ground = foot + random.Between(0.5f, 0.95f) * size + 8;
            ink.Flat(Outline.Oval(x + height * 0.1f, ground, height * 0.3f, height * 0.06f), Tones.Night.Veil(0.6f), 2);
            var soldier = VectorShape.Find(i % 3 == 1 ? "scenery/soldier" : "scenery/lancer")!;
            soldier.Draw(ink.Canvas, SKRect.Create(x - height * 0.25f, ground - height, height * 0.5f, height), look.Deep);
        }
    }
}
