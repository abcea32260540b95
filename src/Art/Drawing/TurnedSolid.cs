namespace Orvo.Art;

/// <summary>
/// A solid of revolution, such as a head, chest or barrel: a half width for each height. Flat designs, drawn in degrees and height,
/// are laid round it, so one design serves every three-quarter view.
/// </summary>
sealed class TurnedSolid
{
    /// <summary>The part of the roundness that is seen, since one looks from slightly above.</summary>
    const float Tilt = 0.08f;

    readonly float[] _heights, _widths;
    readonly float _turn;
    readonly Matrix3x2 _place;

    /// <param name="profile">The half width and height of each point, from the top.</param>
    /// <param name="turn">The degrees that it is turned to the viewer's right.</param>
    /// <param name="place">The place where the solid stands. Never mirrored, or its shadow would change sides.</param>
    public TurnedSolid(IReadOnlyList<Vector2> profile, float turn, Matrix3x2? place = null)
    {
        _widths = [.. profile.Select(point => point.X)];
        _heights = [.. profile.Select(point => point.Y)];
        _turn = turn;
        _place = place ?? Matrix3x2.Identity;
    }

    float Top => _heights[0];
    float Bottom => _heights[^1];

    /// <summary>Finds a place of the flat design on the turned surface. What lies behind is squeezed onto the edge.</summary>
    public Vector2 On(float degrees, float height) => Seen(degrees + _turn, height);

    public Outline Wrap(Outline flat) => flat.Bend(point => On(point.X, point.Y));

    /// <summary>Makes a strip between two angles as the viewer sees them, whatever the turn.</summary>
    public Outline Band(float from, float to) => Band(from, to, Top, Bottom);

    public Outline Band(float from, float to, float top, float bottom)
    {
        const int steps = 26;
        var edge = new Vector2[steps * 2 + 2];
        for (int i = 0; i <= steps; i++)
        {
            float height = top + (bottom - top) * i / steps;
            edge[i] = Seen(from, height);
            edge[^(i + 1)] = Seen(to, height);
        }
        return Outline.Polygon(edge);
    }

    public Outline Silhouette()
    {
        const int steps = 40;
        var edge = new Vector2[steps * 2 + 2];
        for (int i = 0; i <= steps; i++)
        {
            // The top is the roundest part and needs the most points.
            float part = i / (float)steps;
            float height = Top + (Bottom - Top) * part * part * (1.6f - 0.6f * part);
            float width = Width(height);
            edge[i] = Vector2.Transform(new(width, height), _place);
            edge[^(i + 1)] = Vector2.Transform(new(-width, height), _place);
        }
        return Outline.Polygon(edge);
    }

    /// <summary>Draws the bare solid with its shadow side and a gloss on the lit one.</summary>
    public void Draw(Ink ink, SKColor colour, float gloss = 1)
    {
        var outline = Silhouette();
        ink.Shape(outline, colour, shade: 0, edge: 0.8f, sheen: 1.1f, seam: 0.6f);
        using var inside = ink.Inside(outline);
        ink.Flat(Band(24, 90), colour.Darker(0.36f).Veil(0.8f), 0.5f);
        ink.Flat(Band(52, 90), colour.Darker(0.62f).Veil(0.85f), 0.5f);
        ink.Flat(Band(40, 90), Tones.Night.Veil(0.3f), 9);
        if (gloss <= 0)
            return;
        float height = Bottom - Top;
        ink.Flat(Band(-56, -38, Top + height * 0.08f, Top + height * 0.5f), colour.Lighter(0.55f).Veil(0.7f * gloss), 1.2f);
        ink.Flat(Band(-33, -29, Top + height * 0.12f, Top + height * 0.4f), colour.Lighter(0.55f).Veil(0.6f * gloss), 0.6f);
    }

    /// <summary>Draws a piece of armour on the solid, whose shading it shares.</summary>
    public void Plate(Ink ink, Outline flat, SKColor colour, float contact = 0.5f)
    {
        var plate = Wrap(flat);
        ink.Shape(plate, colour, contact, shade: 0.55f, sheen: 0.6f);
        using var inside = ink.Inside(plate);
        ink.Flat(Band(24, 90), colour.Darker(0.45f).Veil(0.6f), 0.5f);
        ink.Flat(Band(54, 90), colour.Darker(0.65f).Veil(0.7f), 0.5f);
    }

    Vector2 Seen(float degrees, float height)
    {
        float width = Width(height);
        var (sin, cos) = MathF.SinCos(Math.Clamp(degrees, -90, 90) * MathF.PI / 180);
        return Vector2.Transform(new(width * sin, height + Tilt * width * cos), _place);
    }

    /// <summary>Finds the half width at a height by a monotone spline, which runs smoothly through the given ones without overshooting.</summary>
    float Width(float height)
    {
        if (height <= Top)
            return _widths[0];
        if (height >= Bottom)
            return _widths[^1];
        int i = 0;
        while (height > _heights[i + 1])
            i++;
        float Slope(int k) => (_widths[k + 1] - _widths[k]) / (_heights[k + 1] - _heights[k]);
        static float Between(float a, float b) => a * b <= 0 ? 0 : 2 * a * b / (a + b);
        float step = _heights[i + 1] - _heights[i], slope = Slope(i);
        float leave = i == 0 ? slope * 1.9f : Between(Slope(i - 1), slope);
        float arrive = i + 2 >= _heights.Length ? slope : Between(slope, Slope(i + 1));
        float t = (height - _heights[i]) / step, t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * _widths[i] + (t3 - 2 * t2 + t) * step * leave + (-2 * t3 + 3 * t2) * _widths[i + 1] + (t3 - t2) * step * arrive;
    }
}
