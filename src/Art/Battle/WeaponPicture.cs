namespace Orvo.Art;

/// <summary>Draws blades, their trails and bolts, as the battle's models and sprites wear them.</summary>
static class WeaponPicture
{
    /// <summary>Draws a blade that stands on its grip, point up.</summary>
    public static SKImage Blade(Recipe recipe)
    {
        var look = SideColours.Of(Side.Light);
        var palette = new Palette(SubjectColours.Of(Side.Light, 1), look) { ["glow"] = Tones.Hex(recipe.Words[0]) };
        using var stage = new Stage();
        new Vossel(new(stage, palette), Orvo.Battle.BattleDefine.WEAPON_CATEGORY.VOSSEL, new(recipe.Path, "blade")).Draw(new Arm { Angle = -90 });
        using var lit = stage.Finish();
        float unit = recipe.Height / 460f;
        return Layer.Draw(recipe.Width, recipe.Height, canvas =>
            lit.Draw(canvas, new(recipe.Width, recipe.Height),
                Matrix3x2.CreateScale(unit) * Matrix3x2.CreateTranslation(recipe.Width * 0.5f, recipe.Height * 0.86f), look));
    }

    /// <summary>Draws a blade that swallows light: nearly black, with a burning edge.</summary>
    public static SKImage DarkBlade(Recipe recipe) => Draw(recipe, ink =>
    {
        var colour = Tones.Hex(recipe.Words[0]);
        var blade = Outline.Parse("42,84! 40,52 46,22 56,3! 62,24 62,54 58,84!");
        ink.Flat(blade, colour.Veil(0.7f), 5, SKBlendMode.Plus);
        ink.Flat(blade, Tones.Hex("1A0A18"));
        ink.Side(blade, new(2.4f, 1), colour.Mix(Tones.White, 0.5f), 0.4f);
        ink.Line(blade, colour.Mix(Tones.White, 0.3f).Veil(0.9f), 1.2f);
        ink.Shape(Outline.Box(32, 84, 68, 87, 1), Tones.Hex("5C4868"), contact: 0);
        ink.Shape(Outline.Box(43, 87, 57, 98, 1), Tones.Hex("2A1E2C"), contact: 0);
    });

    /// <summary>Draws the light that a swing leaves: full at the left, gone at the right, brighter along its upper edge.</summary>
    public static SKImage Trail(Recipe recipe) => Draw(recipe, ink =>
    {
        var colour = Tones.Hex(recipe.Words[0]);
        using (var band = Brush.Gradient(Vector2.Zero, new(0, 100), (Tones.White, 0), (colour.Mix(Tones.White, 0.5f), 0.1f), (colour.Veil(0.85f), 0.3f),
            (colour.Veil(0.3f), 0.72f), (colour.Veil(0), 1)))
            ink.Canvas.DrawRect(0, 0, 100, 100, band);
        for (int i = 0; i < 9; i++)
            ink.Line(Outline.Polyline(new(0, 6 + i * 10), new(100, 3 + i * 9)), Tones.White.Veil(0.24f - i * 0.024f), 0.8f, 0.4f);
        using var fade = Brush.Gradient(Vector2.Zero, new(100, 0), (Tones.White, 0), (Tones.White.Veil(0.7f), 0.4f), (Tones.White.Veil(0), 1));
        ((SKPaint)fade).BlendMode = SKBlendMode.DstIn;
        ink.Canvas.DrawRect(0, 0, 100, 100, fade);
    });

    /// <summary>Draws a bolt on its way up.</summary>
    public static SKImage Bolt(Recipe recipe) => DrawFlying(recipe, (ink, length) => DrawBolt(ink, Tones.Hex(recipe.Words[0]), 19, length, rings: 2));

    /// <summary>Draws the bolts of a heavy gun, which has two barrels, of which one fires a little later.</summary>
    public static SKImage HeavyBolt(Recipe recipe) => DrawFlying(recipe, (ink, length) =>
    {
        foreach (var (aside, behind) in (ReadOnlySpan<(float, float)>)[(0, 0), (38, length * 0.2f)])
            using (ink.Within(Matrix3x2.CreateScale(0.62f, 0.8f) * Matrix3x2.CreateTranslation(aside, behind)))
                DrawBolt(ink, Tones.Hex(recipe.Words[0]), 21, length, rings: 0);
    });

    /// <summary>Draws a ball of light. Two flashes wind round each other behind it.</summary>
    public static SKImage Ion(Recipe recipe) => DrawFlying(recipe, (ink, _) =>
    {
        var colour = Tones.Hex(recipe.Words[0]);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            var flash = Outline.Polyline([.. Enumerable.Range(0, 6).Select(i => new Vector2(50 + side * (i % 2 == 0 ? 1 : -1) * (40 - i * 6), 60 + i * 38))]);
            ink.Line(flash, colour, 11, 3);
            ink.Line(flash, Tones.White, 4);
        }
        ink.Flat(Outline.Circle(50, 50, 42), colour, 3);
        ink.Flat(Outline.Circle(50, 50, 29), Tones.White, 2);
    });

    static void DrawBolt(Ink ink, SKColor colour, float width, float length, int rings)
    {
        Outline Drop(float part, float from, float to)
        {
            Vector2 At(float across, float down) => new(50 + across * width * part, float.Lerp(from, to, down));
            return new([Knot.Sharp(At(0, 0)), new(At(1, 0.16f)), new(At(0.7f, 0.5f)), Knot.Sharp(At(0, 1)), new(At(-0.7f, 0.5f)), new(At(-1, 0.16f))]);
        }
        ink.Flat(Drop(1.4f, 16, length - 12), colour.Veil(0.6f), 9, SKBlendMode.Plus);
        ink.Flat(Drop(1, 20, length * 0.86f), colour.Mix(Tones.White, 0.15f), 1.4f);
        ink.Flat(Drop(0.52f, 26, length * 0.56f), Tones.White, 1.6f);
        for (int i = 0; i < rings; i++)
            ink.Line(Outline.Oval(50, length * (0.42f + i * 0.1f), width * (1.5f - i * 0.2f), 5), colour.Mix(Tones.White, 0.4f).Veil(0.75f - i * 0.14f), 2,
                0.6f, SKBlendMode.Plus);
    }

    /// <summary>Draws something in flight, in a space that is 100 units wide and as long as the picture.</summary>
    static SKImage DrawFlying(Recipe recipe, Action<Ink, float> draw) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        float unit = recipe.Width / 100f;
        canvas.Scale(unit);
        draw(new(canvas), recipe.Height / unit);
    });

    static SKImage Draw(Recipe recipe, Action<Ink> draw) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        canvas.Scale(recipe.Width / 100f, recipe.Height / 100f);
        draw(new(canvas));
    });
}
