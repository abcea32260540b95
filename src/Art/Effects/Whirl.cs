namespace Orvo.Art;

/// <summary>The light that a spinning blade draws; its outline tells the kinds of thrown blades apart. It is one picture, which the battle turns.</summary>
sealed class Whirl(SKColor colour, Whirl.Form form) : Effect(colour)
{
    const int Steps = 30;

    static readonly Vector2 middle = new(128, 128);

    public enum Form { Ring, Sickles, Pair, Saw }

    public override void Draw(Ink ink, float time)
    {
        Haze(ink, middle, 120, Colour, 0.5f);
        foreach (var part in Parts())
            Shine(ink, part, 1);
    }

    Outline[] Parts() => form switch
    {
        Form.Ring => [Tail(middle, 108, -90, 300, 20)],
        Form.Sickles => [.. Enumerable.Range(0, 3).Select(i => Tail(middle + Geometry.Polar(i * 120, 56), 58, i * 120 + 180, 180, 34))],
        Form.Pair => [Tail(middle - new Vector2(0, 64), 50, -90, 330, 22), Tail(middle + new Vector2(0, 64), 50, 90, 330, 22)],
        _ => [.. Enumerable.Range(0, 10).Select(i => Outline.Polygon(Rim(i * 36, 116), Rim(i * 36 + 8, 62), Rim(i * 36 + 46, 66)))],
    };

    static Vector2 Rim(float degrees, float radius) => middle + Geometry.Polar(degrees, radius);

    /// <summary>Makes an arc that is thick where it begins and runs out to nothing.</summary>
    static Outline Tail(Vector2 centre, float radius, float from, float degrees, float thickness)
    {
        Vector2 At(int step, float depth) => centre + Geometry.Polar(from + degrees * step / Steps, radius - depth * (Steps - step) / Steps);
        return Outline.Polygon(
            [.. Enumerable.Range(0, Steps + 1).Select(i => At(i, 0)), .. Enumerable.Range(0, Steps + 1).Select(i => At(Steps - i, thickness))]);
    }
}
