/*
 * Builds the scene behind a card's subject, from back to front: sky, disc, perhaps streaks of
 * cloud, then the foreground that the setting asks for, and glints for rarity 5. Draw is the entry
 * and makes the main choices; the private methods paint the parts. They share one canvas through
 * the ink and one random stream, so adding, dropping or moving a single draw from the stream
 * changes everything that follows. Positions assume a card of 600 by 800 with its middle at 300,
 * and the room may be larger than that.
 */
namespace Orvo.Art;

/// <summary>Draws sky, disc and land behind a card's subject, in the colours of its side.</summary>
sealed class CardBackdrop(Ink ink, RandomStream random, SideColours colours, SKRect room)
{
    /// <summary>
    /// Gate takes the place of the disc; the other kinds add something to an ordinary one.
    /// </summary>
    enum Disc { Bands, Ring, Crescent, Moons, Rays, Gate }
    enum Land { Ridges, Towers, Pines, Crystals }

    /// <param name="rarity">The card's rarity. Rarer ones get the grander discs.</param>
    /// <param name="aside">The distance of the subject from the middle.</param>
    public void Draw(Setting setting, int rarity, Vector2 aside)
    {
        // Rarity 4 and above share one choice, and anything below 3 falls to the last line. Ring
        // is open to rarity 3 as well, while Rays and Gate need 4.
        var disc = rarity switch
        {
            >= 4 => random.Pick(Disc.Ring, Disc.Rays, Disc.Gate),
            3 => random.Pick(Disc.Bands, Disc.Ring, Disc.Crescent, Disc.Moons),
            _ => random.Pick(Disc.Bands, Disc.Crescent, Disc.Moons),
        };
        // The disc follows the subject by 0.6 of its shift, so a subject 50 units to the right
        // moves it by 30. A room that starts above the card lifts it by 0.3 of the extra height.
        var at = new Vector2(300 + random.Between(-56, 56), random.Between(225, 285) + room.Top * 0.3f) + aside * 0.6f;
        float radius = random.Between(150, 205);
        DrawSky();
        DrawDisc(disc, at, radius);
        // In space the check stops before the chance is drawn, so the stream stands elsewhere
        // afterwards than it does for the other settings.
        if (setting != Setting.Space && random.Chance(0.35f))
            DrawStreaks(at);
        switch (setting)
        {
            // Ridges is listed twice, which doubles its weight in an even pick.
            case Setting.Land: DrawLand(random.Pick(Land.Ridges, Land.Ridges, Land.Towers, Land.Pines, Land.Crystals)); break;
            case Setting.Plain: DrawPlain(); break;
            case Setting.Space: DrawSpace(); break;
        }
        if (rarity == 5)
            Finish.Glints(ink, random, SKRect.Create(room.Left + 40, room.Top + 40, room.Width - 80, 400), colours.Hot, 9);
    }

    /// <summary>
    /// Draws the ground colour over the whole room, then clouds and stars. The gradient is darkest
    /// at the top and warmest at 0.86 of the height, near where the land begins. It must come
    /// first, since it covers the whole room.
    /// </summary>
    void DrawSky()
    {
        var deep = colours.Deep;
        var mid = colours.Mid;
        var hot = colours.Hot;
        using (var sky = Brush.Gradient(new(0, room.Top), new(0, room.Bottom), (deep, 0), (deep.Mix(mid, 0.75f), 0.36f), (mid, 0.62f),
            (mid.Mix(hot, 0.45f), 0.86f), (mid, 1)))
            ink.Canvas.DrawRect(room, sky);
        // Clouds and stars are kept above 620, however far down the room goes.
        var above = room with { Bottom = 620 };
        Scenery.Clouds(ink, random, above, 9, hot.Veil(0.15f), colours.Fog.Veil(0.15f), deep.Veil(0.32f));
        // The count grows with the area of the whole room: 600 by 800 gives 90 stars, 800 by 1000
        // gives 130.
        Scenery.Stars(ink, random, above, 90 + (int)(room.Width * room.Height / 8000 - 60), colours.DiscLight);
    }

