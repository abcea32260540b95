namespace Orvo.Art;

using System.Numerics;

/// <summary>One, two or four arms that hold blades.</summary>
/// <param name="shoulder">the joint on the viewer's right; the other is its mirror</param>
/// <param name="armour">draws what covers the shoulders; forearms and blades come in front of it</param>
sealed class BladeDance(Arms arms, float facing, Vector2 shoulder, Action? armour = null)
{
    /// <param name="Angle">0 points outwards, 90 up, more over the head</param>
    record struct Hold(float Side, Vector2 Elbow, Vector2 Hand, float Angle, float Length);

    public void Draw(Vossel vossel, RandomStream random)
    {
        Hold[] holds = vossel.Count switch
        {
            >= 4 => [.. Both(new(186, 170), new(132, 196), 60, 190), .. Both(new(196, 20), new(150, -40), 72, 230)],
            2 => [.. Both(new(184, 176), new(136, 96), 74, 280)],
            _ when vossel.DoubleEnded || random.Chance(0.5f) => [new(facing, new(186, 170), new(142, 66), 78, 280)],
            _ => [new(facing, new(204, 64), new(170, -56), 98, 260)],
        };
        if (holds.Length == 1) DrawFreeArm();
        foreach (var hold in holds) arms.DrawUpper(Mirror(shoulder, hold.Side), Mirror(hold.Elbow, hold.Side));
        armour?.Invoke();
        foreach (var hold in holds)
        {
            var hand = Mirror(hold.Hand, hold.Side);
            var degrees = hold.Side > 0 ? -hold.Angle : 180 + hold.Angle;
            arms.DrawLower(Mirror(shoulder, hold.Side), Mirror(hold.Elbow, hold.Side), hand);
            vossel.Draw(hand, degrees, hold.Length);
            arms.Grip(hand, degrees);
        }
    }

    void DrawFreeArm()
    {
        Vector2 elbow = new(-180 * facing, 176), hand = new(-100 * facing, 262);
        arms.Draw(Mirror(shoulder, -facing), elbow, hand);
        arms.Rest(elbow, hand);
    }

    static Hold[] Both(Vector2 elbow, Vector2 hand, float angle, float length) => [new(-1, elbow, hand, angle, length), new(1, elbow, hand, angle, length)];

    static Vector2 Mirror(Vector2 point, float side) => new(point.X * side, point.Y);
}
