namespace Orvo.Art;

/// <summary>Draws the light round the card of a leader. The middle is free: the card shows there.</summary>
static class LeaderGlow
{
    /// <summary>The size of the card in hundredths of the picture. The battle lays it on so.</summary>
    const float Width = 40, Height = 60.6f;

    public static SKImage Draw(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        canvas.Scale(recipe.Width / 100f, recipe.Height / 100f);
        var ink = new Ink(canvas);
        var colour = Tones.Hex(recipe.Words[0]);
        var card = Outline.Polygon(
            new(50 - Width / 2 + 4, 50 - Height / 2), new(50 + Width / 2, 50 - Height / 2), new(50 + Width / 2, 50 + Height / 2 - 6),
            new(50 + Width / 2 - 4, 50 + Height / 2), new(50 - Width / 2, 50 + Height / 2), new(50 - Width / 2, 50 - Height / 2 + 6));
        ink.Line(card, colour.Veil(0.5f), 14, 6);
        ink.Line(card, colour, 6, 2.2f);
        for (int i = 0; i < 28; i++)
        {
            float angle = i * 360f / 28;
            var way = Geometry.Polar(angle, 1) * new Vector2(Width, Height) * 0.5f;
            var ray = Outline.Polygon(new Vector2(50) + way * 1.02f - way.Unit().Across() * 1.3f, new Vector2(50) + way * (i % 2 == 0 ? 1.62f : 1.36f),
                new Vector2(50) + way * 1.02f + way.Unit().Across() * 1.3f);
            ink.Flat(ray, colour.Veil(0.5f), 1);
        }
        using var inside = Brush.Fill(Tones.White, 0.5f, SKBlendMode.DstOut);
        using var path = card.ToPath();
        canvas.DrawPath(path, inside);
    });
}
