namespace Orvo.Art;

using System.Numerics;

/// <summary>A masked blade fighter. The variant names the helmet and the pose.</summary>
sealed class Duellist(CardLook card) : Figure(card)
{
    Arms arms = null!;
    Vossel vossel = null!;
    string shoulder = "", freeArm = "";

    protected override void Paint()
    {
        var (helmet, pose) = Card.Variant.Split('/') is [var h, var p] ? (h, p) : (Card.Variant, "raised");
        var slender = Card.Races.Contains("Femal");
        arms = new(Painter, Random.Pick("plated", "lames", "sleeve", "wrapped"));
        vossel = new(Painter, Card.Weapon, Random);
        shoulder = Random.Pick("shoulder-lames", "shoulder-spiked", "shoulder-faceted", "shoulder-feathers", "shoulder-disc", "shoulder-crescent", "shoulder-cloth");
        var headgear = Own("helmet-" + helmet);
        freeArm = Random.Pick("belt", "heart", "cape");
        var cloak = Random.Pick("", "cloak-full", "cloak-wind", "cloak-split", "cloak-full");
        if (cloak != "") Painter.Draw(cloak, Matrix3x2.CreateScale(-Facing, 1));
        if (vossel.Count == 2) vossel.Draw(At(40, 76), Aim(-134), 335, behind: true);

        Painter.Draw(slender ? "torso-slender" : "torso");
        Painter.Draw(Random.Pick("chest-split", "chest-crest", "chest-lames", "chest-lamp", "chest-wrap", "chest-harness"));
        Painter.Draw("neck");
        var collar = Random.Pick("collar-cowl", "collar-ring", "collar-steps", "collar-scarf", "collar-fur");
        void Head()
        {
            Painter.Draw(collar);
            Painter.Draw(headgear, Facing * 4, -96, Random.Between(-3, 3), 1.03f);
            if (helmet is not ("hooded" or "brim")) Painter.Draw(Vary("helmet-mark"));
            Painter.Stage.Shine(At(10, -90), 90, Painter.Palette["glow"], 0.25f);
        }
        switch (pose)
        {
            case "raised": Salute(Head); break;
            case "across": TwoHanded(Head); break;
            default: OverShoulder(Head); break;
        }
    }

    void Shoulder(float x, float y) => Painter.Draw(shoulder, Matrix3x2.CreateScale(MathF.Sign(x), 1) * Matrix3x2.CreateTranslation(x, y));

    /// <summary>The blade upright beside the head.</summary>
    void Salute(Action head)
    {
        FreeArm();
        head();
        FreeShoulder();
        var hand = At(118, 132);
        arms.Draw(At(124, 70), At(186, 214), hand);
        Shoulder(140 * Facing, 46);
        vossel.Draw(hand, Aim(-83), 320);
        arms.Grip(hand, Aim(-83));
    }

    /// <summary>Both hands on the grip, the blade across the body.</summary>
    void TwoHanded(Action head)
    {
        head();
        var angle = Aim(-61);
        var upper = At(2, 190);
        var lower = upper - Geometry.Polar(angle, 44);
        arms.Draw(At(122, 66), At(160, 214), upper);
        arms.Draw(At(-122, 66), At(-168, 212), lower);
        Shoulder(-136, 52);
        Shoulder(136, 52);
        vossel.Draw(upper, angle, 350);
        arms.Grip(upper, angle);
        arms.Grip(lower, angle);
    }

    /// <summary>The blade rests behind the neck.</summary>
    void OverShoulder(Action head)
    {
        FreeArm();
        Vector2 shoulder = At(126, 76), elbow = At(212, 186), hand = At(168, 26);
        vossel.Draw(hand, Aim(-164), 360, behind: true);
        head();
        FreeShoulder();
        arms.DrawUpper(shoulder, elbow);
        Shoulder(132 * Facing, 60);
        arms.DrawLower(shoulder, elbow, hand);
        arms.Grip(hand, Aim(-164));
    }

    /// <summary>The arm without a blade: at the belt, on the heart, or under a half cape.</summary>
    void FreeArm()
    {
        Vector2 joint = At(-122, 64), elbow = At(-182, 186), hand = At(-112, 286);
        switch (freeArm)
        {
            case "heart":
                (elbow, hand) = (At(-184, 204), At(-34, 150));
                arms.DrawUpper(joint, elbow);
                arms.DrawLower(joint, elbow, hand);
                arms.Grip(hand, Aim(-78));
                break;
            case "cape": break;
            default:
                arms.Draw(joint, elbow, hand);
                arms.Rest(elbow, hand);
                break;
        }
    }

    void FreeShoulder()
    {
        if (freeArm == "cape") Painter.Draw("cape-half", Matrix3x2.CreateScale(-Facing, 1));
        else Shoulder(-136 * Facing, 52);
    }
}
