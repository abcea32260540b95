/*
 * Paints a hall in one-point perspective. At turns a place in the hall and a depth into a point of
 * the picture, and Panel joins four such points into a surface. Paint goes through the sections
 * from far to near, each with walls, floor, ceiling and a closing rib, and then fills the opening
 * at the far end with the window. Only the walls and the window take numbers from Random, so the
 * order of those calls decides which wall panels are lit.
 */
namespace Orvo.Art;

/// <summary>Rizizovo: a hall that leads to a window on a planet and the lance that cuts a moon.</summary>
sealed class StationSite() : Site("station")
{
    static readonly SKColor frame = Tones.Hex("0C142A");

    /// <summary>The vanishing point, where the lines of the hall meet.</summary>
    static readonly Vector2 vanishing = new(360, 400);

    /// <summary>The depths of the ribs. 1 is where the hall is as wide as the picture.</summary>
    static readonly float[] ribs = [0.42f, 0.52f, 0.66f, 0.86f, 1.16f, 1.6f, 2.3f];

    /// <summary>
    /// The hall's edges at depth 1, in picture units. The sides lie 480 from the vanishing point,
    /// the ceiling 380 above it and the floor 600 below it.
    /// </summary>
    const float Left = -120, Right = 840, Ceiling = 20, Floor = 1000;

    protected override (SKColor, float, SKColor) Mood => (Tones.Hex("1E2E54"), 0.46f, Tones.Hex("03060F"));

    protected override void Paint()
    {
        Sky((Tones.Hex("0A1020"), 0), (Tones.Hex("141E38"), 0.5f), (Tones.Hex("0A1020"), 1));
        // Seven depths bound six sections, each between one entry and the next. The depths must
        // rise, or far parts would cover near ones.
        for (int i = 0; i + 1 < ribs.Length; i++)
        {
            // Runs from 0 to 1 over the six sections. With more ribs the 5 must grow too, since
            // this value sets how far the colours darken.
            float near = i / 5f;
            DrawWall(Left, ribs[i], ribs[i + 1], near, i);
            DrawWall(Right, ribs[i], ribs[i + 1], near, i);
            DrawFloor(ribs[i], ribs[i + 1], near, i);
            DrawCeiling(ribs[i], ribs[i + 1], near);
            // Runs up one wall, across the ceiling and down the other, and leaves the floor open.
            // It hides the seam at the near end of the section; the next section then covers the
            // outer half of the stroke.
            var rib = Outline.Polyline(At(Left, Floor, ribs[i + 1]), At(Left, Ceiling, ribs[i + 1]), At(Right, Ceiling, ribs[i + 1]),
                At(Right, Floor, ribs[i + 1]));
            // Widths are multiplied by the depth so that ribs thicken like the hall itself, here
            // from about 6 to 28.
            Ink.Line(rib, Tones.Hex("0A1124"), 12 * ribs[i + 1]);
            Ink.Line(rib, Tones.Hex("2C3E66"), 8 * ribs[i + 1]);
            Ink.Line(rib.Move(-3 * ribs[i + 1], -3 * ribs[i + 1]), Tones.Hex("7E9CD0").Veil(0.5f), 1.8f);
        }
        DrawWindow();
    }

    /// <summary>
    /// Depth is a scale, not a distance: 0 gives the vanishing point, 1 leaves the place as it is,
    /// and more moves it outwards, nearer to the viewer. Left at depth 0.42 lands at 360 - 480 ×
    /// 0.42 = 158.
    /// </summary>
    static Vector2 At(float x, float y, float depth) => vanishing + (new Vector2(x, y) - vanishing) * depth;

    /// <summary>Makes a rectangle on a wall, floor or ceiling, between two depths.</summary>
    static Outline Panel(Vector2 from, Vector2 to, float far, float near) =>
        Outline.Polygon(At(from.X, from.Y, far), At(from.X, from.Y, near), At(to.X, to.Y, near), At(to.X, to.Y, far));

