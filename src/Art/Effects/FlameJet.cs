namespace Orvo.Art;

/// <summary>Fire that shoots up from one point, narrow at first, then wide and torn. It may sweep from side to side.</summary>
sealed class FlameJet(SKColor colour, bool sweeps) : Effect(colour)
{
    const float Length = 180;

    static readonly Vector2 root = new(128, 250);

    public override void Draw(Ink ink, float time)
    {
        Fire.Draw(ink, at => Burn(at, time), Colour.Veil(0.8f));
        if (time < 0.6f)
            Star(ink, root - new Vector2(0, 22), 26, Colour, time * 90);
    }

    (float Cover, float Heat) Burn(Vector2 at, float time)
    {
        float way = (root.Y - at.Y) / Length;
        if (way < 0)
            return default;

        // What is further out left the nozzle earlier, when that still pointed elsewhere.
        float lean = sweeps ? -0.3f * MathF.Cos(Math.Clamp(time * 1.35f - way * 0.3f, 0, 1) * MathF.PI) : 0;
        float aside = at.X - root.X - lean * Length * way;
        float unrest = Fire.Unrest(new(aside * 1.5f, at.Y + time * 620), 34, 11);
        float ends = MathF.Min(Out(time * 3.6f) * 0.82f - way, way + 0.25f - Part(time, 0.55f, 1) * 1.05f);
        float body = MathF.Min(1 - MathF.Abs(aside) / (5 + 40 * way), ends * 3.2f) + unrest * (0.15f + 0.95f * way);
        return (MathF.Min(1, body * 9), 0.42f + body * 0.8f - way * 0.14f);
    }
}
