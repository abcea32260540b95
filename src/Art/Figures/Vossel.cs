namespace Orvo.Art;

using System.Numerics;
using SkiaSharp;

/// <summary>Thin curved sheets of gate light, as a weapon's effect name describes them.</summary>
sealed class Vossel
{
    readonly Painter painter;
    readonly string guard;
    readonly float curve, width;

    /// <param name="weapon">such as VOSSEL2_BLUE or VOSSEL_DOUBLE_BLADE_SPINNING_RED</param>
    public Vossel(Painter painter, string weapon, RandomStream random)
    {
        this.painter = painter;
        Count = weapon.StartsWith("VOSSEL4", StringComparison.Ordinal) ? 4 : weapon.StartsWith("VOSSEL2", StringComparison.Ordinal) ? 2 : 1;
        DoubleEnded = weapon.Contains("DOUBLE_BLADE");
        Crossed = weapon.Contains("CROSS");
        var thrown = weapon.Contains("THROW");
        guard = random.Pick<string>(Designs.Starting("hilt-"));
        // What comes back to the hand is bent like a sickle.
        curve = thrown ? random.Between(50, 66) : random.Pick(26, -16, 8, 38);
        width = thrown ? 17 : 13;
    }

    public int Count { get; }
    public bool DoubleEnded { get; }
    public bool Crossed { get; }

    /// <summary>Grip, guard and light. The hand comes over the grip afterwards.</summary>
    public void Draw(Vector2 hand, float degrees, float length, bool behind = false)
    {
        painter.Draw(DoubleEnded ? "grip-long" : "grip", hand.X, hand.Y, degrees);
        painter.Draw(guard, hand.X, hand.Y, degrees);
        if (DoubleEnded)
        {
            painter.Draw(guard, hand.X, hand.Y, degrees + 180);
            DrawLight(hand, degrees, length * 0.86f, width, behind);
            DrawLight(hand, degrees + 180, length * 0.62f, width, behind);
            return;
        }
        DrawLight(hand, degrees, length, width, behind);
        if (!Crossed) return;
        var cross = hand + Geometry.Polar(degrees, 30);
        DrawLight(cross, degrees + 72, length * 0.34f, width * 0.7f, behind);
        DrawLight(cross, degrees - 72, length * 0.34f, width * 0.7f, behind);
    }

    void DrawLight(Vector2 hand, float degrees, float length, float wide, bool behind)
    {
        var ink = behind ? painter.Stage.Behind : painter.Stage.Front;
        var colour = painter.Palette["glow"];
        var place = Geometry.Place(hand, degrees);
        ink.Flat(Sheet(length, wide * 2.6f).Transform(place), colour.Veil(0.35f), 26, SKBlendMode.Plus);
        ink.Flat(Sheet(length, wide * 1.7f).Transform(place), colour.Veil(0.6f), 9, SKBlendMode.Plus);
        ink.Flat(Sheet(length, wide * 1.15f).Transform(place), colour, 1.5f);
        ink.Flat(Sheet(length, wide * 0.62f).Transform(place), colour.Mix(Tones.White, 0.9f), 1.6f);
        var spine = Spine(length, wide).Transform(place);
        ink.Flat(spine, Tones.Night.Lighter(0.12f));
        ink.Line(spine, colour.Mix(Tones.White, 0.5f).Veil(0.8f), 1.4f);
        if (behind) return;
        for (var at = 70f; at < length; at += 110) painter.Stage.Shine(hand + Geometry.Polar(degrees, at), 160, colour, 0.26f);
    }

    /// <summary>Thickest in the middle, with a needle point.</summary>
    Outline Sheet(float length, float wide)
    {
        var bend = curve * length / 330;
        return new(
        [
            new(new(34, -wide * 0.42f), true), new(new(length * 0.3f, -wide * 0.75f - bend * 0.55f)), new(new(length * 0.7f, -wide * 0.62f - bend * 0.7f)),
            new(new(length + wide * 0.4f, -bend * 0.05f), true), new(new(length * 0.68f, wide * 0.5f - bend * 0.55f)), new(new(length * 0.3f, wide * 0.7f - bend * 0.36f)),
            new(new(34, wide * 0.42f), true),
        ]);
    }

    /// <summary>Dark metal along the first part of the blade's back.</summary>
    Outline Spine(float length, float wide)
    {
        var bend = curve * length / 330;
        return new(
        [
            new(new(30, -wide * 0.5f - 3), true), new(new(length * 0.16f, -wide * 0.9f - bend * 0.3f)), new(new(length * 0.4f, -wide * 0.95f - bend * 0.66f), true),
            new(new(length * 0.16f, -wide * 0.45f - bend * 0.28f)), new(new(30, -wide * 0.1f), true),
        ]);
    }
}
