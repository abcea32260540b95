namespace Orvo.Art;

/// <summary>Draws the sign of a skill: a piece of glowing metal with a dark rim, so that it reads on any card. The battle dyes it.</summary>
static class EmblemPicture
{
    const string Broken = "-broken";

    /// <summary>The size of the picture in units. The outline takes 100 of them; the rest is for its glow.</summary>
    const float Size = 150;

    public static SKImage Draw(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        string name = Path.GetFileName(recipe.Path);
        using var whole = Emblems.Find(name.Replace(Broken, "")) ?? Emblems.Find("spark")!;
        using var outline = name.EndsWith(Broken, StringComparison.Ordinal) ? Break(whole) : new SKPath(whole);
        var colour = Tones.Hex(recipe.Words[0]);
        canvas.Scale(recipe.Width / Size);
        canvas.Translate(Size / 2, Size / 2);
        using (var glow = Brush.Line(colour, 20, 6)) canvas.DrawPath(outline, glow);
        using (var rim = Brush.Line(colour.Darker(0.9f), 9)) canvas.DrawPath(outline, rim);
        using (var metal = Brush.Gradient(new(-22, -44), new(22, 48), (Tones.White, 0), (Tones.White, 0.3f), (colour.Mix(Tones.White, 0.72f), 0.52f),
            (colour.Mix(Tones.White, 0.45f), 0.54f), (colour, 1)))
            canvas.DrawPath(outline, metal);
        DrawEdge(canvas, outline, -3, colour.Darker(0.3f));
        DrawEdge(canvas, outline, 1.6f, Tones.White);
    });

    /// <summary>Colours what the outline leaves free when it is moved away from the light.</summary>
    static void DrawEdge(SKCanvas canvas, SKPath outline, float width, SKColor colour)
    {
        using var moved = new SKPath(outline);
        moved.Transform(SKMatrix.CreateTranslation(width * 0.8f, width));
        using var edge = outline.Op(moved, SKPathOp.Difference);
        using var fill = Brush.Fill(colour);
        if (edge != null)
            canvas.DrawPath(edge, fill);
    }

    /// <summary>Breaks a shape into two halves that lean away from a jagged crack.</summary>
    static SKPath Break(SKPath whole)
    {
        using var side = SKPath.ParseSvgPathData("M-90 -90H-34L-8 -26L-14 -8L10 2L4 20L34 90H-90Z");
        using var left = whole.Op(side, SKPathOp.Intersect);
        using var right = whole.Op(side, SKPathOp.Difference);
        left.Transform(SKMatrix.CreateRotationDegrees(-7).PostConcat(SKMatrix.CreateTranslation(-6, 4)));
        right.Transform(SKMatrix.CreateRotationDegrees(7).PostConcat(SKMatrix.CreateTranslation(6, -3)));
        return left.Op(right, SKPathOp.Union);
    }
}