    void DrawDisc(Disc kind, Vector2 at, float radius)
    {
        // A gate has no body, so this returns before the common disc is painted.
        if (kind == Disc.Gate)
        {
            DrawGate(at, radius);
            return;
        }
        Scenery.Disc(ink, at, radius, colours);
        switch (kind)
        {
            case Disc.Bands: DrawBands(at, radius); break;
            case Disc.Ring: DrawRing(at, radius); break;
            case Disc.Crescent: DrawCrescent(at, radius); break;
            case Disc.Moons: DrawMoons(at, radius); break;
            case Disc.Rays: Scenery.Rays(ink, random, at, 900, colours.DiscLight); break;
        }
    }

    /// <summary>Draws a gas giant with cloud bands that follow its roundness.</summary>
    void DrawBands(Vector2 at, float radius)
    {
        using var inside = ink.Inside(Outline.Circle(at.X, at.Y, radius));
        for (int i = 0; i < 9; i++)
        {
            // The disc is cut into nine equal slots and each band moves by up to 0.3 of a slot, so
            // their upper edges keep their order. With a radius of 180 a slot is 40 high and the
            // shift at most 12.
            float y = at.Y - radius + radius * 2 * (i + random.Between(-0.3f, 0.3f)) / 9, height = random.Between(4, 24);
            // The middle knots lie 12 and 14 units lower than the ends, which bends the band
            // downwards like a line round a ball. The ends reach the full radius and the clip
            // trims them.
            var band = new Outline([Knot.Sharp(new(at.X - radius, y)), new(new(at.X, y + 12)), Knot.Sharp(new(at.X + radius, y)),
                Knot.Sharp(new(at.X + radius, y + height)), new(new(at.X, y + height + 14)), Knot.Sharp(new(at.X - radius, y + height))]);
            ink.Flat(band, (i % 2 == 0 ? colours.DiscDark : colours.DiscLight).Veil(0.3f), 1);
        }
    }

    /// <summary>Draws rings that pass behind the upper half of the disc and in front of the lower.</summary>
    void DrawRing(Vector2 at, float radius)
    {
        // The circle is flattened to 0.24 first and then turned and moved. The other order would
        // squash the turned rings along the wrong axis.
        var tilt = Matrix3x2.CreateScale(1, 0.24f) * Geometry.Place(at, -18);
        using (ink.Within(tilt))
            for (int i = 0; i < 5; i++)
                ink.Line(Outline.Circle(0, 0, radius * (1.28f + i * 0.085f)), colours.DiscLight.Veil(0.5f - i * 0.07f), radius * (0.05f - 0.006f * i));
        // The box covers the half above the rings' long axis, in their own tilted space.
        // Flattened, its height of five radii becomes 1.2, enough to reach over the top of the
        // disc. Painting the disc again inside it hides the far half of the rings, while the near
        // half stays in front.
        var upper = Outline.Box(-radius * 2, -radius * 5, radius * 2, 0).Transform(tilt);
        using var _ = ink.Inside(upper);
        using var fill = Scenery.DiscLight(at, radius, colours);
        ink.Canvas.DrawCircle(at, radius, fill);
    }

    /// <summary>
    /// Darkens the disc with a slightly smaller circle shifted to the lower right, which leaves a
    /// bright rim at the upper left, almost half a radius wide at its thickest. The clip keeps the
    /// shade off the sky. A small moon is added outside the clip.
    /// </summary>
    void DrawCrescent(Vector2 at, float radius)
    {
        using (ink.Inside(Outline.Circle(at.X, at.Y, radius)))
            ink.Flat(Outline.Circle(at.X + radius * 0.42f, at.Y + radius * 0.2f, radius * 0.98f), colours.Mid.Mix(colours.Deep, 0.45f).Veil(0.93f), 5);
        ink.Flat(Outline.Circle(at.X + radius * 0.8f, at.Y - radius * 0.95f, radius * 0.16f), colours.DiscLight.Veil(0.9f));
    }

