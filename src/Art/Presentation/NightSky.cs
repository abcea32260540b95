/*
 * Paints in layers from far to near with the helpers of Site: a sky that is brightest at 0.84 of
 * its height, two hazes, stars, then two mountain ridges. The recipe gives nothing but the size.
 */
namespace Orvo.Art;

/// <summary>A calm night over mountains, with nothing in its middle: the ground for draws and films.</summary>
sealed class NightSky() : Site("night")
{
    protected override (SKColor, float, SKColor) Mood => (Tones.Hex("0C1434"), 0.3f, Tones.Hex("04060F"));

    public static SKImage Draw(Recipe recipe) => new NightSky().Draw(recipe.Width, recipe.Height);

    protected override void Paint()
    {
        Sky((Tones.Hex("060A1C"), 0), (Tones.Hex("0E1A42"), 0.4f), (Tones.Hex("223570"), 0.74f), (Tones.Hex("4A4A8C"), 0.84f), (Tones.Hex("070B1C"), 1));
        new Haze(Tones.Hex("3A54C0"), new(0.003f, 0.0045f), 11, 2.6f, -1.15f, 6).Draw(Canvas, new(170, 280), new(600, 400), -24);
        new Haze(Tones.Hex("8A4A8C"), new(0.004f, 0.006f), 25, 3, -1.45f, 6).Draw(Canvas, new(580, 760), new(520, 280), -24);
        Stars(420, 1080, Tones.Hex("EAF0FF"));
        Land(Mountains(1090, 150, 0.0065f, 5), Tones.Hex("1C2858"), Tones.Hex("2A3670"), 940, 1120);
        // Comes after the farther ridge so that it covers that ridge's foot, and shares its last
        // colour, 070B1C, with the sky's last stop.
        Land(Mountains(1160, 120, 0.009f, 17), Tones.Hex("0E1634"), Tones.Hex("070B1C"), 1040, 1240);
    }
}
