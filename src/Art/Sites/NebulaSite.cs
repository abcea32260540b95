/*
 * Paints a space scene from far to near, so the order of calls in Paint is the order of depth.
 * Site.Draw sets Ink, calls Paint and then lays the Mood colours and grain over the result. Stars
 * and planet bands take their numbers from one Random stream, so an added draw shifts those after
 * it.
 */
namespace Orvo.Art;

/// <summary>Plessar: clouds of violet and rose along one slant, a star chart, a ringed planet, the blue edge of another at the foot.</summary>
sealed class NebulaSite() : Site("nebula")
{
    const float Slant = -24;

    protected override (SKColor, float, SKColor) Mood => (Tones.Hex("171238"), 0.42f, Tones.Hex("04040E"));

    protected override void Paint()
    {
        Sky((Tones.Hex("060714"), 0), (Tones.Hex("0E1034"), 0.3f), (Tones.Hex("1A1444"), 0.55f), (Tones.Hex("120E30"), 0.8f), (Tones.Hex("070716"), 1));
        new Haze(Tones.Hex("5A2E9E"), new(0.0032f, 0.0042f), 7, 2.6f, -0.95f).Draw(Canvas, new(180, 330), new(620, 460), Slant);
        new Haze(Tones.Hex("D2448A"), new(0.0046f, 0.006f), 21, 3.2f, -1.4f, 6).Draw(Canvas, new(440, 230), new(500, 270), Slant);
        new Haze(Tones.Hex("2FA8D8"), new(0.004f, 0.005f), 33, 3, -1.4f, 6).Draw(Canvas, new(120, 1000), new(600, 340), Slant);
        new Haze(Tones.Hex("FFC9A0"), new(0.007f, 0.009f), 40, 4.2f, -2.2f, 6).Draw(Canvas, new(400, 240), new(340, 170), Slant);
        Stars(420, Height, Tones.Hex("EAF0FF"));
        // Dust in front of the bright clouds gives them depth.
        new Haze(Tones.Hex("05040F"), new(0.005f, 0.008f), 55, 4, -1.9f).Draw(Canvas, new(330, 350), new(540, 250), Slant, SKBlendMode.SrcOver);
        // The matrix does the placing and turning, so the design itself is drawn at the origin.
        using (Ink.Within(Geometry.Place(new(180, 230), Slant))) Landmark("star-chart", default, 1, default);
        DrawRinged(new(586, 156), 78);
        // The centre lies 560 below the picture and the radius is 700, so only a cap 140 high
        // shows.
        DrawEdge(new(250, Height + 560), 700);
    }

    void DrawRinged(Vector2 at, float radius)
    {
        // The back half goes under the planet and the front half over it, so the rings seem to
        // pass round the ball.
        DrawRings(at, radius, behind: true);
        Planet(at, radius, Tones.Hex("FFE0C0"), Tones.Hex("C46A8A"), Tones.Hex("2A1648"), new(-0.5f, 0.4f), 8);
        DrawRings(at, radius, behind: false);
    }

    void DrawRings(Vector2 at, float radius, bool behind)
    {
        // The squash to a fifth comes before the tilt. The clip is set inside this matrix, so its
        // edge at y = 0 tilts with the rings.
        using var tilted = Ink.Within(Matrix3x2.CreateScale(1, 0.2f) * Geometry.Place(at, -22));
        using var half = Ink.Inside(behind ? Outline.Box(-400, -400, 400, 0) : Outline.Box(-400, 0, 400, 400));
        for (int i = 0; i < 5; i++)
            Ink.Line(Outline.Circle(0, 0, radius * (1.4f + i * 0.14f)), Tones.Hex("FFD9C8").Veil((behind ? 0.4f : 0.72f) - i * 0.11f), 8 - i);
    }

    void DrawEdge(Vector2 at, float radius)
    {
        Planet(at, radius, Tones.Hex("8FE0FF"), Tones.Hex("2A5FA8"), Tones.Hex("0B1236"), new(0.1f, -0.95f));
        using (Ink.Inside(Outline.Circle(at.X, at.Y, radius)))
            new Haze(Tones.Hex("E8F6FF"), new(0.004f, 0.02f), 90, 3, -1.35f).Draw(Canvas, new(330, 1220), new(460, 100));
        Ink.Line(Outline.Circle(at.X, at.Y, radius), Tones.Hex("A8ECFF").Veil(0.5f), 3, 2, SKBlendMode.Plus);
    }
}
