namespace Orvo.Art;

using System.Numerics;
using SkiaSharp;

/// <summary>Panels, bands, veils and backdrops that stand behind or over the play.</summary>
static class StagePicture
{
    /// <summary>Unrest for cloaked things; its edges meet.</summary>
    public static SKImage Noise(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        using var grey = SKColorFilter.CreateColorMatrix([1.8f, 0, 0, 0, -0.4f, 1.8f, 0, 0, 0, -0.4f, 1.8f, 0, 0, 0, -0.4f, 0, 0, 0, 0, 1]);
        using var noise = SKShader.CreatePerlinNoiseTurbulence(6f / recipe.Width, 18f / recipe.Height, 4, 7, new SKSizeI(recipe.Width, recipe.Height));
        using var paint = new SKPaint { Shader = noise, ColorFilter = grey };
        canvas.DrawRect(0, 0, recipe.Width, recipe.Height, paint);
    });

    public static SKImage Shadow(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        canvas.Scale(recipe.Width / 2f, recipe.Height / 2f);
        using var fill = Brush.Radial(new(1, 1), 1, SKBlendMode.SrcOver, (Tones.Night.Veil(0.78f), 0), (Tones.Night.Veil(0.62f), 0.45f),
            (Tones.Night.Veil(0.2f), 0.78f), (Tones.Night.Veil(0), 1));
        canvas.DrawCircle(1, 1, 1, fill);
    });

    /// <summary>A wide plate in the side's colour, cut along the game's slant.</summary>
    public static SKImage Panel(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        float width = recipe.Width, height = recipe.Height, slant = height * 0.445f;
        var colour = Tones.Hex(recipe.Words[0]);
        var ink = new Ink(canvas);
        var plate = Outline.Polygon(new(slant, 0), new(width, 0), new(width - slant, height), new(0, height));
        using (var path = plate.ToPath())
        using (var fill = Brush.Gradient(Vector2.Zero, new(width, 0), (colour.Darker(0.55f), 0), (colour, 0.5f), (colour.Darker(0.55f), 1)))
            canvas.DrawPath(path, fill);
        using (ink.Inside(plate))
            for (var i = 0; i < 26; i++)
            {
                var x = i * width / 24;
                ink.Flat(Outline.Polygon(new(x + slant, 0), new(x + slant + 5, 0), new(x + 5, height), new(x, height)), Tones.White.Veil(0.05f));
            }
        ink.Side(plate, new(0, 3), Tones.White.Veil(0.5f));
        ink.Side(plate, new(0, -3), Tones.Night.Veil(0.5f));
    });

    /// <summary>Stars that rush past sideways behind two faces; its ends meet.</summary>
    public static SKImage StarBand(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        float width = recipe.Width, height = recipe.Height;
        var colour = Tones.Hex(recipe.Words[0]);
        using (var ground = Brush.Gradient(Vector2.Zero, new(0, height), (Tones.Night, 0), (colour.Darker(0.72f), 0.3f), (colour.Darker(0.45f), 0.5f),
            (colour.Darker(0.72f), 0.7f), (Tones.Night, 1)))
            canvas.DrawRect(0, 0, width, height, ground);
        var ink = new Ink(canvas);
        var random = new RandomStream("star band", "streaks");
        for (var i = 0; i < 110; i++)
        {
            float x = random.Between(0, width), y = height * (0.5f + 0.5f * (random.Unit() + random.Unit() - 1)), length = random.Between(12, 150),
                thick = random.Between(0.8f, 3.4f);
            var bright = random.Between(0.15f, 0.8f);
            foreach (var shift in (ReadOnlySpan<float>)[0, -width])
            {
                using var streak = Brush.Gradient(new(x + shift, 0), new(x + shift + length, 0), (colour.Mix(Tones.White, 0.6f).Veil(0), 0),
                    (colour.Mix(Tones.White, 0.6f).Veil(bright), 0.9f), (Tones.White.Veil(bright), 1));
                canvas.DrawRoundRect(x + shift, y, length, thick, thick / 2, thick / 2, streak);
            }
        }
        foreach (var y in (ReadOnlySpan<float>)[0, height - 3]) ink.Flat(Outline.Box(0, y, width, y + 3), colour.Mix(Tones.White, 0.4f));
    });

    /// <summary>The back of a card: the two half rings of the game's name.</summary>
    public static SKImage CardBack(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        var unit = recipe.Width / 210f;
        canvas.Scale(unit);
        var ink = new Ink(canvas);
        float height = recipe.Height / unit;
        var centre = new Vector2(105, height / 2);
        using (var ground = Brush.Gradient(Vector2.Zero, new(210, height), (Tones.Hex("223058"), 0), (Tones.Hex("141C33"), 0.5f), (Tones.Hex("0A0F1E"), 1)))
            canvas.DrawRect(0, 0, 210, height, ground);
        for (var i = -4; i < 12; i++)
            ink.Flat(Outline.Polygon(new(i * 28 + height * 0.445f, 0), new(i * 28 + 12 + height * 0.445f, 0), new(i * 28 + 12, height), new(i * 28, height)),
                Tones.Hex("5A72B5").Veil(0.07f));
        ink.Flat(Outline.Circle(centre.X, centre.Y, 60), Tones.Hex("4EA3F0").Veil(0.3f), 24, SKBlendMode.Screen);
        ink.Shape(GateRing.Half(centre, 38, 54, 1), Tones.Hex("C8D2EC"));
        ink.Shape(GateRing.Half(centre, 38, 54, -1), Tones.Hex("E0A83A"));
        ink.Line(Outline.Box(9, 9, 201, height - 9, 6), Tones.Hex("5A72B5").Veil(0.8f), 1.6f);
        Finish.Grain(canvas, new(0, 0, 210, height), 0.1f);
    });

    /// <summary>The lance of the station: a quarry platform that cuts with light.</summary>
    public static SKImage Lance(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        float width = recipe.Width, height = recipe.Height;
        var look = SideColours.Of(Side.Dark);
        using (var sky = Brush.Gradient(Vector2.Zero, new(width, height), (Tones.Hex("07050F"), 0), (Tones.Hex("3A0A1C"), 0.5f), (Tones.Hex("12040D"), 1)))
            canvas.DrawRect(0, 0, width, height, sky);
        new Haze(Tones.Hex("C8342E"), new(0.004f, 0.006f), 5, 3, -1.3f).Draw(canvas, new(width * 0.55f, height / 2), new(width * 0.6f, height * 0.5f));
        var ink = new Ink(canvas);
        Scenery.Stars(ink, new("lance", "stars"), new(0, 0, width, height * 1.6f), 260, Tones.Hex("FFE6DC"));
        Scenery.Disc(ink, new(width * 0.86f, height * 0.5f), height * 0.3f, look);
        var from = new Vector2(width * 0.46f, height * 0.5f);
        var to = new Vector2(width * 0.76f, height * 0.5f);
        foreach (var (thick, blur, colour) in new[] { (46f, 18f, "FF5A3C"), (20, 6, "FF9A6A"), (8, 1, "FFFFFF") })
            ink.Line(Outline.Polyline(from, to), Tones.Hex(colour).Veil(0.9f), thick, blur, SKBlendMode.Plus);
        ink.Flat(Outline.Circle(to.X, to.Y, 46), Tones.Hex("FFD9A0"), 22, SKBlendMode.Plus);
        using var ship = WarshipPicture.Draw(new(recipe.Path, (int)(width * 0.56f), (int)(width * 0.23f), "warship", ["wheel", "Dark", "3"]));
        canvas.DrawImage(ship, -width * 0.02f, height * 0.5f - ship.Height * 0.52f, Layer.Smooth);
        Finish.Vignette(canvas, new(0, 0, width, height), Tones.Hex("07050F"));
    });

    /// <summary>Light and weather that lies over a whole map, clear in the middle.</summary>
    public static SKImage Weather(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        float width = recipe.Width, height = recipe.Height;
        var ink = new Ink(canvas);
        void Corners(string colour, float strength, float clear)
        {
            canvas.Save();
            canvas.Scale(width, height);
            using var veil = Brush.Radial(new(0.5f, 0.52f), 0.86f, SKBlendMode.SrcOver, (Tones.Hex(colour).Veil(0), clear),
                (Tones.Hex(colour).Veil(strength), 1));
            canvas.DrawRect(0, 0, 1, 1, veil);
            canvas.Restore();
        }
        void Rays(string colour, int count, float strength)
        {
            var random = new RandomStream(recipe.Words[0], "rays");
            for (var i = 0; i < count; i++)
            {
                float x = random.Between(-0.4f, 0.9f) * width, wide = random.Between(20, 90);
                var ray = Outline.Polygon(new(x, -10), new(x + wide, -10), new(x + wide * 2.4f + height * 0.445f, height), new(x + height * 0.445f, height));
                using var path = ray.ToPath();
                using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 9);
                using var light = Brush.Gradient(Vector2.Zero, new(0, height * 0.8f), (Tones.Hex(colour).Veil(strength), 0), (Tones.Hex(colour).Veil(0), 1));
                ((SKPaint)light).MaskFilter = soft;
                canvas.DrawPath(path, light);
            }
        }
        switch (recipe.Word(0, "shine"))
        {
            case "shine": Rays("FFF6D8", 9, 0.3f); break;
            case "sunset": Corners("E0602E", 0.42f, 0.3f); Rays("FFB06A", 6, 0.26f); break;
            case "night-front": Corners("050818", 0.82f, 0.2f); break;
            default:
                using (var dusk = Brush.Fill(Tones.Hex("0A1230").Veil(0.5f))) canvas.DrawRect(0, 0, width, height, dusk);
                Scenery.Stars(ink, new("night", "stars"), new(0, 0, width, height), 240, Tones.Hex("DCE8FF"));
                break;
        }
    });

    /// <summary>A boarding pod, flying to the right.</summary>
    public static SKImage Pod(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        canvas.Scale(recipe.Width / 128f, recipe.Height / 96f);
        var ink = new Ink(canvas);
        ink.Flat(Outline.Parse("4,48! 30,38 52,40 52,56 30,58"), Tones.Hex("FFB04A").Veil(0.9f), 5, SKBlendMode.Plus);
        ink.Flat(Outline.Parse("14,48! 34,43 52,43 52,53 34,53"), Tones.Hex("FFF4DC"), 1);
        ink.Shape(Outline.Polygon(new(46, 34), new(62, 14), new(74, 16), new(70, 36)), Tones.Hex("5C6C94"));
        ink.Shape(Outline.Polygon(new(46, 62), new(62, 82), new(74, 80), new(70, 60)), Tones.Hex("4A5880"));
        ink.Shape(Outline.Parse("44,30! 84,28 112,38 122,48! 112,58 84,68 44,66!"), Tones.Hex("B8C4DC"));
        ink.Shape(Outline.Parse("88,32! 108,40 116,48! 108,56 88,64!"), Tones.Hex("FFC857"), contact: 0);
        ink.Flat(Outline.Box(56, 42, 78, 50, 3), Tones.Hex("16203C"));
        ink.Flat(Outline.Box(58, 43.5f, 68, 46, 1), Tones.Hex("8FE0FF"));
    });

    /// <summary>The rim of a planet under a fight between ships.</summary>
    public static SKImage PlanetEdge(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        float width = recipe.Width, height = recipe.Height, radius = width * 0.9f;
        var centre = new Vector2(width / 2, radius + height * 0.2f);
        var ink = new Ink(canvas);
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

    /// <summary>Stars drawn out by speed; its ends meet.</summary>
    public static SKImage SpeedStars(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        float width = recipe.Width, height = recipe.Height;
        var random = new RandomStream("speed", "stars");
        for (var i = 0; i < 150; i++)
        {
            float x = random.Between(0, width), y = random.Between(0, height), near = random.Unit() * random.Unit(), length = 8 + near * 130;
            foreach (var shift in (ReadOnlySpan<float>)[0, -width])
            {
                using var streak = Brush.Gradient(new(x + shift, 0), new(x + shift + length, 0), (Tones.Hex("BFD8FF").Veil(0), 0),
                    (Tones.White.Veil(0.35f + near * 0.6f), 1));
                canvas.DrawRoundRect(x + shift, y, length, 1 + near * 2.4f, 1, 1, streak);
            }
        }
    });
}
