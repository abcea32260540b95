/*
 * Turns a recipe into a finished image: the words of the recipe choose shape and colour, and its
 * width and height set the pixels. Diamond, Badge and Insignia share a square of 100 units through
 * Draw and build on DrawPlate and DrawIcon. Ribbon scales its own space of 960 by 200, while Shape
 * and BossHeader work in pixels. Later strokes cover earlier ones, so the order within each method
 * runs from back to front.
 */
namespace Orvo.Art;

/// <summary>Draws small signs made of a coloured plate and an icon, readable at 16 pixels.</summary>
static class Signs
{
    /// <summary>
    /// Names without a folder: Diamond and Badge each put "icon/" before them, so an entry needs a
    /// shape of that name there.
    /// </summary>
    static readonly string[] roles = ["shield", "cannon", "scout", "heal", "gear", "leader", "bolt", "fighter"];
    static readonly string[] plates = ["C8642E", "A83226", "2FA8D8", "4A6AC8", "3A9A6A", "8A5CC0", "B8923A"];

    /// <summary>Draws a shape with room for its own glow.</summary>
    public static SKImage Shape(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        var shape = VectorShape.Find(recipe.Words[0])!;
        // Solves for the unit at which shape and glow together fill the width. A shape 24 wide
        // with a margin of 4 in an image of 64 pixels gets 64 / 32 = 2 pixels a unit, and 8 pixels
        // stay free on each side. A negative margin counts as 0, or the shape would spill over the
        // image.
        float unit = recipe.Width / (shape.Size.Width + 2 * Math.Max(0, shape.Margin));
        float margin = Math.Max(0, shape.Margin) * unit;
        shape.Draw(canvas, new SKRect(margin, margin, recipe.Width - margin, recipe.Height - margin), Tones.White, unit);
    });

    /// <summary>Draws a standing diamond, as it floats over things on the map.</summary>
    public static SKImage Diamond(Recipe recipe) => Draw(recipe, ink =>
    {
        var plate = Outline.Polygon(new(50, 4), new(96, 50), new(50, 96), new(4, 50));
        DrawPlate(ink, plate, Tones.Hex(recipe.Word(1, plates)));
        DrawIcon(ink, "icon/" + recipe.Word(0, roles), new(50, 50), 46);
    });

    /// <summary>Draws a cut square, for peoples, roles and systems.</summary>
    public static SKImage Badge(Recipe recipe) => Draw(recipe, ink =>
    {
        var plate = Outline.Polygon(new(20, 5), new(95, 5), new(95, 80), new(80, 95), new(5, 95), new(5, 20));
        DrawPlate(ink, plate, Tones.Hex(recipe.Word(1, plates)));
        // Here the word is the whole name of the shape, folder included, unlike in Diamond, which
        // adds the folder itself.
        DrawIcon(ink, recipe.Word(0, [.. roles.Select(role => "icon/" + role)]), new(50, 50), 68);
    });

    /// <summary>Draws the light of a league, from a wick to the wheel of worlds, in ever richer metal.</summary>
    public static SKImage Insignia(Recipe recipe)
    {
        SKColor[] metals = [Tones.Hex("8A5A3C"), Tones.Hex("A8744A"), Tones.Hex("8A94AD"), Tones.Hex("B8C2DA"), Tones.Hex("E0A83A"), Tones.Hex("FFC857"),
            Tones.Hex("4EC8E0"), Tones.Hex("B37BF2")];
        // Gathers the digits of the whole path, so those in a folder name count too.
        string digits = new string([.. recipe.Path.Where(char.IsAsciiDigit)]);
        // Leagues count from 1 in the path and from 0 here: 1 becomes 0, 8 becomes 7, and 9 starts
        // again at 0. At most eight digits are parsed, which an int can hold. With none or more,
        // the path seeds the choice, so the same path keeps its league.
        int league = digits.Length is > 0 and < 9 ? (int.Parse(digits, System.Globalization.CultureInfo.InvariantCulture) + 7) % 8
            : new RandomStream(recipe.Path, "league").Index(8);
        return Draw(recipe, ink =>
        {
            var metal = metals[league];
            if (league >= 4)
                ink.Flat(Outline.Circle(50, 50, 31), metal.Veil(0.6f), 6, SKBlendMode.Plus);
            // Wings grow with the league.
            for (int i = 0; i < league / 2 + 1; i++)
            {
                // Each further feather is turned 19 degrees more, is 2 units shorter and darker.
                // Leagues 0 and 1 have one pair, 6 and 7 have four. The copy mirrored about x 50
                // is darker still, as if the light came from one side.
                var feather = Outline.Leaf(new(58, 62), -8 - i * 19, 41 - i * 2, 15);
                DrawPlate(ink, feather, metal.Darker(0.1f + i * 0.08f));
                DrawPlate(ink, feather.Map(point => new(100 - point.X, point.Y)), metal.Darker(0.2f + i * 0.08f));
            }
            // Comes after the wings to cover their roots.
            DrawPlate(ink, Hexagon(50, 50, 30), metal);
            ink.Flat(Hexagon(50, 50, 23), metal.Darker(0.62f));
            DrawIcon(ink, $"league/{league + 1}", new(50, 50), 33, metal.Lighter(0.75f));
        });
    }

    /// <summary>Draws a ribbon behind the large words that open and close a battle: a dark band with edges and slashes of light.</summary>
    public static SKImage Ribbon(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        // Width and height scale apart, so a recipe that is not 24 to 5 stretches the design.
        canvas.Scale(recipe.Width / 960f, recipe.Height / 200f);
        var ink = new Ink(canvas);
        var colour = Tones.Hex(recipe.Words[0]);
        using (var glow = Brush.Gradient(Vector2.Zero, new(960, 0), (colour.Veil(0), 0.06f), (colour.Veil(0.5f), 0.5f), (colour.Veil(0), 0.94f)))
            ink.Shaded(Outline.Box(40, 40, 920, 160), glow, 16);
        // The upper edge runs from 62 to 960 and the lower from 0 to 898. The two lines of light
        // below repeat these starts and the length 898, so change them together.
        var band = Outline.Polygon(new(62, 46), new(960, 46), new(898, 154), new(0, 154));
        using (var fill = Brush.Gradient(Vector2.Zero, new(960, 0), (Tones.Night.Veil(0), 0), (colour.Darker(0.8f).Veil(0.94f), 0.24f),
            (colour.Darker(0.62f).Veil(0.96f), 0.5f), (colour.Darker(0.8f).Veil(0.94f), 0.76f), (Tones.Night.Veil(0), 1)))
            ink.Shaded(band, fill);
        foreach (var (y, shift) in new[] { (46f, 62f), (154, 0) })
            using (var edge = Brush.Gradient(new(shift, 0), new(shift + 898, 0), (colour.Veil(0), 0), (colour.Mix(Tones.White, 0.6f), 0.5f),
                (colour.Veil(0), 1)))
                canvas.DrawRect(shift, y - 2, 898, 4, edge);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            for (int i = 0; i < 5; i++)
            {
                // The slashes stand 330 to 434 units from the middle, which leaves the centre free
                // for the words. They fade outwards from 0.85 to 0.17 and lean the same way on
                // both sides, like the ends of the band.
                int x = 480 + side * (330 + i * 26);
                ink.Flat(Outline.Polygon(new(x + 18, 74), new(x + 30, 74), new(x - 6, 126), new(x - 18, 126)),
                    colour.Mix(Tones.White, 0.3f).Veil(0.85f - i * 0.17f));
            }
    });

    /// <summary>Draws a wide ribbon in the side's colour, its emblem in the middle, free for a name on both sides.</summary>
    public static SKImage BossHeader(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        var ink = new Ink(canvas);
        // Nearly all measures follow the height, so a wider image gains only room at the sides and
        // the emblem keeps its size.
        float width = recipe.Width, height = recipe.Height, slant = height * GateRing.Lean;
        var colour = Tones.Hex(recipe.Words[0]);
        using (var ribbon = Brush.Gradient(new(0, 0), new(width, 0), (colour.Veil(0), 0), (colour.Darker(0.35f).Veil(0.94f), 0.28f), (colour, 0.5f),
            (colour.Darker(0.35f).Veil(0.94f), 0.72f), (colour.Veil(0), 1)))
            canvas.DrawRect(0, height * 0.16f, width, height * 0.68f, ribbon);
        foreach (float y in (ReadOnlySpan<float>)[0.16f, 0.84f])
            using (var edge = Brush.Gradient(new(0, 0), new(width, 0), (Tones.Cream.Veil(0), 0.08f), (Tones.Cream.Veil(0.85f), 0.5f),
                (Tones.Cream.Veil(0), 0.92f)))
                canvas.DrawRect(0, height * y - 1, width, 2, edge);
        for (int i = 0; i < 4; i++)
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                // The emblem reaches half the height from the middle, so the first slash, at 0.62,
                // clears it. With a height of 100 they stand 62, 82, 102 and 122 pixels out.
                float x = width / 2 + side * (height * 0.62f + i * height * 0.2f);
                ink.Flat(Outline.Polygon(new(x + slant * 0.34f, height * 0.3f), new(x + slant * 0.34f + 7, height * 0.3f),
                    new(x - slant * 0.34f + 7, height * 0.7f), new(x - slant * 0.34f, height * 0.7f)), Tones.Cream.Veil(0.7f - i * 0.16f));
            }
        // Drawn last and over the full height, so it rises above and below the ribbon, which
        // covers only 0.16 to 0.84.
        VectorShape.Find("picture/" + recipe.Words[1])!.Draw(canvas, SKRect.Create(width / 2 - height / 2, 0, height, height), Tones.White);
    });

    /// <summary>
    /// Starting at -90 degrees puts one corner at the top and one at the bottom.
    /// </summary>
    static Outline Hexagon(float x, float y, float radius) =>
        Outline.Polygon([.. Enumerable.Range(0, 6).Select(i => new Vector2(x, y) + Geometry.Polar(i * 60 - 90, radius))]);

    static SKImage Draw(Recipe recipe, Action<Ink> draw) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        canvas.Scale(recipe.Width / 100f, recipe.Height / 100f);
        draw(new(canvas));
    });

    /// <summary>
    /// Layers a soft shadow 3 units lower, a diagonal gradient over the plate's bounds and a bright
    /// rim.
    /// </summary>
    static void DrawPlate(Ink ink, Outline plate, SKColor colour)
    {
        ink.Flat(plate.Move(0, 3), Tones.Night.Veil(0.6f), 3);
        var box = plate.Bounds;
        using (var fill = Brush.Gradient(new(box.Left, box.Top), new(box.Right, box.Bottom), (colour.Mix(Tones.White, 0.34f), 0), (colour, 0.45f),
            (colour.Darker(0.5f), 1)))
            ink.Shaded(plate, fill);
        // Keeps the rim within the plate until the method ends: of the stroke of 5, only the inner
        // 2.5 show, and the outline does not grow.
        using var inside = ink.Inside(plate);
        using var edge = Brush.Gradient(new(box.Left, box.Top), new(box.Right, box.Bottom), (Tones.White.Veil(0.85f), 0), (Tones.White.Veil(0.1f), 0.55f),
            (Tones.White.Veil(0.25f), 1));
        // The settings made through line apply to edge, which turns the last call from a fill into
        // a stroke.
        SKPaint line = edge;
        line.Style = SKPaintStyle.Stroke;
        line.StrokeWidth = 5;
        ink.Shaded(plate, edge);
    }

    /// <summary>
    /// Draws the icon twice, first as a dark copy 2 units lower, so that it stands out from the
    /// plate. The colour reaches only layers that leave theirs open. The name must exist.
    /// </summary>
    static void DrawIcon(Ink ink, string name, Vector2 at, float size, SKColor? colour = null)
    {
        var icon = VectorShape.Find(name)!;
        icon.Draw(ink.Canvas, SKRect.Create(at.X - size / 2, at.Y - size / 2 + 2, size, size), Tones.Night.Veil(0.45f));
        icon.Draw(ink.Canvas, SKRect.Create(at.X - size / 2, at.Y - size / 2, size, size), colour ?? Tones.White);
    }
}
