namespace Orvo.Art;

/// <summary>One arm of a pose.</summary>
/// <param name="Task">The thing that the hand holds, or else its gesture.</param>
/// <param name="Angle">The angle of what it holds, or else of the hand.</param>
/// <param name="Behind">Whether its blade passes behind head and body.</param>
readonly record struct Arm(string Task, Vector2 Elbow, Vector2 Hand, float Angle, bool Flipped, bool Behind)
{
    /// <summary>The side of the body: 1 on the viewer's right, −1 on the left.</summary>
    public float Side => Elbow.X < 0 ? -1 : 1;

    public bool Holds => Task is "blade" or "gun" or "tool" or "shield" or "light";

    /// <summary>Whether the fingers are closed round something, or into a fist.</summary>
    public bool Grips => Task is "blade" or "gun" or "tool" or "support" or "fist";

    /// <summary>The place of a design that lies along the x axis and is held at 0,0.</summary>
    public Matrix3x2 Place => Geometry.Place(Hand, Angle, 1, Flipped);

    public Arm Mirrored => this with { Elbow = Elbow with { X = -Elbow.X }, Hand = Hand with { X = -Hand.X }, Angle = 180 - Angle, Flipped = !Flipped };
}