    void DrawWall(float x, float far, float near, float closeness, int section)
    {
        // The right wall, the one with x above 0, is a little darker. The share reaches at most
        // 0.85 + 0.12 = 0.97.
        var colour = Tones.Hex("35496E").Mix(Tones.Hex("101A33"), closeness * 0.85f + (x > 0 ? 0.12f : 0));
        Ink.Flat(Panel(new(x, Ceiling), new(x, Floor), far, near), colour);
        float Depth(float part) => float.Lerp(far, near, part);
        for (int i = 0; i < 5; i++)
        {
            // Five panels of 160 with gaps of 30 run from 60 to 980, which fits between Ceiling
            // and Floor.
            float top = 60 + i * 190, bottom = top + 160;
            var panel = Panel(new(x, top), new(x, bottom), Depth(0.07f), Depth(0.93f));
            Ink.Flat(panel, i % 2 == 0 ? colour.Lighter(0.05f) : colour.Darker(0.14f));
            Ink.Line(panel, colour.Darker(0.6f), 2);
            Ink.Line(Outline.Polyline(At(x, top, Depth(0.07f)), At(x, top, Depth(0.93f))), colour.Lighter(0.3f).Veil(0.6f), 1.4f);
            // A lit panel takes a second draw for its colour and a slotted one does not, so a
            // changed chance alters the panels that follow and the stars in the window.
            if (Random.Chance(0.4f))
                Ink.Flat(Panel(new(x, top + 60), new(x, top + 76), Depth(0.3f), Depth(0.6f)), Tones.Hex(Random.Chance(0.6f) ? "FFC857" : "6FE0FF"));
            else
                for (int slot = 0; slot < 4; slot++)
                    Ink.Flat(Panel(new(x, top + 50 + slot * 16), new(x, top + 56 + slot * 16), Depth(0.25f), Depth(0.75f)), colour.Darker(0.5f));
        }
        // Lies just below the eye line at 400, so it slopes little along the hall. It is drawn
        // after the panels because it overlaps the top of the third one, which begins at 440.
        var strip = Panel(new(x, 420), new(x, 446), far, near);
        Ink.Flat(strip, Tones.Hex("5ED4FF").Veil(0.6f), 12 + section * 3, SKBlendMode.Plus);
        Ink.Flat(strip, Tones.Hex("D8F8FF"));
    }

    void DrawFloor(float far, float near, float closeness, int section)
    {
        var colour = Tones.Hex("3A4E78").Mix(Tones.Hex("0E1730"), closeness * 0.7f);
        Ink.Flat(Panel(new(Left, Floor), new(Right, Floor), far, near), section % 2 == 0 ? colour : colour.Darker(0.12f));
        // Five seams part the floor of 960 into six strips of 160. The guide lights below sit on
        // the first and last seam.
        for (int i = 1; i < 6; i++)
            Ink.Line(Outline.Polyline(At(Left + i * 160, Floor, far), At(Left + i * 160, Floor, near)), colour.Darker(0.5f), 2);
        Ink.Line(Outline.Polyline(At(Left, Floor, far), At(Right, Floor, far)), Tones.Hex("8FD8FF").Veil(0.28f), 2);
        // Guide lights along the way.
        foreach (float x in (ReadOnlySpan<float>)[40, 680])
        {
            var lamp = Panel(new(x - 7, Floor), new(x + 7, Floor), float.Lerp(far, near, 0.3f), float.Lerp(far, near, 0.7f));
            Ink.Flat(lamp, Tones.Hex("5ED4FF").Veil(0.5f), 8, SKBlendMode.Plus);
            Ink.Flat(lamp, Tones.Hex("BFF2FF").Veil(0.85f));
        }
    }

