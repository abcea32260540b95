/*
 * Paints three nested tongues behind the hull, from the nozzle to a point straight back along the
 * z axis, then lights the hull unless shine is zero. The length is measured in the solid and then
 * projected, so a flame shortens as its axis turns towards the viewer.
 */
namespace Orvo.Art;

/// <summary>Draws the fire behind an engine.</summary>
static class Flame
{
    /// <param name="shine">The strength with which it lights the hull. Many flames together should not bleach it.</param>
    public static void Draw(Stage stage, SolidView view, Glow nozzle, float length, float shine = 1)
    {
        var root = view.Project(nozzle.At);
        var tip = view.Project(nozzle.At - Vector3.UnitZ * length);
        // One unit upwards, projected at the nozzle, gives the scale that turns the radius into a
        // width in the picture.
        float width = nozzle.Radius * Vector2.Distance(view.Project(nozzle.At + Vector3.UnitY), root);
        var ink = stage.Behind;
        ink.Flat(Tongue(root, tip, width * 1.7f), nozzle.Colour.Veil(0.35f), width * 1.1f, SkiaSharp.SKBlendMode.Plus);
        ink.Flat(Tongue(root, tip, width * 1.1f), nozzle.Colour.Veil(0.6f), width * 0.35f, SkiaSharp.SKBlendMode.Plus);
        ink.Flat(Tongue(root, Vector2.Lerp(root, tip, 0.8f), width * 0.6f), nozzle.Colour.Mix(Tones.White, 0.75f), width * 0.2f);
        if (shine > 0)
            stage.Shine(root, width * 6, nozzle.Colour, 0.34f * shine);
    }

    static Outline Tongue(Vector2 root, Vector2 tip, float width)
    {
        var side = (tip - root).Unit().Across() * width;
        var waist = Vector2.Lerp(root, tip, 0.35f);
        return new([new(root + side), new(waist + side * 0.7f), Knot.Sharp(tip), new(waist - side * 0.7f), new(root - side)]);
    }
}
