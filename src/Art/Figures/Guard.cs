namespace Orvo.Art;

using System.Numerics;

/// <summary>A wall in armour: wide shoulders, low head. The variant names weapon and helmet.</summary>
sealed class Guard(CardLook card) : Figure(card)
{
    const float Thick = 1.4f;

    Arms arms = null!;
    string shoulder = "";

    protected override void Paint()
    {
        Neck = new(300, 380);
        Scale = 1.05f;
        Painter.Turn *= 0.65f;
        var (weapon, helmet) = Card.Variant.Split('/') is [var w, var h] ? (w, h) : (Card.Variant, "slit");
        arms = new(Painter, Random.Pick("plated", "lames", "plated"));
        shoulder = Vary("guard-shoulder");
        if (Random.Chance(0.65f)) Painter.Draw(Vary("guard-back"));
        Painter.Draw("guard-torso");
        Painter.Draw(Vary("guard-chest"));
        var gorget = Vary("guard-gorget");
        void Head()
        {
            Painter.Draw(gorget);
            Painter.Draw("helmet-heavy-" + helmet, Facing * 2, -70, 0, 1.04f);
            Painter.Stage.Shine(new(0, -70), 100, Painter.Palette["glow"], 0.2f);
        }
        if (weapon == "shield") BehindShield(Head);
        else Random.Pick<Action<Action, string>>(Upright, Upright, Across)(Head, Vary(weapon));
    }

    /// <summary>The pole stands beside the head like a flag.</summary>
    void Upright(Action head, string weapon)
    {
        Vector2 elbow = At(226, 226), rest = At(172, 340);
        arms.Draw(At(160, 90), elbow, rest, Thick);
        arms.Rest(elbow, rest, Thick);
        head();
        Shoulder(182);
        Vector2 shoulderJoint = At(-164, 96), raised = At(-232, 268), hand = At(-192, 160);
        arms.DrawUpper(shoulderJoint, raised, Thick);
        Shoulder(-182);
        Painter.Draw(weapon, hand.X, hand.Y, -90, 0.95f, flipped: Facing < 0);
        arms.DrawLower(shoulderJoint, raised, hand, Thick);
        arms.Grip(hand, -90, 1.5f);
    }

    /// <summary>Both fists on the pole, held slanting before the body.</summary>
    void Across(Action head, string weapon)
    {
        head();
        Vector2 left = At(-164, 96), leftElbow = At(-226, 206), right = At(164, 96), rightElbow = At(226, 250);
        arms.DrawUpper(left, leftElbow, Thick);
        arms.DrawUpper(right, rightElbow, Thick);
        Shoulder(182);
        Shoulder(-182);
        var angle = Aim(-142);
        Vector2 lower = At(112, 250), upper = lower + Geometry.Polar(angle, 180), middle = lower + Geometry.Polar(angle, 50);
        Painter.Draw(weapon, middle.X, middle.Y, angle, 0.86f, flipped: Facing > 0);
        arms.DrawLower(left, leftElbow, upper, Thick);
        arms.DrawLower(right, rightElbow, lower, Thick);
        arms.Grip(upper, angle, 1.45f);
        arms.Grip(lower, angle, 1.45f);
    }

    void BehindShield(Action head)
    {
        arms.Draw(At(-164, 90), At(-220, 220), At(-100, 300), Thick);
        arms.Draw(At(164, 90), At(226, 226), At(84, 316), Thick);
        head();
        Shoulder(182);
        Shoulder(-182);
        Painter.Draw(Vary("shield"), -36 * Facing, 226, -4 * Facing);
    }

    void Shoulder(float x) => Painter.Draw(shoulder, Matrix3x2.CreateScale(MathF.Sign(x) * Facing, 1) * Matrix3x2.CreateTranslation(At(x, 44)));
}