    /// <summary>Draws craters, and two small moons that throw their shadows on the big one.</summary>
    void DrawMoons(Vector2 at, float radius)
    {
        using (ink.Inside(Outline.Circle(at.X, at.Y, radius)))
            for (int i = 0; i < 9; i++)
            {
                // The root spreads the craters evenly over the area; without it they would crowd
                // in the middle. A draw of 0.25 lands at 0.45 of the radius.
                var spot = at + Geometry.Polar(random.Between(0, 360), radius * MathF.Sqrt(random.Unit()) * 0.9f);
                float size = random.Between(0.05f, 0.2f) * radius;
                ink.Flat(Outline.Circle(spot.X, spot.Y, size), colours.DiscDark.Veil(0.28f), 1);
                // The lighter floor is smaller and shifted to the lower right, so the dark circle
                // shows as a lip at the upper left.
                ink.Flat(Outline.Circle(spot.X + size * 0.16f, spot.Y + size * 0.16f, size * 0.84f), colours.DiscLight.Veil(0.2f), 1);
            }
        // One sign mirrors both moons, so they stay on the same side. Their distances keep them
        // clear of the disc: the nearer one leaves a gap of 0.02 of the radius.
        float side = random.Sign();
        foreach (var (angle, distance, size) in new[] { (-48f, 1.22f, 0.2f), (-22f, 1.5f, 0.1f) })
        {
            var turn = Geometry.Polar(angle, radius * distance);
            var moon = at + new Vector2(turn.X * side, turn.Y);
            using var fill = Scenery.DiscLight(moon, radius * size, colours);
            ink.Canvas.DrawCircle(moon, radius * size, fill);
        }
    }

    /// <summary>Draws one of the old gates: standing rings of light in a broken crown of stone.</summary>
    void DrawGate(Vector2 at, float radius)
    {
        Layer.DrawSoft(ink.Canvas, room, SKBlendMode.Screen, soft => soft.Flat(Outline.Circle(at.X, at.Y, radius), colours.Hot.Veil(0.45f), 60));
        // The rings shrink from 1.05 to 0.79 of the radius, thin from 16 to 4 and grow dimmer,
        // which gives the gate depth.
        for (int i = 0; i < 3; i++)
            ink.Line(Outline.Circle(at.X, at.Y, radius * (1.05f - i * 0.13f)), colours.DiscLight.Mix(colours.DiscDark, i * 0.4f).Veil(0.85f - i * 0.2f),
                16 - i * 6);
        // There are 24 places, 15 degrees apart, and about a quarter stay empty, which breaks the
        // crown. The outer ends differ in length, while the inner ends lie on one circle.
        for (int i = 0; i < 24; i++)
        {
            if (random.Chance(0.25f))
                continue;
            var stone = Outline.Box(radius * 1.1f, -radius * 0.09f, radius * (1.2f + 0.12f * random.Unit()), radius * 0.09f);
            ink.Flat(stone.Transform(Geometry.Place(at, i * 15)), colours.Deep.Mix(colours.Fog, 0.35f).Veil(0.9f));
        }
    }

    /// <summary>Draws long flat clouds that cross the disc, lit along their upper edge.</summary>
    void DrawStreaks(Vector2 disc)
    {
        // The shape spans -1 to 1 sideways, so the scale below is half the width of the cloud. A
        // negative one mirrors it, which keeps five copies of one shape from looking alike.
        var cloud = Outline.Parse("-1,0! -0.6,-0.3 -0.36,-0.42! -0.2,-0.9 0.1,-1 0.3,-0.56! 0.6,-0.4 1,0! 0.2,0.16");
        for (int i = 0; i < 5; i++)
        {
            // The first factor is -1 for even and 1 for odd numbers, so the clouds alternate
            // between left and right. They step down by 66 from 110 above the disc's middle.
            var at = disc + new Vector2((i % 2 * 2 - 1) * random.Between(130, 260), -110 + i * 66 + random.Between(-14, 14));
            var streak = cloud.Transform(Matrix3x2.CreateScale(random.Sign() * random.Between(120, 220),
                random.Between(16, 30)) * Matrix3x2.CreateTranslation(at));
            ink.Flat(streak, colours.Mid.Mix(colours.Hot, 0.08f * i).Veil(0.9f));
            ink.Side(streak, new(3, 5), colours.Hot.Veil(0.7f), 1);
        }
    }

