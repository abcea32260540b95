namespace Orvo.Art;

using System.Numerics;
using SkiaSharp;

/// <summary>Tall-skulled star counters and salt traders. The variant names what they wear, or grow, on their heads.</summary>
sealed class TallAlien(CardLook card) : Figure(card)
{
    static readonly SKColor[] light = Colours("58B7A6 E08A6A 8C7FD0"), dark = Colours("C85A78 8A5BB0 D98A4A"), neutral = Colours("C9A15A 7FA36B B06A7C");

    protected override void Paint()
    {
        Neck = new(300, 450);
        Scale = 1.12f;
        var skins = Card.Side switch { Side.Light => light, Side.Dark => dark, _ => neutral };
        Painter.Palette["skin"] = skins[Card.Sister % skins.Length];
        Painter.Palette["glove"] = Painter.Palette.Mix("skin-10");
        Vector2 head = new(Painter.Turn * 0.12f, -150);
        var headgear = Vary("tall-" + Card.Variant);
        void Worn(string design)
        {
            if (Designs.Exists(design)) Painter.Draw(design, head.X, head.Y);
        }
        Painter.Draw(Vary("tall-mantle"));
        Worn(headgear + "-back");
        Painter.Draw("tall-neck");
        Painter.Draw(Vary("tall-skull"), head.X, head.Y, Random.Between(-4, 4));
        Worn(headgear);
        Painter.Stage.Shine(head, 110, Painter.Palette["glow"], 0.18f);
        var arms = new Arms(Painter, "sleeve");
        if (Card.Weapon.StartsWith("VOSSEL", StringComparison.Ordinal)) new BladeDance(arms, Facing, new(128, 70)).Draw(new Vossel(Painter, Card.Weapon, Random), Random);
        else HoldStaff(arms);
    }

    void HoldStaff(Arms arms)
    {
        Vector2 elbow = At(-176, 190), rest = At(-70, 226);
        arms.Draw(At(-126, 76), elbow, rest, 0.9f);
        arms.Rest(elbow, rest);
        var hand = At(168, 66);
        arms.DrawUpper(At(126, 76), At(200, 200), 0.9f);
        Painter.Draw(Vary("staff"), hand.X, hand.Y, -90, 0.86f, flipped: Facing > 0);
        arms.DrawLower(At(126, 76), At(200, 200), hand, 0.9f);
        arms.Grip(hand, -90);
    }
}
