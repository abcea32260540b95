/*
 * Paints backgrounds and stage pieces of a battle, each from a recipe that gives the size and, for
 * panels and star bands, the colour in its first word. The methods are independent and return the
 * image that Layer.Draw makes from their callback. Within a callback things are painted from back
 * to front, so moving a step changes what covers what. Random streaks have fixed seeds, so two
 * bands of one size differ in colour alone.
 */
namespace Orvo.Art;

/// <summary>Draws what stands behind the cards of a battle: panels, bands, shadows, the back of a card.</summary>
static class StagePicture
{
    /// <summary>Draws a flicker for cloaked things. The edges of the picture meet.</summary>
    public static SKImage Noise(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        // Red, green and blue all become 1.8 times the noise's red minus 0.4, and the last row
        // sets alpha to 1. Red of 0.5 stays 0.5, below about 0.22 it turns black and above about
        // 0.78 white, which gives hard contrast without holes.
        using var grey = SKColorFilter.CreateColorMatrix([1.8f, 0, 0, 0, -0.4f, 1.8f, 0, 0, 0, -0.4f, 1.8f, 0, 0, 0, -0.4f, 0, 0, 0, 0, 1]);
        // The size passed last makes the noise repeat without a seam at that distance, so it has
        // to equal the size of the picture.
        using var noise = SKShader.CreatePerlinNoiseTurbulence(6f / recipe.Width, 18f / recipe.Height, 4, 7, new SKSizeI(recipe.Width, recipe.Height));
        using var paint = new SKPaint { Shader = noise, ColorFilter = grey };
        canvas.DrawRect(0, 0, recipe.Width, recipe.Height, paint);
    });

    /// <summary>
    /// Draws a soft dark spot that fills the picture. The space is 2 by 2 units with a circle of
    /// radius 1, so a wide picture gets a flat oval. The last colour stop is fully clear, which
    /// leaves no visible rim.
    /// </summary>
    public static SKImage Shadow(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        canvas.Scale(recipe.Width / 2f, recipe.Height / 2f);
        using var fill = Brush.Radial(new(1, 1), 1, SKBlendMode.SrcOver, (Tones.Night.Veil(0.78f), 0), (Tones.Night.Veil(0.62f), 0.45f),
            (Tones.Night.Veil(0.2f), 0.78f), (Tones.Night.Veil(0), 1));
        canvas.DrawCircle(1, 1, 1, fill);
    });

    /// <summary>Draws the side's colour on a panel: strong at the left and lost to the right, with a few bands along the game's slant.</summary>
    public static SKImage Panel(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        float width = recipe.Width, height = recipe.Height, slant = height * GateRing.Lean;
        var colour = Tones.Hex(recipe.Words[0]);
        var ink = new Ink(canvas);
        // This clip to rounded corners holds until the callback ends, so it also trims the slanted
        // bands and the bright line at the top.
        using var plate = ink.Inside(Outline.Box(0, 0, width, height, height * 0.07f));
        using (var fill = Brush.Gradient(Vector2.Zero, new(width, 0), (colour, 0), (colour.Darker(0.3f).Veil(0.8f), 0.35f),
            (colour.Darker(0.5f).Veil(0.25f), 1)))
            canvas.DrawRect(0, 0, width, height, fill);
        // Each entry holds the left end at the bottom, the width and the strength; the top is
        // shifted by the slant. Two bands are tied to the right end: at a width of 400 the third
        // stands from 304 to 330 at the bottom.
        foreach (var (x, wide, strength) in (ReadOnlySpan<(float, float, float)>)[(-20, 70, 0.1f), (62, 12, 0.1f), (width - 96, 26, 0.05f),
            (width - 58, 8, 0.05f)])
            ink.Flat(Outline.Polygon(new(x + slant, 0), new(x + slant + wide, 0), new(x + wide, height), new(x, height)), Tones.White.Veil(strength));
        using var edge = Brush.Gradient(Vector2.Zero, new(width, 0), (colour.Mix(Tones.White, 0.6f), 0), (colour.Veil(0), 1));
        canvas.DrawRect(0, 0, width, 3, edge);
    });

    /// <summary>Draws stars that rush past sideways behind two faces. The ends of the picture meet.</summary>
    public static SKImage StarBand(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        float width = recipe.Width, height = recipe.Height;
        var colour = Tones.Hex(recipe.Words[0]);
        using (var ground = Brush.Gradient(Vector2.Zero, new(0, height), (Tones.Night, 0), (colour.Darker(0.72f), 0.3f), (colour.Darker(0.45f), 0.5f),
            (colour.Darker(0.72f), 0.7f), (Tones.Night, 1)))
            canvas.DrawRect(0, 0, width, height, ground);
        var ink = new Ink(canvas);
        var random = new RandomStream("star band", "streaks");
        for (int i = 0; i < 110; i++)
        {
            // Adding two draws and taking away 1 gathers the streaks round the middle line. Two
            // draws of 0.5 give half the height, and the edge is reached just when both are near 0
            // or both near 1.
            float x = random.Between(0, width), y = height * (0.5f + 0.5f * (random.Unit() + random.Unit() - 1)), length = random.Between(12, 150),
                thick = random.Between(0.8f, 3.4f);
            float bright = random.Between(0.15f, 0.8f);
            // A copy one width to the left completes streaks that cross the right edge, so the
            // band can be repeated sideways. One copy is enough while the picture is wider than
            // the longest streak, 150 pixels.
            foreach (float shift in (ReadOnlySpan<float>)[0, -width])
            {
                using var streak = Brush.Gradient(new(x + shift, 0), new(x + shift + length, 0), (colour.Mix(Tones.White, 0.6f).Veil(0), 0),
                    (colour.Mix(Tones.White, 0.6f).Veil(bright), 0.9f), (Tones.White.Veil(bright), 1));
                canvas.DrawRoundRect(x + shift, y, length, thick, thick / 2, thick / 2, streak);
            }
        }
        foreach (float y in (ReadOnlySpan<float>)[0, height - 3])
            ink.Flat(Outline.Box(0, y, width, y + 3), colour.Mix(Tones.White, 0.4f));
    });

    /// <summary>Draws the back of a card: the two half rings of the game's name.</summary>
    public static SKImage CardBack(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        // The space is 210 units wide and as high as the recipe's ratio asks, so the rings stay
        // round. A picture of 420 by 600 gets a unit of 2 and a height of 300.
        float unit = recipe.Width / 210f;
        canvas.Scale(unit);
        var ink = new Ink(canvas);
        float height = recipe.Height / unit;
        float slant = height * GateRing.Lean;
        var centre = new Vector2(105, height / 2);
        using (var ground = Brush.Gradient(Vector2.Zero, new(210, height), (Tones.Hex("223058"), 0), (Tones.Hex("141C33"), 0.5f), (Tones.Hex("0A0F1E"), 1)))
            canvas.DrawRect(0, 0, 210, height, ground);
        // The stripes are 12 wide and 28 apart. They start 112 units left of the card and end 110
        // past its right edge, which leaves room for the shift that the slant gives their upper
        // ends.
        for (int i = -4; i < 12; i++)
            ink.Flat(Outline.Polygon(new(i * 28 + slant, 0), new(i * 28 + 12 + slant, 0), new(i * 28 + 12, height), new(i * 28, height)),
                Tones.Hex("5A72B5").Veil(0.07f));
        ink.Flat(Outline.Circle(centre.X, centre.Y, 60), Tones.Hex("4EA3F0").Veil(0.3f), 24, SKBlendMode.Screen);
        ink.Shape(GateRing.Half(centre, 38, 54, 1), Tones.Hex("C8D2EC"));
        ink.Shape(GateRing.Half(centre, 38, 54, -1), Tones.Hex("E0A83A"));
        ink.Line(Outline.Box(9, 9, 201, height - 9, 6), Tones.Hex("5A72B5").Veil(0.8f), 1.6f);
        // The grain comes last so that it lies over the ground, rings and frame alike.
        Finish.Grain(canvas, new(0, 0, 210, height), 0.1f);
    });

    /// <summary>Draws the lance of the station: a quarry platform that cuts with light.</summary>
    public static SKImage Lance(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        float width = recipe.Width, height = recipe.Height;
        // The side is fixed here, so the recipe decides the size but not the colours.
        var look = SideColours.Of(Side.Dark);
        using (var sky = Brush.Gradient(Vector2.Zero, new(width, height), (Tones.Hex("07050F"), 0), (Tones.Hex("3A0A1C"), 0.5f), (Tones.Hex("12040D"), 1)))
            canvas.DrawRect(0, 0, width, height, sky);
        new Haze(Tones.Hex("C8342E"), new(0.004f, 0.006f), 5, 3, -1.3f).Draw(canvas, new(width * 0.55f, height / 2), new(width * 0.6f, height * 0.5f));
        var ink = new Ink(canvas);
        Scenery.Stars(ink, new("lance", "stars"), new(0, 0, width, height * 1.6f), 260, Tones.Hex("FFE6DC"));
        Scenery.Disc(ink, new(width * 0.86f, height * 0.5f), height * 0.3f, look);
        // The beam starts at 0.46 of the width, while the ship drawn later reaches to 0.54. The
        // ship therefore lies over the start of the beam, which seems to come out of it.
        var from = new Vector2(width * 0.46f, height * 0.5f);
        var to = new Vector2(width * 0.76f, height * 0.5f);
        // Three strokes from wide and red to thin and white add up to a hot core with a soft rim.
        // The blur shrinks with the thickness, which keeps the core sharp.
        foreach (var (thick, blur, colour) in new[] { (46f, 18f, "FF5A3C"), (20, 6, "FF9A6A"), (8, 1, "FFFFFF") })
            ink.Line(Outline.Polyline(from, to), Tones.Hex(colour).Veil(0.9f), thick, blur, SKBlendMode.Plus);
        ink.Flat(Outline.Circle(to.X, to.Y, 46), Tones.Hex("FFD9A0"), 22, SKBlendMode.Plus);
        // The ship is a picture of its own with a recipe made on the spot: this path, 0.56 by 0.23
        // of the width, and its own words. It is disposed after it has been copied onto the
        // canvas.
        using var ship = WarshipPicture.Draw(new(recipe.Path, (int)(width * 0.56f), (int)(width * 0.23f), "warship", ["wheel", "Dark", "3"]));
        canvas.DrawImage(ship, -width * 0.02f, height * 0.5f - ship.Height * 0.52f, Layer.Smooth);
        Finish.Vignette(canvas, new(0, 0, width, height), Tones.Hex("07050F"));
    });
}
