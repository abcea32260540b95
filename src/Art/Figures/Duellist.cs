namespace Orvo.Art;

using System.Numerics;

/// <summary>A masked blade fighter. The variant names the helmet and the pose.</summary>
sealed class Duellist(CardLook card) : Figure(card)
{
    /// <summary>Where the hand without a blade is.</summary>
    enum FreeHand { AtBelt, OnHeart, UnderCape }

    Arms arms = null!;
    Vossel vossel = null!;
    string shoulder = "";
    FreeHand freeHand;

    protected override void Paint()
    {
        var (helmet, pose) = Card.Variant.Split('/') is [var h, var p] ? (h, p) : (Card.Variant, "raised");
        var slender = Card.Races.Contains("Femal");
        arms = new(Painter, Random.Pick("plated", "lames", "sleeve", "wrapped"));
        vossel = new(Painter, Card.Weapon, Random);
        shoulder = Any("shoulder-");
        var headgear = Own("helmet-" + helmet);
        freeHand = Random.Pick(FreeHand.AtBelt, FreeHand.OnHeart, FreeHand.UnderCape);
        if (Random.Chance(0.75f)) Painter.Draw(Any("cloak-"), Matrix3x2.CreateScale(-Facing, 1));
        if (vossel.Count == 2) vossel.Draw(At(40, 76), Aim(-134), 335, behind: true);

        Painter.Draw(slender ? "torso-slender" : "torso");
        Painter.Draw(Any("chest-"));
        Painter.Draw("neck");
        var collar = Any("collar-");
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

    void FreeArm()
    {
        if (freeHand == FreeHand.UnderCape) return;
        var onHeart = freeHand == FreeHand.OnHeart;
        var (elbow, hand) = onHeart ? (At(-184, 204), At(-34, 150)) : (At(-182, 186), At(-112, 286));
        arms.Draw(At(-122, 64), elbow, hand);
        if (onHeart) arms.Grip(hand, Aim(-78));
        else arms.Rest(elbow, hand);
    }

    void FreeShoulder()
    {
        if (freeHand == FreeHand.UnderCape) Painter.Draw("cape-half", Matrix3x2.CreateScale(-Facing, 1));
        else Shoulder(-136 * Facing, 52);
    }
}
