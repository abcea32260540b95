/*
 * Chooses by the recipe's first word between three flat strips and a craft. Strip stretches 1000
 * by 1000 units over the picture and hands the painter an ink and a random stream. Road and wall
 * send shapes that may cross an edge through Endless, which makes the edges match; the sky shares
 * the units but repeats nothing. The craft is built as a solid from the card in the second word,
 * drawn on a stage and lit in the colours of its side.
 */
namespace Orvo.Art;

/// <summary>Draws the Salt Road at dusk. Road and wall are one length of an endless strip each: their right edge meets their left.</summary>
static class RacePictures
{
    static readonly SKColor salt = Tones.Hex("E9D8CC"), dusk = Tones.Hex("FFB884"), shade = Tones.Hex("4A3A72");

    public static SKImage Draw(Recipe recipe) => recipe.Words[0] switch
    {
        "road" => Strip(recipe, DrawRoad),
        "wall" => Strip(recipe, DrawWall),
        "sky" => Strip(recipe, DrawSky),
        "craft" => DrawCraft(recipe),
        _ => throw new KeyNotFoundException($"No part {recipe.Words[0]} of the race"),
    };

    /// <summary>Draws on 1000 by 1000 units, whatever the picture's proportions.</summary>
    static SKImage Strip(Recipe recipe, Action<Ink, RandomStream> draw) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        canvas.Scale(recipe.Width / 1000f, recipe.Height / 1000f);
        // The stream is named after the part and not the path, so two recipes for the same part
        // get the same shapes.
        draw(new Ink(canvas), new RandomStream(recipe.Words[0], "race"));
    });

    /// <summary>Draws a shape again at the other end where it reaches out at one.</summary>
    static void Endless(Ink ink, Outline outline, SKColor colour, float blur = 0)
    {
        // An oval from 900 to 1100 shows its copy from -100 to 100. One copy to either side is
        // enough as long as a shape reaches less than 1000 beyond an edge.
        foreach (float shift in (ReadOnlySpan<float>)[-1000, 0, 1000])
            ink.Flat(outline.Move(shift, 0), colour, blur);
    }

    static void DrawRoad(Ink ink, RandomStream random)
    {
        using (var ground = Brush.Gradient(new(0, 0), new(0, 1000), (shade, 0), (shade.Darker(0.25f), 0.16f), (Tones.Hex("8A6A9C"), 0.5f),
                   (dusk.Mix(shade, 0.45f), 0.82f), (shade.Mix(dusk, 0.3f), 1)))
            ink.Canvas.DrawPaint(ground);

        // All is drawn long and thin: at this speed the eye sees streaks.
        for (int i = 0; i < 150; i++)
        {
            var streak = Outline.Oval(random.Between(0, 1000), random.Between(0, 1000), random.Between(60, 260), random.Between(1, 5));
            Endless(ink, streak, (i % 2 == 0 ? Tones.Cream : shade).Veil(random.Between(0.12f, 0.34f)), 2);
        }
        foreach (float y in (ReadOnlySpan<float>)[350, 650])
            Endless(ink, Outline.Box(100, y - 5, 560, y + 5), Tones.Cream.Veil(0.75f), 1.5f);
        foreach (float y in (ReadOnlySpan<float>)[70, 930])
        {
            // Spans the strip from beyond one edge to beyond the other, so it needs no copies.
            ink.Flat(Outline.Box(-50, y - 12, 1050, y + 12), Tones.Night.Veil(0.5f));
            Endless(ink, Outline.Box(0, y - 7, 620, y + 7), Tones.Hex("FFC857"), 2);
        }
    }

    static void DrawWall(Ink ink, RandomStream random)
    {
        // The waves run 1, 3 and 8 times in 1000 units, so the height at 0 equals that at 1000,
        // about 160. A count that is not whole would break the seam.
        static float Crest(float x) =>
            130 + 60 * MathF.Sin(x * MathF.Tau / 1000) + 36 * MathF.Sin(x * MathF.Tau * 3 / 1000 + 1) + 14 * MathF.Sin(x * MathF.Tau * 8 / 1000);
        // The crest is sampled from x -40 to 1040 in steps of 40. As 1000 / 40 = 25 is whole, the
        // samples repeat across the seam as well, and the upright sides lie outside the picture.
        var cliff = Outline.Polygon([new(-40, 1010), .. Enumerable.Range(-1, 28).Select(i => new Vector2(i * 40, Crest(i * 40))), new(1040, 1010)]);
        using (var rock = Brush.Gradient(new(0, 0), new(0, 1000), (Tones.Cream, 0), (dusk, 0.24f), (Tones.Hex("B8708A"), 0.5f), (shade, 0.82f),
            (shade.Darker(0.4f), 1)))
            ink.Shaded(cliff, rock);
        // Clips what follows to the rock: the layers may start at y 100, which is above the crest
        // in many places.
        using var inside = ink.Inside(cliff);
        for (int i = 0; i < 90; i++)
        {
            var layer = Outline.Oval(random.Between(0, 1000), random.Between(100, 1000), random.Between(120, 420), random.Between(3, 14));
            Endless(ink, layer, (i % 2 == 0 ? Tones.Cream : shade.Darker(0.3f)).Veil(random.Between(0.1f, 0.26f)), 2);
        }
        Endless(ink, Outline.Polygon(new(620, 0), new(800, 0), new(740, 1000), new(600, 1000)), shade.Darker(0.3f).Veil(0.22f), 24);
        Endless(ink, Outline.Box(120, 770, 480, 820), Tones.Hex("3CD8F0").Veil(0.6f), 16);
        Endless(ink, Outline.Box(130, 786, 470, 804), Tones.Hex("D8FAFF"), 2);
    }

    /// <summary>Draws the sky down to the horizon, which lies at seven tenths of the height.</summary>
    static void DrawSky(Ink ink, RandomStream random)
    {
        using (var sky = Brush.Gradient(new(0, 0), new(0, 1000), (Tones.Hex("0E1440"), 0), (Tones.Hex("3A3480"), 0.3f), (Tones.Hex("B8608C"), 0.52f),
            (dusk, 0.65f),
                   (Tones.Cream, 0.7f), (salt.Mix(dusk, 0.5f), 1)))
            ink.Canvas.DrawPaint(sky);
        Scenery.Stars(ink, random, new(0, 0, 1000, 480), 200, Tones.White);
        ink.Flat(Outline.Circle(470, 560, 70), Tones.Cream.Veil(0.7f), 36, SKBlendMode.Plus);
        ink.Flat(Outline.Circle(470, 560, 52), Tones.Cream);
        ink.Flat(Outline.Circle(575, 530, 20), Tones.Hex("FFD9C0"));
        // The clouds need no copies at the edges: they stay between 200 - 170 = 30 and 800 + 170 =
        // 970. They also end above the horizon at 700.
        for (int i = 0; i < 14; i++)
            ink.Flat(Outline.Oval(random.Between(200, 800), random.Between(380, 620), random.Between(60, 170), random.Between(3, 8)),
                Tones.Hex("7A4484").Veil(0.45f), 3);
    }

    /// <summary>Draws a fighter from behind and above, as those who chase it see it.</summary>
    static SKImage DrawCraft(Recipe recipe)
    {
        var card = CardLook.Of(recipe.Words[1]);
        var look = SideColours.Of(card.Side);
        var machine = MachineSubjects.Build(card, panel: 30);
        var view = new SolidView(180, 24, 0, 1, 900, look.Rim);
        using var stage = new Stage();
        // Leaves 24 pixels free on each side, so width and height must exceed 48. The fit is
        // already in the picture's pixels, which is why the lit result is drawn with the identity
        // matrix.
        stage.View = Frame.Fit(view.Bounds(machine.Solid), 24, 24, recipe.Width - 24, recipe.Height - 24);
        view.Draw(stage.Body, machine.Solid);
        foreach (var nozzle in machine.Nozzles)
        {
            // Nozzles go through the same view as the body, so the glows meet them; they must be
            // added before Finish.
            var at = view.Project(nozzle.At);
            stage.Front.Glow(Outline.Circle(at.X, at.Y, nozzle.Radius * 1.1f), nozzle.Colour, nozzle.Radius);
        }
        using var lit = stage.Finish();
        return Layer.Draw(recipe.Width, recipe.Height, canvas => lit.Draw(canvas, new(recipe.Width, recipe.Height), Matrix3x2.Identity, look));
    }
}
