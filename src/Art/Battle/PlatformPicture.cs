namespace Orvo.Art;

using System.Numerics;
using SkiaSharp;

/// <summary>The floor on which one side of a battle stands: a plate of dark glass with a place for each card, seen from above.</summary>
static class PlatformPicture
{
    const int Columns = 6, Rows = 3;

    /// <summary>In hundredths of the board's units, as the battle lays it out.</summary>
    const float CellWidth = 58, CellDepth = 55, Margin = 20;

    public static SKImage Draw(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        var colour = Tones.Hex(recipe.Words[0]);
        var (width, depth) = (Columns * CellWidth + 2 * Margin, Rows * CellDepth + 2 * Margin);
        canvas.Scale(recipe.Width / width, recipe.Height / depth);
        var ink = new Ink(canvas);
        var plate = Plate(9, 9, width - 9, depth - 12, 22);
        ink.Flat(plate, colour.Veil(0.55f), 8, SKBlendMode.Plus);
        using (ink.Inside(plate))
        {
            using var glass = Brush.Gradient(new(0, 0), new(0, depth), (colour.Darker(0.86f).Veil(0.9f), 0), (colour.Darker(0.72f).Veil(0.92f), 1));
            canvas.DrawRect(0, 0, width, depth, glass);
        }
        for (var row = 0; row < Rows; row++)
            for (var column = 0; column < Columns; column++)
                DrawCell(ink, Margin + column * CellWidth, Margin + row * CellDepth, colour, near: (row + 1f) / Rows);
        ink.Line(plate, colour.Veil(0.7f), 5, 2, SKBlendMode.Plus);
        ink.Line(plate, colour.Mix(Tones.White, 0.35f), 1.6f);

        // The edge towards the viewer shows how thick the plate is.
        var edge = Outline.Polygon(new(30, depth - 12), new(width - 30, depth - 12), new(width - 33, depth - 4), new(33, depth - 4));
        ink.Flat(edge, colour.Veil(0.8f), 4, SKBlendMode.Plus);
        ink.Flat(edge, colour.Mix(Tones.White, 0.2f));
    });

    static void DrawCell(Ink ink, float left, float top, SKColor colour, float near)
    {
        var cell = Plate(left + 2.5f, top + 2.5f, left + CellWidth - 2.5f, top + CellDepth - 2.5f, 5);
        ink.Flat(cell, colour.Darker(0.5f).Veil(0.3f + 0.25f * near));
        ink.Line(cell, colour.Veil(0.65f), 0.9f);
    }

    static Outline Plate(float left, float top, float right, float bottom, float cut) => Outline.Polygon(
        new(left + cut, top), new(right - cut, top), new(right, top + cut), new(right, bottom - cut), new(right - cut, bottom), new(left + cut, bottom), new(left, bottom - cut), new(left, top + cut));
}
