namespace Orvo.Art;

using System.Numerics;

/// <summary>Judges, oracles and healers in wide robes; light floats over their hands. The variant names the headdress.</summary>
sealed class Envoy(CardLook card) : Figure(card)
{
    readonly Vector2 shoulder = new(122, 76);
    Arms arms = null!;
    string light = "";

    protected override void Paint()
    {
        Scale = 1.24f;
        Painter.Turn *= 0.75f;
        arms = new(Painter, "robe");
        Painter.Palette["glove"] = Painter.Palette["skin"];
        light = Card.Weapon switch
        {
            "LIGHTNING" => "float-bolt", "ENERGYBALL" => "float-planet", "SHOCK_PUSH" => "float-rings", "SPARVEX" => "float-shards", "NONE" => "float-flame", _ => "float-bloom",
        };
        Painter.Draw(Vary("envoy-back"));
        Painter.Draw(Vary("robe"));
        var headdress = Vary(Card.Variant);
        Painter.Draw(Random.Pick("neck-rings", "neck-rings", "neck-high"));
        if (Designs.Exists(headdress + "-back")) Painter.Draw(headdress + "-back", 0, -96);
        new Face(Person, Card.Races, Card.Variant == "moon" ? "" : "none", "", "", "scarf", "veil").Draw(Painter, 0, -96, 1.02f);
        Painter.Draw(headdress, 0, -96);
        switch (Card.SisterOfType % 3)
        {
            case 0: Cupped(); break;
            case 1: Blessing(); break;
            default: Lantern(); break;
        }
    }

    /// <summary>The light rests over both hands.</summary>
    void Cupped()
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            Vector2 elbow = new(side * 176, 232), hand = new(side * 66, 196);
            arms.Draw(shoulder * new Vector2(side, 1), elbow, hand);
            Painter.Draw("hand-cup", hand.X - side * 2, hand.Y, side > 0 ? 180 : 0, 1.05f, flipped: side > 0);
        }
        Float(0, 122, 1);
    }

    /// <summary>One hand lifted, the light above its fingers.</summary>
    void Blessing()
    {
        Vector2 elbow = At(-172, 226), hand = At(-26, 214);
        arms.Draw(shoulder * new Vector2(-Facing, 1), elbow, hand);
        arms.Rest(elbow, hand);
        Vector2 raisedElbow = At(186, 214), raised = At(146, 84);
        arms.Draw(shoulder * new Vector2(Facing, 1), raisedElbow, raised);
        Painter.Draw("hand-bless", raised.X, raised.Y, Aim(-96), 1.05f, flipped: Facing < 0);
        Float(raised.X + Facing * 4, -54, 0.82f);
    }

    void Lantern()
    {
        Vector2 elbow = At(-172, 226), hand = At(-26, 214);
        arms.Draw(shoulder * new Vector2(-Facing, 1), elbow, hand);
        arms.Rest(elbow, hand);
        Vector2 raisedElbow = At(190, 204), raised = At(162, 46);
        arms.DrawUpper(shoulder * new Vector2(Facing, 1), raisedElbow);
        arms.DrawLower(shoulder * new Vector2(Facing, 1), raisedElbow, raised);
        Painter.Draw("lantern-held", raised.X, raised.Y + 6);
        arms.Grip(raised, Aim(-10));
    }

    void Float(float x, float y, float size)
    {
        Painter.Draw(light, x, y, 0, size);
        Painter.Stage.Shine(new(x, y), 220 * size, Painter.Palette["glow"], 0.5f);
    }
}
