/*
 * Paints pieces of a space fight as pictures: a boarding pod, the rim of a planet and stretched
 * stars. The methods do not call each other and share no state; each hands a drawing callback to
 * Layer.Draw with the recipe's size and returns the image. The pod uses a fixed grid that is
 * scaled to the picture, while the other two measure in the picture's own pixels. Later strokes
 * cover earlier ones, so the order of calls sets what lies in front.
 */
namespace Orvo.Art;

/// <summary>Draws pieces of a fight between ships.</summary>
static class FleetPicture
{
    /// <summary>Draws a boarding pod, flying to the right.</summary>
    public static SKImage Pod(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        // The numbers below belong to a grid of 128 by 96, so a recipe of 256 by 192 doubles them.
        // A recipe with another ratio stretches the pod.
        canvas.Scale(recipe.Width / 128f, recipe.Height / 96f);
        var ink = new Ink(canvas);
        // The flame and its pale core come first, so that the hull covers their front ends.
        ink.Flat(Outline.Parse("4,48! 30,38 52,40 52,56 30,58"), Tones.Hex("FFB04A").Veil(0.9f), 5, SKBlendMode.Plus);
        ink.Flat(Outline.Parse("14,48! 34,43 52,43 52,53 34,53"), Tones.Hex("FFF4DC"), 1);
        ink.Shape(Outline.Polygon(new(46, 34), new(62, 14), new(74, 16), new(70, 36)), Tones.Hex("5C6C94"));
        ink.Shape(Outline.Polygon(new(46, 62), new(62, 82), new(74, 80), new(70, 60)), Tones.Hex("4A5880"));
        ink.Shape(Outline.Parse("44,30! 84,28 112,38 122,48! 112,58 84,68 44,66!"), Tones.Hex("B8C4DC"));
        ink.Shape(Outline.Parse("88,32! 108,40 116,48! 108,56 88,64!"), Tones.Hex("FFC857"), contact: 0);
        ink.Flat(Outline.Box(56, 42, 78, 50, 3), Tones.Hex("16203C"));
        ink.Flat(Outline.Box(58, 43.5f, 68, 46, 1), Tones.Hex("8FE0FF"));
    });

    /// <summary>Draws the rim of a planet under a fight between ships.</summary>
    public static SKImage PlanetEdge(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        // The centre lies far below the picture, so just a cap of the circle shows. Its top is at
        // a fifth of the height, and the rim falls by about 0.15 of the width towards both sides:
        // 150 pixels at a width of 1000.
        float width = recipe.Width, height = recipe.Height, radius = width * 0.9f;
        var centre = new Vector2(width / 2, radius + height * 0.2f);
        var ink = new Ink(canvas);
        // This blurred circle is 6 pixels larger than the planet and must come before it, so that
        // no more than a ring of air remains visible.
        ink.Flat(Outline.Circle(centre.X, centre.Y, radius + 6), Tones.Hex("8FD8FF").Veil(0.75f), 26);
        using (var ball = Brush.Gradient(new(0, height * 0.2f), new(0, height), (Tones.Hex("E4F6FF"), 0), (Tones.Hex("6AB0E0"), 0.05f),
            (Tones.Hex("2A5FA8"), 0.24f), (Tones.Hex("10244E"), 0.6f), (Tones.Hex("070C1E"), 1)))
            canvas.DrawCircle(centre, radius, ball);
        using (ink.Inside(Outline.Circle(centre.X, centre.Y, radius)))
        {
            new Haze(Tones.Hex("3E8A6A"), new(0.005f, 0.012f), 19, 5, -2.5f)
                .Draw(canvas, new(width / 2, height * 0.7f), new(width / 2, height * 0.5f), blend: SKBlendMode.SrcOver, oval: false);
            new Haze(Tones.Hex("F0F8FF"), new(0.004f, 0.02f), 90, 3.4f, -1.5f)
                .Draw(canvas, new(width / 2, height * 0.6f), new(width / 2, height * 0.42f), oval: false);
            using var night = Brush.Gradient(new(0, height * 0.3f), new(width * 0.1f, height), (Tones.Hex("050818").Veil(0), 0),
                (Tones.Hex("050818").Veil(0.85f), 1));
            canvas.DrawRect(0, 0, width, height, night);
        }
    });

    /// <summary>Draws stars that are drawn out by speed. The ends of the picture meet.</summary>
    public static SKImage SpeedStars(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        float width = recipe.Width, height = recipe.Height;
        var random = new RandomStream("speed", "stars");
        for (int i = 0; i < 150; i++)
        {
            // The product of two draws leans towards small values, so most stars look far away.
            // The same value sets length, thickness and brightness, which keeps near stars long,
            // thick and bright together.
            float x = random.Between(0, width), y = random.Between(0, height), near = random.Unit() * random.Unit(), length = 8 + near * 130;
            // The second copy brings back at the left what runs out at the right. At a width of
            // 1000, a streak from 950 to 1050 is drawn again from -50 to 50.
            foreach (float shift in (ReadOnlySpan<float>)[0, -width])
            {
                using var streak = Brush.Gradient(new(x + shift, 0), new(x + shift + length, 0), (Tones.Hex("BFD8FF").Veil(0), 0),
                    (Tones.White.Veil(0.35f + near * 0.6f), 1));
                canvas.DrawRoundRect(x + shift, y, length, 1 + near * 2.4f, 1, 1, streak);
            }
        }
    });
}
