namespace Orvo.Art;

/// <summary>Draws arms between the joints of a pose, in three passes, so that armour and weapons can lie between them.</summary>
/// <param name="Style">The style in the names of the designs arm-style-upper, -lower and -elbow.</param>
/// <param name="Shoulder">The joint on the viewer's right. The other is its mirror.</param>
/// <param name="Hands">The design that stands for every hand, such as a claw. Null for five fingers.</param>
sealed record Arms(string Style, Vector2 Shoulder, float Thickness = 1, float HandSize = 1.04f, string? Hands = null)
{
    /// <summary>The distance from the wrist to the middle of a fist.</summary>
    const float Palm = 40;

    public Vector2 ShoulderOf(Arm arm) => Shoulder with { X = Shoulder.X * arm.Side };

    public void DrawUpper(Painter painter, Arm arm) => Stretch(painter, "upper", ShoulderOf(arm), arm.Elbow, arm.Side);

    public void DrawLower(Painter painter, Arm arm)
    {
        var wrist = Wrist(arm);
        // Wide sleeves hang straight down, however the arm is held.
        var along = (wrist - arm.Elbow) / 100;
        painter.DrawIfAny($"arm-{Style}-drape", new(along.X, along.Y, 0, 1, arm.Elbow.X, arm.Elbow.Y));
        Stretch(painter, "lower", arm.Elbow, wrist, arm.Side);
        var bend = (arm.Elbow - ShoulderOf(arm)).Unit() + (wrist - arm.Elbow).Unit();
        painter.Draw($"arm-{Style}-elbow", Geometry.Place(arm.Elbow, bend.Degrees(), Thickness, arm.Side < 0));
        if (arm.Grips && Hands == null)
            painter.Draw("hand-back", Geometry.Place(wrist, (arm.Hand - wrist).Degrees(), HandSize));
    }

    public void DrawHand(Painter painter, Arm arm)
    {
        if (arm.Task == "shield")
            return;
        if (Hands != null)
            painter.Draw(Hands, Geometry.Place(Wrist(arm), (arm.Hand - arm.Elbow).Degrees(), HandSize, arm.Side < 0));
        else if (arm.Grips)
            painter.Draw("hand-grip", Geometry.Place(arm.Hand, Handle(arm), HandSize, WristSide(arm) < 0));
        else
            painter.Draw("hand-" + (arm.Task == "light" ? "cup" : arm.Task), Geometry.Place(arm.Hand, arm.Angle, HandSize, arm.Flipped));
    }

    /// <summary>Finds the wrist. A fist stands square to its handle, so the wrist bends half the way from there to the forearm.</summary>
    Vector2 Wrist(Arm arm)
    {
        if (!arm.Grips)
            return arm.Hand;
        var back = (arm.Elbow - arm.Hand).Unit();
        if (Hands == null)
            back = (back + Geometry.Polar(Handle(arm) + 90 * WristSide(arm), 1)).Unit();
        return arm.Hand + back * Palm * HandSize;
    }

    /// <summary>Finds the direction of what the fingers close round, towards the thumb. The handle of a gun stands below its barrel.</summary>
    static float Handle(Arm arm) => arm.Task == "gun" ? arm.Angle + (arm.Flipped ? 76 : -76) : arm.Angle;

    static float WristSide(Arm arm) => Vector2.Dot(Geometry.Polar(Handle(arm) + 90, 1), arm.Elbow - arm.Hand) < 0 ? -1 : 1;

    void Stretch(Painter painter, string part, Vector2 from, Vector2 to, float side) =>
        painter.Draw($"arm-{Style}-{part}", Matrix3x2.CreateScale((to - from).Length() / 100, side * Thickness) * Geometry.Place(from, (to - from).Degrees()));
}
