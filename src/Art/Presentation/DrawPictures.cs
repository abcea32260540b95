/*
 * Paints the one layer that the recipe's first word names, on 1000 by 1000 units with zero in the
 * middle, so that the round layers share a centre. Inner, Outer and Lamps fix the measures for
 * both DrawRing and DrawLamps, and both take their diamonds from Lamp, so the lights fit the
 * sockets. Whirl and rays get their scatter from named random streams. Only the bar reads a second
 * word, its colour, and it is laid out from the square's edges instead of the centre.
 */
namespace Orvo.Art;

/// <summary>Draws the gate from which drawn cards come, in layers that turn against each other. Its lights are white: the draw colours them.</summary>
static class DrawPictures
{
    const float Inner = 330, Outer = 420, Middle = (Inner + Outer) / 2;
    const int Lamps = 8;

    public static SKImage Draw(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        canvas.Scale(recipe.Width / 1000f, recipe.Height / 1000f);
        canvas.Translate(500, 500);
        var ink = new Ink(canvas);
        switch (recipe.Words[0])
        {
            case "ring": DrawRing(ink); break;
            case "lamps": DrawLamps(ink); break;
            case "whirl": DrawWhirl(ink); break;
            case "dial": DrawDial(ink); break;
            case "rays": DrawRays(ink); break;
            case "bar": DrawBar(ink, Tones.Hex(recipe.Words[1])); break;
            default: throw new KeyNotFoundException($"No part {recipe.Words[0]} of the gate");
        }
    });

    /// <summary>
    /// Lamps sit half a step off the slant: with 8 of them the angles are Slant + 22.5, Slant +
    /// 67.5 and so on in steps of 45.
    /// </summary>
    static float LampAngle(int lamp) => GateRing.Slant + (lamp + 0.5f) * 360 / Lamps;

    static void DrawRing(Ink ink)
    {
        // The order is from back to front: the dark disc reaches 4 units under the ring, the outer
        // band lies partly beneath the body, and the gold lip goes last across the inner edge.
        using (var depth = Brush.Radial(Vector2.Zero, Inner, SKBlendMode.SrcOver, (Tones.Hex("04060F"), 0), (Tones.Hex("0C1230"), 0.8f), (Tones.Night, 1)))
            ink.Canvas.DrawCircle(0, 0, Inner + 4, depth);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            ink.Shape(GateRing.Half(Vector2.Zero, Outer - 10, Outer + 22, side), Tones.Hex("34447C"), contact: 0);
            ink.Shape(GateRing.Half(Vector2.Zero, Inner, Outer, side), Tones.Hex("8494CC"), shade: 0.7f);
            ink.Shape(GateRing.Half(Vector2.Zero, Inner - 8, Inner + 10, side), Tones.Hex("C89A48"), contact: 0, shade: 0.3f);
        }
        for (int i = 0; i < Lamps; i++)
        {
            // The joint lies midway to the next lamp. Lamps 3 and 7 get no groove, as their joints
            // fall at Slant + 180 and Slant + 360, on the line of the slant itself.
            float joint = LampAngle(i) + 180f / Lamps;
            if (i % (Lamps / 2) != Lamps / 2 - 1)
                ink.Groove(Outline.Polyline(Geometry.Polar(joint, Inner + 14), Geometry.Polar(joint, Outer - 4)), Tones.Hex("7484BC"), 4);
            ink.Shape(Lamp(i, 1.6f), Tones.Hex("C89A48"), shade: 0.4f);
            ink.Flat(Lamp(i, 1), Tones.Hex("141C40"));
        }
    }

    /// <summary>
    /// A diamond of 44 by 28 units, turned by the lamp's angle and set at radius 378. DrawRing uses
    /// scale 1 for the dark socket and DrawLamps 1.05 for the light, which therefore just covers
    /// it.
    /// </summary>
    static Outline Lamp(int lamp, float scale) =>
        Outline.Parse("-22,0! 0,-14! 22,0! 0,14!").Transform(Geometry.Place(Geometry.Polar(LampAngle(lamp), Middle + 3), LampAngle(lamp), scale));

    static void DrawLamps(Ink ink)
    {
        ink.Line(Outline.Circle(0, 0, Inner - 10), Tones.White.Veil(0.8f), 34, 22);
        ink.Line(Outline.Circle(0, 0, Inner - 10), Tones.White, 6, 1.5f);
        for (int i = 0; i < Lamps; i++)
        {
            ink.Flat(Lamp(i, 2.6f), Tones.White.Veil(0.8f), 18);
            ink.Flat(Lamp(i, 1.05f), Tones.White, 1);
        }
    }

    /// <summary>Draws arms of light that wind into the middle.</summary>
    static void DrawWhirl(Ink ink)
    {
        var random = new RandomStream("gate", "whirl");
        for (int arm = 0; arm < 26; arm++)
        {
            float start = arm * 360f / 26 + random.Between(-6, 6), reach = random.Between(380, 475), strength = random.Between(0.2f, 0.7f);
            // Each of the eight knots is 24 degrees further round and an eighth of reach nearer:
            // an arm of reach 400 ends at radius 50 after 168 degrees.
            var spine = new Outline([.. Enumerable.Range(0, 8).Select(i => new Knot(Geometry.Polar(start + i * 24, reach * (1 - i * 0.125f))))], closed: false);
            ink.Flat(Outline.Taper(spine, 1, random.Between(4, 14)), Tones.White.Veil(strength), arm % 3 == 0 ? 12 : 3);
        }
        using var core = Brush.Radial(Vector2.Zero, 480, SKBlendMode.SrcOver, (Tones.White, 0), (Tones.White.Veil(0.3f), 0.35f), (Tones.White.Veil(0), 1));
        ink.Canvas.DrawCircle(0, 0, 480, core);
    }

    /// <summary>Draws thin circles with marks, like the scale of an instrument.</summary>
    static void DrawDial(Ink ink)
    {
        ink.Line(Outline.Circle(0, 0, 488), Tones.White.Veil(0.8f), 2.5f);
        ink.Line(Outline.Circle(0, 0, 450), Tones.White.Veil(0.5f), 1.5f);
        for (int i = 0; i < 90; i++)
        {
            // Marks stand 4 degrees apart, so a long one comes at every 40 degrees and crosses the
            // circle at 450, which the short ones do not reach.
            bool isLong = i % 10 == 0;
            ink.Line(Outline.Polyline(Geometry.Polar(i * 4, isLong ? 436 : 460), Geometry.Polar(i * 4 + 1, 478)), Tones.White.Veil(isLong ? 1 : 0.6f),
                isLong ? 6 : 2.5f);
        }
    }

    static void DrawRays(Ink ink)
    {
        const int count = 28;
        var random = new RandomStream("gate", "rays");
        for (int i = 0; i < count; i++)
        {
            // Even rays take no random length, so they use one number fewer than odd ones;
            // changing that rule shifts the numbers of the rays that follow.
            float angle = i * 360f / count + random.Between(-3, 3), width = random.Between(1.2f, 3.8f), length = i % 2 == 0 ? 498 : random.Between(300, 420);
            using var light = Brush.Radial(Vector2.Zero, length, SKBlendMode.SrcOver, (Tones.White, 0), (Tones.White.Veil(0.55f), 0.4f),
                (Tones.White.Veil(0), 1));
            ink.Shaded(Outline.Polygon(Vector2.Zero, Geometry.Polar(angle - width, length), Geometry.Polar(angle + width, length)), light, 1.5f);
        }
    }

    /// <summary>Draws light along the left edge of the screen, with a row of slanted marks.</summary>
    static void DrawBar(Ink ink, SKColor colour)
    {
        using (var shine = Brush.Gradient(new(-500, 0), new(500, 0), (colour.Veil(0.95f), 0), (colour.Veil(0.45f), 0.25f), (colour.Veil(0), 1)))
            ink.Canvas.DrawRect(-500, -500, 1000, 1000, shine);
        ink.Flat(Outline.Box(-500, -500, -430, 500), colour.Mix(Tones.White, 0.6f));
        for (int y = -480; y < 480; y += 30)
            ink.Flat(Outline.Polygon(new(-380, y + 6), new(-200, y), new(-200, y + 16), new(-380, y + 22)), colour.Mix(Tones.White, 0.35f));
        // DstIn keeps what is already painted only as far as this paint is opaque, so it must come
        // last. It fades the bar out from y -200 up to -500 and from 200 down to 500.
        using var ends = Brush.Gradient(new(0, -500), new(0, 500), (Tones.White.Veil(0), 0), (Tones.White, 0.3f), (Tones.White, 0.7f),
            (Tones.White.Veil(0), 1));
        ((SKPaint)ends).BlendMode = SKBlendMode.DstIn;
        ink.Canvas.DrawPaint(ends);
    }
}
