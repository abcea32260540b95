namespace Orvo.Art;

using System.Numerics;

/// <summary>Somebody with a gun and, mostly, a hat. The variant names both.</summary>
sealed class Gunner(CardLook card) : Figure(card)
{
    Arms arms = null!;
    string gun = "", shoulder = "";

    protected override void Paint()
    {
        var (weapon, headgear) = Card.Variant.Split('/') is [var w, var h] ? (w, h) : (Card.Variant, "hat-wide");
        gun = Card.Weapon switch { "HARPOON" => "harpoon", "ROCKET_LAUNCHER" => "launcher", _ => weapon };
        var poncho = Random.Chance(0.2f) && weapon != "pistol";
        arms = new(Painter, Random.Pick("coat", "sleeve", "wrapped", "coat"));
        Painter.Palette["glove"] = Painter.Palette.Mix("trim-45");
        shoulder = poncho || Random.Chance(0.2f) ? "" : Any("shoulder-");

        if (!poncho && Random.Chance(0.6f)) Painter.Draw(Random.Chance(0.4f) ? "pack" : Any("cloak-"), Matrix3x2.CreateScale(-Facing, 1));
        Painter.Draw(poncho ? "poncho" : Any("jacket-"));
        if (!poncho && Random.Chance(0.5f)) Painter.Draw("bandolier");
        Painter.Draw("neck");
        var collar = Random.Pick("collar-cowl", "collar-scarf", "collar-ring", "collar-scarf");
        var helmet = headgear.StartsWith("helmet-", StringComparison.Ordinal);
        if (helmet) headgear = Own(headgear);
        var face = new Face(Person, Card.Races, helmet ? "" : headgear["hat-".Length..], "goggles", "visor", "monocle", "breather", "scarf", "");
        void Head()
        {
            Painter.Draw(collar);
            if (helmet) Painter.Draw(headgear, Facing * 4, -96, 0, 1.03f);
            else face.Draw(Painter, Facing * 4, -96, 1.04f);
        }
        if (gun != "pistol") Random.Pick<Action<Action>>(PortArms, Upright)(Head);
        else if (Card.Weapon.Contains("AND_BLASTER")) BladeAndPistol(Head);
        else Raised(Head);
    }

    /// <summary>Across the chest, muzzle over the far shoulder.</summary>
    void PortArms(Action head)
    {
        head();
        var angle = Aim(-142);
        Vector2 trigger = At(66, 178), fore = trigger + Geometry.Polar(angle, 106);
        arms.Draw(At(-122, 66), At(-176, 178), fore);
        Painter.Draw(gun, trigger.X, trigger.Y, angle, 1.02f, flipped: Facing > 0);
        Grip(fore, angle + 90);
        arms.Draw(At(124, 68), At(182, 214), trigger + At(4, 14));
        Grip(trigger + At(2, 14), angle + 90);
        Shoulder(136, 50);
    }

    /// <summary>Muzzle up beside the head, the other hand at the belt.</summary>
    void Upright(Action head)
    {
        Vector2 elbow = At(-182, 186), rest = At(-112, 286);
        arms.Draw(At(-122, 64), elbow, rest);
        arms.Rest(elbow, rest);
        head();
        Shoulder(-136, 52);
        var trigger = At(134, 140);
        arms.DrawUpper(At(124, 68), At(196, 214));
        Shoulder(138, 50);
        Painter.Draw(gun, trigger.X, trigger.Y - 10, Aim(-78), 1.05f, flipped: Facing < 0);
        arms.DrawLower(At(124, 68), At(196, 214), trigger);
        Grip(trigger, Aim(-78) + 90);
    }

    void Raised(Action head)
    {
        Vector2 elbow = At(-182, 186), rest = At(-112, 286);
        arms.Draw(At(-122, 64), elbow, rest);
        arms.Rest(elbow, rest);
        head();
        Shoulder(-136, 50);
        RaisePistol();
    }

    void RaisePistol()
    {
        Vector2 shoulder = At(122, 76), elbow = At(196, 200), hand = At(146, 40);
        arms.DrawUpper(shoulder, elbow);
        Painter.Draw("pistol", hand.X + Facing * 4, hand.Y - 22, Aim(-82), 1.35f, flipped: Facing < 0);
        arms.DrawLower(shoulder, elbow, hand);
        Grip(hand, Aim(-82) + 90, 1.12f);
        Painter.Stage.Shine(hand - new Vector2(0, 90), 110, Painter.Palette["glow"], 0.35f);
    }

    void BladeAndPistol(Action head)
    {
        head();
        var blade = new Vossel(Painter, "VOSSEL", Random);
        var hand = At(-112, 130);
        arms.Draw(At(-124, 70), At(-186, 212), hand);
        Shoulder(-136, 50);
        blade.Draw(hand, Aim(-99), 300);
        arms.Grip(hand, Aim(-99));
        RaisePistol();
    }

    void Grip(Vector2 hand, float degrees, float size = 1) => arms.Grip(hand, degrees, size);

    void Shoulder(float x, float y)
    {
        if (shoulder != "") Painter.Draw(shoulder, Matrix3x2.CreateScale(MathF.Sign(x) * Facing * 0.94f, 0.94f) * Matrix3x2.CreateTranslation(At(x, y)));
    }
}
