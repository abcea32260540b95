namespace Orvo.Art;

using System.Numerics;

/// <summary>Machines with opinions. The variant names the trade: dancer, loader, lamp or screen.</summary>
sealed class Robot(CardLook card) : Figure(card)
{
    /// <summary>Rows of lights that make a face.</summary>
    static readonly string[][] expressions =
    [
        ["01100110", "11110110", "11110110", "01100110"], ["00000000", "11100111", "10100101", "00000000"], ["01000010", "10100101", "00000000", "00111100"],
        ["01100110", "01100110", "00000000", "01111110", "00111100"], ["10000001", "01000010", "00000000", "00011000"], ["00000000", "01100110", "00000000", "01000010", "00111100"],
    ];

    protected override void Paint()
    {
        Scale = 1.14f;
        Neck = new(300, 425);
        Painter.Palette["glove"] = Painter.Palette.Mix("metal");
        switch (Card.Variant)
        {
            case "dancer": PaintDancer(); break;
            case "loader": PaintLoader(); break;
            case "lamp": PaintLamp(); break;
            default: PaintClerk(); break;
        }
    }

    void PaintDancer()
    {
        Painter.Draw(Vary("dancer-back"));
        Painter.Draw(Vary("dancer-body"));
        Painter.Draw("dancer-neck", Facing * 3);
        Painter.Draw(Vary("dancer-head"), Facing * 8, -128, Facing * Random.Between(-2, 7), 1.02f);
        Painter.Palette["glove"] = Painter.Palette.Mix("armour");
        new BladeDance(new(Painter, "doll"), Facing, new(116, 48), armour: () =>
        {
            Draw("ball-joint", 116, 46);
            Draw("ball-joint", -116, 46);
        }).Draw(new Vossel(Painter, Card.Weapon, Random), Random);
    }

    void PaintLoader()
    {
        Scale = 1.04f;
        Neck = new(300, 345);
        Painter.Turn *= 0.6f;
        var arms = new Arms(Painter, "piston");
        var shoulder = Vary("loader-shoulder");
        Painter.Draw(Vary("loader-body"));
        // One claw works, the other rests.
        Vector2 low = At(-232, 300), lowHand = At(-190, 400);
        arms.Draw(At(-196, 130), low, lowHand, 1.7f);
        Painter.Draw("claw", lowHand.X, lowHand.Y, (lowHand - low).Degrees(), 1.5f);
        Vector2 joint = At(196, 130), high = At(226, 296), highHand = At(124, 250);
        if (Random.Chance(0.6f)) (high, highHand) = (At(244, 250), At(204, 40));
        arms.DrawUpper(joint, high, 1.7f);
        Draw(shoulder, 204, 56);
        Draw(shoulder, -204, 56);
        arms.DrawLower(joint, high, highHand, 1.6f);
        Painter.Draw("claw", highHand.X, highHand.Y, (highHand - high).Degrees(), 1.5f);
    }

    void PaintLamp()
    {
        var arms = new Arms(Painter, Random.Pick("piston", "ribbed"));
        Painter.Draw(Vary("lamp-body"));
        Painter.Draw("lamp-neck");
        Vector2 elbow = At(-190, 190), hand = At(-130, 290);
        arms.Draw(At(-136, 96), elbow, hand, 1.1f);
        Painter.Draw("claw", hand.X, hand.Y, (hand - elbow).Degrees(), 0.9f);
        Painter.Draw(Vary("lamp-head"), Facing * 12, -150, Facing * 6);
        Vector2 bent = At(200, 190), tool = At(176, 60);
        arms.DrawUpper(At(136, 96), bent, 1.1f);
        Draw("shoulder-disc", 136, 84);
        Draw("shoulder-disc", -136, 84);
        arms.DrawLower(At(136, 96), bent, tool, 1.1f);
        Painter.Draw(Card.Weapon.StartsWith("RECOVER", StringComparison.Ordinal) ? "hook-torch" : "claw", tool.X, tool.Y, Aim(-104));
    }

    void PaintClerk()
    {
        var arms = new Arms(Painter, Random.Pick("ribbed", "piston", "doll"));
        Painter.Draw(Vary("screen-body"));
        Painter.Draw("screen-neck");
        Vector2 elbow = At(-186, 190), hand = At(-120, 290);
        arms.Draw(At(-132, 76), elbow, hand);
        arms.Rest(elbow, hand);
        Painter.Draw(Vary("screen-head"), 0, -140, Facing * 3);
        DrawExpression();
        // The other hand greets, or shows what the clerk deals in.
        Vector2 bent = At(192, 204), raised = At(154, 62);
        arms.DrawUpper(At(132, 76), bent);
        Draw("shoulder-faceted", 138, 62);
        Draw("shoulder-faceted", -138, 62);
        arms.DrawLower(At(132, 76), bent, raised);
        switch (Card.SisterOfType % 3)
        {
            case 0:
                Painter.Draw("hand-bless", raised.X, raised.Y, Aim(-84), 1.1f, flipped: Facing < 0);
                break;
            case 1:
                Painter.Draw("ticket", raised.X, raised.Y - 30, Facing * -10, 1.2f);
                arms.Grip(raised, Facing * -10);
                break;
            default:
                Painter.Draw("flag", raised.X, raised.Y, -90, 0.74f, flipped: Facing < 0);
                arms.Grip(raised, -90);
                break;
        }
    }

    /// <summary>The face is a small grid of lights on the turned screen.</summary>
    void DrawExpression()
    {
        var rows = expressions[Card.SisterOfType % expressions.Length];
        var shift = Painter.Turn * 0.6f;
        var place = Geometry.Place(new(0, -140), Facing * 3);
        for (var row = 0; row < rows.Length; row++)
            for (var column = 0; column < 8; column++)
                if (rows[row][column] == '1')
                {
                    float x = -58 + column * 15 + shift, y = -34 + row * 16;
                    Painter.Stage.Body.Glow(Outline.Box(x, y, x + 11.5f, y + 12.5f, 2).Transform(place), Painter.Palette["glow"], 6, 0.4f);
                }
        Painter.Stage.Shine(new(0, -140), 150, Painter.Palette["glow"], 0.3f);
    }

    void Draw(string design, float x, float y) =>
        Painter.Draw(design, Matrix3x2.CreateScale(MathF.Sign(x) * Facing, 1) * Matrix3x2.CreateTranslation(At(x, y)));
}