    /// <summary>
    /// Paints three layers from far to near. Each lies 62 units lower than the one before and is
    /// mixed further towards the deep colour, from 0.18 to 0.78, which makes it look nearer. With a
    /// room that ends at 800 the feet are at 545, 607 and 669.
    /// </summary>
    void DrawLand(Land kind)
    {
        for (int layer = 0; layer < 3; layer++)
        {
            float foot = 545 + layer * 62 + room.Bottom - 800;
            var colour = colours.Hot.Mix(colours.Mid, 0.45f).Mix(colours.Deep, 0.18f + layer * 0.3f).Veil(0.85f);
            var land = Scenery.Ridge(random, room, foot, kind == Land.Ridges ? 105 : 40, 0.011f - layer * 0.002f);
            if (kind != Land.Ridges)
                for (float x = room.Left - 20; x < room.Right + 20;)
                {
                    float width = random.Between(16, 46) * (1 + layer * 0.35f);
                    // This is 0 in the middle and 1 at 300 units or more to either side. It keeps
                    // growth low behind the subject: a drawn height of 100 in the first layer
                    // becomes 35 in the middle and 135 at the edge.
                    float aside = Math.Min(1, Math.Abs(x + width / 2 - 300) / 300);
                    float height = random.Between(60, 190) * (0.35f + aside) * (1 + 0.12f * layer);
                    // Growth stands 12 units below the foot and is painted before the ridge, which
                    // then covers its base. It is made opaque because neighbours may overlap and
                    // would show through each other.
                    ink.Flat(Growth(kind, x, foot + 12, width, height), colour.WithAlpha(255));
                    // Steps below one width overlap and those above leave a gap. The width is at
                    // least 16, so the loop moves on and ends.
                    x += width * random.Between(0.8f, 1.5f);
                }
            ink.Flat(land, colour);
            using var inside = ink.Inside(land);
            using var mist = Brush.Gradient(new(0, foot - 60), new(0, foot + 90), (colours.Hot.Veil(0), 0), (colours.Hot.Veil(0.26f), 1));
            ink.Canvas.DrawRect(room, mist);
        }
    }

    /// <summary>
    /// Fits a design of unit size to the given foot, width and height. The name of the enum member
    /// is part of the design's name, as in skyline-Towers, so renaming a member changes which
    /// design is looked up.
    /// </summary>
    static Outline Growth(Land kind, float x, float foot, float width, float height) =>
        Designs.Find($"skyline-{kind}")[0].Outline.Map(point => new(x + point.X * width, foot + point.Y * height));

    /// <summary>Draws far hills, then open ground that catches the disc's light.</summary>
    void DrawPlain()
    {
        float foot = 560 + room.Bottom - 800;
        ink.Flat(Scenery.Ridge(random, room, foot + 8, 90), colours.Hot.Mix(colours.Mid, 0.6f).Mix(colours.Deep, 0.2f).Veil(0.8f));
        ink.Flat(Scenery.Ridge(random, room, foot + 14, 46), colours.Mid.Mix(colours.Deep, 0.3f).Veil(0.9f));
        using (var ground = Brush.Gradient(new(0, foot), new(0, room.Bottom), (colours.Hot.Mix(colours.Mid, 0.4f), 0), (colours.Mid, 0.2f),
            (colours.Mid.Mix(colours.Deep, 0.75f), 1)))
            ink.Canvas.DrawRect(new SKRect(room.Left, foot, room.Right, room.Bottom), ground);
        for (int i = 0; i < 16; i++)
        {
            float depth = random.Unit();
            // Squaring the depth crowds the patches near the horizon, and nearer ones are larger.
            // A depth of 0.5 lies a quarter of the way down and is 130 by 5 in the sizes passed.
            float y = foot + 6 + depth * depth * (room.Bottom - foot);
            ink.Flat(Outline.Oval(random.Between(room.Left, room.Right), y, 40 + depth * 180, 1.5f + depth * 7), colours.Hot.Veil(0.12f), 2);
        }
    }

