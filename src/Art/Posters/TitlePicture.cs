/*
 * Composes the picture on 720 by 1280 units, scaled to cover the recipe's size, and paints from
 * far to near: sky, planet, ships, two distant people, mist, two leads, mist, the hero and a dark
 * foot. Scenery is drawn inside the place transform, while Cast takes pixels and is called outside
 * it. The random details come from streams with fixed names and not from the path, so pictures of
 * one size differ only in their people.
 */
namespace Orvo.Art;

/// <summary>
/// Draws the first thing that players see: a hero in front, two leads beside, two more behind, a ringed planet and ships above. The
/// name of the game stands at 198 of 1280, buttons below 950.
/// </summary>
static class TitlePicture
{
    const float Width = 720, Height = 1280;

    static readonly Vector2 planet = new(360, 590);

    /// <summary>The cards of each title picture: the hero, the leads, those behind.</summary>
    static readonly string[][] casts = [["1001", "1015", "1067", "1101", "1032"], ["1015", "1030", "1070", "1054", "1091"],
        ["1080", "1060", "1041", "1032", "1100"]];

    public static SKImage Draw(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        // The larger ratio covers the whole picture, and the shift cuts the overhang evenly. At
        // 1080 by 2400 the ratios are 1.5 and 1.875, so unit is 1.875, the width becomes 1350 and
        // the shift is -135.
        float unit = Math.Max(recipe.Width / Width, recipe.Height / Height);
        var shift = new Vector2(recipe.Width - Width * unit, recipe.Height - Height * unit) / 2;
        var look = PosterColours.Of("night");
        var ink = new Ink(canvas);
        var place = Matrix3x2.CreateScale(unit) * Matrix3x2.CreateTranslation(shift);
        using (ink.Within(place))
        {
            DrawSky(ink);
            DrawPlanet(ink, 236);
            DrawFleet(canvas, look, unit);
        }
        var cast = new Cast(canvas, new(recipe.Width, recipe.Height), look);
        // The point goes through place to become pixels; the height has no position, so it is only
        // multiplied by unit.
        void Person(string id, float x, float y, float height, float fog = 0) =>
            cast.Draw(CardLook.Of(id), Vector2.Transform(new(x, y), place), height * unit, fog);
        void Mist(float y, float strength)
        {
            using var _ = ink.Within(place);
            using var mist = Brush.Radial(Vector2.Zero, 1, SKBlendMode.Screen, (Tones.Hex("FFB08A").Veil(strength), 0), (Tones.Hex("FFB08A").Veil(0), 1));
            // Brush and circle both have radius 1 around zero. This transform stretches them
            // together to half axes of 470 and 190 around (360, y), so the light fades out just at
            // the edge.
            using var __ = ink.Within(Matrix3x2.CreateScale(470, 190) * Matrix3x2.CreateTranslation(360, y));
            canvas.DrawCircle(0, 0, 1, mist);
        }
        // Other paths choose by the code of their last character: 1 has code 49 and 49 % 3 = 1,
        // while 2 gives 2 and 3 gives 0.
        string[] names = casts[recipe.Path == "title" ? 0 : recipe.Path[^1] % casts.Length];
        Person(names[3], 128, 640, 560, 0.3f);
        Person(names[4], 590, 640, 500, 0.22f);
        Mist(820, 0.3f);
        Person(names[1], 104, 810, 520);
        Person(names[2], 622, 820, 520);
        Mist(960, 0.22f);
        Person(names[0], 372, 880, 680);
        using (ink.Within(place)) DrawFront(ink);
    });

    static void DrawSky(Ink ink)
    {
        using (var sky = Brush.Gradient(Vector2.Zero, new(0, Height), (Tones.Hex("050818"), 0), (Tones.Hex("0E1D4C"), 0.28f), (Tones.Hex("3C3A90"), 0.48f),
            (Tones.Hex("C0628A"), 0.64f), (Tones.Hex("F2A070"), 0.74f), (Tones.Hex("2A1C44"), 1)))
            ink.Canvas.DrawRect(0, 0, Width, Height, sky);
        new Haze(Tones.Hex("4A7AE0"), new(0.003f, 0.0045f), 7, 2.8f, -1.15f, 6).Draw(ink.Canvas, new(170, 330), new(600, 430), -24);
        new Haze(Tones.Hex("E0609A"), new(0.004f, 0.006f), 21, 3.2f, -1.5f, 6).Draw(ink.Canvas, new(540, 470), new(560, 290), -24);
        Scenery.Stars(ink, new("title", "stars"), new(0, 0, Width, 860), 420, Tones.White);
    }

    static void DrawPlanet(Ink ink, float radius)
    {
        Layer.DrawSoft(ink.Canvas, new(0, 200, Width, 980), SKBlendMode.Screen,
            soft => soft.Flat(Outline.Circle(planet.X, planet.Y, radius + 12), Tones.Hex("FFD0A0").Veil(0.75f), 60));
        // The far half of the rings comes first, then the ball with its bands, then the near half,
        // so the ball hides one half and is crossed by the other.
        DrawRings(ink, radius, behind: true);
        using (var ball = Brush.Gradient(planet + new Vector2(-120, -radius), planet + new Vector2(100, radius), (Tones.Hex("FFFBEC"), 0),
            (Tones.Hex("FFD9A8"), 0.35f), (Tones.Hex("F08A6C"), 0.7f), (Tones.Hex("9A4A88"), 1)))
            ink.Canvas.DrawCircle(planet, radius, ball);
        var random = new RandomStream("title", "planet");
        using (ink.Inside(Outline.Circle(planet.X, planet.Y, radius)))
            for (int i = 0; i < 13; i++)
            {
                float y = planet.Y - radius + i * radius * 2 / 13 + random.Between(-8, 8), thick = random.Between(5, 22);
                var band = new Outline([Knot.Sharp(new(planet.X - radius, y)), new(new(planet.X, y + 34)), Knot.Sharp(new(planet.X + radius, y - 40)),
                    Knot.Sharp(new(planet.X + radius, y - 40 + thick)), new(new(planet.X, y + 34 + thick)), Knot.Sharp(new(planet.X - radius, y + 8))]);
                ink.Flat(band, Tones.Hex(i % 2 == 0 ? "D8684E" : "FFFFFF").Veil(0.16f), 2);
            }
        DrawRings(ink, radius, behind: false);
    }

    static void DrawRings(Ink ink, float radius, bool behind)
    {
        // Matrices apply from left to right: the circles are flattened to 0.17 of their height,
        // then tilted and moved to the planet. The clip is set in that same space, so the cut
        // between the halves follows the rings' long axis.
        using var tilted = ink.Within(Matrix3x2.CreateScale(1, 0.17f) * Geometry.Place(planet, -17));
        using var half = ink.Inside(behind ? Outline.Box(-900, -900, 900, 0) : Outline.Box(-900, 0, 900, 900));
        for (int i = 0; i < 7; i++)
            ink.Line(Outline.Circle(0, 0, radius * (1.3f + i * 0.07f)), Tones.Hex(i % 3 == 1 ? "FFD9B0" : "FFF4E0").Veil(0.75f - i * 0.08f), radius * 0.052f);
    }

    static void DrawFleet(SKCanvas canvas, SideColours look, float unit)
    {
        var ink = new Ink(canvas);
        foreach (var (name, x, y, width, left) in new[] { ("ship/warship0800", 172f, 104f, 250f, false), ("ship/warship0700", 570, 116, 190, true),
            ("ship/warship0300", 92, 432, 130, false), ("ship/warship1500", 640, 424, 112, true) })
        {
            // Drawn at width * unit pixels and then placed at width units under the same scale, so
            // a ship is hardly resampled. The factor 0.41 is height over width and must agree here
            // and in the rectangle below, where 0.205 is its half.
            using var ship = WarshipPicture.Draw(Recipes.Find(name + "_title")! with { Width = (int)(width * unit), Height = (int)(width * 0.41f * unit) });
            using var veil = Brush.Fogged(look.Fog.Veil(0.42f));
            canvas.Save();
            canvas.Translate(x, y);
            // The rectangle is centred on zero, so mirroring turns the ship round without moving
            // it.
            if (left)
                canvas.Scale(-1, 1);
            canvas.DrawImage(ship, SKRect.Create(-width / 2, -width * 0.205f, width, width * 0.41f), Layer.Smooth, veil);
            canvas.Restore();
        }
        for (int i = 0; i < 7; i++)
        {
            // The remainders scatter the shots without a random stream: y takes 92, 105, 118, 100
            // and so on.
            float x = 306 + i * 27, y = 92 + i * 13 % 31, length = 20 + i * 5 % 20;
            var colour = Tones.Hex(i % 2 == 0 ? "5CE4FF" : "FF6A4A");
            var shot = Outline.Polyline(new(x, y), new(x + length, y + length * 0.17f));
            ink.Line(shot, colour.Veil(0.9f), 4, 2.4f, SKBlendMode.Plus);
            ink.Line(shot, colour.Mix(Tones.White, 0.7f), 1.4f);
        }
    }

    static void DrawFront(Ink ink)
    {
        var ground = Tones.Hex("070B1C");
        // The ground is solid from 880 + 0.48 * 400 = 1072 downward. It must follow the people,
        // whose lower parts it covers.
        using (var foot = Brush.Gradient(new(0, 880), new(0, Height), (ground.Veil(0), 0), (ground.Veil(0.75f), 0.25f), (ground, 0.48f),
            (ground, 1)))
            ink.Canvas.DrawRect(0, 850, Width, 440, foot);
        Finish.Dust(ink, new("title", "dust"), new(0, 480, Width, Height), Tones.Hex("FFD9A0"), 90);
        Finish.Vignette(ink.Canvas, new(0, 0, Width, Height), Tones.Hex("04060F"));
        Finish.Grain(ink.Canvas, new(0, 0, Width, Height), 0.1f);
    }
}
