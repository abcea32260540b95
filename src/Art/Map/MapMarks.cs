namespace Orvo.Art;

/// <summary>Draws the marks on a floor that say where a way begins and ends. They are clear all round, so that every floor shows through.</summary>
static class MapMarks
{
    static readonly SKColor green = Tones.Hex("4ADE80"), gold = Tones.Hex("FFC857"), shade = Tones.Hex("0A0F1E");

    public static void Start(Ink ink)
    {
        ink.Flat(Outline.Circle(128, 128, 104), shade.Veil(0.55f), 4);
        DrawRing(ink, 100, green, 7);
        ink.Line(Outline.Circle(128, 128, 78), green.Veil(0.7f), 2.5f);
        for (int i = 0; i < 3; i++)
        {
            int y = 66 + i * 34;
            var arrow = Outline.Polygon(new(128, y), new(172, y + 34), new(172, y + 52), new(128, y + 18), new(84, y + 52), new(84, y + 34));
            ink.Flat(arrow, green.Veil(0.6f), 8, SKBlendMode.Plus);
            ink.Flat(arrow, green.Mix(Tones.White, 0.8f).Veil(1 - i * 0.26f));
        }
    }

    /// <param name="lit">Whether it is the second picture of the pair, for a goal that breathes.</param>
    public static void Goal(Ink ink, bool lit)
    {
        ink.Flat(Outline.Circle(128, 128, 108), shade.Veil(0.55f), 4);
        if (lit)
            ink.Flat(Outline.Circle(128, 128, 84), gold.Veil(0.45f), 22, SKBlendMode.Plus);
        for (int i = 0; i < 3; i++)
            DrawRing(ink, 102 - i * 30, gold, 6 - i * 1.5f);
        for (int i = 0; i < 8; i++)
            ink.Flat(Outline.Polygon(new(lit ? 74 : 78, -9), new(lit ? 98 : 96, 0), new(lit ? 74 : 78, 9))
                .Transform(Geometry.Place(new(128, 128), i * 45 + (lit ? 22.5f : 0))), gold.Mix(Tones.White, 0.6f));
        ink.Flat(Outline.Circle(128, 128, 22), gold.Veil(0.9f), lit ? 20 : 14, SKBlendMode.Plus);
        ink.Flat(Outline.Polygon(new(128, 98), new(158, 128), new(128, 158), new(98, 128)), gold.Mix(Tones.White, 0.82f));
    }

    static void DrawRing(Ink ink, float radius, SKColor colour, float width)
    {
        ink.Line(Outline.Circle(128, 128, radius), colour.Veil(0.75f), width * 2, 8, SKBlendMode.Plus);
        ink.Line(Outline.Circle(128, 128, radius), colour.Mix(Tones.White, 0.6f), width);
    }
}
