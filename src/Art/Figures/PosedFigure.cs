namespace Orvo.Art;

/// <summary>Somebody with a head and arms. A family says what it is made of; the pose says where everything goes.</summary>
abstract class PosedFigure(CardLook card) : Figure(card)
{
    /// <summary>The point round which heads nod.</summary>
    static readonly Vector2 nape = new(0, -30);

    /// <param name="Poses">The name of the poses to choose from.</param>
    /// <param name="Neck">The distance of the neck from the top of the card.</param>
    /// <param name="Shoulder">The design that covers each shoulder, if any.</param>
    protected sealed record Build(string Poses, Arms Arms, float Neck, float Scale, string? Shoulder = null);

    public Pose Pose { get; private set; } = null!;

    /// <summary>The blades of the card's weapon.</summary>
    protected Vossel Vossel => field ??= new(Painter, Card.WeaponFamily, Random, Room);

    /// <summary>The poses for as many blades as the weapon has.</summary>
    protected string BladePoses => Vossel.DoubleEnded ? "double-blade" : $"{Vossel.Count}-blades";

    protected abstract Build Prepare();

    protected abstract void DrawBody();

    protected abstract void DrawHead();

    /// <summary>Finds the design of the gun, tool or light that the hand holds.</summary>
    protected virtual string Held(Arm arm) => Fitting("float");

    protected sealed override void Paint()
    {
        var build = Prepare();
        TakePose(build);
        var arms = build.Arms;
        DrawBody();
        foreach (var arm in Pose.Arms)
            arms.DrawUpper(Painter, arm);
        Painter.Within(Matrix3x2.CreateRotation(float.DegreesToRadians(Pose.Nod), nape), DrawHead);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            CoverShoulder(build, side);
        foreach (var arm in Pose.Arms)
            arms.DrawLower(Painter, arm);
        foreach (var arm in Pose.Arms.Where(arm => arm.Holds))
            Hold(arm);
        foreach (var arm in Pose.Arms)
            arms.DrawHand(Painter, arm);
    }

    void TakePose(Build build)
    {
        var poses = Pose.Called($"{build.Poses}-{Card.Weapon}") is [_, ..] own ? own : Pose.Called(build.Poses);
        // Above the head there is no room for a second end.
        if (Vossel.DoubleEnded)
            poses = [.. poses.Where(pose => pose.Arms[0].Hand.Y > -100)];
        var free = Pose.Called(Card.Weapon.StartsWith("RECOVER_LIFE", StringComparison.Ordinal) ? "healing" : Card.Art == "duellist" ? "fencer" : "free");
        // The first pose of each name is the one for standing in rank.
        int number = Card.Kind == "stack" ? 0 : Card.Choose(build.Poses, poses.Length, other => other.Art == Card.Art && IsPosedAlike(other));
        Pose = poses[number].With(Random.Pick<Pose>(free)).Facing(Facing);
        float closer = Random.Pick(1.06f, 0.95f, 1, 1, 1, 1, 1, 1);
        Painter.Stage.View = Geometry.Place(new Vector2(300, build.Neck) + Pose.Shift, Pose.Lean, build.Scale * Pose.Zoom * closer);
        Painter.Stage.Aside = Pose.Shift;
    }

    /// <summary>Whether another card of the family chooses from the same poses.</summary>
    protected virtual bool IsPosedAlike(CardLook other) => other.Type == Card.Type;

    /// <summary>Covers a shoulder. Armour rises with the arm under it. A side without an arm wears a cape.</summary>
    void CoverShoulder(Build build, float side)
    {
        var mirror = Matrix3x2.CreateScale(side, 1);
        if (!Pose.Arms.Any(arm => arm.Side == side))
        {
            Painter.Draw("cape-half", mirror);
            return;
        }
        var joint = build.Arms.Shoulder;
        var elbow = Pose.Arms.Where(arm => arm.Side == side).MinBy(arm => arm.Elbow.Y).Elbow;
        float lift = Math.Min(0, (new Vector2(elbow.X * side, elbow.Y) - joint).Degrees() - 60);
        if (build.Shoulder != null)
            Painter.Draw(build.Shoulder, Geometry.Place(joint + new Vector2(10, -14), lift * 0.3f, lift < -45 ? 0.8f : 0.92f) * mirror);
    }

    void Hold(Arm arm)
    {
        if (arm.Task == "blade")
            Vossel.Draw(arm);
        else if (arm.Task != "light")
            Painter.Draw(Held(arm), arm.Place);
        else
        {
            // It floats over the palm.
            var at = arm.Hand + Geometry.Polar(arm.Angle, 40) + new Vector2(0, -74);
            Painter.Draw(Held(arm), at.X, at.Y, 0, 1.15f);
            Painter.Stage.Shine(at, 220, Palette["glow"], 0.45f);
        }
    }
}