    /// <summary>Draws streaks of speed, far ships and the edge of a planet.</summary>
    void DrawSpace()
    {
        for (int i = 0; i < 40; i++)
        {
            var ray = Geometry.Polar(random.Between(0, 360), 1);
            // Streaks start at least 160 units from the centre, which leaves the middle free.
            // Thicker ones are longer: a width of 2 gives a length of 120.
            float start = random.Between(160, 520), width = random.Between(0.6f, 2);
            var centre = new Vector2(300, 380);
            ink.Line(Outline.Polyline(centre + ray * start, centre + ray * (start + 60 * width)), colours.DiscLight.Veil(random.Between(0.08f, 0.3f)), width);
        }
        for (int i = 0; i < 7; i++)
        {
            float x = random.Between(60, 540), y = random.Between(110, 330), size = random.Between(10, 30);
            var ship = Outline.Parse("-1,0! -0.3,-0.2! 0,-0.34! 1,0! 0,0.14!").Transform(Geometry.Place(new(x, y), scale: size));
            ink.Flat(ship, colours.Deep.Mix(colours.Mid, 0.4f).Veil(0.8f));
            // The light sits at the left tip of the hull, which is at -1 in the ship's own space
            // and so one size left of its place.
            ink.Flat(Outline.Circle(x - size, y, 1.6f), colours.DiscLight.Veil(0.8f), 1, SKBlendMode.Plus);
        }
        // The centre lies one radius below the wanted edge, so the top of the planet stands 110
        // units above the bottom of the room.
        DrawPlanetEdge(new(300 + random.Between(-120, 120), room.Bottom - 110 + 620), 620);
    }

    void DrawPlanetEdge(Vector2 at, float radius)
    {
        // Radius and centre grow by the same amount, so the top stays where it was while the arc
        // becomes flatter for a wider room. At a width of 800 the radius is 720 and the centre 100
        // lower.
        radius += (room.Width - 600) / 2;
        at.Y += (room.Width - 600) / 2;
        float top = at.Y - radius;
        const float air = 84;
        // Stops count from the centre of the planet as parts of radius plus air. For 620 and 84
        // the first is at about 0.88, which is the planet's edge, so the glow is strongest there
        // and fades outwards. The planet painted next covers the inside.
        using (var haze = Brush.Radial(at, radius + air, SKBlendMode.Screen, (colours.Hot.Veil(0.7f), radius / (radius + air)),
            (colours.Hot.Veil(0.2f), (radius + air * 0.4f) / (radius + air)), (colours.Hot.Veil(0), 1)))
            ink.Canvas.DrawCircle(at, radius + air, haze);
        using (var fill = Brush.Gradient(new(0, top), new(0, top + 150), (colours.Hot.Mix(colours.DiscLight, 0.6f), 0), (colours.Hot, 0.06f),
            (colours.Fog, 0.3f), (colours.Mid.Mix(colours.Deep, 0.5f), 1)))
            ink.Canvas.DrawCircle(at, radius, fill);
        // The clip keeps the clouds on the planet, since their places are drawn from a rectangle
        // that reaches beyond its curve.
        using var inside = ink.Inside(Outline.Circle(at.X, at.Y, radius));
        for (int i = 0; i < 14; i++)
            ink.Flat(Outline.Oval(random.Between(room.Left, room.Right), random.Between(top + 20, room.Bottom), random.Between(40, 140),
                random.Between(3, 9)), colours.DiscLight.Veil(0.14f), 3);
    }
}