    void DrawCeiling(float far, float near, float closeness)
    {
        Ink.Flat(Panel(new(Left, Ceiling), new(Right, Ceiling), far, near), Tones.Hex("24345A").Mix(Tones.Hex("080E20"), closeness * 0.8f));
        // The middle stays dark: a battle writes its turn there.
        foreach (float x in (ReadOnlySpan<float>)[-20, 740])
        {
            // Covers only the part from 0.2 to 0.7 of the section, so the lamps form a broken row.
            var lamp = Panel(new(x - 22, Ceiling), new(x + 22, Ceiling), float.Lerp(far, near, 0.2f), float.Lerp(far, near, 0.7f));
            Ink.Flat(lamp, Tones.Hex("BFEFFF").Veil(0.4f), 12, SKBlendMode.Plus);
            Ink.Flat(lamp, Tones.Hex("CFF0FF"));
        }
    }

    void DrawWindow()
    {
        // The pane fills the opening where the first section begins: from about (158, 240) to
        // (562, 652).
        Vector2 low = At(Left, Ceiling, ribs[0]), high = At(Right, Floor, ribs[0]);
        var pane = Outline.Box(low.X, low.Y, high.X, high.Y);
        using (Ink.Inside(pane))
        {
            using (var space = Brush.Gradient(new(0, low.Y), new(0, high.Y), (Tones.Hex("0A0F2E"), 0), (Tones.Hex("2A3A8C"), 0.5f), (Tones.Hex("8A5AB8"), 1)))
                Canvas.DrawRect(pane.Bounds, space);
            // Stars spread over the full width of the picture and the clip drops those outside the
            // pane, so only about a third of the 260 show.
            Stars(260, high.Y, Tones.White);
            // The fixed centre is the middle of the pane, (240 + 652) / 2 = 446, and must move if
            // the first depth or the hall's edges change.
            new Haze(Tones.Hex("7A4AE0"), new(0.006f, 0.008f), 3, 2.6f, -1.15f).Draw(Canvas, new(360, 446), new(216, 216), oval: false);
            new Haze(Tones.Hex("E07AB0"), new(0.008f, 0.01f), 30, 3, -1.6f).Draw(Canvas, new(360, 446), new(216, 216), oval: false);
            // The centre lies 34 below the pane, so a cap 136 high rises into view, lit near its
            // top.
            Planet(new(430, high.Y + 34), 170, Tones.Hex("FFE6C0"), Tones.Hex("E08A6A"), Tones.Hex("4A2050"), new(-0.4f, -0.8f), 9);
            using (Ink.Within(Geometry.Place(new(330, 372), -16))) Landmark("quarry-lance", default, 0.76f, Tones.Hex("2A3A8C").Veil(0.1f));
            foreach (float part in (ReadOnlySpan<float>)[0.33f, 0.67f])
            {
                float x = float.Lerp(low.X, high.X, part);
                Ink.Line(Outline.Polyline(new(x, low.Y), new(x, high.Y)), frame, 8);
            }
            Ink.Line(Outline.Polyline(new(low.X, high.Y - 90), new(high.X, high.Y - 90)), frame, 8);
        }
        // Drawn after the clip ends, so the stroke keeps its full width and hides the joint
        // between pane and hall.
        Ink.Line(pane, frame, 12);
        Ink.Line(pane, Tones.Hex("6FA0DC").Veil(0.7f), 2.4f);
        // Its light lies on the floor.
        var shine = Outline.Polygon(new(low.X, high.Y), new(high.X, high.Y), new(high.X + 170, high.Y + 460), new(low.X - 170, high.Y + 460));
        // The light fades out after 420, before the shape ends at 460, so its lower edge does not
        // show.
        using var light = Brush.Gradient(new(0, high.Y), new(0, high.Y + 420), (Tones.Hex("8FC8FF").Veil(0.34f), 0), (Tones.Hex("8FC8FF").Veil(0), 1));
        Ink.Shaded(shine, light, 20, SKBlendMode.Screen);
    }
}
