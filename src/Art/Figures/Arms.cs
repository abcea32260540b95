namespace Orvo.Art;

using System.Numerics;

/// <summary>Draws arms between given joints, so that any pose is three points. Hands close round what they hold.</summary>
/// <param name="style">design family: plated, lames, sleeve, wrapped, coat</param>
sealed class Arms(Painter painter, string style)
{
    public void Draw(Vector2 shoulder, Vector2 elbow, Vector2 hand, float thickness = 1)
    {
        DrawUpper(shoulder, elbow, thickness);
        DrawLower(shoulder, elbow, hand, thickness);
    }

    public void DrawUpper(Vector2 shoulder, Vector2 elbow, float thickness = 1) => Stretch($"arm-{style}-upper", shoulder, elbow, thickness, shoulder.X < 0);

    /// <summary>Drawn alone after the shoulder armour when the hand is raised in front of it.</summary>
    public void DrawLower(Vector2 shoulder, Vector2 elbow, Vector2 hand, float thickness = 1)
    {
        // The wrist ends inside the fist.
        var wrist = hand - (hand - elbow).Unit() * 14 * thickness;
        Stretch($"arm-{style}-lower", elbow, wrist, thickness, shoulder.X < 0);
        painter.Draw($"arm-{style}-elbow", elbow.X, elbow.Y, (elbow - shoulder).Degrees(), thickness, shoulder.X < 0);
    }

    /// <summary>A hand that holds nothing, in line with its arm.</summary>
    public void Rest(Vector2 elbow, Vector2 hand, float size = 1, string design = "hand-rest") =>
        painter.Draw(design, hand.X, hand.Y, (hand - elbow).Degrees(), size, flipped: hand.X > 0);

    void Stretch(string design, Vector2 from, Vector2 to, float thickness, bool mirrored)
    {
        var along = to - from;
        painter.Draw(design, Matrix3x2.CreateScale(along.Length() / 100, mirrored ? -thickness : thickness) * Geometry.Place(from, along.Degrees()));
    }

    /// <summary>A fist round something that points at an angle; its knuckles look away from the middle of the body.</summary>
    public void Grip(Vector2 hand, float degrees, float size = 1)
    {
        var knuckles = Geometry.Polar(degrees - 90, 1);
        painter.Draw("hand-grip", hand.X, hand.Y, degrees, size, flipped: knuckles.X * hand.X < 0);
    }
}
